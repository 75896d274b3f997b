/*
 * Joins a client and the hub in memory through two pipes, one for each direction. The public
 * members serve the client, the explicit IGuestLink members the hub. Polling first updates the
 * network, which has its links pass arrived requests to the hub, and then delivers what is due for
 * the client.
 */
using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Relay.Transports;

/// <summary>Both ends of one connection of a <see cref="MemoryNetwork"/>.</summary>
public sealed class MemoryLink : IRelayLink, IGuestLink
{
    readonly MemoryNetwork network;
    readonly MemoryPipe toRelay;
    readonly MemoryPipe toClient;
    readonly HubGuest guest;
    readonly Action<ReadOnlySpan<byte>> relayReceives;
    DisconnectCause? dropCause;
    TimeSpan? cutAt;
    bool isClosed;

    internal MemoryLink(MemoryNetwork network, IPAddress origin)
    {
        (this.network, Origin) = (network, origin);
        toRelay = new(network);
        toClient = new(network);
        guest = network.Hub.Admit(this);
        relayReceives = message => network.Hub.Receive(guest, message);
    }

    public IPAddress Origin { get; }
    public bool IsOpen => !isClosed && EndedBy is null;
    public DisconnectCause? EndedBy { get; private set; }
    public int RoundTripMs => (int)(2 * network.Delay.TotalMilliseconds);

    internal bool IsDroppedByRelay => dropCause is not null;

    /// <summary>Pulls the cable: nothing more arrives, and both ends find out only by the silence.</summary>
    public void Cut()
    {
        cutAt = network.Now;
        toRelay.Clear();
        toClient.Clear();
    }

    public void Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (IsOpen && cutAt is null)
            toRelay.Send(message, mode);
    }

    public void Flush() => network.Update();

    public void Poll(Action<ReadOnlySpan<byte>> receive)
    {
        network.Update();
        toClient.Deliver(receive);
        // The cause shows only once the pipe is empty, so the client still gets what was sent
        // before the drop.
        if (toClient.IsEmpty)
            EndedBy = dropCause;
    }

    public void Close()
    {
        isClosed = true;
        toClient.Clear();
    }

    int IGuestLink.WaitingBytes => 0;

    void IGuestLink.Send(ReadOnlySpan<byte> message, SendMode mode)
    {
        if (IsOpen && cutAt is null)
            toClient.Send(message, mode);
    }

    /// <summary>
    /// Only notes the cause, as the network may be looping over its links; it removes this one
    /// afterwards.
    /// </summary>
    void IGuestLink.Close(DisconnectCause cause) => dropCause = cause;

    internal void ServeRelayEnd()
    {
        toRelay.Deliver(relayReceives);
        // Without a cut the difference is null and the comparison false. A closed link is dropped
        // once its last requests have arrived, but a cut one has to wait out the silence.
        if (network.Now - cutAt >= network.SilenceLimit)
            network.Hub.Drop(guest, DisconnectCause.TimedOut);
        else if (isClosed && toRelay.IsEmpty && cutAt is null)
            network.Hub.Drop(guest, DisconnectCause.ByClient);
    }
}
