using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>Draws a mesh.</summary>
public sealed class MeshRenderer : Renderer
{
    Mesh? ownMesh;

    public MeshRenderer() => SharedMaterial = Plain;

    /// <summary>What a renderer wears until it is given a material: lit vertex colours.</summary>
    public static Material Plain { get; } = new() { Name = "Plain" };

    /// <summary>Shared with all who were given the same one.</summary>
    public Mesh? Mesh { get; set; }

    /// <summary>The mesh, copied at the first reading so that changing it touches no other renderer.</summary>
    public Mesh? OwnMesh => Mesh == ownMesh ? Mesh : Mesh = ownMesh = Mesh?.Copy();

    public override Bounds LocalBounds => Mesh?.Bounds ?? default;
}
