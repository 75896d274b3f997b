/*
 * Builds and reshapes plane polygons and paths as arrays of points, with no state shared between
 * calls. Outlines leave the edge from the last point back to the first implied. Inset relies on
 * counter-clockwise order, since it takes the left of each edge as the inside.
 */
namespace Jorvat.Art.Modelling;

/// <summary>Flat counter-clockwise polygons from which solids are raised.</summary>
public static class Outlines
{
    public static Vector2[] Square { get; } = [new(1, -1), new(1, 1), new(-1, 1), new(-1, -1)];

    /// <summary>Completes a plan from its right half, given from back to front.</summary>
    public static Vector2[] Symmetric(params Vector2[] rightHalf) =>
        [.. rightHalf, .. Enumerable.Reverse(rightHalf).Where(p => p.X > 0).Select(p => p with { X = -p.X })];

    /// <summary>A square of -1..1 with its corners cut by the given shares.</summary>
    public static Vector2[] Chamfered(float across, float along) =>
        Symmetric(new(1 - across, -1), new(1, along - 1), new(1, 1 - along), new(1 - across, 1));

    /// <summary>A circle of radius 1; a fullness below 1 swells it towards a square.</summary>
    public static Vector2[] Round(int corners, float fullness = 1) =>
        [
            .. Enumerable
                .Range(0, corners)
                .Select(i => Direction((i + 0.5f) * MathF.Tau / corners))
                .Select(p => new Vector2(Swell(p.X, fullness), Swell(p.Y, fullness))),
        ];

    /// <summary>
    /// Even steps land on radius 1 and odd ones on the inner radius, starting at the top: five
    /// points give ten corners, 36 degrees apart.
    /// </summary>
    public static Vector2[] Star(int points, float innerRadius) =>
        [
            .. Enumerable
                .Range(0, points * 2)
                .Select(i => Direction(MathF.PI / 2 + i * MathF.PI / points) * (i % 2 == 0 ? 1 : innerRadius)),
        ];

    public static Vector2 Direction(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    /// <summary>
    /// Neighbouring points must differ, as an edge without length has no normal. A negative
    /// distance grows the outline.
    /// </summary>
    public static Vector2[] Inset(Vector2[] outline, float distance) =>
        [
            .. outline.Select(
                (point, i) =>
                {
                    var before = Inward(outline[(i + outline.Length - 1) % outline.Length], point);
                    // The sum of both edge normals points along the mitre, and dividing by its
                    // part along one normal shifts both edges by the full distance. At corner (1,
                    // 1) of Square, normals (-1, 0) and (0, -1) lead to (1 - d, 1 - d). The floor
                    // of 0.3 stops sharp corners from shooting away.
                    var mitre = before + Inward(point, outline[(i + 1) % outline.Length]);
                    return point + mitre / MathF.Max(0.3f, Vector2.Dot(mitre, before)) * distance;
                }
            ),
        ];

    public static Vector2[] ConvexHull(IEnumerable<Vector2> points)
    {
        var sorted = points.OrderBy(p => p.X).ThenBy(p => p.Y).ToArray();
        return [.. Chain(sorted), .. Chain(Enumerable.Reverse(sorted))];
    }

    /// <summary>The distance from a point to a line that runs through the given points.</summary>
    public static float DistanceToPath(ReadOnlySpan<Vector2> path, Vector2 point)
    {
        var nearest = Vector2.DistanceSquared(path[0], point);
        for (var i = 1; i < path.Length; i++)
        {
            var (from, leg) = (path[i - 1], path[i] - path[i - 1]);
            // Clamping holds the nearest spot between the leg's two ends.
            var along = Math.Clamp(Vector2.Dot(point - from, leg) / leg.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(from + leg * along, point));
        }
        return MathF.Sqrt(nearest);
    }

    /// <summary>Rounds the bends of a path by cutting its corners twice; the ends stay.</summary>
    public static Vector2[] Smooth(Vector2[] path) => CutCorners(CutCorners(path));

    /// <summary>
    /// Turns n points into 2n: (0, 0), (4, 0), (4, 4) becomes (0, 0), (1, 0), (3, 0), (4, 1), (4,
    /// 3), (4, 4).
    /// </summary>
    static Vector2[] CutCorners(Vector2[] path) =>
        [
            path[0],
            .. path.Zip(path.Skip(1))
                .SelectMany(leg => new[] { 0.25f, 0.75f }.Select(t => Vector2.Lerp(leg.First, leg.Second, t))),
            path[^1],
        ];

    static IEnumerable<Vector2> Chain(IEnumerable<Vector2> sorted)
    {
        List<Vector2> chain = [];
        foreach (var point in sorted)
        {
            // Only clear left turns survive, so points on a straight edge go too.
            while (chain.Count >= 2 && Turn(chain[^1] - chain[^2], point - chain[^2]) <= 1e-6f)
                chain.RemoveAt(chain.Count - 1);
            chain.Add(point);
        }
        // The other chain starts with this last point.
        return chain.SkipLast(1);
    }

    static float Turn(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>
    /// The sign is set aside because a fractional power of a negative number is NaN.
    /// </summary>
    static float Swell(float value, float fullness) => MathF.CopySign(MathF.Pow(MathF.Abs(value), fullness), value);

    static Vector2 Inward(Vector2 from, Vector2 to) => Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
}
