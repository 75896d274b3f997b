namespace Jorvat.Playtest;

public static class HeldCalls
{
    /// <summary>
    /// Releases what waits for the source, and runs it within this call. A test runner's context would hand it to another
    /// thread, for which the simulated clock does not wait.
    /// </summary>
    public static void Release(this TaskCompletionSource held)
    {
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        try
        {
            held.SetResult();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }
}
