namespace Jorvat.Art.Sprites;

/// <summary>A figure, known by each point's distance to its edge (negative inside). Join with +, cut with -, overlap with &amp;.</summary>
public sealed partial class Shape(Vector2 min, Vector2 max, Func<Vector2, float> distance)
{
    public Vector2 Min => min;
    public Vector2 Max => max;
    public Vector2 Centre => (min + max) / 2;

    public static Shape operator +(Shape a, Shape b) =>
        new(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max), p => MathF.Min(a.Distance(p), b.Distance(p)));

    public static Shape operator -(Shape a, Shape b) =>
        new(a.Min, a.Max, p => MathF.Max(a.Distance(p), -b.Distance(p)));

    public static Shape operator &(Shape a, Shape b) =>
        new(Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max), p => MathF.Max(a.Distance(p), b.Distance(p)));

    public float Distance(Vector2 point) => distance(point);

    /// <summary>Thicker all round; a negative amount makes it thinner.</summary>
    public Shape Grow(float amount) =>
        new(min - new Vector2(amount), max + new Vector2(amount), p => distance(p) - amount);

    /// <summary>A band along the inside of the edge.</summary>
    public Shape Edge(float width) => new(min, max, p => MathF.Abs(distance(p) + width / 2) - width / 2);

    public Shape Move(float x, float y) => Transform(Matrix3x2.CreateTranslation(x, y));

    /// <summary>Adds its twin on the other side of a canvas of that width.</summary>
    public Shape WithMirrorImage(float width) => this + Scale(-1, 1).Move(width - 2 * Centre.X, 0);

    public Shape Scale(float x, float y) => Transform(Matrix3x2.CreateScale(x, y, Centre));

    /// <summary>Turned clockwise, about its own centre unless another is given.</summary>
    public Shape Turn(float degrees, Vector2? about = null) =>
        Transform(Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), about ?? Centre));

    /// <summary>Copies spread evenly round a point.</summary>
    public Shape Around(float x, float y, int count) =>
        Enumerable.Range(0, count).Select(i => Turn(360f * i / count, new(x, y))).Aggregate((a, b) => a + b);

    Shape Transform(Matrix3x2 matrix)
    {
        Matrix3x2.Invert(matrix, out var back);
        var stretch = MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
        Vector2[] corners = [min, max, new(min.X, max.Y), new(max.X, min.Y)];
        corners = Array.ConvertAll(corners, corner => Vector2.Transform(corner, matrix));
        return new(
            corners.Aggregate(Vector2.Min),
            corners.Aggregate(Vector2.Max),
            p => distance(Vector2.Transform(p, back)) * stretch
        );
    }
}
