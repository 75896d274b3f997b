/*
 * Poses one convex body in the world and answers for its bounds, its nearness to another shape and
 * rays against it. Two fields decide the kind: with a Hull it is that cloud of points, without one
 * a box, and a box of zero Scale is a sphere. SupportMap is the form in which Jitter's narrow
 * phase sees the shape; CastRay goes that way for hulls, while spheres and boxes have direct
 * formulas. Shapes are immutable values, so each adjustment yields a copy.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>A box or a convex hull, rounded by a radius. A sphere is a box of no size with a radius.</summary>
/// <param name="Scale">Half the size of a box; the scale of a hull's points.</param>
readonly record struct ConvexShape(RigidPose Pose, Vector3 Scale, float Radius = 0, PointCloud? Hull = null)
    : ISupportMappable
{
    /// <summary>Rounded edges let a box slip over the seam between two walls where a sharp edge would catch.</summary>
    const float EdgeRounding = 0.1f;

    public bool IsSphere => Hull is null && Scale == Vector3.Zero;
    public ConvexShape Core => this with { Radius = 0 };
    public Vector3 Middle => Hull is null ? Pose.Position : Pose.ToWorld(Hull.Middle * Scale);

    public Bounds Bounds
    {
        get
        {
            var half = Hull is null ? Scale : Hull.Bounds.Size / 2 * Scale;
            var center = Hull is null ? Pose.Position : Pose.ToWorld(Hull.Bounds.Center * Scale);
            var axes = Matrix4x4.CreateFromQuaternion(Pose.Rotation);
            // The rows are the turned local axes, and summing their magnitudes gives the reach
            // along each world axis: a box of half size 1 turned 45 degrees about y reaches 1.41
            // in x and z.
            var reach = (
                Vector4.Abs(axes.X * half.X) + Vector4.Abs(axes.Y * half.Y) + Vector4.Abs(axes.Z * half.Z)
            ).AsVector3();
            return new Bounds(center - reach, center + reach).Grown(Radius);
        }
    }

    public static ConvexShape Sphere(Vector3 center, float radius) =>
        new(new RigidPose(center, Quaternion.Identity), Vector3.Zero, radius);

    /// <summary>A quick test along the other's axes that rules out most of what is farther off than the reach.</summary>
    public bool MayBeNear(in ConvexShape other, float reach)
    {
        // In the other's frame the other's box is tight, but the bounds of this shape may be
        // looser than the shape itself, so true means only perhaps.
        var seenByOther = this with { Pose = other.Pose.ToLocal(Pose) };
        var unmoved = other with { Pose = new RigidPose(Vector3.Zero, Quaternion.Identity) };
        return seenByOther.Bounds.Grown(reach).Overlaps(unmoved.Bounds);
    }

    public ConvexShape WithRoundedEdges()
    {
        if (Hull is not null || IsSphere)
            return this;
        // The box shrinks by what the radius adds, which keeps its faces in place: half sizes (1,
        // 0.1, 1) become (0.95, 0.05, 0.95) with a radius of 0.05.
        var rounding = MathF.Min(EdgeRounding, MathF.Min(Scale.X, MathF.Min(Scale.Y, Scale.Z)) / 2);
        return this with { Scale = Scale - new Vector3(rounding), Radius = rounding };
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        var local = Vector3.Transform(direction, Quaternion.Conjugate(Pose.Rotation));
        // Scaling the direction instead of every point finds the same farthest point, as dot(p *
        // s, d) equals dot(p, d * s).
        var point = Pose.ToWorld(Hull is null ? Vector3.CopySign(Scale, local) : Hull.Farthest(local * Scale) * Scale);
        // The direction need not have unit length; a zero one adds no radius rather than dividing
        // by zero.
        var length = Radius > 0 ? direction.Length() : 0;
        result = length > 0 ? point + (Vector3)direction * (Radius / length) : point;
    }

    public void GetCenter(out JVector point) => point = Middle;

    /// <summary>A ray that starts inside hits nothing.</summary>
    public bool CastRay(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        if (IsSphere)
            return CastAtSphere(origin, direction, out distance, out normal) && distance <= length;
        if (Hull is null)
            return CastAtBox(origin, direction, length, out distance, out normal);
        var hits = NarrowPhase.RayCast(this, origin, direction, out distance, out var outward);
        normal = outward;
        return hits && distance > 0 && distance <= length;
    }

    bool CastAtSphere(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        var offset = Pose.Position - origin;
        // Needs a unit direction. From the origin along x to a sphere of radius 1 at (5, 0, 0),
        // along is 5, the half chord 1 and the distance 4.
        var along = Vector3.Dot(offset, direction);
        var halfChordSquared = Radius * Radius - (offset - direction * along).LengthSquared();
        distance = along - MathF.Sqrt(MathF.Max(0, halfChordSquared));
        normal = (direction * distance - offset) / Radius;
        // From a start inside, the near crossing lies behind the origin and the distance is
        // negative.
        return halfChordSquared > 0 && distance > 0;
    }

    bool CastAtBox(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        normal = default;
        var heading = Vector3.Transform(direction, Quaternion.Conjugate(Pose.Rotation));
        if (
            !new Bounds(-Scale, Scale).Clip(Pose.ToLocal(origin), heading, length, out distance, out _, out var axis)
            || axis < 0
        )
            return false;
        normal[axis] = -MathF.Sign(heading[axis]);
        normal = Vector3.Transform(normal, Pose.Rotation);
        return true;
    }
}
