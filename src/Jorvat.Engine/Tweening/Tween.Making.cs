/*
 * Makes tweens and drives them. Each new tween enters Running, and AdvanceAll moves those in it
 * forward by the frame's time in the Animation stage, then drops the finished ones. Steps of a
 * sequence leave that list and are moved only by the sequence, through Seek.
 */
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Tweening;

public sealed partial class Tween
{
    static readonly List<Tween> Running = [];

    static Tween() => FrameSystems.On(FrameStage.Animation, AdvanceAll);

    /// <summary>
    /// Nothing is read yet: get and target run once, when the tween first shows, and the captured
    /// from and to then serve for its whole life.
    /// </summary>
    public static Tween To<T>(
        Func<T> get,
        Action<T> set,
        Func<T, T> target,
        float seconds,
        Func<T, T, float, T> blend
    ) =>
        new(
            seconds,
            () =>
            {
                T from = get(),
                    to = target(from);
                return share => set(blend(from, to, share));
            }
        );

    public static Tween To(Func<float> get, Action<float> set, float to, float seconds) =>
        To(get, set, _ => to, seconds, float.Lerp);

    /// <summary>
    /// Rounds to the nearest whole number, as the cast alone would cut off: 9.6 shows as 10, not 9.
    /// </summary>
    public static Tween To(Func<int> get, Action<int> set, int to, float seconds) =>
        To(get, set, _ => to, seconds, (a, b, share) => (int)Math.Round(double.Lerp(a, b, share)));

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) =>
        To(get, set, _ => to, seconds, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) =>
        To(get, set, _ => to, seconds, Vector3.Lerp);

    /// <summary>Hands the eased share of the way, from 0 to 1, to <paramref name="show"/>.</summary>
    public static Tween Over(float seconds, Action<float> show) => new(seconds, () => show);

    public static Tween Interval(float seconds) => Over(seconds, _ => { });

    /// <summary>Plays finite tweens one after the other. They become parts of the new tween and no longer run on their own.</summary>
    public static Tween Sequence(params Tween[] steps)
    {
        // The mark makes AdvanceAll skip the steps and drop them from Running; otherwise they
        // would be moved twice.
        foreach (var step in steps)
            step.isStep = true;
        float total = steps.Sum(step => step.Length),
            before = 0;
        var sequence = Over(
            total,
            share =>
            {
                // The share falls back only when a looped sequence begins another pass, so the
                // steps are made ready to play again.
                if (share < before)
                    Array.ForEach(steps, step => step.Rewind());
                before = share;
                // At the end a huge time finishes each step, whatever rounding the sums of the
                // lengths have gathered.
                var time = share < 1 ? share * total : float.MaxValue;
                // With steps of 1 and 2 seconds and a share of 0.5, time is 1.5: the first step is
                // sought past its end and the second to 0.5. A finished step ignores further
                // seeks.
                for (var i = 0; i < steps.Length && time >= 0; time -= steps[i++].Length)
                    steps[i].Seek(time);
            }
        );
        sequence.owner = steps.Select(step => step.owner).FirstOrDefault(owner => owner is not null);
        // The default ease is OutQuad, which would bend the time of the steps; they have curves of
        // their own.
        return sequence.Eased(Ease.Linear);
    }

    public static void KillAll(SceneObject owner, bool complete = false)
    {
        // FindAll gives a separate list, so callbacks run by Complete may add tweens to Running
        // meanwhile.
        foreach (var tween in Running.FindAll(tween => !tween.isStep && ReferenceEquals(tween.owner, owner)))
        {
            if (complete)
                tween.Complete();
            // Still needed after Complete, which leaves an endless tween running.
            tween.Kill();
        }
    }

    bool isStep;

    /// <summary>
    /// Completing first lets an unfinished step reach its end and report it. The step keeps the
    /// start value it once read, so each pass shows the same way.
    /// </summary>
    void Rewind()
    {
        Complete();
        IsActive = true;
    }

    static void AdvanceAll()
    {
        // Tweens that callbacks make begin with the next frame.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            var tween = Running[i];
            try
            {
                if (!tween.isStep)
                    tween.Seek(tween.elapsed + Time.Delta);
            }
            catch (Exception error)
            {
                // A tween whose callback throws is stopped, and the others go on.
                tween.IsActive = false;
                Log.Unhandled(error);
            }
        }
        Running.RemoveAll(tween => tween.isStep || !tween.IsActive);
    }
}
