using System.Net;
using Jorvat.Playtest;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;
using Jorvat.Server;
using Jorvat.Server.Relay;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Jorvat.Tests.Relay;

public class RelayHostTests
{
    const string Refused = "disconnected NotAuthorised";

    [Fact]
    public void The_server_admits_a_user_only_with_the_token_its_backend_gave_him()
    {
        using var server = JorvatServer.Start(new());
        using var http = new HttpClient { BaseAddress = server.Address };
        var (ann, eve) = (new WireClient(http), new WireClient(http));
        ann.LoadOptions();
        eve.LoadOptions();

        Assert.Equal("connected", SignIn(server.RelayPort, $"{ann.Id}", ann.Token));
        Assert.Equal(Refused, SignIn(server.RelayPort, $"{ann.Id}", eve.Token));
        Assert.Equal(Refused, SignIn(server.RelayPort, $"{ann.Id}", ""));
    }

    [Theory]
    [InlineData("127.0.0.1"), InlineData("::1")]
    public void Listening_on_all_addresses_serves_both_kinds(string address)
    {
        using var host = new RelayHost(new(IPAddress.IPv6Any, 0), HubSettings.Trusting);

        Assert.Equal("connected", SignIn(host.Port, "ann", "", address));
    }

    [Fact]
    public void A_check_that_fails_refuses_one_client_and_the_relay_goes_on()
    {
        List<string> logged = [];
        var settings = new HubSettings((user, _) => int.Parse(user) > 0);
        using var host = new RelayHost(new(IPAddress.Loopback, 0), settings, log: logged.Add);

        for (var tries = 0; tries < 2; tries++)
            Assert.Equal("disconnected BadData", SignIn(host.Port, "broken", ""));
        Assert.Equal("connected", SignIn(host.Port, "1", ""));
        Assert.Contains(nameof(FormatException), Assert.Single(logged));
    }

    [Fact]
    public void A_failure_outside_any_request_does_not_end_the_relays_thread()
    {
        // The first question is the guest's request. The second comes from the relay's own round through its rooms.
        var questions = 0;
        bool MayEnter(string user, string room) =>
            Interlocked.Increment(ref questions) != 2 ? true : throw new InvalidOperationException();
        using var host = new RelayHost(new(IPAddress.Loopback, 0), HubSettings.Trusting with { MayEnter = MayEnter });
        var ann = Connect(host.Port, "ann", "");

        ann.Client.JoinOrCreateRoom("arena", new());
        Await(ann.Client.Update, () => ann.Client.InRoom && Volatile.Read(ref questions) > 2);

        Assert.Equal("connected", SignIn(host.Port, "bob", ""));
        ann.Client.HangUp();
    }

    /// <summary>Whoever knows both ends' addresses can send this to one in the name of the other.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void What_anybody_can_forge_ends_no_connection(bool toRelay)
    {
        byte[] laterRequest =
        [
            6,
            13,
            0,
            0,
            0,
            .. BitConverter.GetBytes(long.MaxValue),
            0,
            0,
            0,
            0,
            16,
            .. new byte[16],
        ];
        byte[] farewell = [0, toRelay ? (byte)RequestKind.Goodbye : (byte)NoticeKind.Left];
        byte[] damagedState = [0, toRelay ? (byte)RequestKind.State : (byte)NoticeKind.State];
        using var host = new RelayHost(new(IPAddress.Loopback, 0), HubSettings.Trusting);
        var (listener, forger) = (new EventBasedNetListener(), new Forger());
        var manager = new NetManager(listener, forger) { AutoRecycle = true, PingInterval = 50 };
        manager.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        List<byte> heard = [];
        NetPeer? peer = null;
        listener.NetworkReceiveEvent += (_, reader, _, _) => heard.Add(reader.GetByte());
        listener.ConnectionRequestEvent += request => peer = request.Accept();
        var link = toRelay ? null : new UdpLink("127.0.0.1", manager.LocalPort);
        if (toRelay)
            peer = manager.Connect("127.0.0.1", host.Port, "");
        void Until(Func<bool> isDone) =>
            Await(
                () =>
                {
                    manager.PollEvents();
                    link?.Poll(message => heard.Add(message[0]));
                },
                isDone
            );
        Until(() => peer?.ConnectionState == ConnectionState.Connected && link?.IsOpen != false);
        var hello = new WireWriter()
            .Byte((byte)RequestKind.Hello)
            .Int(RelayProtocol.Version)
            .Text("")
            .Text("")
            .Text("");
        peer!.Send(hello.Written, DeliveryMethod.ReliableOrdered);
        Until(() => heard.Count == 1);

        foreach (var forged in new[] { farewell, damagedState, [15, 1], laterRequest })
        {
            forger.Next = forged;
            Until(() => forger.Next is null);
        }
        var clock = new WireWriter().Byte((byte)RequestKind.Clock).Double(0);
        peer.Send(clock.Written, DeliveryMethod.ReliableOrdered);
        Until(() => heard.Contains(toRelay ? (byte)NoticeKind.Clock : (byte)RequestKind.Clock));

        Assert.DoesNotContain((byte)NoticeKind.Left, heard);
        link?.Cut();
        manager.Stop();
    }

    [Fact]
    public void A_send_that_fails_closes_only_its_own_link()
    {
        List<UdpGuestLink> guests = [];
        var listener = new EventBasedNetListener();
        var repeats = new Repeats(TimeProvider.System, HubSettings.Trusting);
        listener.ConnectionRequestEvent += request =>
            guests.Add(new(request.Accept(), new(HubSettings.Trusting), repeats));
        var relay = new NetManager(listener) { MaxFragmentsCount = 4 };
        relay.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        List<UdpLink> links = [];
        List<int> received = [];
        void Until(Func<bool> isDone) =>
            Await(
                () =>
                {
                    relay.PollEvents();
                    links.ForEach(link => link.Poll(message => received.Add(message.Length)));
                },
                isDone
            );
        while (links.Count < 2)
        {
            links.Add(new("127.0.0.1", relay.LocalPort));
            Until(() => links[^1].IsOpen && guests.Count == links.Count);
        }

        guests[0].Send(new byte[70_000], SendMode.Reliable);
        guests[1].Send(new byte[7], SendMode.Reliable);
        Until(() => links[0].EndedBy is not null && received.Count > 0);

        Assert.Equal((DisconnectCause.OverLimit, true, 7), (links[0].EndedBy, links[1].IsOpen, received.Single()));
        links.ForEach(link => link.Cut());
        relay.Stop();
    }

    [Fact]
    public void When_too_much_waits_the_address_that_holds_most_loses_its_fullest_connection()
    {
        var backlog = new Backlog(
            HubSettings.Trusting with
            {
                MaxBacklogBytes = 120_000,
                MaxBacklogBytesInAll = 250_000,
            }
        );
        var repeats = new Repeats(TimeProvider.System, HubSettings.Trusting);
        var listener = new EventBasedNetListener();
        List<(NetPeer Peer, UdpGuestLink Link)> guests = [];
        listener.ConnectionRequestEvent += request =>
        {
            var peer = request.Accept();
            guests.Add((peer, new(peer, backlog, repeats)));
        };
        // It never sends, as nobody updates it, so whatever the guests are sent waits.
        var relay = new NetManager(listener);
        relay.StartInManualMode(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        List<NetManager> clients = [];
        foreach (var address in new[] { "127.0.0.1", "127.0.0.2", "127.0.0.2" })
        {
            clients.Add(new(new EventBasedNetListener()));
            clients[^1].Start(IPAddress.Parse(address), IPAddress.IPv6Loopback, 0);
            clients[^1].Connect("127.0.0.1", relay.LocalPort, "");
            Await(relay.PollEvents, () => guests.Count == clients.Count);
        }
        void Send(int guest, int messages)
        {
            while (messages-- > 0)
                guests[guest].Link.Send(new byte[1000], SendMode.Reliable);
        }
        bool[] Open() => [.. guests.Select(guest => guest.Peer.ConnectionState == ConnectionState.Connected)];

        Send(0, 122);
        Send(1, 112);
        Send(2, 112);
        Assert.Equal([true, false, true], Open());
        Send(0, 100);
        Assert.Equal([false, false, true], Open());

        clients.ForEach(client => client.Stop());
        relay.Stop();
    }

    /// <summary>What a client hears first.</summary>
    internal static string SignIn(int port, string userId, string token, string address = "127.0.0.1")
    {
        var probe = Connect(port, userId, token, address);
        probe.Client.HangUp();
        return Assert.Single(probe.Heard);
    }

    static RelayProbe Connect(int port, string userId, string token, string address = "127.0.0.1")
    {
        var probe = new RelayProbe(userId, TimeProvider.System, () => new UdpLink(address, port));
        probe.Client.Settings.SessionToken = () => token;
        probe.Client.Connect();
        Await(probe.Client.Update, () => probe.Heard.Count > 0);
        return probe;
    }

    static void Await(Action update, Func<bool> isDone) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    update();
                    return isDone();
                },
                TimeSpan.FromMinutes(1)
            )
        );

    /// <summary>Sends something else in place of the next datagram.</summary>
    sealed class Forger() : PacketLayerBase(0)
    {
        public byte[]? Next { get; set; }

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length) { }

        public override void ProcessOutBoundPacket(
            ref IPEndPoint endPoint,
            ref byte[] data,
            ref int offset,
            ref int length
        )
        {
            if (Next is not { } forged)
                return;
            data = [.. forged];
            length = forged.Length;
            Next = null;
        }
    }
}
