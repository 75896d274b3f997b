/*
 * Passes callbacks between threads through two queues. QueueCallback adds to the first under a
 * lock, and OnFrame moves all of them to the second under the same lock, then runs them in order
 * of arrival.
 */
namespace Jorvat.Game.Tools;

/// <summary>Lets any thread hand a callback to the main thread, which runs it in its next frame.</summary>
public sealed class CallbackProcessor : Component
{
    static CallbackProcessor? instance => Sole<CallbackProcessor>.Instance;

    readonly Lock m_queueLock = new();
    readonly Queue<Action> m_queuedCallbacks = [];
    readonly Queue<Action> m_executingCallbacks = [];

    public static void QueueCallback(Action callback)
    {
        var processor = instance ?? throw new InvalidOperationException("There is no callback processor.");
        lock (processor.m_queueLock)
            processor.m_queuedCallbacks.Enqueue(callback);
    }

    protected override void OnCreated() => Sole<CallbackProcessor>.Instance = this;

    protected override void OnFrame()
    {
        lock (m_queueLock)
            while (m_queuedCallbacks.TryDequeue(out var queued))
                m_executingCallbacks.Enqueue(queued);
        // Runs outside the lock, so other threads need not wait for a slow callback. One queued
        // meanwhile waits for the next frame, and if a callback throws, those behind it stay
        // queued until then.
        while (m_executingCallbacks.TryDequeue(out var callback))
            callback();
    }
}
