using System.Net;
using Jorvat.Relay.Client;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Jorvat.Tests.Relay;

/// <summary>Whatever one player or one computer piles up, the next honest player gets in.</summary>
public class RelayCrowdTests
{
    static readonly IPAddress Hostile = IPAddress.Parse("192.0.2.1");

    [Fact]
    public void A_list_and_a_room_beyond_the_size_of_a_message_reach_a_newcomer_whole()
    {
        using var rig = new RelayRig(
            overUdp: true,
            settings: RelayRig.Strict with
            {
                SilenceLimit = TimeSpan.FromMinutes(1),
            }
        );
        var stuffing = new PropertyTable(
            Enumerable.Range(0, 32).ToDictionary(i => $"{i}", object? (_) => new byte[100])
        );
        var hosts = Enumerable.Range(0, 20).Select(i => rig.Connected($"eve {i}")).ToList();
        foreach (var host in hosts)
            host.Client.CreateRoom(new() { Properties = stuffing, ListedKeys = stuffing.Keys });
        rig.Until(() => hosts.All(host => host.Client.InRoom));

        var ann = rig.InLobby("ann");
        Assert.Equal(20, ann.Listed.Count);
        Assert.All(ann.Listed.Values, room => Assert.Equal(2, room.Properties.Count));

        foreach (var host in hosts[1..])
        {
            host.Client.LeaveRoom();
            host.Client.SetOwnProperties(stuffing);
            rig.Until(() => host.Client.JoinRoom(hosts[0].Room.Name));
        }
        hosts[0].Room.SetProperty("more", new byte[15_000]);
        rig.Until(() => hosts[0].Room.PlayerCount == 20);
        ann.Client.JoinRoom(hosts[0].Room.Name);
        rig.Until(() => ann.Client.InRoom);

        Assert.Equal(19 * 32, ann.Room.Players.Sum(player => player.Properties.Count));
        Assert.Empty(rig.Failures);
    }

    [Fact]
    public void The_list_of_a_full_relay_comes_as_one()
    {
        using var rig = new RelayRig(loss: 0.1);
        var hosts = Enumerable.Range(0, 1000).Select(i => rig.Add($"host {i}").Client).ToList();
        foreach (var batch in hosts.Chunk(50))
        {
            foreach (var host in batch)
            {
                rig.Address = new(1 + hosts.IndexOf(host));
                host.Connect();
            }
            rig.Until(() => batch.All(host => host.IsReady));
        }
        hosts.ForEach(host => host.JoinOrCreateRoom(host.Settings.UserId.PadRight(60), new()));
        rig.Pass(1);

        var ann = rig.InLobby("ann");

        Assert.Equal((1000, 1), (ann.Listed.Count, ann.HeardOf("list").Count()));
    }

    [Theory]
    [InlineData(1, 64), InlineData(4000, 2000)]
    public void Strangers_push_out_only_older_strangers(int addresses, int staying)
    {
        using var rig = new RelayRig(settings: RelayRig.Strict with { SilenceLimit = TimeSpan.FromMinutes(1) });
        var ann = rig.InRoom("ann")[0];
        var flood = new List<IRelayLink>();
        for (var i = 0; i < 4000; i++)
        {
            rig.Address = new(i % addresses + 1);
            flood.Add(rig.OpenLink());
            rig.Pass(0.01);
        }
        flood.ForEach(link => link.Poll(_ => { }));
        Assert.Equal(flood[^staying..], flood.Where(link => link.IsOpen));

        rig.Address = IPAddress.Loopback;
        rig.Connected("bob").Client.JoinRoom("arena");
        rig.Pass(0.1);

        Assert.Equal(["entered bob"], ann.Heard);
    }

    [Fact]
    public void A_user_holds_four_rooms_at_most()
    {
        using var rig = new RelayRig();
        var copies = new List<RelayProbe>();
        for (var i = 0; i < 20; i++)
        {
            copies.Add(rig.Connected("eve"));
            copies[i].Client.CreateRoom(new());
            rig.Pass(0.1);
        }

        Assert.Equal(4, rig.InLobby("ann").Listed.Count);
        Assert.All(copies[..^4], old => Assert.Equal("disconnected Replaced", old.Heard[^1]));
    }

    [Fact]
    public void Hoarded_rooms_make_way_for_a_newcomer_and_battles_stay()
    {
        using var rig = new RelayRig(settings: RelayRig.Strict with { MaxRooms = 6 });
        var friends = rig.InRoom("ann", "bob");
        var tank = friends[0].Spawn("tank");
        rig.Address = Hostile;
        var hoarders = Enumerable.Range(0, 9).Select(i => rig.Connected($"eve {i}")).ToList();
        foreach (var hoarder in hoarders)
        {
            friends[0].Client.SendState(tank, [1], friends[0].Client.Time);
            hoarder.Client.CreateRoom(new() { IsVisible = false });
            rig.Pass(1);
        }

        foreach (var address in new[] { "192.0.2.2", "192.0.2.3", "192.0.2.4" })
        {
            rig.Address = IPAddress.Parse(address);
            var newcomer = rig.Connected(address);
            newcomer.Client.CreateRoom(new());
            rig.Until(() => newcomer.Client.InRoom);
        }

        Assert.Equal((6, 2), (rig.RoomCount, hoarders.Count(hoarder => hoarder.Client.InRoom)));
        Assert.Empty(friends[1].HeardOf("gone"));
    }

    [Fact]
    public void A_flood_holds_up_nobody_elsewhere_and_costs_only_the_greedy_one_his_connection()
    {
        var settings = RelayRig.Strict with { MessagesPerSecondForAddress = 500, MaxWaitingBytes = 5000 };
        using var rig = new RelayRig(settings: settings);
        rig.Address = Hostile;
        var crowd = rig.InRoom("eve", "neighbour");
        rig.Address = IPAddress.Loopback;
        var ann = rig.Connected("ann");
        ann.Client.JoinRoom("arena");
        rig.Until(() => ann.Client.InRoom);
        rig.Pass(1);
        ann.Heard.Clear();
        byte[] question = [.. new WireWriter().Byte((byte)RequestKind.Clock).Double(0).Written];
        void Flood(int questions)
        {
            while (questions-- > 0)
                crowd[0].Link.Send(question, SendMode.Reliable);
        }

        Flood(400);
        crowd[1].Client.SetOwnProperties(new() { ["b"] = 1 });
        ann.Client.SetOwnProperties(new() { ["a"] = 1 });
        rig.Pass(0.05);
        Assert.Equal(["player ann {a=1}"], ann.Heard);
        rig.Pass(0.2);
        Assert.Equal(["player ann {a=1}", "player neighbour {b=1}"], ann.Heard);

        Flood(1000);
        rig.Pass(0.1);
        Assert.Equal("gone eve", ann.Heard[^1]);
        Assert.True(crowd[1].Client.InRoom);
    }

    [Fact]
    public void Long_messages_take_only_their_address_share_of_the_line()
    {
        using var rig = new RelayRig(settings: RelayRig.Strict with { BytesPerSecondForAddress = 2000 });
        rig.Address = Hostile;
        var crowd = rig.InRoom("eve", "accomplice");
        for (var sent = 0; sent < 30; sent++)
            crowd[0].Client.Raise(1, new byte[900], Receivers.Others);

        // What it has saved up goes at once.
        rig.Pass(5);
        Assert.InRange(crowd[1].HeardOf("event").Count(), 18, 27);
        rig.Pass(10);
        Assert.Equal(30, crowd[1].HeardOf("event").Count());
    }

    [Fact]
    public void Any_number_of_restless_rooms_neither_fills_a_players_line_nor_hides_a_new_room()
    {
        using var rig = new RelayRig();
        var hosts = Enumerable.Range(0, 200).Select(i => rig.Add($"eve {i}").Client).ToList();
        foreach (var host in hosts)
        {
            rig.Address = new(1 + hosts.IndexOf(host) % 5);
            host.Connect();
        }
        rig.Until(() => hosts.All(host => host.IsReady));
        hosts.ForEach(host => host.CreateRoom(new() { ListedKeys = ["a"] }));
        rig.Until(() => hosts.All(host => host.InRoom));
        rig.Address = IPAddress.Loopback;
        var ann = rig.InLobby("ann");
        var bob = rig.Connected("bob");
        var updates = new UpdateSizes();
        ann.Client.Listeners.Add(updates);
        void Stir()
        {
            hosts.ForEach(host => host.Room!.SetProperty("a", new byte[200]));
            rig.Pass(0.5);
        }

        Stir();
        Stir();
        bob.Client.JoinOrCreateRoom("new", new());
        Stir();

        Assert.Contains("new", ann.Listed.Keys);
        Assert.All(updates, size => Assert.InRange(size, 1, 100));
    }

    [Theory]
    [InlineData(1, DisconnectReason.RemoteConnectionClose), InlineData(100, DisconnectReason.PeerNotFound)]
    public void Whoever_is_dropped_is_told_a_few_times_and_forgotten_though_he_goes_on_talking(
        int farewellsLost,
        DisconnectReason hears
    )
    {
        var settings = RelayRig.Strict with { SilenceLimit = TimeSpan.FromMinutes(5) };
        using var rig = new RelayRig(overUdp: true, settings: settings);
        var (listener, line) = (new EventBasedNetListener(), new BadLine(farewellsLost));
        DisconnectInfo? end = null;
        listener.PeerDisconnectedEvent += (_, ending) => end = ending;
        var eve = new NetManager(listener, line) { PingInterval = 50, DisconnectTimeout = int.MaxValue };
        eve.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        var peer = eve.Connect("127.0.0.1", rig.UdpPort, "");
        rig.Until(() => peer.ConnectionState == ConnectionState.Connected);

        peer.Send([0], DeliveryMethod.ReliableOrdered);
        rig.Until(() =>
        {
            eve.PollEvents();
            return end is not null;
        });
        eve.Stop();

        Assert.Equal(hears, end!.Value.Reason);
        Assert.InRange(line.Farewells, 2, 4);
    }

    [Fact]
    public void A_client_that_acknowledges_nothing_is_not_sent_the_same_again_for_ever()
    {
        var settings = RelayRig.Strict with
        {
            RepeatedBytesPerSecondForAddress = 50_000,
            SilenceLimit = TimeSpan.FromMinutes(5),
        };
        using var rig = new RelayRig(overUdp: true, settings: settings);
        var players = rig.InRoom("ann", "bob", "eve");

        players[2].Kill();
        // One at a time, or a busy computer keeps bob from acknowledging as much as eve.
        for (var sent = 1; sent <= 20; sent++)
        {
            players[0].Client.Raise(1, new byte[900], Receivers.Others);
            rig.Until(() => players[1].HeardOf("event").Count() == sent);
        }
        rig.Until(() => players[0].Heard.Contains("gone eve"));

        Assert.Equal(20, players[1].HeardOf("event").Count());
        Assert.True(players[1].Client.InRoom);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_floods_a_player_with_a_slow_line_is_dropped_before_him(bool byProperties)
    {
        var settings = RelayRig.Strict with { MaxBacklogBytes = 300_000, SilenceLimit = TimeSpan.FromMinutes(5) };
        using var rig = new RelayRig(overUdp: true, settings: settings);
        var players = rig.InRoom("ann", "bob", "eve");

        players[0].Kill();
        for (var i = 0; i < (byProperties ? 130 : 32); i++)
            if (byProperties)
                players[2].Client.SetOwnProperties(new() { ["a"] = new byte[3500] });
            else
                players[2].Client.Raise(1, new byte[15_000], Receivers.Others);
        rig.Until(() => players[1].Heard.Any(heard => heard.StartsWith("gone")));

        Assert.Equal(["gone eve"], players[1].Heard.Where(heard => heard.StartsWith("gone")));
    }

    [Fact]
    public void Coming_and_going_uses_up_neither_the_numbers_nor_the_places_of_a_room()
    {
        using var rig = new RelayRig();
        var players = rig.InRoom("founder", "ann");
        players[0].Spawn("bot", forRoom: true);
        players[0].Client.Disconnect();
        var eve = rig.Connected("eve").Client;
        string[] ghosts = [.. Enumerable.Range(0, 30).Select(i => $"ghost {i}")];
        for (var visit = 3; visit <= RelayProtocol.MaxActorNumber; visit++)
        {
            eve.JoinOrCreateRoom("arena", new(), ghosts);
            rig.Until(() => eve.LeaveRoom());
            rig.Pass(0.2);
        }

        var bob = rig.Connected("bob");
        bob.Client.JoinOrCreateRoom("arena", new(), ["mate"]);
        rig.Pass(1);

        Assert.Equal(["connected", "joined", "made bot"], bob.Heard);
        Assert.Equal((3, "ann"), (bob.Client.LocalPlayer.ActorNumber, bob.Room.Master.UserId));
    }

    [Fact]
    public void A_request_that_fails_inside_the_relay_costs_only_its_sender()
    {
        var failing = new HubSettings((user, _) => user != "eve" ? true : throw new InvalidOperationException());
        using var rig = new RelayRig(overUdp: true, settings: failing);
        var eve = rig.Add("eve");

        eve.Client.Connect();
        rig.Until(() => eve.Heard.Count > 0);

        Assert.Equal(["disconnected BadData"], eve.Heard);
        Assert.IsType<InvalidOperationException>(Assert.Single(rig.Failures));
        Assert.True(rig.InRoom("ann")[0].Client.InRoom);
    }

    sealed class UpdateSizes : List<int>, IRelayListener
    {
        public void OnRoomListUpdate(IReadOnlyList<RoomListing> rooms) => Add(rooms.Count);
    }

    /// <summary>Loses the first farewells.</summary>
    sealed class BadLine(int farewellsLost) : PacketLayerBase(0)
    {
        const int Farewell = 8;

        public int Farewells { get; private set; }

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
            if ((data[0] & 0x1F) == Farewell && ++Farewells <= farewellsLost)
                length = 0;
        }

        public override void ProcessOutBoundPacket(
            ref IPEndPoint endPoint,
            ref byte[] data,
            ref int offset,
            ref int length
        ) { }
    }
}
