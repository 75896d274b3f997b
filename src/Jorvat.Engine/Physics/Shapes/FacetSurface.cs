using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>Scenery made of triangles, which need not be convex.</summary>
abstract class FacetSurface
{
    public abstract Bounds Bounds { get; }

    public abstract bool CastRay(
        Vector3 origin,
        Vector3 direction,
        float length,
        out float distance,
        out Vector3 normal
    );

    /// <summary>Replaces the list's content by the triangles that may reach into the region.</summary>
    public abstract void Collect(in Bounds region, List<Facet> facets);
}
