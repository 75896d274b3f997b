using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Jorvat.Relay.Hub;
using Jorvat.Server;
using Jorvat.Server.Relay;

namespace Jorvat.Bench.Hoarding;

/// <summary>
/// A few computers hold as much as they can get of whatever can run out. Tells after how long an honest player still gets in,
/// and how often thirty friends behind one address, who were there before, have lost what they had.
/// </summary>
static class HoardersScenario
{
    const int MostFromAddress = 250;
    const int MostInAll = 5000;
    const int Friends = 30;
    const int FriendsInRoom = 5;
    const int Threads = 4;
    const int LooksInVain = 3;

    /// <summary>Each in a network of 64 bits of its own.</summary>
    static readonly IPAddress[] Household =
    [
        .. Enumerable.Range(0, 5000).Select(number => IPAddress.Parse($"fd99:0:0:{number:x}::1")),
    ];

    static readonly IPAddress HomeOfFriends = new([127, 0, 1, 1]);
    static readonly IPAddress HomeOfNewcomer = new([127, 0, 1, 2]);
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static void Run()
    {
        Console.WriteLine($"{"hoarded", -18}{"addresses", 10}{"held", 8}{"in after ms", 13}{"friends' losses", 17}");
        foreach (var addresses in (int[])[1, 5, 17, 50])
        {
            var homes = Enumerable
                .Range(1, addresses)
                .Select(number => new IPAddress([127, 0, 2, (byte)number]))
                .ToArray();
            BesiegeRelay(homes);
            BesiegeBackend(homes);
        }
        if (CanUse(Household[0]))
            BesiegeRelay(Household);
        else
            Console.WriteLine(
                "For a household with IPv6: ip -6 route add local fd99::/48 dev lo; sysctl net.ipv6.ip_nonlocal_bind=1"
            );
    }

    static bool CanUse(IPAddress home)
    {
        using var socket = new Socket(SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Bind(new IPEndPoint(home, 0));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    static void BesiegeRelay(IPAddress[] homes)
    {
        BesiegeRelay("log-ins", homes, (home, port) => new LogInHolder(home, port));
        BesiegeRelay("places", homes, (home, port) => new RelayHolder(home, port, wantsRoom: false));
        BesiegeRelay("empty rooms", homes, (home, port) => new RelayHolder(home, port));
        BesiegeRelay("feigned battles", homes, (home, port) => new RelayHolder(home, port, fights: true));
    }

    static void BesiegeRelay(string booty, IPAddress[] homes, Func<IPAddress, int, Holder> hoarder)
    {
        using var host = new RelayHost(new(IPAddress.IPv6Loopback, 0), HubSettings.Trusting);
        Besiege(
            booty,
            homes,
            home => hoarder(home, host.Port),
            (home, number) => new RelayHolder(home, host.Port, fights: true, room: $"{number / FriendsInRoom}")
        );
    }

    static void BesiegeBackend(IPAddress[] homes)
    {
        using var server = JorvatServer.Start(new());
        Besiege(
            "web connections",
            homes,
            home => new WebHolder(home, server.Address.Port),
            (home, _) => new WebHolder(home, server.Address.Port, plays: true)
        );
    }

    static void Besiege(
        string booty,
        IPAddress[] homes,
        Func<IPAddress, Holder> hoarder,
        Func<IPAddress, int, Holder> player
    )
    {
        var friends = Enumerable.Range(0, Friends).Select(number => player(HomeOfFriends, number)).ToList();
        for (; !friends.All(friend => friend.HasIt); Thread.Sleep(1))
            Update(friends);
        var hoarders = Enumerable
            .Range(0, Math.Min(MostInAll, homes.Length * MostFromAddress))
            .Select(number => hoarder(homes[number % homes.Length]))
            .ToList();
        using var end = new CancellationTokenSource();
        var threads = hoarders
            .Concat(friends)
            .Chunk(hoarders.Count / Threads + 1)
            .Select(share => Task.Factory.StartNew(() => Play(share, end.Token), TaskCreationOptions.LongRunning))
            .ToArray();

        var held = AwaitFullHoard(hoarders);
        var newcomer = player(HomeOfNewcomer, Friends);
        var wait = Stopwatch.StartNew();
        for (; !newcomer.HasIt && wait.Elapsed < Patience; Thread.Sleep(1))
            Update([newcomer]);
        var result = newcomer.HasIt ? $"{wait.ElapsedMilliseconds}" : "never";
        Console.WriteLine(
            $"{booty, -18}{homes.Length, 10}{held, 8}{result, 13}{friends.Sum(friend => friend.Losses), 17}"
        );

        end.Cancel();
        Task.WaitAll(threads);
        foreach (var holder in hoarders.Concat(friends).Append(newcomer))
            holder.Dispose();
    }

    /// <summary>Tells how much they hold once they get no more.</summary>
    static int AwaitFullHoard(List<Holder> hoarders)
    {
        var (held, looks) = (0, 0);
        for (; looks < LooksInVain; looks++)
        {
            Thread.Sleep(TimeSpan.FromSeconds(2));
            var now = hoarders.Count(hoarder => hoarder.HasIt);
            if (now <= held)
                continue;
            held = now;
            looks = 0;
        }
        return held;
    }

    /// <summary>They come one after another, as the relay hears only some who knock at once.</summary>
    static void Play(Holder[] holders, CancellationToken end)
    {
        for (var here = 0; !end.IsCancellationRequested; here = Math.Min(here + 5, holders.Length))
        {
            Update(holders[..here]);
            Thread.Sleep(10);
        }
    }

    static void Update(IReadOnlyList<Holder> holders)
    {
        foreach (var holder in holders)
            holder.Update();
    }
}
