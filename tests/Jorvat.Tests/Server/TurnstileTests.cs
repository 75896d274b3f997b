/*
 * Checks who gets the next place of a Turnstile when all are taken. Pass runs a piece of work
 * while holding a place, and Enter hands out the place itself, to be disposed by its holder. Both
 * tests use a single place, so the order of service is fixed.
 */
using System.Net;
using Jorvat.Server.Hosting;

namespace Jorvat.Tests.Server;

public sealed class TurnstileTests
{
    static readonly IPAddress Crowded = IPAddress.Parse("192.0.2.1");
    static readonly IPAddress Quiet = IPAddress.Parse("192.0.2.2");

    [Fact]
    public async Task A_crowd_behind_one_address_lets_the_next_one_pass_first()
    {
        using var turnstile = new Turnstile(places: 1, mostWaiting: 2, mostSavedUp: 3);
        using var begun = new ManualResetEventSlim();
        using var release = new ManualResetEventSlim();
        using var hangUp = new CancellationTokenSource();
        List<string> served = [];
        Task<string?> Pass(IPAddress address, string name, CancellationToken aborted = default) =>
            turnstile.Pass(address, () => Serve(name), aborted);
        string Serve(string name)
        {
            begun.Set();
            release.Wait();
            served.Add(name);
            return name;
        }

        var first = Task.Run(() => Pass(Crowded, "first"));
        // The queue forms only once "first" holds the place; otherwise another caller might take
        // it.
        begun.Wait();
        var gone = Pass(Crowded, "gone", hangUp.Token);
        var second = Pass(Crowded, "second");
        // Two callers of this address wait already, so a third gets null at once. The guest still
        // finds room, because the limit counts per address.
        Assert.Null(await Pass(Crowded, "one too many"));
        var guest = Pass(Quiet, "guest");
        hangUp.Cancel();
        release.Set();
        await Task.WhenAll(first, second, guest);

        Assert.True(gone.IsCanceled);
        Assert.Equal(["first", "guest", "second"], served);
    }

    [Fact]
    public async Task A_place_without_a_thread_is_taken_until_it_is_given_back()
    {
        using var turnstile = new Turnstile(places: 1, mostWaiting: 2, mostSavedUp: 3);
        using var hangUp = new CancellationTokenSource();
        var first = await turnstile.Enter(Crowded, default);
        var gone = turnstile.Enter(Quiet, hangUp.Token);
        var next = turnstile.Enter(Quiet, default);
        hangUp.Cancel();
        Assert.Equal((true, false), (gone.IsCanceled, next.IsCompleted));

        // Each place must be given back before the next is awaited, and the cancelled caller must
        // not have used one up.
        first.Dispose();
        (await next).Dispose();
        (await turnstile.Enter(Crowded, default)).Dispose();
    }
}
