/*
 * Builds, measures and blends rotations for a world with x right, y up and z forward. Directions
 * pass through Vectors.Normalized, which gives zero for a vector that is too short, and the
 * methods that build a rotation test for that zero or end in a harmless identity. Look falls back
 * on Between, and Between on About, when their usual axis vanishes. The quaternions passed in are
 * expected to have unit length.
 */
namespace Jorvat.Engine.Mathematics;

/// <summary>Rotations in degrees. <c>a * b</c> turns by b first, then by a.</summary>
public static class Rotations
{
    /// <summary>Roll about z, then pitch about x (positive looks down), then yaw about y (positive turns right).</summary>
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * Maths.ToRadians, pitch * Maths.ToRadians, roll * Maths.ToRadians);

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    public static Quaternion About(Vector3 axis, float degrees) =>
        axis.Normalized() is var unit && unit != default
            ? Quaternion.CreateFromAxisAngle(unit, degrees * Maths.ToRadians)
            : Quaternion.Identity;

    public static Vector3 Turn(this Quaternion rotation, Vector3 vector) => Vector3.Transform(vector, rotation);

    /// <summary>
    /// The conjugate equals the inverse only at unit length.
    /// </summary>
    public static Quaternion Inverse(this Quaternion rotation) => Quaternion.Conjugate(rotation);

    /// <summary>Pitch, yaw and roll, each in 0..360.</summary>
    public static Vector3 ToEuler(this Quaternion rotation)
    {
        Vector3 forward = rotation.Turn(Vectors.Forward),
            right = rotation.Turn(Vectors.Right);
        var level = forward.XZ().Length();
        // Level is not negative, so pitch stays within -90..90 before Degrees wraps it: 30 up is
        // reported as 330.
        var pitch = MathF.Atan2(-forward.Y, level);
        // Looking straight up or down, yaw and roll are one turn: it is reported as yaw.
        return level < 1e-4f
            ? new(Degrees(pitch), Degrees(MathF.Atan2(-right.Z, right.X)), 0)
            : new(
                Degrees(pitch),
                Degrees(MathF.Atan2(forward.X, forward.Z)),
                Degrees(MathF.Atan2(right.Y, rotation.Turn(Vectors.Up).Y))
            );

        // A tiny negative from rounding becomes 0 instead of nearly 360.
        static float Degrees(float radians) =>
            radians < -1e-6f ? radians * Maths.ToDegrees + 360 : MathF.Max(radians * Maths.ToDegrees, 0);
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vectors.Up);

    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        Vector3 z = forward.Normalized(),
            x = Vector3.Cross(up.Normalized(), z).Normalized();
        // No sideways axis exists when forward is parallel to up or either is zero. A zero forward
        // ends as the identity.
        if (x == default)
            return Between(Vectors.Forward, z);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(
            new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        Vector3 a = from.Normalized(),
            b = to.Normalized();
        var cosine = Vector3.Dot(a, b);
        // The cross product has length sin and w is 1 + cos, which normalizes to the half angle a
        // quaternion needs: at 90 degrees both are 1, hence 45.
        if (cosine > -0.999999f)
            return Quaternion.Normalize(new(Vector3.Cross(a, b), 1 + cosine));
        // Opposite directions leave no cross product, so it makes a half turn about an axis square
        // to a, starting from up unless a is itself close to vertical.
        return About(Vectors.ProjectOnPlane(MathF.Abs(a.Y) < 0.9f ? Vectors.Up : Vectors.Right, a), 180);
    }

    public static float Angle(Quaternion a, Quaternion b)
    {
        var turn = a.Inverse() * b;
        // A quaternion and its negative are the same rotation; the absolute w picks the shorter
        // turn, 0..180.
        return 2 * MathF.Atan2(new Vector3(turn.X, turn.Y, turn.Z).Length(), MathF.Abs(turn.W)) * Maths.ToDegrees;
    }

    public static Quaternion Lerp(Quaternion from, Quaternion to, float weight) =>
        Quaternion.Lerp(from, to, Maths.Clamp01(weight));

    public static Quaternion Slerp(Quaternion from, Quaternion to, float weight) =>
        Quaternion.Normalize(Quaternion.Slerp(from, to, Maths.Clamp01(weight)));

    /// <summary>
    /// With 90 degrees to go and 30 allowed, the weight is a third.
    /// </summary>
    public static Quaternion TurnTowards(Quaternion from, Quaternion to, float maxDegrees) =>
        Angle(from, to) is var angle && angle > maxDegrees ? Slerp(from, to, maxDegrees / angle) : to;
}
