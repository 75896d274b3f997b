namespace Jorvat.Spares.Presentation;

/// <summary>Replaces its object by a copy of a template at each vertex of its mesh, which is taken to be in world space.</summary>
public sealed class CopyToPointsInRuntime : Component
{
    public required Template template;
    public SceneObject? mainParent;

    protected override void OnStarted()
    {
        var copies = SceneObject.Create($"COPY_OF_{template.DraftUnderOwnName().Name}", mainParent);
        foreach (var vertex in SceneObject.Get<MeshRenderer>()?.Mesh?.Vertices ?? [])
            template.Instantiate(vertex.Position, Rotations.Look(vertex.Normal), copies);
        SceneObject.Destroy();
    }
}
