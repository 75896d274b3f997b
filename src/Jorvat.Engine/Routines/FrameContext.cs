/*
 * Holds what awaited tasks post, from whatever thread, until the frame loop runs it.
 */
using System.Collections.Concurrent;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Routines;

/// <summary>Brings the continuation of every awaited task back to the frame.</summary>
sealed class FrameContext : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> posted = [];

    public override void Post(SendOrPostCallback callback, object? state) => posted.Enqueue((callback, state));

    public override SynchronizationContext CreateCopy() => this;

    public void RunPosted()
    {
        // Counts once at the start, so a continuation that posts again waits for the next call
        // instead of prolonging this loop.
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var work); left--)
            Log.Guard(static work => work.Callback(work.State), work);
    }
}
