namespace Jorvat.Engine.Rendering;

/// <summary>Shows a map's scenery where its placements say, whatever the pose of the object.</summary>
public sealed class SceneryRenderer : Drawn<SceneryRenderer>
{
    public required Scenery Scenery { get; init; }

    /// <summary>Gives all but the details its polish and wear; colours and finish are in the meshes.</summary>
    public Material Material { get; set; } = MeshRenderer.Plain;
}
