using Jitter2.Collision;
using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>One triangle of a surface, in the world.</summary>
/// <param name="Index">Tells it from the other triangles of its surface.</param>
readonly record struct Facet(Vector3 A, Vector3 B, Vector3 C, int Index) : ISupportMappable
{
    /// <summary>Neighbours overlap by this share, so that no ray slips through between them.</summary>
    const float Seam = 1e-4f;

    public Bounds Bounds => Bounds.Between(A, B).Including(C);

    public Vector3 NormalFacing(Vector3 side)
    {
        var normal = Vector3.Normalize(Vector3.Cross(B - A, C - A));
        return Vector3.Dot(normal, side) < 0 ? -normal : normal;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        var (a, b, c) = (Vector3.Dot(A, direction), Vector3.Dot(B, direction), Vector3.Dot(C, direction));
        result =
            a > b && a > c ? A
            : b > c ? B
            : C;
    }

    public void GetCenter(out JVector point) => point = (A + B + C) / 3;

    /// <summary>The distance at which a ray meets either side; infinite when it misses.</summary>
    public float DistanceAlong(Vector3 origin, Vector3 direction)
    {
        var (ab, ac, offset) = (B - A, C - A, origin - A);
        var across = Vector3.Cross(direction, ac);
        var upright = Vector3.Cross(offset, ab);
        var scale = 1 / Vector3.Dot(ab, across);
        var u = Vector3.Dot(offset, across) * scale;
        var v = Vector3.Dot(direction, upright) * scale;
        var distance = Vector3.Dot(ac, upright) * scale;
        return u >= -Seam && v >= -Seam && u + v <= 1 + Seam && distance >= 0 ? distance : float.PositiveInfinity;
    }
}
