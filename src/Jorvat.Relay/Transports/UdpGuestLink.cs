using System.Net;
using System.Runtime.CompilerServices;
using Jorvat.Relay.Hub;
using LiteNetLib;

namespace Jorvat.Relay.Transports;

/// <summary>The relay's end of a connection over UDP.</summary>
sealed class UdpGuestLink(NetPeer peer, Backlog backlog, Repeats repeats) : IGuestLink
{
    /// <summary>
    /// Packets that the transport gets ahead of those under way. It keeps them for a while after a connection has
    /// ended, so all others wait here.
    /// </summary>
    const int MostAhead = 32;

    /// <summary>What a waiting message takes besides its own bytes.</summary>
    const int BytesPerMessage = 48;

    /// <summary>More than the transport's own bytes for a message. What it saves in merging them must not add up.</summary>
    const int Overhead = 16;
    const int MostUnsent = 256 * 1024;

    /// <summary>Smaller ones, such as pings, are no repeats.</summary>
    const int SmallDatagram = 100;

    /// <summary>For so long the transport repeats a farewell, about every 300 ms. Then it forgets the client.</summary>
    const int FarewellMs = 1000;

    Queue<byte[]> waiting = [];

    /// <summary>Bytes that the transport has been given and has not sent yet.</summary>
    int unsentBytes;

    public IPAddress Origin { get; } = HomeAddress.Of(peer.Address);
    public int WaitingBytes { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>What the transport has sent lately besides what it was given.</summary>
    public int RepeatedBytes { get; set; }

    bool TakesMore => peer.GetPacketsCountInReliableQueue(0, ordered: true) < MostAhead;

    public static DeliveryMethod MethodFor(SendMode mode) =>
        mode == SendMode.Reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (IsClosed)
            return;
        if (mode == SendMode.Reliable && (waiting.Count > 0 || !TakesMore))
            Delay(message);
        else
            HandOver(message, mode);
    }

    /// <summary>Hands over what the transport takes by now. True when nothing is left.</summary>
    public bool Continue()
    {
        while (waiting.Count > 0 && TakesMore)
        {
            var message = waiting.Dequeue();
            Count(-message.Length - BytesPerMessage);
            HandOver(message, SendMode.Reliable);
        }
        return waiting.Count == 0;
    }

    /// <summary>Called with each datagram that leaves.</summary>
    public void CountSent(int bytes)
    {
        unsentBytes -= bytes;
        if (unsentBytes >= 0)
            return;
        if (bytes >= SmallDatagram)
        {
            RepeatedBytes -= unsentBytes;
            repeats.Add(this);
        }
        unsentBytes = 0;
    }

    public void Close(DisconnectCause cause)
    {
        if (IsClosed)
            return;
        IsClosed = true;
        waiting = [];
        Count(-WaitingBytes);
        // A farewell is repeated, and a silent address may be a forged one.
        if (cause == DisconnectCause.TimedOut)
            peer.NetManager.DisconnectPeerForce(peer);
        else
            peer.Disconnect([(byte)cause]);
        SilenceOf(peer) = peer.NetManager.DisconnectTimeout - FarewellMs;
    }

    /// <summary>
    /// The transport forgets a client only once it has been silent for as long as a player may be, and offers no other way.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_timeSinceLastPacket")]
    static extern ref float SilenceOf(LiteNetPeer peer);

    void Delay(ReadOnlySpan<byte> message)
    {
        waiting.Enqueue(message.ToArray());
        Count(message.Length + BytesPerMessage);
        backlog.Watch(this);
    }

    void Count(int bytes)
    {
        WaitingBytes += bytes;
        backlog.Bytes += bytes;
    }

    void HandOver(ReadOnlySpan<byte> message, SendMode mode)
    {
        unsentBytes = Math.Min(unsentBytes + message.Length + Overhead, MostUnsent);
        try
        {
            peer.Send(message, MethodFor(mode));
        }
        catch (TooBigPacketException)
        {
            Close(DisconnectCause.OverLimit);
        }
    }
}
