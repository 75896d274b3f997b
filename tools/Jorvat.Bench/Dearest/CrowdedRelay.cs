using System.Diagnostics;
using System.Net;
using Jorvat.Engine.Hosting;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Wire;

namespace Jorvat.Bench.Dearest;

/// <summary>A relay with as many rooms as it takes, seven of them full of players from one address with all that they may own.</summary>
sealed class CrowdedRelay
{
    const int FullRooms = 7;
    const int Steps = 20;

    /// <summary>Of each attacker: a new one takes several round trips.</summary>
    const int ConnectionsPerSecond = 10;

    static readonly IPAddress Attackers = new([203, 0, 113, 9]);

    readonly ManualClock clock = new();
    readonly HubSettings settings;
    readonly RelayHub hub;
    readonly List<RelayGuest> attackers = [];
    readonly List<RelayGuest> all = [];

    public CrowdedRelay(CrowdedServer server)
    {
        // One player stands for all of them, since the relay does nothing but ask.
        settings = new((_, _) => server.Backend.IsSessionOf($"{server.RichestId}", server.Richest.Token));
        hub = new(clock, settings);
        for (var room = FullRooms; room < settings.MaxRooms; room++)
            Bring(new(hub, new([10, 0, (byte)(room >> 8), (byte)room]), $"room {room}"));
        for (var room = 0; room < FullRooms; room++)
        for (var place = 0; place < settings.MaxPlayersInRoom; place++)
        {
            var guest = new RelayGuest(hub, Attackers, $"room {room}");
            attackers.Add(guest);
            Bring(guest);
            Furnish(guest);
        }
    }

    public Cost Measure(RequestKind kind)
    {
        var costs = attackers.Take(settings.MaxPlayersInRoom).Select(guest => SayOnce(kind, guest)).ToList();
        var (count, busy) = Attack(kind);
        return new(
            $"{kind}",
            Figures.Median([.. costs.Select(cost => cost.Ms)]),
            Figures.Median([.. costs.Select(cost => cost.Kilobytes)]),
            count,
            busy
        );
    }

    (double Ms, double Kilobytes) SayOnce(RequestKind kind, RelayGuest guest)
    {
        clock.Advance(TimeSpan.FromSeconds(settings.BurstSeconds));
        Prepare(kind, guest);
        var message = DearMessages.Of(kind, guest);
        var before = all.Sum(other => other.BytesReceived);
        var start = Stopwatch.GetTimestamp();
        guest.Say(message);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return (time, (all.Sum(other => other.BytesReceived) - before) / 1000.0);
    }

    /// <summary>How often the attackers can ask for that in a second, and for how much of it the relay is busy with them.</summary>
    (int Count, double BusyMs) Attack(RequestKind kind)
    {
        var perStep = (double)AllowedPerSecond(kind) / Steps;
        var (count, busy, due) = (0, 0.0, 0.0);
        for (var step = 0; step < Steps; step++)
        {
            clock.Advance(TimeSpan.FromSeconds(1.0 / Steps));
            var start = Stopwatch.GetTimestamp();
            for (due += perStep; due >= 1; due--)
                foreach (var guest in attackers)
                {
                    Prepare(kind, guest);
                    if (!guest.IsConnected)
                        continue;
                    guest.Say(DearMessages.Of(kind, guest));
                    count++;
                }
            // The relay shares itself only while somebody else is there.
            all[0].Say(DearMessages.Of(RequestKind.Clock, all[0]));
            hub.Update();
            busy += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return (count, busy);
    }

    static bool IsGreeting(RequestKind kind) => kind is RequestKind.Hello or RequestKind.Regions;

    static bool IsForLobby(RequestKind kind) =>
        kind is RequestKind.JoinLobby or RequestKind.FindPlayers or RequestKind.EnterRoom;

    /// <summary>What one client can do before the relay hangs up on him, spread over the time in which he may do it again.</summary>
    int AllowedPerSecond(RequestKind kind)
    {
        if (IsGreeting(kind))
            return ConnectionsPerSecond;
        clock.Advance(TimeSpan.FromSeconds(settings.BurstSeconds));
        var guest = attackers[1];
        var most = settings.MessagesPerSecond * settings.BurstSeconds;
        var count = 0;
        Prepare(kind, guest);
        for (; count < most && guest.IsConnected; count++)
        {
            Prepare(kind, guest, mayConnect: false);
            if (guest.IsConnected)
                guest.Say(DearMessages.Of(kind, guest));
        }
        return Math.Max(1, count / settings.BurstSeconds);
    }

    void Prepare(RequestKind kind, RelayGuest guest, bool mayConnect = true)
    {
        if (IsGreeting(kind))
        {
            guest.Disconnect();
            guest.Connect();
            return;
        }
        if (!guest.IsWelcome && mayConnect)
        {
            guest.Disconnect();
            guest.Connect();
            guest.Say(DearMessages.Of(RequestKind.Hello, guest));
        }
        if (IsForLobby(kind) && guest.IsInRoom)
            guest.Say(DearMessages.Of(RequestKind.LeaveRoom, guest));
        else if (!IsForLobby(kind) && guest is { IsWelcome: true, IsInRoom: false })
            guest.Say(DearMessages.Of(RequestKind.EnterRoom, guest));
        if (kind is RequestKind.Destroy or RequestKind.State && guest.IsInRoom)
            guest.Say(DearMessages.Spawn(guest));
    }

    void Bring(RelayGuest guest)
    {
        all.Add(guest);
        Prepare(RequestKind.Clock, guest);
    }

    void Furnish(RelayGuest guest)
    {
        for (var made = 0; made < settings.MaxObjectsPerPlayer; made++)
            SpawnAtLeisure(guest, ofRoom: false);
        for (var made = 0; guest.IsMaster && made < settings.MaxObjectsOfRoom; made++)
            SpawnAtLeisure(guest, ofRoom: true);
    }

    void SpawnAtLeisure(RelayGuest guest, bool ofRoom)
    {
        clock.Advance(TimeSpan.FromMilliseconds(60));
        guest.Say(DearMessages.Spawn(guest, ofRoom));
    }
}
