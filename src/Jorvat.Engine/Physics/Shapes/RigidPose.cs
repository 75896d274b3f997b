/*
 * Carries points and whole poses between a pose's own frame and the world; the conjugate serves as
 * the inverse rotation, which holds only while Rotation has unit length.
 */
namespace Jorvat.Engine.Physics;

/// <summary>A position and a rotation.</summary>
readonly record struct RigidPose(Vector3 Position, Quaternion Rotation)
{
    /// <summary>
    /// NaN fails both tests, and so does a position whose squared length overflows.
    /// </summary>
    public bool IsFinite => float.IsFinite(Position.LengthSquared()) && Rotation.LengthSquared() is > 0.5f and < 2;

    public Vector3 ToWorld(Vector3 point) => Position + Vector3.Transform(point, Rotation);

    public Vector3 ToLocal(Vector3 point) => Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation));

    public RigidPose ToWorld(in RigidPose pose) => new(ToWorld(pose.Position), Rotation * pose.Rotation);

    public RigidPose ToLocal(in RigidPose pose) =>
        new(ToLocal(pose.Position), Quaternion.Conjugate(Rotation) * pose.Rotation);

    /// <summary>
    /// Quaternion.Lerp takes the shorter way round and normalizes its result.
    /// </summary>
    public static RigidPose Blend(in RigidPose from, in RigidPose to, float share) =>
        new(Vector3.Lerp(from.Position, to.Position, share), Quaternion.Lerp(from.Rotation, to.Rotation, share));
}
