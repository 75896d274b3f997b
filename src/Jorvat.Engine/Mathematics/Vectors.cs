/*
 * Adds direction, projection, angle and easing helpers to the numeric vectors. Normalized is the
 * base of most of them: it returns zero instead of dividing by a vanishing length, and Limited,
 * MoveTowards and Project inherit that. Weights and damping are left to Maths.
 */
namespace Jorvat.Engine.Mathematics;

/// <summary>What the game needs of vectors beyond System.Numerics. World: x right, y up, z forward.</summary>
public static class Vectors
{
    /// <summary>
    /// Serves both as the shortest length that still has a direction and as the distance within
    /// which two points count as equal.
    /// </summary>
    const float Tiny = 1e-5f;

    public static Vector3 Right => Vector3.UnitX;
    public static Vector3 Up => Vector3.UnitY;
    public static Vector3 Forward => Vector3.UnitZ;
    public static Vector3 Down => -Vector3.UnitY;

    /// <summary>A vector too short to have a direction gives zero.</summary>
    public static Vector3 Normalized(this Vector3 vector) =>
        vector.Length() is > Tiny and var length ? vector / length : default;

    public static Vector2 Normalized(this Vector2 vector) =>
        vector.Length() is > Tiny and var length ? vector / length : default;

    public static Vector3 Limited(this Vector3 vector, float maxLength) =>
        vector.LengthSquared() > maxLength * maxLength ? vector.Normalized() * maxLength : vector;

    public static Vector2 Limited(this Vector2 vector, float maxLength) =>
        vector.LengthSquared() > maxLength * maxLength ? vector.Normalized() * maxLength : vector;

    public static Vector2 XY(this Vector3 vector) => new(vector.X, vector.Y);

    public static Vector2 XZ(this Vector3 vector) => new(vector.X, vector.Z);

    public static bool IsFinite(this Vector3 vector) =>
        float.IsFinite(vector.X) && float.IsFinite(vector.Y) && float.IsFinite(vector.Z);

    /// <summary>
    /// The tolerance is absolute. Around 1000, neighbouring floats are already further apart than
    /// this, so only equal coordinates pass there.
    /// </summary>
    public static bool NearlyEqual(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < Tiny * Tiny;

    /// <summary>The weight is held to 0..1.</summary>
    public static Vector3 Lerp(Vector3 from, Vector3 to, float weight) => Vector3.Lerp(from, to, Maths.Clamp01(weight));

    /// <summary>
    /// Returns the target itself once it is within reach, so repeated steps end exactly on it.
    /// </summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float maxStep) =>
        Vector3.Distance(from, to) <= maxStep ? to : from + (to - from).Normalized() * maxStep;

    public static Vector3 Project(Vector3 vector, Vector3 onto)
    {
        var direction = onto.Normalized();
        return direction * Vector3.Dot(vector, direction);
    }

    /// <summary>
    /// A zero normal projects to zero and leaves the vector as it was.
    /// </summary>
    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal) => vector - Project(vector, normal);

    /// <summary>In degrees, 0..180.</summary>
    public static float Angle(Vector3 from, Vector3 to) =>
        MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to) + 0f) * Maths.ToDegrees;

    /// <summary>Positive when the turn is clockwise, seen from the tip of the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * Maths.Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

    /// <summary>
    /// Each axis is damped and stopped on its own. The caller keeps the velocity and passes it in
    /// again next time.
    /// </summary>
    public static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 velocity, float smoothTime, float elapsed) =>
        new(
            Maths.SmoothDamp(from.X, to.X, ref velocity.X, smoothTime, elapsed),
            Maths.SmoothDamp(from.Y, to.Y, ref velocity.Y, smoothTime, elapsed),
            Maths.SmoothDamp(from.Z, to.Z, ref velocity.Z, smoothTime, elapsed)
        );
}
