/*
 * Computes how much of each pixel a set of closed contours covers, without sorting edges. Cover
 * passes each edge to AddEdge, which cuts it into rows, and AddSpan spreads each piece over the
 * columns it crosses. The buffer then holds changes of coverage, and a running sum turns them into
 * coverage.
 */
namespace Jorvat.Engine.Interface;

/// <summary>Turns outlines into coverage: each edge leaves its signed area in the pixels it crosses, and rows are summed.</summary>
static class Rasteriser
{
    /// <summary>Coverage from 0 to 1, row by row. The contours are in pixels and lie inside the picture.</summary>
    public static float[] Cover(List<Vector2[]> contours, int width, int height)
    {
        // AddSpan also writes to the pixel right of an edge, so an edge on the right border of the
        // last row needs two cells past the picture.
        var area = new float[width * height + 2];
        foreach (var contour in contours)
            for (var i = 0; i < contour.Length; i++)
                AddEdge(area, width, contour[i], contour[(i + 1) % contour.Length]);

        float sum = 0;
        for (var i = 0; i < area.Length; i++)
        {
            // The sum is not reset between rows: a closed contour rises as much as it falls in
            // each row, so it is back near 0 at the row's end.
            sum += area[i];
            // The absolute value makes either winding direction count as filled, and the cap holds
            // overlapping contours at 1.
            area[i] = MathF.Min(MathF.Abs(sum), 1);
        }
        return area;
    }

    static void AddEdge(float[] area, int width, Vector2 from, Vector2 to)
    {
        float sign = from.Y < to.Y ? 1 : -1;
        if (sign < 0)
            (from, to) = (to, from);
        // A level edge encloses no area beside it, and would make the slope divide by almost zero.
        if (to.Y - from.Y < 1e-6f)
            return;
        var slope = (to.X - from.X) / (to.Y - from.Y);
        for (var row = (int)from.Y; row < to.Y; row++)
        {
            float top = MathF.Max(row, from.Y),
                bottom = MathF.Min(row + 1, to.Y);
            float a = from.X + slope * (top - from.Y),
                b = from.X + slope * (bottom - from.Y);
            AddSpan(area.AsSpan(row * width), MathF.Min(a, b), MathF.Max(a, b), sign * (bottom - top));
        }
    }

    static void AddSpan(Span<float> row, float left, float right, float rise)
    {
        // Within one column the whole rise belongs to one pixel, which also avoids dividing by
        // zero when left equals right.
        var upright = (int)left == (int)right;
        for (var x = (int)left; x <= (int)right; x++)
        {
            float from = MathF.Max(left, x),
                to = MathF.Min(right, x + 1);
            var share = upright ? rise : rise * (to - from) / (right - left);
            var middle = (from + to) / 2 - x;
            // An upright edge at x = 2.25 with rise 1 adds 0.75 to pixel 2 and 0.25 to pixel 3, so
            // the running sum reads 0.75, then 1.
            row[x] += share * (1 - middle);
            row[x + 1] += share * middle;
        }
    }
}
