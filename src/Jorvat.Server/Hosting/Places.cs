using System.Net;
using System.Threading.RateLimiting;

namespace Jorvat.Server.Hosting;

/// <summary>
/// Does work of one kind, a few pieces at once and one of each address. So whoever comes waits behind one piece of each
/// other address at most, and never for a whole crowd behind one.
/// </summary>
sealed class Places(int inAll, int mostWaiting) : IDisposable
{
    /// <summary>Neither what the work starts nor what follows it is to run in its place.</summary>
    const TaskCreationOptions Options =
        TaskCreationOptions.HideScheduler | TaskCreationOptions.RunContinuationsAsynchronously;

    readonly PartitionedRateLimiter<IPAddress> ofAddress = ForEach(places: 1, mostWaiting);

    /// <summary>Its threads go on with what waits. Waking another for each call takes about as long as the call.</summary>
    readonly TaskScheduler ofAll = new ConcurrentExclusiveSchedulerPair(
        TaskScheduler.Default,
        inAll
    ).ConcurrentScheduler;

    public static PartitionedRateLimiter<IPAddress> ForEach(int places, int mostWaiting) =>
        PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
            RateLimitPartition.GetConcurrencyLimiter(
                address,
                _ => new() { PermitLimit = places, QueueLimit = mostWaiting }
            )
        );

    /// <summary>
    /// A limiter miscounts those who leave its queue, and may then let nobody in. So whoever is gone keeps his turn there, and
    /// gives the place back when it comes.
    /// </summary>
    public static async Task<RateLimitLease> WaitFor(ValueTask<RateLimitLease> turn, CancellationToken aborted)
    {
        var place = turn.AsTask();
        try
        {
            return await place.WaitAsync(aborted);
        }
        catch (OperationCanceledException)
        {
            _ = place.ContinueWith(late => late.Result.Dispose(), TaskScheduler.Default);
            throw;
        }
    }

    /// <summary>None when the address has too much waiting already. What is aborted while it waits is never begun.</summary>
    public async Task<T?> Do<T>(IPAddress address, Func<T> work, CancellationToken aborted)
        where T : class
    {
        using var place = await WaitFor(ofAddress.AcquireAsync(address), aborted);
        return place.IsAcquired ? await Task.Factory.StartNew(work, aborted, Options, ofAll) : null;
    }

    public void Dispose() => ofAddress.Dispose();
}
