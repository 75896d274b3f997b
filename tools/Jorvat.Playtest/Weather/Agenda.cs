namespace Jorvat.Playtest.Weather;

/// <summary>What is to happen later on the simulated clock, in a fixed order.</summary>
sealed class Agenda(TimeProvider clock)
{
    readonly PriorityQueue<Action, (DateTimeOffset Due, int Order)> entries = new();
    int added;

    public void In(double seconds, Action act) =>
        entries.Enqueue(act, (clock.GetUtcNow().AddSeconds(seconds), added++));

    /// <summary>Its continuation runs inside <see cref="RunDue"/>, so one seed gives one run.</summary>
    public Task Delay(double seconds)
    {
        var waiting = new TaskCompletionSource();
        In(seconds, waiting.SetResult);
        return waiting.Task;
    }

    public void RunDue() => RunUntil(clock.GetUtcNow());

    /// <summary>Brings everything forward to this moment.</summary>
    public void RunAll() => RunUntil(DateTimeOffset.MaxValue);

    void RunUntil(DateTimeOffset moment)
    {
        while (entries.TryPeek(out var act, out var key) && key.Due <= moment)
        {
            entries.Dequeue();
            act();
        }
    }
}
