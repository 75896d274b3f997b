namespace Jorvat.Spares.Presentation;

/// <summary>Paints its own copy of its mesh red.</summary>
public sealed class VertexPaint : Component
{
    protected override void OnStarted()
    {
        if (SceneObject.Get<MeshRenderer>()?.OwnMesh is not { } mesh)
            return;
        foreach (ref var vertex in mesh.Vertices.AsSpan())
            vertex.Color = Color.Red;
        mesh.MarkChanged();
    }
}
