/*
 * Runs nested enumerators as one sequence of steps. Begin takes the first step at once; after that
 * the frame loop calls ResumeAll at its physics, frame and end-of-frame points, and IsDueAt picks
 * who goes on. Resume checks what was awaited, then Advance steps until PausesFor records a reason
 * to wait. A routine that waits for another is left out of this polling and is driven by that
 * routine's Complete or Stop.
 */
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Routines;

/// <summary>
/// Work that goes on over several frames. One that throws is logged and ends alone. Routines that wait for one that
/// fails or is stopped end with it.
/// </summary>
public sealed class Routine : IWaitable
{
    static readonly List<Routine> All = [];
    /// <summary>
    /// Numbers the calls of ResumeAll. One frame can hold several physics steps, so the frame count
    /// alone could not tell them apart.
    /// </summary>
    static int pass;

    readonly Stack<IEnumerator> nesting = [];
    readonly Component? owner;
    List<Routine>? waiters;
    /// <summary>
    /// Separates a routine that ran to its end from one that failed or was stopped; IsRunning is
    /// false for both.
    /// </summary>
    bool completed;

    WaitKind waitKind;
    object? awaited;
    double wakeAt;
    int pausedInFrame,
        pausedInPass;

    internal Routine(IEnumerator steps, Component? owner)
    {
        (Steps, this.owner) = (steps, owner);
        nesting.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;
    public bool IsDone => !IsRunning;

    internal IEnumerator Steps { get; }

    /// <summary>Starts a routine that belongs to no component and so outlives scenes.</summary>
    public static Routine Start(IEnumerator steps)
    {
        var routine = new Routine(steps, null);
        routine.Begin();
        return routine;
    }

    /// <summary>A routine that stops itself finishes its present step.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        // Cleared before the waiters are stopped, so two routines that wait for each other end at
        // the check above instead of recursing forever.
        IsRunning = false;
        waiters?.ForEach(static waiter => waiter.Stop());
    }

    /// <summary>Resumes, in the order of their start, those that wait for this point of the frame.</summary>
    internal static void ResumeAll(WaitKind point)
    {
        pass++;
        // Count is read anew each time, so routines started during the pass are visited too;
        // IsDueAt keeps them from taking a second step.
        for (var i = 0; i < All.Count; i++)
            if (All[i].IsDueAt(point))
                All[i].Resume();
        if (point == WaitKind.EndOfFrame)
            All.RemoveAll(static routine => !routine.IsRunning);
    }

    internal void Begin()
    {
        All.Add(this);
        Resume();
    }

    /// <summary>
    /// The third arm covers all timed and plain waits: even a wait of zero seconds lasts until the
    /// next frame. A routine that yields a physics step in pass 7 is skipped for the rest of pass 7
    /// but may go on in a later pass of the same frame.
    /// </summary>
    bool IsDueAt(WaitKind point) =>
        IsRunning
        && waitKind switch
        {
            WaitKind.Routine => false,
            WaitKind.PhysicsStep or WaitKind.EndOfFrame => point == waitKind && pausedInPass != pass,
            _ when point != WaitKind.Frame || pausedInFrame == Time.FrameCount => false,
            WaitKind.GameTime => Time.HasReached(wakeAt),
            WaitKind.RealTime => Time.RealPrecise >= wakeAt,
            _ => true,
        };

    void Resume()
    {
        try
        {
            if (awaited is not (IWaitable { IsDone: false } or Task { IsCompleted: false }))
                Advance();
        }
        catch (Exception failure)
        {
            Log.Unhandled(failure, owner);
            Stop();
            while (nesting.TryPop(out var steps))
                if (steps is IDisposable withFinallyBlocks)
                    Log.Guard(withFinallyBlocks.Dispose);
        }
    }

    /// <summary>
    /// GetResult rethrows the failure of an awaited task, which Resume then treats like a failure
    /// of the steps themselves.
    /// </summary>
    void Advance()
    {
        (awaited as Task)?.GetAwaiter().GetResult();
        awaited = null;
        while (IsRunning)
        {
            if (!nesting.TryPeek(out var steps))
                Complete();
            else if (!steps.MoveNext())
                nesting.Pop();
            else if (PausesFor(steps.Current))
                return;
        }
    }

    bool PausesFor(object? yielded)
    {
        waitKind = WaitKind.Frame;
        pausedInFrame = Time.FrameCount;
        pausedInPass = pass;
        switch (yielded)
        {
            case Wait wait:
                waitKind = wait.Kind;
                wakeAt = wait.Duration + (wait.Kind == WaitKind.RealTime ? Time.RealPrecise : Time.NowPrecise);
                return true;
            // Must precede the next case, which would also match a completed routine and stop this
            // one.
            case Routine { completed: true }:
                return false;
            case Routine { IsRunning: false }:
                Stop();
                return true;
            case Routine other:
                waitKind = WaitKind.Routine;
                (other.waiters ??= []).Add(this);
                return true;
            case IEnumerator inner:
                nesting.Push(inner);
                return false;
            default:
                // Null, or a value that is neither a task nor a waitable, passes the test in
                // Resume and so costs just one frame.
                awaited = yielded;
                return true;
        }
    }

    void Complete()
    {
        IsRunning = false;
        completed = true;
        waiters?.ForEach(static waiter => waiter.Resume());
    }
}
