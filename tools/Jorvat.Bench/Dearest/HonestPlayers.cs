using System.Diagnostics;
using Jorvat.Playtest;
using Jorvat.Server.Storage;

namespace Jorvat.Bench.Dearest;

/// <summary>Some whose chat is open, and one after another who logs in on a new computer. Each has an address of his own.</summary>
sealed class HonestPlayers : IDisposable
{
    public const string Email = "ann@tanks.example";

    const int Chatting = 60;

    static readonly TimeSpan Length = TimeSpan.FromSeconds(10);
    static readonly TimeSpan PauseOfChat = TimeSpan.FromSeconds(5);
    static readonly TimeSpan PauseBetweenLogIns = TimeSpan.FromSeconds(0.5);

    readonly Strangers strangers;
    readonly List<WireClient> players;
    readonly string password;

    public HonestPlayers(CrowdedServer server)
    {
        strangers = new(server.Address);
        players =
        [
            .. Enumerable
                .Range(50_000, Chatting)
                .Select(player => new WireClient(strangers.Next()) { Token = server.Enter(player).Token }),
        ];
        (password, var hash) = new Passwords().Create();
        server.Database.Transact(() =>
            server.Database.SaveAccount(
                new()
                {
                    Player = 1,
                    Email = Email,
                    Password = hash,
                }
            )
        );
        Play();
    }

    /// <summary>The milliseconds that each call and each log-in took.</summary>
    public (List<double> Calls, List<double> LogIns) Play()
    {
        var clock = Stopwatch.StartNew();
        var calls = players.ConvertAll(player =>
            Repeat(clock, PauseOfChat, () => player.Call("/chat/getFriendsMessages"))
        );
        var logIns = Repeat(clock, PauseBetweenLogIns, LogIn);
        return ([.. calls.SelectMany(player => player.Result)], logIns.Result);
    }

    public void Dispose() => strangers.Dispose();

    static Task<List<double>> Repeat(Stopwatch clock, TimeSpan pause, Action act) =>
        Task.Factory.StartNew(
            () =>
            {
                var durations = new List<double>();
                while (clock.Elapsed < Length)
                {
                    Thread.Sleep(pause * (0.5 + Random.Shared.NextDouble()));
                    var start = Stopwatch.GetTimestamp();
                    act();
                    durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                }
                return durations;
            },
            TaskCreationOptions.LongRunning
        );

    void LogIn()
    {
        var computer = new WireClient(strangers.Next());
        computer.LoadOptions();
        BackendScenario.Succeed(computer, "/player/login", ("email", Email), ("password", password));
    }
}
