/*
 * Holds password hashing still and checks what the server does meanwhile. HeldPasswords takes the
 * place of the server's Passwords: it releases Begun when a hash starts and blocks until Gate is
 * set. A test therefore waits for Begun before it makes its other calls, and opens Gate afterwards
 * so that the held calls can finish.
 */
using System.Net;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Hosting;
using Jorvat.Server.Storage;

namespace Jorvat.Tests.Server;

/// <summary>However long passwords take to hash, everybody else is served.</summary>
public sealed class HashingTests
{
    const string Register = "/player/registration/register";

    /// <summary>
    /// Bounds each wait, so that a call that is stuck fails the test instead of hanging it.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    readonly HeldPasswords passwords = new();

    [Theory]
    [InlineData(Register, "email=bob%40tanks.example")]
    [InlineData("/player/login", "email=ann%40tanks.example&password=guess")]
    public async Task A_call_is_answered_while_a_password_is_being_hashed(string path, string form)
    {
        using var rig = new BackendRig();
        // Ann registers before the passwords are replaced, as this hash would otherwise block the
        // test itself.
        rig.Call(Register, ("email", "ann@tanks.example"));
        rig.Backend.Passwords = passwords;
        var body = $"{form}&token={rig.Join().Token}";

        var slow = OnOwnThread(() => rig.Client.Post(path, body, rig.Client.Sign(body)));
        try
        {
            // Only from here on is it certain that a hash is under way; the purchase below has to
            // finish while Gate is still shut.
            Assert.True(await passwords.Begun.WaitAsync(Patience));
            await OnOwnThread(() => rig.Call("/shop/buyConsumable", ("consumableId", 1))).WaitAsync(Patience);
        }
        finally
        {
            // Stands in a finally because a failed assertion would otherwise leave the slow call
            // blocked for good.
            passwords.Gate.SetResult();
        }
        Assert.Equal(HttpStatusCode.OK, (await slow).StatusCode);
    }

    [Fact]
    public async Task A_few_passwords_are_hashed_at_a_time_and_forgotten_ones_wait_for_none_of_them()
    {
        using var server = JorvatServer.Start(new());
        using var strangers = new HttpClient { BaseAddress = server.Address };
        server.Backend.Passwords = passwords;
        // Twice as many registrations as may hash at once, each under an address of its own, so
        // half of them have to queue.
        var flood = Enumerable
            .Range(0, 2 * WebHost.HashesAtOnce)
            .Select(number => OnOwnThread(() => RegisterFrom($"192.0.2.{number}")))
            .ToList();
        try
        {
            for (var begun = 0; begun < WebHost.HashesAtOnce; begun++)
                Assert.True(await passwords.Begun.WaitAsync(Patience));
            var reset = new WireClient(strangers).Post("/public/resetPassword/", "email=ann%40tanks.example", null);
            Assert.Equal(HttpStatusCode.OK, reset.StatusCode);
            // All permitted hashes have been counted off above, so a count of zero means that
            // neither the queue nor the reset has begun another.
            Assert.Equal(0, passwords.Begun.CurrentCount);
        }
        finally
        {
            passwords.Gate.SetResult();
        }
        Assert.All(await Task.WhenAll(flood), answer => Assert.Equal(1, (int)answer["status"]!));

        JsonNode RegisterFrom(string address)
        {
            using var http = new HttpClient { BaseAddress = server.Address };
            http.DefaultRequestHeaders.Add("X-Forwarded-For", address);
            var player = new WireClient(http);
            player.LoadOptions();
            return player.Call(Register, ("email", $"{address}@tanks.example"));
        }
    }

    [Fact]
    public async Task A_failed_call_and_one_whose_caller_has_gone_leave_their_places_to_the_next()
    {
        using var server = JorvatServer.Start(new());
        using var http = new HttpClient { BaseAddress = server.Address };
        // A client of its own, because CancelPendingRequests breaks off everything that its client
        // has under way.
        using var impatient = new HttpClient { BaseAddress = server.Address };
        server.Backend.Passwords = passwords;
        var player = new WireClient(http);
        player.LoadOptions();
        var body = player.Encode(("email", "ann@tanks.example"));
        Task<HttpResponseMessage> RegisterOver(HttpClient line) =>
            OnOwnThread(() => new WireClient(line).Post(Register, body, player.Sign(body)));

        var failing = RegisterOver(http);
        Assert.True(await passwords.Begun.WaitAsync(Patience));
        var waiting = RegisterOver(impatient);
        var next = RegisterOver(http);
        // Gives the two later calls time to reach the server before one of them is cancelled.
        await Task.Delay(100);
        impatient.CancelPendingRequests();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => waiting);
        // Lets the held hash fail, and each later one too, as Gate stays faulted.
        passwords.Gate.SetException(new InvalidOperationException());

        // The error 500 is the sign of success here: the call got its turn to hash. Had the failed
        // or the abandoned call kept its place, these would run out of patience instead.
        foreach (var call in (Task<HttpResponseMessage>[])[failing, next, RegisterOver(http)])
            Assert.Equal(HttpStatusCode.InternalServerError, (await call.WaitAsync(Patience)).StatusCode);
    }

    /// <summary>
    /// The calls block their thread. LongRunning asks for a separate one, so that the pool's
    /// threads stay free for the server in the same process.
    /// </summary>
    static Task<T> OnOwnThread<T>(Func<T> work) =>
        Task.Factory.StartNew(work, default, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    sealed class HeldPasswords : Passwords
    {
        public SemaphoreSlim Begun { get; } = new(0);
        public TaskCompletionSource Gate { get; } = new();

        /// <summary>
        /// Hashes of one iteration pass without being held or counted. The salt serves as the
        /// result, so no time goes into real hashing.
        /// </summary>
        protected override byte[] Stretch(string password, byte[] salt, int iterations)
        {
            if (iterations > 1)
            {
                Begun.Release();
                Gate.Task.Wait();
            }
            return salt;
        }
    }
}
