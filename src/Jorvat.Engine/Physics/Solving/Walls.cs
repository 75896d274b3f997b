namespace Jorvat.Engine.Physics;

/// <summary>
/// Keeps upright bodies from climbing walls. A vehicle is given its full speed in every step, so a wall that pushed
/// back the least bit off its plane would throw it over within a second. Walls therefore push along the body's own
/// plane and level with its centre of mass: they stop it and turn it, but never lift it.
/// </summary>
static class Walls
{
    /// <summary>The cosine of 45 degrees.</summary>
    const float Steep = 0.707f;

    /// <summary>The cosine of 60 degrees. A body that leans further is tumbling, and takes its contacts as they come.</summary>
    const float Tumbling = 0.5f;

    public static bool IsWall(Vector3 normal) => MathF.Abs(normal.Y) < Steep;

    public static SolverContact Level(in SolverContact contact, Body mover, Body? other)
    {
        var up = other is null ? mover.Up : Vector3.Normalize(mover.Up + other.Up);
        var isUpright = mover.Up.Y > Tumbling && (other is null || other.Up.Y > Tumbling);
        var isBeside = MathF.Abs(Vector3.Dot(contact.Normal, up)) < Steep;
        return isUpright && isBeside && IsWall(contact.Normal)
            ? InPlane(contact.OnMover, contact.Gap, contact.Normal, up, mover, other)
            : contact;
    }

    /// <summary>A cliff must still bear what rests on it, so it keeps its contact and gets one that bars the way up.</summary>
    public static SolverContact? BarrierBefore(in SolverContact ground, Body mover) =>
        IsWall(ground.Normal) && mover.Up.Y > Tumbling
            ? InPlane(ground.OnMover, MathF.Max(0, ground.Gap), ground.Normal with { Y = 0 }, mover.Up, mover, null)
            : null;

    /// <summary>
    /// A vehicle wedged between things can still be squeezed up a little in each step. This keeps that from adding up,
    /// by taking away its rising and any spin that leans it further. The ground gives back what a slope calls for.
    /// </summary>
    public static void HoldDown(Vector3 up, ref Vector3 velocity, ref Vector3 spin)
    {
        if (up.Y <= Tumbling)
            return;
        velocity -= up * MathF.Max(0, Vector3.Dot(velocity, up));
        if (Vector3.Cross(spin, up).Y < 0)
            spin = up * Vector3.Dot(spin, up);
    }

    static SolverContact InPlane(Vector3 point, float gap, Vector3 normal, Vector3 up, Body mover, Body? other)
    {
        normal = Vector3.Normalize(normal - up * Vector3.Dot(normal, up));
        return new SolverContact(
            LevelWith(mover, point, up),
            LevelWith(other ?? mover, point, up) + normal * gap,
            normal
        );
    }

    static Vector3 LevelWith(Body body, Vector3 point, Vector3 up) =>
        point + up * Vector3.Dot(body.WorldCenterOfMass - point, up);
}
