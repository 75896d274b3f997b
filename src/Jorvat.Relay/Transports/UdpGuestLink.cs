using System.Net;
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

    Queue<byte[]> waiting = [];
    bool isClosed;

    /// <summary>Bytes that the transport has been given and has not sent yet.</summary>
    int unsentBytes;

    public IPAddress Origin { get; } = HomeAddress.Of(peer.Address);
    public int WaitingBytes { get; private set; }

    /// <summary>What the transport has sent lately besides what it was given.</summary>
    public int RepeatedBytes { get; set; }

    /// <summary>Whether the transport has let go of it.</summary>
    public bool IsForgotten => peer.NetManager.GetPeerById(peer.Id) != peer;

    bool TakesMore => peer.GetPacketsCountInReliableQueue(0, ordered: true) < MostAhead;

    public static DeliveryMethod MethodFor(SendMode mode) =>
        mode == SendMode.Reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (isClosed)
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
        if (isClosed)
            return;
        isClosed = true;
        waiting = [];
        Count(-WaitingBytes);
        // A farewell is repeated until it is answered, and a silent address may be a forged one.
        if (cause == DisconnectCause.TimedOut)
            peer.NetManager.DisconnectPeerForce(peer);
        else
            peer.Disconnect([(byte)cause]);
    }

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
