using System.Runtime.CompilerServices;

namespace Jorvat.Engine.Physics.Colliders;

/// <summary>The shape of a model. As a trigger or as part of a body it is always the model's convex hull.</summary>
public sealed class MeshCollider : Collider
{
    static readonly ConditionalWeakTable<Mesh, PointCloud> hulls = [];

    public required Mesh Mesh
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Right for rocks and the like. Otherwise the triangles are a shell with no inside.</summary>
    public bool IsConvex
    {
        get;
        set => Reshape(ref field, value);
    }

    private protected override ConvexShape ShapeAt(in RigidPose pose) =>
        new(pose, SceneObject.Scale, Hull: hulls.GetValue(Mesh, mesh => new PointCloud(PointsOf(mesh))));

    private protected override FacetSurface? SurfaceAt(in RigidPose pose)
    {
        if (IsConvex || IsTrigger)
            return null;
        var (place, scale) = (pose, SceneObject.Scale);
        return new MeshSurface([.. PointsOf(Mesh).Select(point => place.ToWorld(point * scale))], Mesh.Indices);
    }

    static IEnumerable<Vector3> PointsOf(Mesh mesh) => mesh.Vertices.Select(vertex => vertex.Position).DefaultIfEmpty();
}
