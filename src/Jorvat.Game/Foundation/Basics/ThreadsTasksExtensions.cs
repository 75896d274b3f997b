namespace Jorvat.Game.Foundation;

/// <summary>Ends the work that hangs on a cancellation source.</summary>
public static class ThreadsTasksExtensions
{
    public static CancellationTokenSource CancelWithNew(this CancellationTokenSource? source)
    {
        source?.Cancel();
        return new();
    }

    /// <summary>Gives null, for the field that held the source.</summary>
    public static CancellationTokenSource? DisposeTokenWithCancel(this CancellationTokenSource? source)
    {
        source?.Cancel();
        source?.Dispose();
        return null;
    }
}
