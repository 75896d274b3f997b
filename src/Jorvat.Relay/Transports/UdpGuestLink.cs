using System.Net;
using System.Net.Sockets;
using Jorvat.Relay.Hub;
using LiteNetLib;

namespace Jorvat.Relay.Transports;

/// <summary>The relay's end of a connection over UDP.</summary>
sealed class UdpGuestLink(NetPeer peer) : IGuestLink
{
    /// <summary>Packets that may wait for a client's acknowledgement before it counts as not keeping up.</summary>
    const int MaxBacklog = 8192;

    public IPAddress Origin { get; } = OriginOf(peer.Address);

    public static DeliveryMethod MethodFor(SendMode mode) =>
        mode == SendMode.Reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        try
        {
            if (mode == SendMode.Reliable && peer.GetPacketsCountInReliableQueue(0, ordered: true) > MaxBacklog)
                Close(DisconnectCause.OverLimit);
            else
                peer.Send(message, MethodFor(mode));
        }
        catch (TooBigPacketException)
        {
            Close(DisconnectCause.OverLimit);
        }
    }

    public void Close(DisconnectCause cause)
    {
        // A farewell is repeated until it is answered, and a silent address may be a forged one.
        if (cause == DisconnectCause.TimedOut)
            peer.NetManager.DisconnectPeerForce(peer);
        else
            peer.Disconnect([(byte)cause]);
    }

    /// <summary>With IPv6 one computer can send from every address of its network.</summary>
    static IPAddress OriginOf(IPAddress address) =>
        address.AddressFamily == AddressFamily.InterNetworkV6 && !address.IsIPv4MappedToIPv6
            ? new([.. address.GetAddressBytes()[..8], .. new byte[8]])
            : address;
}
