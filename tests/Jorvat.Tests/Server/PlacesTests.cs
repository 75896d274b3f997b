using System.Net;
using System.Threading.RateLimiting;
using Jorvat.Server.Hosting;

namespace Jorvat.Tests.Server;

public sealed class PlacesTests
{
    static readonly IPAddress Crowded = IPAddress.Parse("192.0.2.1");
    static readonly IPAddress Quiet = IPAddress.Parse("192.0.2.2");

    [Fact]
    public async Task A_crowd_behind_one_address_lets_the_next_one_pass_first_and_whoever_leaves_holds_up_nobody()
    {
        using var places = new Places(inAll: 1, perAddress: 1, mostWaiting: 2);
        using var hangUp = new CancellationTokenSource();
        List<string> served = [];
        async Task Serve(string name, Task<RateLimitLease> turn)
        {
            using var place = await turn;
            served.Add(place.IsAcquired ? name : $"not {name}");
        }
        Task<RateLimitLease> Enter(IPAddress address, CancellationToken aborted = default) =>
            places.Enter(address, aborted).AsTask();

        var first = await Enter(Crowded);
        Task<RateLimitLease>[] gone = [Enter(Crowded, hangUp.Token), Enter(Quiet, hangUp.Token)];
        var second = Serve("second", Enter(Crowded));
        await Serve("one too many", Enter(Crowded));
        var guest = Serve("guest", Enter(Quiet));
        hangUp.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone[0]);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone[1]);
        first.Dispose();
        await Task.WhenAll(second, guest);

        Assert.Equal(["not one too many", "guest", "second"], served);
        (await Enter(Quiet)).Dispose();
    }
}
