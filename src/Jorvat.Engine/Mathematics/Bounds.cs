/*
 * Keeps a box as two opposite corners and answers by comparing or combining them axis by axis,
 * each time as a new value. The corners are taken as given, so Min must not exceed Max for the
 * tests to make sense.
 */
namespace Jorvat.Engine.Mathematics;

/// <summary>A box along the axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public Vector3 HalfSize => Size / 2;

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public Vector3 NearestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    public bool Contains(Vector3 point) => NearestPoint(point) == point;

    /// <summary>
    /// Boxes that only share a face overlap too.
    /// </summary>
    public bool Overlaps(Bounds other) =>
        Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.LessThanOrEqualAll(other.Min, Max);

    /// <summary>The smallest box along the axes that holds this one after the transformation.</summary>
    public Bounds Transformed(in Matrix4x4 matrix)
    {
        // Row by row, this is where each side of the box goes; the absolute values add up to the
        // full new size. Turned 90 degrees about y, 2 by 1 by 4 becomes 4 by 1 by 2.
        var reach =
            Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * Size.X
            + Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * Size.Y
            + Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * Size.Z;
        return Around(Vector3.Transform(Center, matrix), reach);
    }

    /// <summary>The distance is 0 for a ray that starts inside.</summary>
    public bool IsHitBy(Ray ray, out float distance)
    {
        // A ray that runs between two faces, parallel to them, gets minus and plus infinity here,
        // so that axis sets no limit.
        Vector3 a = (Min - ray.Origin) / ray.Direction,
            b = (Max - ray.Origin) / ray.Direction;
        Vector3 enter = Vector3.MinNumber(a, b),
            leave = Vector3.MaxNumber(a, b);
        // The last plane entered must come before the first one left. The 0 rules out boxes behind
        // the origin.
        distance = MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0));
        return float.IsFinite(distance) && distance <= MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
    }
}
