using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>Points that stand for their convex hull.</summary>
sealed class PointCloud
{
    /// <summary>The 26 ways out of a cube's middle; the first eight lead to its corners.</summary>
    public static readonly Vector3[] CubeProbes =
    [
        .. Enumerable
            .Range(0, 27)
            .Select(i => new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1))
            .OrderByDescending(way => way.LengthSquared())
            .SkipLast(1),
    ];

    readonly Vector3[] points;

    public PointCloud(IEnumerable<Vector3> points)
    {
        this.points = [.. points.Distinct()];
        Bounds = this.points.Aggregate(Bounds.Empty, (bounds, point) => bounds.Including(point));
        Middle = this.points.Aggregate(Vector3.Add) / this.points.Length;
        var squash = Vector3.Max(Bounds.Size, new Vector3(0.001f));
        Probes = [.. CubeProbes.Select(way => Farthest(way / squash)).Distinct()];
    }

    public Bounds Bounds { get; }
    public Vector3 Middle { get; }

    /// <summary>The outermost points, with which the hull feels for the ground.</summary>
    public Vector3[] Probes { get; }

    public Vector3 Farthest(Vector3 direction)
    {
        var farthest = points[0];
        var best = float.MinValue;
        foreach (var point in points)
        {
            var reach = Vector3.Dot(point, direction);
            if (reach > best)
            {
                farthest = point;
                best = reach;
            }
        }
        return farthest;
    }
}
