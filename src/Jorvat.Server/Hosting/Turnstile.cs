using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Server.Hosting;

/// <summary>
/// Does the work of requests, a few at once, in the order that is fair to their addresses. Whoever has done one goes on with
/// the next, because waking another thread for each would take about as long as the work.
/// </summary>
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
        var visit = new Visit<T>(address, work);
        if (TryBegin(visit))
        {
            visit.Do();
            visit.Tell();
            // Its answer does not wait for the others' work.
            GoOn(visit);
        }
        else if (!TryWait(visit))
            return null;
        using (aborted.Register(() => GiveUp(visit)))
            return await visit.Result;
    }

    /// <summary>
    /// For what takes a place and no thread. The place is free again when the result is disposed. Cancelled when the address
    /// has too much waiting already.
    /// </summary>
    public async Task<IDisposable> Enter(IPAddress address, CancellationToken aborted)
    {
        var stay = new Stay(address, this);
        if (TryBegin(stay))
            return stay;
        if (!TryWait(stay))
            throw new OperationCanceledException();
        using (aborted.Register(() => GiveUp(stay)))
            return await stay.Result;
    }

    public void Dispose() => alarm.Dispose();

    void Wake()
    {
        lock (gate)
            HireForWaiting();
    }

    bool TryBegin(Visit visit)
    {
        lock (gate)
        {
            if (underWay == places || !turns.TryBegin(visit.Address, Now))
                return false;
            Begin(visit);
            return true;
        }
    }

    bool TryWait(Visit visit)
    {
        lock (gate)
        {
            if (turns.Wait(visit.Address, visit, Now) > mostWaiting)
            {
                turns.Withdraw(visit.Address, other => other == visit);
                return false;
            }
            HireForWaiting();
            return true;
        }
    }

    void GiveUp(Visit visit)
    {
        lock (gate)
        {
            if (visit.IsBegun)
                return;
            turns.Withdraw(visit.Address, other => other == visit);
        }
        visit.Cancel();
    }

    void GoOn(Visit visit)
    {
        if (Leave(visit) is { } next)
            Hire(next);
    }

    /// <summary>Tells what comes next, which is for the caller to do.</summary>
    Visit? Leave(Visit visit)
    {
        lock (gate)
        {
            CountWork();
            underWay--;
            turns.End(visit.Address, worked - visit.BegunAt, Now);
            var next = BeginNext();
            HireForWaiting();
            return next;
        }
    }

    /// <summary>Lets another thread do this, and then whatever comes next.</summary>
    void Hire(Visit first) =>
        ThreadPool.UnsafeQueueUserWorkItem(
            _ =>
            {
                for (var visit = first; visit != null; visit = visit is Stay ? null : Leave(visit))
                {
                    visit.Do();
                    // Not in this thread's own queue, which it comes to only when nobody waits any more.
                    ThreadPool.UnsafeQueueUserWorkItem(done => done.Tell(), visit, preferLocal: false);
                }
            },
            null
        );

    void HireForWaiting()
    {
        while (BeginNext() is { } visit)
            Hire(visit);
        if (underWay < places && turns.NextDueIn(Now) is { } seconds)
            alarm.Change(TimeSpan.FromSeconds(Math.Max(seconds, ShortestWait)), Timeout.InfiniteTimeSpan);
    }

    Visit? BeginNext()
    {
        if (underWay == places || !turns.TryBeginNext(Now, out var visit))
            return null;
        Begin(visit);
        return visit;
    }

    void Begin(Visit visit)
    {
        CountWork();
        underWay++;
        visit.IsBegun = true;
        visit.BegunAt = worked;
    }

    void CountWork()
    {
        if (underWay > 0)
            worked += (Now - countedAt) / underWay;
        countedAt = Now;
    }

    abstract class Visit(IPAddress address)
    {
        public IPAddress Address => address;
        public bool IsBegun { get; set; }
        public double BegunAt { get; set; }

        public abstract void Do();

        /// <summary>The request goes on, on this thread.</summary>
        public abstract void Tell();
        public abstract void Cancel();
    }

    sealed class Stay(IPAddress address, Turnstile turnstile) : Visit(address), IDisposable
    {
        readonly TaskCompletionSource<IDisposable> turn = new();

        public Task<IDisposable> Result => turn.Task;

        public override void Do() { }

        public override void Tell() => turn.SetResult(this);

        public override void Cancel() => turn.SetCanceled();

        public void Dispose() => turnstile.GoOn(this);
    }

    sealed class Visit<T>(IPAddress address, Func<T> work) : Visit(address)
    {
        readonly TaskCompletionSource<T> result = new();
        Task<T>? done;

        public Task<T> Result => result.Task;

        public override void Do()
        {
            try
            {
                done = Task.FromResult(work());
            }
            catch (Exception error)
            {
                done = Task.FromException<T>(error);
            }
        }

        public override void Tell() => result.SetFromTask(done!);

        public override void Cancel() => result.SetCanceled();
    }
}
