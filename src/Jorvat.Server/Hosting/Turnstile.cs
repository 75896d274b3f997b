using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Server.Hosting;

/// <summary>Lets requests through to the backend, a few at once, in the order that is fair to their addresses.</summary>
sealed class Turnstile : IDisposable
{
    /// <summary>
    /// The part of the time that one address may take while others play: far more than thirty players behind it need,
    /// and little enough that whoever else comes finds the server free.
    /// </summary>
    const double Share = 0.1;

    const double ShortestWait = 0.001;

    readonly int places;
    readonly int mostWaiting;
    readonly Lock gate = new();
    readonly AddressTurns<Visit> turns;
    readonly Timer alarm;
    int underWay;

    /// <summary>Grows by a second each second in which there is any work, so that those who work at once divide it.</summary>
    double worked;
    double countedAt;

    /// <param name="mostWaiting">Requests of one address. Any more are turned away.</param>
    /// <param name="mostSavedUp">Seconds of work that an address may begin with.</param>
    public Turnstile(int places, int mostWaiting, double mostSavedUp)
    {
        turns = new(Share, mostSavedUp);
        this.places = places;
        this.mostWaiting = mostWaiting;
        alarm = new(_ => Wake());
    }

    static double Now => Stopwatch.GetElapsedTime(0).TotalSeconds;

    /// <summary>None when the address has too much waiting already.</summary>
    public async Task<T?> Pass<T>(IPAddress address, Func<T> work, CancellationToken aborted)
        where T : class
    {
        var visit = new Visit(address);
        if (!TryEnter(visit))
            return null;
        using (aborted.Register(() => GiveUp(visit)))
            await visit.Task;
        try
        {
            return work();
        }
        finally
        {
            Leave(visit);
        }
    }

    public void Dispose() => alarm.Dispose();

    void Wake()
    {
        lock (gate)
            BeginNext();
    }

    bool TryEnter(Visit visit)
    {
        lock (gate)
        {
            if (underWay < places && turns.TryBegin(visit.Address, Now))
            {
                Begin(visit);
                return true;
            }
            if (turns.Wait(visit.Address, visit, Now) > mostWaiting)
            {
                turns.Withdraw(visit.Address, other => other == visit);
                return false;
            }
            BeginNext();
            return true;
        }
    }

    void GiveUp(Visit visit)
    {
        lock (gate)
        {
            turns.Withdraw(visit.Address, other => other == visit);
            visit.TrySetCanceled();
        }
    }

    void Leave(Visit visit)
    {
        lock (gate)
        {
            CountWork();
            underWay--;
            turns.End(visit.Address, worked - visit.BegunAt, Now);
            BeginNext();
        }
    }

    void Begin(Visit visit)
    {
        CountWork();
        underWay++;
        visit.BegunAt = worked;
        visit.SetResult();
    }

    void BeginNext()
    {
        while (underWay < places && turns.TryBeginNext(Now, out var visit))
            Begin(visit);
        if (underWay < places && turns.NextDueIn(Now) is { } seconds)
            alarm.Change(TimeSpan.FromSeconds(Math.Max(seconds, ShortestWait)), Timeout.InfiniteTimeSpan);
    }

    void CountWork()
    {
        if (underWay > 0)
            worked += (Now - countedAt) / underWay;
        countedAt = Now;
    }

    sealed class Visit(IPAddress address) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
    {
        public IPAddress Address => address;
        public double BegunAt { get; set; }
    }
}
