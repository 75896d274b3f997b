using System.Net;
using System.Net.Sockets;
using Jorvat.Relay.Transports;
using LiteNetLib;

namespace Jorvat.Bench.Relay;

/// <summary>A connection without threads of its own, so that a thousand of them fit beside the relay they measure.</summary>
sealed class PolledUdpLink : IRelayLink
{
    readonly NetManager manager;
    readonly NetPeer peer;
    Action<ReadOnlySpan<byte>>? receiver;
    long lastFlush = Environment.TickCount64;

    /// <param name="home">The loopback address that it comes from, since the relay shares itself out among addresses.</param>
    public PolledUdpLink(IPAddress home, int port)
    {
        var isV6 = home.AddressFamily == AddressFamily.InterNetworkV6;
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, reader, _, _) => receiver?.Invoke(reader.GetRemainingBytesSpan());
        listener.PeerDisconnectedEvent += (_, _) => EndedBy = DisconnectCause.TimedOut;
        manager = new(listener)
        {
            AutoRecycle = true,
            IPv6Enabled = isV6,
            MaxConnectAttempts = 60,
            DisconnectTimeout = 30_000,
        };
        manager.StartInManualMode(isV6 ? IPAddress.Loopback : home, isV6 ? home : IPAddress.IPv6Loopback, 0);
        peer = manager.Connect(new IPEndPoint(isV6 ? IPAddress.IPv6Loopback : IPAddress.Loopback, port), "");
    }

    public bool IsOpen => peer.ConnectionState == ConnectionState.Connected;
    public DisconnectCause? EndedBy { get; private set; }
    public int RoundTripMs => peer.RoundTripTime;

    public void Send(ReadOnlySpan<byte> message, SendMode mode) =>
        peer.Send(message, mode == SendMode.Reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);

    public void Flush()
    {
        var now = Environment.TickCount64;
        manager.ManualUpdate(now - lastFlush);
        lastFlush = now;
    }

    public void Poll(Action<ReadOnlySpan<byte>> receive)
    {
        receiver = receive;
        manager.PollEvents();
    }

    public void Close() => manager.Stop();
}
