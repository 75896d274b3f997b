using System.Net;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Hosting;
using Jorvat.Server.Storage;

namespace Jorvat.Tests.Server;

/// <summary>However long passwords take to hash, everybody else is served.</summary>
public sealed class HashingTests
{
    const string Register = "/player/registration/register";
    const string Reset = "/public/resetPassword/";

    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    readonly HeldPasswords passwords = new();

    [Theory]
    [InlineData(Register, "email=bob%40tanks.example")]
    [InlineData("/player/login", "email=ann%40tanks.example&password=guess")]
    [InlineData("/player/login", "email=nobody%40tanks.example&password=guess")]
    [InlineData(Reset, "email=ann%40tanks.example")]
    public async Task A_call_is_answered_while_a_password_is_being_hashed(string path, string form)
    {
        using var rig = new BackendRig();
        rig.Call(Register, ("email", "ann@tanks.example"));
        rig.Backend.Passwords = passwords;
        var body = $"{form}&token={rig.Join().Token}";

        var slow = OnOwnThread(() => rig.Client.Post(path, body, rig.Client.Sign(body)));
        try
        {
            Assert.True(await passwords.Begun.WaitAsync(Patience));
            await OnOwnThread(() => rig.Call("/shop/buyConsumable", ("consumableId", 1))).WaitAsync(Patience);
        }
        finally
        {
            passwords.Gate.SetResult();
        }
        Assert.Equal(path == Reset ? HttpStatusCode.SeeOther : HttpStatusCode.OK, (await slow).StatusCode);
    }

    [Fact]
    public async Task A_flood_of_passwords_is_hashed_a_few_at_a_time_and_the_excess_turned_away()
    {
        using var server = JorvatServer.Start(new());
        using var http = new HttpClient { BaseAddress = server.Address };
        server.Backend.Passwords = passwords;
        var flood = Enumerable
            .Range(0, WebHost.SlowOnesAtOnce + WebHost.WaitingHashes + 1)
            .Select(number =>
                OnOwnThread(() => new WireClient(http).Post(Reset, $"email={number}%40tanks.example", "").StatusCode)
            )
            .ToList();
        try
        {
            Assert.Equal(HttpStatusCode.ServiceUnavailable, await await Task.WhenAny(flood).WaitAsync(Patience));
            new WireClient(http).LoadOptions();
            Assert.InRange(passwords.Begun.CurrentCount, 0, WebHost.SlowOnesAtOnce);
        }
        finally
        {
            passwords.Gate.SetResult();
        }
        Assert.Single(await Task.WhenAll(flood), status => status != HttpStatusCode.OK);
    }

    static Task<T> OnOwnThread<T>(Func<T> work) =>
        Task.Factory.StartNew(work, default, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    sealed class HeldPasswords : Passwords
    {
        public SemaphoreSlim Begun { get; } = new(0);
        public TaskCompletionSource Gate { get; } = new();

        protected override byte[] Stretch(string password, byte[] salt, int iterations)
        {
            Begun.Release();
            Gate.Task.Wait();
            return salt;
        }
    }
}
