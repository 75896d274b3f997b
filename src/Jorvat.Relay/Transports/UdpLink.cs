using System.Net;
using System.Net.Sockets;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Wire;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Jorvat.Relay.Transports;

/// <summary>A client's connection over UDP. Its own thread keeps it alive while the game is busy loading.</summary>
public sealed class UdpLink : IRelayLink
{
    const int UpdateMs = 5;
    const int LingerMs = 2000;

    readonly NetManager manager;
    readonly NetPeer? peer;
    Action<ReadOnlySpan<byte>>? receiver;
    bool isClosed;

    public UdpLink(string host, int port)
    {
        SilentUdpLog.Install();
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += request => request.RejectForce();
        listener.NetworkReceiveEvent += (_, reader, _, method) =>
        {
            var message = reader.GetRemainingBytesSpan();
            if (Doorkeeper.Counts(message, method, (byte)NoticeKind.State))
                receiver?.Invoke(message);
        };
        listener.PeerDisconnectedEvent += (_, ending) => EndedBy = CauseOf(ending);
        manager = new(listener, new Distrust())
        {
            AutoRecycle = true,
            UpdateTime = UpdateMs,
            DisconnectTimeout = (int)HubSettings.DefaultSilenceLimit.TotalMilliseconds,
        };
        if (Resolve(host) is { } address && Bind(address))
            peer = manager.Connect(new IPEndPoint(address, port), "");
        if (peer is null)
            EndedBy = DisconnectCause.Unreachable;
    }

    /// <summary>The relay runs in this process. A pause of both is no silence, and there is no line to lose.</summary>
    public bool IsWithinProcess
    {
        init => manager.DisconnectTimeout = value ? int.MaxValue : manager.DisconnectTimeout;
    }

    public bool IsOpen => !isClosed && peer?.ConnectionState == ConnectionState.Connected;
    public DisconnectCause? EndedBy { get; private set; }
    public int RoundTripMs => peer?.RoundTripTime ?? 0;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (IsOpen)
            peer!.Send(message, UdpGuestLink.MethodFor(mode));
    }

    public void Flush()
    {
        if (IsOpen)
            manager.TriggerUpdate();
    }

    public void Poll(Action<ReadOnlySpan<byte>> receive)
    {
        if (isClosed)
            return;
        receiver = receive;
        manager.PollEvents();
    }

    public void Close()
    {
        if (isClosed)
            return;
        Flush();
        isClosed = true;
        receiver = null;
        // A foreground thread, so that the last messages also get out when the program is quitting.
        new Thread(Linger) { Name = "Relay farewell", IsBackground = false }.Start();
    }

    /// <summary>Vanishes without a word, as a killed process does.</summary>
    internal void Cut()
    {
        isClosed = true;
        receiver = null;
        manager.Stop(sendDisconnectMessages: false);
    }

    void Linger()
    {
        // The relay hangs up when it has read the goodbye, and thereby everything before it.
        for (
            var waited = 0;
            waited < LingerMs && peer?.ConnectionState == ConnectionState.Connected;
            waited += UpdateMs
        )
            Thread.Sleep(UpdateMs);
        manager.Stop();
    }

    /// <summary>Solo play opens no socket that other machines could reach.</summary>
    bool Bind(IPAddress relay)
    {
        manager.IPv6Enabled = relay.AddressFamily == AddressFamily.InterNetworkV6;
        return IPAddress.IsLoopback(relay)
            ? manager.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0)
            : manager.Start();
    }

    static IPAddress? Resolve(string host)
    {
        try
        {
            return Dns.GetHostAddresses(host).MinBy(address => address.AddressFamily != AddressFamily.InterNetwork);
        }
        catch (Exception failure) when (failure is SocketException or ArgumentException)
        {
            return null;
        }
    }

    static DisconnectCause CauseOf(DisconnectInfo ending) =>
        ending.Reason switch
        {
            DisconnectReason.RemoteConnectionClose when ending.AdditionalData is { AvailableBytes: 1 } told =>
                (DisconnectCause)told.GetByte(),
            DisconnectReason.RemoteConnectionClose => DisconnectCause.ServerStopped,
            DisconnectReason.ConnectionRejected => DisconnectCause.ServerFull,
            DisconnectReason.InvalidProtocol => DisconnectCause.WrongVersion,
            DisconnectReason.Timeout or DisconnectReason.PeerNotFound => DisconnectCause.TimedOut,
            _ => DisconnectCause.Unreachable,
        };

    /// <summary>Lets nobody else end the connection in the relay's name.</summary>
    sealed class Distrust() : PacketLayerBase(0)
    {
        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
            if (Doorkeeper.IsForged(endPoint, data[0]))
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
