using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>One object of a <see cref="Model"/>, posed relative to its parent. Without a mesh it only marks a place.</summary>
public sealed class ModelNode(string name)
{
    public string Name { get; set; } = name;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;
    public bool Active { get; set; } = true;
    public string? Tag { get; set; }

    /// <summary>The name of its layer; none for the default one.</summary>
    public string? Layer { get; set; }

    public Mesh? Mesh { get; set; }

    /// <summary>None for plain lit vertex colours.</summary>
    public Material? Material { get; set; }

    public ShadowCasting Shadows { get; set; } = ShadowCasting.Moving;
    public List<ModelNode> Children { get; } = [];

    /// <summary>Adds a child and returns it.</summary>
    public ModelNode Add(ModelNode child)
    {
        Children.Add(child);
        return child;
    }

    /// <summary>This node and all below it, parents first.</summary>
    public IEnumerable<ModelNode> Tree() => Children.SelectMany(child => child.Tree()).Prepend(this);

    public ModelNode? Find(string nodeName) => Tree().FirstOrDefault(node => node.Name == nodeName);

    /// <summary>Builds a dormant tree of scene objects that shares the meshes and materials of the nodes.</summary>
    public SceneObject Build()
    {
        var built = new SceneObject(Name)
        {
            LocalPosition = Position,
            LocalRotation = Rotation,
            LocalScale = Scale,
        };
        built.IsActive = Active;
        if (Tag is not null)
            built.Tag = Tag;
        if (Layer is not null)
            built.Layer = Math.Max(Layers.Number(Layer), 0);
        if (Mesh is not null)
            built.Add(
                new MeshRenderer
                {
                    Mesh = Mesh,
                    SharedMaterial = Material ?? MeshRenderer.Plain,
                    Shadows = Shadows,
                }
            );
        foreach (var child in Children)
            built.AddChild(child.Build());
        return built;
    }
}
