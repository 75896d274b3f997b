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
        foreach (var (bounds, facets) in runs)
        {
            if (!bounds.Clip(origin, direction, distance, out _, out _, out _))
                continue;
            foreach (var facet in facets)
            {
                float along = facet.DistanceAlong(origin, direction);
                if (along < distance)
                {
                    distance = along;
                    normal = facet.NormalFacing(-direction);
                }
            }
        }
        return distance < length;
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
                if (facet.Bounds.Overlaps(region))
                    facets.Add(facet);
            }
        }
    }
}
