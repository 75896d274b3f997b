using System.Net;
using System.Threading.RateLimiting;

namespace Jorvat.Server.Hosting;

/// <summary>
/// How much work of one kind is done at once. An address first waits for one of its own places, and only then, behind as
/// few of each other address, for one of all. So nobody waits for a whole crowd behind one address.
/// </summary>
sealed class Places : IDisposable
{
    readonly PartitionedRateLimiter<IPAddress> ofAddress;
    readonly PartitionedRateLimiter<IPAddress> ofAll;
    readonly PartitionedRateLimiter<IPAddress> both;

    /// <param name="mostWaiting">Of one address. Any more are turned away.</param>
    public Places(int inAll, int perAddress, int mostWaiting)
    {
        ofAddress = Limit(address => address, perAddress, mostWaiting);
        ofAll = Limit(_ => IPAddress.Any, inAll, int.MaxValue);
        both = PartitionedRateLimiter.CreateChained(ofAddress, ofAll);
    }

    /// <summary>The place is free again when the lease is disposed. Nothing is acquired when too much waits already.</summary>
    public ValueTask<RateLimitLease> Enter(IPAddress address, CancellationToken aborted) =>
        both.AcquireAsync(address, cancellationToken: aborted);

    public void Dispose()
    {
        both.Dispose();
        ofAddress.Dispose();
        ofAll.Dispose();
    }

    static PartitionedRateLimiter<IPAddress> Limit(Func<IPAddress, IPAddress> keyOf, int places, int mostWaiting) =>
        PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
            RateLimitPartition.GetConcurrencyLimiter(
                keyOf(address),
                _ => new() { PermitLimit = places, QueueLimit = mostWaiting }
            )
        );
}
