/*
 * Answers collision questions about a grid of heights shifted by an offset: gaps beneath points,
 * ray hits and the triangles near a region. CellUnder turns world points into cells, clamped to
 * the grid, so that a point beside it gets an edge cell. CastRay walks from cell to cell and tests
 * the two triangles that FacetOf builds for each, whereas GapUnder reads height and slope straight
 * from the field. Both rest on the same choice of diagonal, which must stay shared if they are to
 * agree about the surface.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>A height field at its place in the world. Rays meet it from above only.</summary>
sealed class GroundSurface(HeightField heights, Vector3 offset) : FacetSurface
{
    /// <summary>What has sunk no deeper than this is pushed back out.</summary>
    const float Thickness = 4;

    public override Bounds Bounds { get; } =
        new(
            heights.Vertex(0, 0) with { Y = heights.Lowest - Thickness } + offset,
            heights.Vertex(heights.CellsX, heights.CellsZ) with { Y = heights.Highest + 0.01f } + offset
        );

    /// <summary>How far a point is from the plane of the triangle under it; negative below the ground.</summary>
    public float GapUnder(Vector3 point, out Vector3 normal)
    {
        point -= offset;
        var above = point.Y - heights.HeightAt(point.X, point.Z, out var slope);
        normal = Vector3.Normalize(new Vector3(-slope.X, 1, -slope.Y));
        // The cosine of the slope turns the vertical gap into the one square to the plane: 2 above
        // a slope of 1 is 1.41.
        var gap = above * normal.Y;
        return heights.Covers(point.X, point.Z) && gap > -Thickness ? gap : float.PositiveInfinity;
    }

    public bool LiesBelow(in Bounds region)
    {
        var (first, last) = (CellUnder(region.Min), CellUnder(region.Max));
        // A triangle is nowhere higher than its corners, so testing the corners of the cells under
        // the region is enough; the last cells need one more row and column.
        for (var z = first.Z; z <= last.Z + 1; z++)
        for (var x = first.X; x <= last.X + 1; x++)
        {
            if (heights[x, z] + offset.Y >= region.Min.Y)
                return false;
        }
        return true;
    }

    /// <summary>Evens out the creases between triangles, over which a hull would rattle. Real edges stay sharp.</summary>
    public Vector3 Smoothed(Vector3 normal, Vector3 point)
    {
        var smooth = heights.NormalAt(point.X - offset.X, point.Z - offset.Z);
        // 0.99 is the cosine of about 8 degrees.
        return Vector3.Dot(smooth, normal) > 0.99f ? smooth : normal;
    }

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
        if (!Bounds.Clip(origin, direction, length, out var enter, out var leave, out _))
            return false;
        var (x, z) = CellUnder(origin + direction * enter);
        var (stepX, stepZ) = (direction.X < 0 ? -1 : 1, direction.Z < 0 ? -1 : 1);
        // The next grid lines ahead, relative to the origin. With cells of 2, an origin at x = 1
        // and a direction.X of 0.5, the line at 2 is met at distance 2 and the following ones
        // every 4.
        var border = heights.Vertex(x + (stepX + 1) / 2, z + (stepZ + 1) / 2) + offset - origin;
        var nextX = direction.X == 0 ? float.PositiveInfinity : border.X / direction.X;
        var nextZ = direction.Z == 0 ? float.PositiveInfinity : border.Z / direction.Z;
        var (strideX, strideZ) = (heights.CellSize / MathF.Abs(direction.X), heights.CellSize / MathF.Abs(direction.Z));
        // A negative index wraps to a huge one, so a single comparison covers both ends.
        while ((uint)x < heights.CellsX && (uint)z < heights.CellsZ)
        {
            var exit = MathF.Min(leave, MathF.Min(nextX, nextZ));
            // A falling ray is lowest where it leaves the cell, a rising one where it enters.
            var lowest = origin.Y + direction.Y * (direction.Y < 0 ? exit : enter);
            if (lowest <= TopOf(x, z) + 0.01f)
            {
                Meet(FacetOf(x, z, 0), origin, direction, ref distance, ref normal);
                Meet(FacetOf(x, z, 1), origin, direction, ref distance, ref normal);
            }
            // Cells come in the order of the ray, so the first one with a hit holds the nearest.
            if (distance < length || exit >= leave)
                break;
            enter = exit;
            if (nextX < nextZ)
            {
                x += stepX;
                nextX += strideX;
            }
            else
            {
                z += stepZ;
                nextZ += strideZ;
            }
        }
        return distance < length;
    }

    public override void Collect(in Bounds region, List<Facet> facets)
    {
        facets.Clear();
        var (first, last) = (CellUnder(region.Min), CellUnder(region.Max));
        for (var z = first.Z; z <= last.Z; z++)
        for (var x = first.X; x <= last.X; x++)
        {
            // Only cells wholly beneath the region are dropped; ground above it stays, so what has
            // sunk still finds triangles.
            if (TopOf(x, z) < region.Min.Y)
                continue;
            facets.Add(FacetOf(x, z, 0));
            facets.Add(FacetOf(x, z, 1));
        }
    }

    static void Meet(in Facet facet, Vector3 origin, Vector3 direction, ref float distance, ref Vector3 normal)
    {
        var along = facet.DistanceAlong(origin, direction);
        // An upward normal opposes only a ray that comes down onto the plane; one from below
        // passes through.
        if (along < distance && facet.NormalFacing(Vector3.UnitY) is var up && Vector3.Dot(up, direction) < 0)
        {
            distance = along;
            normal = up;
        }
    }

    (int X, int Z) CellUnder(Vector3 point)
    {
        var cells = (point - Bounds.Min) / heights.CellSize;
        return (Math.Clamp((int)cells.X, 0, heights.CellsX - 1), Math.Clamp((int)cells.Z, 0, heights.CellsZ - 1));
    }

    float TopOf(int x, int z) =>
        offset.Y
        + float.MaxNative(
            float.MaxNative(heights[x, z], heights[x + 1, z]),
            float.MaxNative(heights[x, z + 1], heights[x + 1, z + 1])
        );

    Facet FacetOf(int x, int z, int half)
    {
        var (near, right) = (heights.Vertex(x, z) + offset, heights.Vertex(x + 1, z) + offset);
        var (far, left) = (heights.Vertex(x + 1, z + 1) + offset, heights.Vertex(x, z + 1) + offset);
        // Unique within the field: with 10 cells along x, half 1 of cell (3, 2) is 47. The two
        // halves wind opposite ways, so a normal taken from the winding alone would point down for
        // one of them.
        var id = 2 * (z * heights.CellsX + x) + half;
        return HeightField.IsSplitAhead(near.Y, right.Y, far.Y, left.Y)
            ? new(near, half == 0 ? right : left, far, id)
            : new(left, half == 0 ? near : far, right, id);
    }
}
