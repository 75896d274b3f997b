namespace Jorvat.Engine.Rendering;

/// <summary>One mesh and all the places where it stands.</summary>
/// <param name="IsDetail">Grass and the like: casts no shadow, and thins out on low quality levels.</param>
public sealed record SceneryKind(Mesh Mesh, Placement[] Placements, bool IsDetail = false)
{
    /// <summary>Round each placement: its centre and its radius.</summary>
    public Vector4[] Spheres => field ??= Array.ConvertAll(Placements, SphereAround);

    Vector4 SphereAround(Placement at) =>
        new(Vector3.Transform(Mesh.Bounds.Center, at.ToMatrix()), (Mesh.Bounds.Size * at.Scale).Length() / 2);
}
