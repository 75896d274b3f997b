using Jorvat.Engine.Assets;

namespace Jorvat.Engine.Rendering;

/// <summary>The trees, rocks and buildings of a map that never move. They need no scene objects of their own.</summary>
public sealed class Scenery(IReadOnlyList<SceneryKind> kinds) : IAsset<Scenery>
{
    public IReadOnlyList<SceneryKind> Kinds { get; } = kinds;

    public void Write(BinaryWriter writer)
    {
        writer.Write(Kinds.Count);
        foreach (var kind in Kinds)
        {
            kind.Mesh.Write(writer);
            writer.WriteArray<Placement>(kind.Placements);
            writer.Write(kind.IsDetail);
        }
    }

    public static Scenery Read(BinaryReader reader)
    {
        List<SceneryKind> kinds = [];
        for (var left = reader.ReadInt32(); left > 0; left--)
            kinds.Add(new SceneryKind(Mesh.Read(reader), reader.ReadArray<Placement>(), reader.ReadBoolean()));
        return new Scenery(kinds);
    }
}
