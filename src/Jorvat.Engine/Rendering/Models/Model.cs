/*
 * Stores a node tree as a flat stream: the distinct meshes, the distinct materials, then the
 * nodes, parents first. Nodes refer to meshes and materials by their index in those lists, so
 * nodes that shared one before writing share it again after reading. Write and Read must change
 * together.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>A baked tree of named nodes. Meshes and materials that several nodes share are stored once.</summary>
public sealed class Model(ModelNode root) : IAsset<Model>
{
    /// <summary>
    /// Out of range on purpose: ElementAtOrDefault turns it, like any other bad index, into null.
    /// </summary>
    const int None = -1;

    public ModelNode Root { get; } = root;

    /// <inheritdoc cref="ModelNode.Build"/>
    public SceneObject Build() => Root.Build();

    public void Write(BinaryWriter writer)
    {
        var meshes = WriteDistinct(writer, Root.Tree().Select(node => node.Mesh));
        var materials = WriteDistinct(writer, Root.Tree().Select(node => node.Material));
        foreach (var node in Root.Tree())
        {
            writer.Write(node.Name);
            writer.WriteValue(node.Position);
            writer.WriteValue(node.Rotation);
            writer.WriteValue(node.Scale);
            writer.Write(node.Active);
            writer.Write(node.Tag ?? "");
            writer.Write(node.Layer ?? "");
            writer.Write(node.Mesh is null ? None : meshes.IndexOf(node.Mesh));
            writer.Write(node.Material is null ? None : materials.IndexOf(node.Material));
            writer.Write((byte)node.Shadows);
            writer.Write(node.Children.Count);
        }
    }

    /// <summary>
    /// Arguments are evaluated left to right, so meshes are read before materials, as written.
    /// </summary>
    public static Model Read(BinaryReader reader) =>
        new(ReadNode(reader, reader.ReadList(() => Mesh.Read(reader)), reader.ReadList(() => Material.Read(reader))));

    static ModelNode ReadNode(BinaryReader reader, Mesh[] meshes, Material[] materials)
    {
        // Initializers run in textual order, so reordering these lines breaks the format.
        var node = new ModelNode(reader.ReadString())
        {
            Position = reader.ReadValue<Vector3>(),
            Rotation = reader.ReadValue<Quaternion>(),
            Scale = reader.ReadValue<Vector3>(),
            Active = reader.ReadBoolean(),
            Tag = reader.ReadString() is { Length: > 0 } tag ? tag : null,
            Layer = reader.ReadString() is { Length: > 0 } layer ? layer : null,
            Mesh = meshes.ElementAtOrDefault(reader.ReadInt32()),
            Material = materials.ElementAtOrDefault(reader.ReadInt32()),
            Shadows = (ShadowCasting)reader.ReadByte(),
        };
        // Child counts alone rebuild the tree: counts 2, 1, 0, 0 give a root whose first child has
        // one child and whose second has none.
        for (var left = reader.ReadInt32(); left > 0; left--)
            node.Add(ReadNode(reader, meshes, materials));
        return node;
    }

    static List<T> WriteDistinct<T>(BinaryWriter writer, IEnumerable<T?> assets)
        where T : class, IAsset<T>
    {
        // Nulls drop out here. Distinct and the later IndexOf compare by reference, so
        // equal-looking copies stay separate.
        List<T> distinct = [.. assets.OfType<T>().Distinct()];
        writer.WriteList(distinct, asset => asset.Write(writer));
        return distinct;
    }
}
