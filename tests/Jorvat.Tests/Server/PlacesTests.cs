using System.Net;
using Jorvat.Server.Hosting;

namespace Jorvat.Tests.Server;

public sealed class PlacesTests
{
    static readonly IPAddress Crowded = IPAddress.Parse("192.0.2.1");
    static readonly IPAddress Quiet = IPAddress.Parse("192.0.2.2");
    static readonly IPAddress Impatient = IPAddress.Parse("192.0.2.3");

    [Fact]
    public async Task A_crowd_behind_one_address_lets_the_next_one_pass_first_and_whoever_leaves_holds_up_nobody()
    {
        using var places = new Places(inAll: 1, mostWaiting: 2);
        using var begun = new ManualResetEventSlim();
        using var release = new ManualResetEventSlim();
        using var hangUp = new CancellationTokenSource();
        List<string> served = [];
        Task<string?> Enter(IPAddress address, string name, CancellationToken aborted = default) =>
            places.Do(address, () => Serve(name), aborted);
        string Serve(string name)
        {
            begun.Set();
            release.Wait();
            served.Add(name);
            return name == "first" ? throw new InvalidOperationException() : name;
        }

        var first = Enter(Crowded, "first");
        begun.Wait();
        Task[] gone = [Enter(Crowded, "gone", hangUp.Token), Enter(Impatient, "gone", hangUp.Token)];
        var second = Enter(Crowded, "second");
        Assert.Null(await Enter(Crowded, "one too many"));
        var guest = Enter(Quiet, "guest");
        hangUp.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone[0]);
        release.Set();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone[1]);
        await Assert.ThrowsAsync<InvalidOperationException>(() => first);
        await Task.WhenAll(second, guest);

        Assert.Equal(["first", "guest", "second"], served);
    }
}
