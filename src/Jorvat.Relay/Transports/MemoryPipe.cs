/*
 * Keeps copies of messages sorted by arrival time, then by order of sending, until a delivery
 * finds them due.
 */
using System.Buffers;

namespace Jorvat.Relay.Transports;

/// <summary>One direction of a connection in memory.</summary>
sealed class MemoryPipe(MemoryNetwork network)
{
    readonly PriorityQueue<ArraySegment<byte>, (TimeSpan Arrival, long Order)> underWay = new();
    TimeSpan lastReliableArrival;
    long sent;

    public bool IsEmpty => underWay.Count == 0;

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (network.ArrivalOf(mode) is not { } arrival)
            return;
        // With a delay of 50 ms, a reliable message sent at 0 and lost once arrives at 150, so one
        // sent at 10 waits until 150 too.
        if (mode == SendMode.Reliable)
            lastReliableArrival = arrival = arrival > lastReliableArrival ? arrival : lastReliableArrival;
        var copy = ArrayPool<byte>.Shared.Rent(message.Length);
        message.CopyTo(copy);
        underWay.Enqueue(new(copy, 0, message.Length), (arrival, sent++));
    }

    public void Deliver(Action<ReadOnlySpan<byte>> receive)
    {
        while (underWay.TryPeek(out var message, out var due) && due.Arrival <= network.Now)
        {
            // Taken out before the call, because the receiver may clear the queue by closing the
            // link.
            underWay.Dequeue();
            receive(message);
            ArrayPool<byte>.Shared.Return(message.Array!);
        }
    }

    public void Clear() => underWay.Clear();
}
