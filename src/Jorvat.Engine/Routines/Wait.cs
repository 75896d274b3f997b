namespace Jorvat.Engine.Routines;

/// <summary>
/// What a routine yields to pause. It may also yield null (the next frame), other steps (run to their end),
/// a <see cref="Routine"/>, an <see cref="IWaitable"/> or a <see cref="Task"/>.
/// </summary>
public sealed class Wait
{
    const int MostRemembered = 256;

    // Loops yield the same few durations again and again; remembering them keeps such loops free of garbage.
    static readonly Dictionary<(WaitKind, float), Wait> Remembered = [];

    Wait(WaitKind kind, float duration = 0) => (Kind, Duration) = (kind, duration);

    public static Wait NextFrame { get; } = new(WaitKind.Frame);
    public static Wait PhysicsStep { get; } = new(WaitKind.PhysicsStep);

    /// <summary>After the drawing.</summary>
    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal float Duration { get; }

    /// <summary>Game time, and at least until the next frame.</summary>
    public static Wait Seconds(float seconds) => Timed(WaitKind.GameTime, seconds);

    public static Wait RealSeconds(float seconds) => Timed(WaitKind.RealTime, seconds);

    /// <summary>Does not pause at all if the condition already holds.</summary>
    public static IEnumerator Until(Func<bool> condition)
    {
        while (!condition())
            yield return null;
    }

    public static IEnumerator While(Func<bool> condition) => Until(() => !condition());

    static Wait Timed(WaitKind kind, float seconds)
    {
        if (Remembered.TryGetValue((kind, seconds), out var wait))
            return wait;
        if (Remembered.Count == MostRemembered)
            Remembered.Clear();
        return Remembered[(kind, seconds)] = new(kind, seconds);
    }
}
