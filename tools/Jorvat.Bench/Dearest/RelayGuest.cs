using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Bench.Dearest;

/// <summary>A client's end of a connection to the relay, which only counts what it is sent.</summary>
sealed class RelayGuest(RelayHub hub, IPAddress origin, string room) : IGuestLink
{
    HubGuest? guest;
    int lastObject;

    public IPAddress Origin => origin;
    public int WaitingBytes => 0;
    public string Room => room;
    public int Number => guest!.Number;
    public bool IsConnected => guest is not null;
    public bool IsWelcome => guest?.Lobby is not null;
    public bool IsInRoom => guest?.Room is not null;
    public bool IsMaster => IsInRoom && guest!.Room!.Master == guest;
    public long BytesReceived { get; private set; }
    public int LastObject => Number * RelayProtocol.ObjectIdsPerActor + lastObject;
    public int NextObject => Number * RelayProtocol.ObjectIdsPerActor + ++lastObject;

    public void Connect() => guest = hub.Admit(this);

    public void Disconnect()
    {
        if (guest is not null)
            hub.Drop(guest, DisconnectCause.ByClient);
    }

    public void Say(WireWriter message) => hub.Receive(guest!, message.Written);

    void IGuestLink.Send(ReadOnlySpan<byte> message, SendMode mode) => BytesReceived += message.Length;

    void IGuestLink.Close(DisconnectCause cause) => guest = null;
}
