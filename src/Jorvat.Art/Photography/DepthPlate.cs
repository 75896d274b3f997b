/*
 * Draws triangles into a grid that keeps, for each pixel, the nearest depth and the triangle it
 * came from. The constructor does all the drawing; afterwards the plate is only read. Diorama uses
 * one plate for the camera, through TryRead, and one seen from the sun, through Sees, to find
 * shadows.
 */
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Photography;

/// <summary>Which triangle a lens sees at each pixel, and where on it.</summary>
public sealed class DepthPlate
{
    readonly Lens lens;
    readonly int width;
    readonly int height;
    readonly float[] depths;
    readonly int[] seen;
    /// <summary>
    /// Pixel x and y, depth after the division by W, then W itself.
    /// </summary>
    readonly Vector4[] corners;
    readonly int[] indices;

    public DepthPlate(Lens lens, int width, int height, Vertex[] vertices, int[] indices)
    {
        (this.lens, this.width, this.height, this.indices) = (lens, width, height, indices);
        depths = new float[width * height];
        seen = new int[width * height];
        // An empty pixel holds the greatest depth, so that the first triangle wins there and Sees
        // finds nothing in the way.
        Array.Fill(depths, float.MaxValue);
        Array.Fill(seen, -1);
        corners = Array.ConvertAll(vertices, vertex => Project(vertex.Position));
        for (var first = 0; first < indices.Length; first += 3)
            Expose(first);
    }

    /// <summary>The first index of the triangle at a pixel, and the weights of its three corners there.</summary>
    public bool TryRead(int x, int y, out int first, out Vector3 weights)
    {
        first = seen[y * width + x];
        weights = default;
        if (first < 0)
            return false;
        var (a, b, c) = (corners[indices[first]], corners[indices[first + 1]], corners[indices[first + 2]]);
        // Dividing by W undoes perspective, which shrinks what is far. Halfway between corners
        // with W of 1 and 3, areas of 0.5 each become weights of 0.75 and 0.25.
        weights = Areas(a, b, c, x, y) / new Vector3(a.W, b.W, c.W);
        weights /= Vector3.Sum(weights);
        return true;
    }

    /// <summary>Whether nothing stands between the lens and a point.</summary>
    public bool Sees(Vector3 point)
    {
        // Points outside the plate count as seen. No tolerance is added here, so callers must lift
        // a point off its own surface first.
        var at = Project(point);
        return at.X < 0 || at.Y < 0 || at.X >= width || at.Y >= height || at.Z <= depths[(int)at.Y * width + (int)at.X];
    }

    /// <summary>
    /// Gives twice the signed areas between the pixel's centre and the edges opposite a, b and c,
    /// in that order.
    /// </summary>
    static Vector3 Areas(Vector4 a, Vector4 b, Vector4 c, int x, int y)
    {
        var (px, py) = (new Vector3(x + 0.5f), new Vector3(y + 0.5f));
        return (new Vector3(b.X, c.X, a.X) - px) * (new Vector3(c.Y, a.Y, b.Y) - py)
            - (new Vector3(b.Y, c.Y, a.Y) - py) * (new Vector3(c.X, a.X, b.X) - px);
    }

    Vector4 Project(Vector3 point)
    {
        var clip = Vector4.Transform(point, lens.Projection);
        // Y is flipped because rows run downwards.
        return new((1 + clip.X / clip.W) * width / 2, (1 - clip.Y / clip.W) * height / 2, clip.Z / clip.W, clip.W);
    }

    // Triangles that face away or reach behind the lens are left out.
    void Expose(int first)
    {
        var (a, b, c) = (corners[indices[first]], corners[indices[first + 1]], corners[indices[first + 2]]);
        var (min, max) = (Vector4.Min(a, Vector4.Min(b, c)), Vector4.Max(a, Vector4.Max(b, c)));
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (min.W < 0.5f || area <= 1e-6f)
            return;

        var depthPerArea = new Vector3(a.Z, b.Z, c.Z);
        var (left, right) = (Math.Max(0, (int)min.X), Math.Min(width - 1, (int)max.X));
        for (var y = Math.Max(0, (int)min.Y); y <= Math.Min(height - 1, (int)max.Y); y++)
        for (var x = left; x <= right; x++)
        {
            var areas = Areas(a, b, c, x, y);
            // Pixels on a shared edge belong to both triangles, which leaves no gap.
            if (areas.X < 0 || areas.Y < 0 || areas.Z < 0)
                continue;
            // Depth was already divided by W, so it blends linearly across the screen without the
            // correction in TryRead.
            var depth = Vector3.Dot(areas, depthPerArea) / Vector3.Sum(areas);
            if (depth < depths[y * width + x])
            {
                depths[y * width + x] = depth;
                seen[y * width + x] = first;
            }
        }
    }
}
