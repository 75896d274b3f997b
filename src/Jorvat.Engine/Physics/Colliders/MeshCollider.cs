using System.Runtime.CompilerServices;

namespace Jorvat.Engine.Physics;

/// <summary>The shape of a model. As a trigger or as part of a body it is always the model's convex hull.</summary>
public sealed class MeshCollider : Collider
{
    static readonly ConditionalWeakTable<Vector3[], PointCloud> hulls = [];

    /// <summary>Colliders that are given the same array share one hull.</summary>
    public required Vector3[] Positions
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>Three positions for each triangle.</summary>
    public required int[] Indices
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
        new(
            pose,
            SceneObject.Scale,
            Hull: hulls.GetValue(Positions, points => new PointCloud(points.DefaultIfEmpty()))
        );

    private protected override FacetSurface? SurfaceAt(in RigidPose pose)
    {
        if (IsConvex || IsTrigger)
            return null;
        var place = pose;
        var scale = SceneObject.Scale;
        return new MeshSurface([.. Positions.DefaultIfEmpty().Select(point => place.ToWorld(point * scale))], Indices);
    }
}
