using LiteNetLib;

namespace Jorvat.Relay.Transports;

/// <summary>The relay's end of a connection over UDP.</summary>
sealed class UdpGuestLink(NetPeer peer) : IGuestLink
{
    /// <summary>Packets that may wait for a client's acknowledgement before it counts as not keeping up.</summary>
    const int MaxBacklog = 8192;

    public static DeliveryMethod MethodFor(SendMode mode) =>
        mode == SendMode.Reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (mode == SendMode.Reliable && peer.GetPacketsCountInReliableQueue(0, ordered: true) > MaxBacklog)
            Close(DisconnectCause.OverLimit);
        else
            peer.Send(message, MethodFor(mode));
    }

    public void Close(DisconnectCause cause) => peer.Disconnect([(byte)cause]);
}
