using Jitter2.Collision;
using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>Overlaps, sweeps and distances between shapes that are given in world space.</summary>
static class ShapeMaths
{
    /// <summary>A long sweep over a surface goes in stretches, so that it meets few triangles at a time.</summary>
    const float SweepStretch = 4;

    static readonly List<Facet> facets = [];

    public static bool Overlap<T>(in ConvexShape shape, in T other)
        where T : ISupportMappable =>
        !NarrowPhase.Distance(shape.Core, other, JQuaternion.Identity, JVector.Zero, out _, out _, out _, out var gap)
        || gap <= shape.Radius;

    public static bool Overlap(in ConvexShape shape, FacetSurface surface)
    {
        surface.Collect(shape.Bounds, facets);
        foreach (var facet in facets)
        {
            if (Overlap(shape, facet))
                return true;
        }
        return false;
    }

    /// <summary>The gap between two shapes, negative when they overlap, and their nearest or deepest points.</summary>
    /// <param name="normal">From the shape towards the other.</param>
    public static float Gap<T>(
        in ConvexShape shape,
        in T other,
        out Vector3 onShape,
        out Vector3 onOther,
        out Vector3 normal
    )
        where T : ISupportMappable
    {
        var turn = JQuaternion.Identity;
        var shift = JVector.Zero;
        if (!NarrowPhase.Distance(shape, other, turn, shift, out var a, out var b, out var way, out var gap))
        {
            var overlaps = NarrowPhase.MprEpa(shape, other, turn, shift, out a, out b, out way, out var depth);
            gap = overlaps ? -depth : float.PositiveInfinity;
        }
        (onShape, onOther, normal) = (a, b, way);
        return gap;
    }

    /// <summary>Moves a shape until it meets the other; one that it overlaps from the start is not met.</summary>
    public static bool Sweep<T>(
        in ConvexShape shape,
        Vector3 direction,
        in T other,
        ref float distance,
        ref Vector3 normal
    )
        where T : ISupportMappable
    {
        var meets = NarrowPhase.Sweep(
            other,
            shape,
            JQuaternion.Identity,
            JVector.Zero,
            direction,
            out _,
            out _,
            out var outward,
            out var along
        );
        if (!meets || along <= 0 || along >= distance)
            return false;
        distance = along;
        normal = outward;
        return true;
    }

    public static bool Sweep(
        in ConvexShape sphere,
        Vector3 direction,
        FacetSurface surface,
        ref float distance,
        ref Vector3 normal
    )
    {
        var origin = sphere.Pose.Position;
        if (!surface.Bounds.Grown(sphere.Radius).Clip(origin, direction, distance, out var from, out var leave, out _))
            return false;
        var meets = false;
        for (; from <= leave && from < distance; from += SweepStretch)
        {
            var to = MathF.Min(from + SweepStretch, leave);
            surface.Collect(
                Bounds.Between(origin + direction * from, origin + direction * to).Grown(sphere.Radius),
                facets
            );
            foreach (var facet in facets)
            {
                if (facet.Bounds.Grown(sphere.Radius).Clip(origin, direction, distance, out _, out _, out _))
                    meets |= Sweep(sphere, direction, facet, ref distance, ref normal);
            }
        }
        return meets;
    }
}
