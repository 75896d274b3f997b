using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Routines;

/// <summary>Keeps animations that are counted in frames from dragging on a slow machine.</summary>
public static class Pace
{
    public const int StepsPerSecond = 60;

    /// <summary>Plays a step each frame, and as many more as a long frame owes. The steps may wait for frames only.</summary>
    public static IEnumerator Kept(IEnumerator steps)
    {
        for (float owed = 0; steps.MoveNext(); owed = MathF.Max(owed - 1, 0))
        {
            if (owed >= 1)
                continue;
            yield return Wait.NextFrame;
            owed += Time.UnscaledDelta * StepsPerSecond;
        }
    }
}
