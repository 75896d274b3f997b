/*
 * Cuts a model's triangles, already in world space, into runs with a box round each, once, when it
 * is built. Rays and regions are tried against a run's box first and against its triangles only if
 * that is met. CastRay keeps the nearest hit, Collect gathers candidates, and Encloses weighs the
 * surfaces crossed on the way out from a point.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>The triangles of a model at their place in the world, solid from both sides.</summary>
sealed class MeshSurface : FacetSurface
{
    /// <summary>Triangles that follow each other in a model lie close together, so one box spares a run of tests.</summary>
    const int RunLength = 16;

    readonly (Bounds Bounds, Facet[] Facets)[] runs;

    public MeshSurface(Vector3[] points, int[] indices)
    {
        // Triangles are numbered before slivers are dropped, so Index stays the triangle's place
        // in the indices. A sliver's cross product is too near zero to give a dependable normal.
        runs =
        [
            .. Enumerable
                .Range(0, indices.Length / 3)
                .Select(i => new Facet(
                    points[indices[3 * i]],
                    points[indices[3 * i + 1]],
                    points[indices[3 * i + 2]],
                    i
                ))
                .Where(facet => Vector3.Cross(facet.B - facet.A, facet.C - facet.A).LengthSquared() > 1e-12f)
                .Chunk(RunLength)
                .Select(run =>
                    (run.Aggregate(Bounds.Empty, (bounds, facet) => bounds.Including(facet.Bounds)).Grown(0.001f), run)
                ),
        ];
        Bounds = points.Aggregate(Bounds.Empty, (bounds, point) => bounds.Including(point));
    }

    public override Bounds Bounds { get; }

    public override bool CastRay(
        Vector3 origin,
        Vector3 direction,
        float length,
        out float distance,
        out Vector3 normal
    )
    {
        distance = length;
        normal = default;
        // A zero component becomes infinite, and IsCrossedBy drops the NaN that may come of it.
        var inverse = Vector3.One / direction;
        if (!Bounds.IsCrossedBy(origin, inverse, length))
            return false;
        foreach (var (bounds, facets) in runs)
        {
            // The best distance so far is the limit here, not length, so runs behind a hit are
            // skipped.
            if (!bounds.IsCrossedBy(origin, inverse, distance))
                continue;
            foreach (var facet in facets)
            {
                var along = facet.DistanceAlong(origin, direction);
                if (along < distance)
                {
                    distance = along;
                    normal = facet.NormalFacing(-direction);
                }
            }
        }
        return distance < length;
    }

    /// <summary>Whether a point is inside one of the solids that the triangles bound. What they stand on may be open.</summary>
    public bool Encloses(Vector3 point)
    {
        var sideways = Vector3.UnitX;
        var depth = 0;
        var inverse = Vector3.One / sideways;
        foreach (var (bounds, facets) in runs)
        {
            if (!bounds.IsCrossedBy(point, inverse, float.PositiveInfinity))
                continue;
            foreach (var facet in facets)
            {
                // Relies on triangles wound to face outward. A way out counts 1 and a way in -1:
                // from inside a box the sum is 1, from in front of it -1 + 1 = 0.
                if (float.IsFinite(facet.DistanceAlong(point, sideways)))
                    depth += Vector3.Cross(facet.B - facet.A, facet.C - facet.A).X > 0 ? 1 : -1;
            }
        }
        return depth > 0;
    }

    public override void Collect(in Bounds region, List<Facet> facets)
    {
        facets.Clear();
        foreach (var run in runs)
        {
            if (!run.Bounds.Overlaps(region))
                continue;
            foreach (var facet in run.Facets)
            {
                // Only boxes are compared, so a triangle that itself misses the region may still
                // be added.
                if (facet.Bounds.Overlaps(region))
                    facets.Add(facet);
            }
        }
    }
}
