/*
 * Drives a relay and its clients in steps on the calling thread, so that a test decides when
 * anything moves. The constructor makes either a memory network on a manual clock or a UDP relay
 * on the system clock, and the field of the other stays null. Connected, InLobby and InRoom build
 * on one another and wait through Until, which like Pass repeats Advance. Between such calls
 * neither the relay nor a client is updated, so several orders given in a row all leave before an
 * answer is seen.
 */
using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Tests.Relay;

/// <summary>A relay and its clients on either transport, moved by the test's own thread.</summary>
sealed class RelayRig : IDisposable
{
    static readonly TimeSpan Step = TimeSpan.FromMilliseconds(10);

    readonly ManualClock clock = new();
    readonly MemoryNetwork? memory;
    readonly UdpRelay? udp;
    readonly List<RelayProbe> probes = [];

    public RelayRig(bool overUdp = false, int delayMs = 0, double loss = 0, HubSettings? settings = null)
    {
        settings ??= Strict;
        // Delay and loss reach the memory network only; with overUdp they have no effect.
        if (overUdp)
            udp = new(new(IPAddress.Loopback, 0), TimeProvider.System, settings, Failures.Add);
        else
            memory = new(clock, settings) { Delay = TimeSpan.FromMilliseconds(delayMs), Loss = loss };
    }

    public static HubSettings Strict { get; } =
        new((user, pass) => pass == RelayProtocol.PassFor($"token of {user}"))
        {
            SilenceLimit = TimeSpan.FromSeconds(4),
        };

    public int UdpPort => udp!.Port;
    public int RoomCount => memory!.RoomCount;
    public List<Exception> Failures { get; } = [];

    /// <summary>Where the next connections in memory come from.</summary>
    public IPAddress Address { get; set; } = IPAddress.Loopback;

    public IRelayLink OpenLink() => udp is null ? memory!.ConnectFrom(Address) : new UdpLink("127.0.0.1", udp.Port);

    public RelayProbe Add(string user)
    {
        probes.Add(new(user, udp is null ? clock : TimeProvider.System, OpenLink));
        return probes[^1];
    }

    public RelayProbe Connected(string user)
    {
        var probe = Add(user);
        Assert.True(probe.Client.Connect());
        Until(() => probe.Client.IsReady);
        return probe;
    }

    public RelayProbe InLobby(string user)
    {
        var probe = Connected(user);
        probe.Client.JoinLobby();
        Until(() => probe.Heard.Contains("list"));
        return probe;
    }

    /// <summary>Clients in one room, the first its master, that have heard nothing yet.</summary>
    public RelayProbe[] InRoom(params string[] users)
    {
        var players = Array.ConvertAll(users, Connected);
        foreach (var player in players)
        {
            player.Client.JoinOrCreateRoom("arena", new());
            Until(() => player.Client.InRoom);
        }
        Until(() => players.All(player => player.Room.PlayerCount == users.Length));
        Array.ForEach(players, player => player.Heard.Clear());
        return players;
    }

    /// <summary>
    /// Gives up after about 6000 steps of 10 ms, a minute on the manual clock, or after a real
    /// minute over UDP, and then fails with the state of the probes as its message.
    /// </summary>
    public void Until(Func<bool> isDone)
    {
        var watch = Stopwatch.StartNew();
        for (var steps = 0; !isDone(); steps++)
        {
            if (udp is null ? steps > 6000 : watch.Elapsed.TotalSeconds > 60)
                Assert.Fail(string.Join('\n', probes));
            Advance();
        }
    }

    /// <summary>
    /// Counts steps, not real time: Pass(2) makes 200 steps, which over UDP are 200 sleeps of at
    /// least 1 ms.
    /// </summary>
    public void Pass(double seconds)
    {
        for (var left = TimeSpan.FromSeconds(seconds); left > TimeSpan.Zero; left -= Step)
            Advance();
    }

    public void Dispose()
    {
        probes.ForEach(probe => probe.Client.Disconnect());
        udp?.Dispose();
    }

    void Advance()
    {
        // The clock goes first, so that whatever falls due in this step is handled in it, by the
        // relay before the clients.
        clock.Advance(Step);
        memory?.Update();
        udp?.Update();
        probes.ForEach(probe => probe.Client.Update());
        if (udp is not null)
            Thread.Sleep(1);
    }
}
