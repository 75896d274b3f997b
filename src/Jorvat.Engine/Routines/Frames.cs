using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Routines;

/// <summary>Tasks that end in the frame's task stage, on the main thread, and never inside the call that makes them.</summary>
public static class Frames
{
    static readonly List<Pending> Waiting = [];

    public static Task Next(CancellationToken cancel = default) => Skip(1, cancel);

    public static Task Skip(int frames, CancellationToken cancel = default)
    {
        var dueIn = Time.FrameCount + frames;
        return Until(() => Time.FrameCount >= dueIn, cancel);
    }

    /// <summary>Game time, and at least until the next frame.</summary>
    public static Task Delay(int milliseconds, CancellationToken cancel = default)
    {
        var frame = Time.FrameCount;
        var dueAt = Time.NowPrecise + milliseconds / 1000.0;
        return Until(() => Time.FrameCount > frame && Time.HasReached(dueAt), cancel);
    }

    public static Task Until(Func<bool> condition, CancellationToken cancel = default)
    {
        var pending = new Pending(condition, cancel);
        Waiting.Add(pending);
        return pending.Task;
    }

    public static Task AsTask(this IWaitable work, CancellationToken cancel = default) =>
        Until(() => work.IsDone, cancel);

    /// <summary>Lets a task run by itself. Its failure is logged; its cancellation is no failure.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            Log.Unhandled(failure);
        }
    }

    internal static void CompleteDue()
    {
        for (int i = 0, count = Waiting.Count; i < count; i++)
            Waiting[i].Poll();
        Waiting.RemoveAll(static pending => pending.Task.IsCompleted);
    }

    sealed class Pending(Func<bool> condition, CancellationToken cancel) : TaskCompletionSource
    {
        public void Poll()
        {
            try
            {
                if (cancel.IsCancellationRequested)
                    SetCanceled(cancel);
                else if (condition())
                    SetResult();
            }
            catch (Exception failure)
            {
                TrySetException(failure);
            }
        }
    }
}
