/*
 * Builds the basic figures from which sprites are composed. Circle and Box compute their distance
 * by formula and Oval scales a circle; the others become closed contours of points, which Contours
 * turns into a distance function. Icon and Text take their contours from a font and flip them,
 * because font outlines have y up and canvases y down.
 */
using Jorvat.Engine.Interface;

namespace Jorvat.Art.Sprites;

public sealed partial class Shape
{
    static readonly Font Icons = new(typeof(Shape).Assembly.GetManifestResourceStream("icons.ttf")!);

    public static Shape Circle(float x, float y, float radius) =>
        new(new(x - radius, y - radius), new(x + radius, y + radius), p => Vector2.Distance(p, new(x, y)) - radius);

    /// <summary>
    /// The scaled distance is exact only on the edge itself. On a flat oval, a rim made with Grow
    /// therefore comes out wider at the ends than above and below. The horizontal radius must not
    /// be zero.
    /// </summary>
    public static Shape Oval(float x, float y, float radiusX, float radiusY) =>
        Circle(x, y, radiusX).Scale(1, radiusY / radiusX);

    public static Shape Box(float x, float y, float width, float height, float round = 0) =>
        new(
            new(x, y),
            new(x + width, y + height),
            p =>
            {
                Vector2 half = new(width / 2, height / 2);
                // Measures to a box smaller by round on each side, then takes round off again. For
                // a box of 10 by 10 at the origin with round 2, the point (12, 5) gives (4, -3),
                // so 4 - 2 = 2 outside; the centre gives -3 - 2 = -5. The radius may be at most
                // half the shorter side.
                var outside = Vector2.Abs(p - new Vector2(x, y) - half) - half + new Vector2(round);
                return Vector2.Max(outside, Vector2.Zero).Length()
                    + MathF.Min(MathF.Max(outside.X, outside.Y), 0)
                    - round;
            }
        );

    /// <summary>A box with the upper left and lower right corners cut off by one amount, and the others by another.</summary>
    public static Shape CutBox(float x, float y, float width, float height, float cut, float otherCut = 0)
    {
        float right = x + width,
            bottom = y + height;
        // A cut of 0 puts two corners on the same spot; Contours drops the empty edge between
        // them.
        return Polygon(
            (x + cut, y),
            (right - otherCut, y),
            (right, y + otherCut),
            (right, bottom - cut),
            (right - cut, bottom),
            (x + otherCut, bottom),
            (x, bottom - otherCut),
            (x, y + cut)
        );
    }

    public static Shape Polygon(params (float X, float Y)[] corners) =>
        Contours([Array.ConvertAll(corners, c => new Vector2(c.X, c.Y))]);

    /// <summary>A stroke with round ends through the points.</summary>
    public static Shape Line(float width, params (float X, float Y)[] points)
    {
        // The path runs to the end and back, so it encloses nothing and its distance is never
        // negative; Grow then gives it width and round ends. It needs two different points, or no
        // edge remains to draw.
        var there = Array.ConvertAll(points, p => new Vector2(p.X, p.Y));
        return Contours([
                [.. there, .. Enumerable.Reverse(there)],
            ])
            .Grow(width / 2);
    }

    /// <summary>A stroke along a circle; degrees run clockwise from the top.</summary>
    public static Shape Arc(float x, float y, float radius, float width, float from, float to) =>
        Line(width, [.. Enumerable.Range(0, 25).Select(i => Polar(x, y, radius, float.Lerp(from, to, i / 24f)))]);

    /// <summary>
    /// Corners alternate between the full radius and the waist, 180 / points degrees apart,
    /// beginning with a point straight up.
    /// </summary>
    public static Shape Star(float x, float y, float radius, int points = 5, float waist = 0.42f) =>
        Polygon([
            .. Enumerable
                .Range(0, points * 2)
                .Select(i => Polar(x, y, i % 2 == 0 ? radius : radius * waist, 180f * i / points)),
        ]);

    /// <summary>A character of the icon font, centred and fitted into a square.</summary>
    public static Shape Icon(int code, float x, float y, float size)
    {
        var contours = Icons.Outline((char)code);
        var figure = Contours(contours);
        var extent = figure.Max - figure.Min;
        // The floor of 0.8 keeps small characters small: at size 43, an extent of 1 fills 43
        // units, but one of 0.4 gets 21.5 instead of being blown up to 43.
        var scale = size / MathF.Max(0.8f, MathF.Max(extent.X, extent.Y));
        return Contours(
            contours.ConvertAll(c =>
                Array.ConvertAll(c, p => (p - figure.Centre) * new Vector2(scale, -scale) + new Vector2(x, y))
            )
        );
    }

    /// <summary>One centred line of bold type.</summary>
    public static Shape Text(string text, float x, float y, float size)
    {
        List<Vector2[]> contours = [];
        // Starts half the line's width left of x, with the baseline half a capital's height below
        // y, so capitals sit centred on y.
        Vector2 pen = new(x - text.Sum(Font.Bold.Advance) * size / 2, y + Font.CapHeight * size / 2);
        foreach (var letter in text)
        {
            // AddRange runs the lazy Select at once, while pen still stands at this letter; run
            // later, it would read the moved pen.
            contours.AddRange(
                Font.Bold.Outline(letter).Select(c => Array.ConvertAll(c, p => pen + p * new Vector2(size, -size)))
            );
            pen.X += Font.Bold.Advance(letter) * size;
        }
        return Contours(contours);
    }

    /// <summary>
    /// Zero degrees is straight up and 90 is to the right.
    /// </summary>
    static (float, float) Polar(float x, float y, float radius, float degrees) =>
        (x + radius * float.SinPi(degrees / 180), y - radius * float.CosPi(degrees / 180));

    /// <summary>
    /// Needs at least one point, as Aggregate throws on an empty sequence.
    /// </summary>
    static Shape Contours(List<Vector2[]> contours)
    {
        var points = contours.SelectMany(contour => contour).ToArray();
        // Each contour closes back to its first point. Edges without length are left out because
        // they would divide zero by zero below.
        var edges = contours
            .SelectMany(c => c.Select((point, i) => (From: point, To: c[(i + 1) % c.Length])))
            .Where(edge => edge.From != edge.To)
            .ToArray();
        return new(
            points.Aggregate(Vector2.Min),
            points.Aggregate(Vector2.Max),
            p =>
            {
                var nearest = float.MaxValue;
                var winding = 0;
                foreach (var (from, to) in edges)
                {
                    float ex = to.X - from.X,
                        ey = to.Y - from.Y,
                        px = p.X - from.X,
                        py = p.Y - from.Y;
                    var along = Math.Clamp((px * ex + py * ey) / (ex * ex + ey * ey), 0, 1);
                    float dx = px - ex * along,
                        dy = py - ey * along;
                    nearest = float.MinNative(nearest, dx * dx + dy * dy);
                    // Counts the edges that cross a ray from p to the right, +1 going down and -1
                    // going up. Only one end of an edge counts as on the ray's height, so a shared
                    // corner is not counted twice. A hole that runs against its outer contour
                    // gives 1 - 1 = 0, outside, while overlaps in the same direction give 2 and
                    // stay inside.
                    if (from.Y <= p.Y != to.Y <= p.Y && (ex * py - ey * px) * ey > 0)
                        winding += ey > 0 ? 1 : -1;
                }
                return winding == 0 ? MathF.Sqrt(nearest) : -MathF.Sqrt(nearest);
            }
        );
    }
}
