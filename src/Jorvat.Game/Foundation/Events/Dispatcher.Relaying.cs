/*
 * Carries events between players. On the way out, Send chooses a relay method, which looks the id
 * up in peerMessages, wraps id and payload in an envelope and raises it under one relay code. On
 * the way in, OnRelayEvent looks the id up in the same table, notes the sender, asks the message's
 * Admits and only then delivers the event here. LetTravel must therefore have run at both ends
 * before an event can pass.
 */
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Foundation;

public sealed partial class Dispatcher
{
    public const byte DISPATCHER_EVENT_CODE = 1;

    static readonly Dictionary<EventId, IPeerMessage> peerMessages = [];

    /// <summary>The only events that leave for other players or are heard from them. Before this call none is.</summary>
    public static void LetTravel(IEnumerable<IPeerMessage> messages)
    {
        // Calls add up, and a later message with the same id replaces the earlier one.
        foreach (var message in messages)
            peerMessages[message.Id] = message;
    }

    public static void OnRelayEvent(RelayEvent raised)
    {
        // Other codes and null content end here without a log line.
        if (raised is not { Code: DISPATCHER_EVENT_CODE, Content: RelayEventAdapter envelope })
            return;
        if (!peerMessages.TryGetValue(envelope.eventId, out var kind))
        {
            DT.LogWarning(
                "Dispatcher: dropped the local event {0}, sent by actor {1}",
                envelope.eventId,
                raised.Sender
            );
            return;
        }
        // The payload's bytes hold no sender, so it is taken from the relay's event, and before
        // Admits, which may judge by it.
        envelope.eventInfo.Sender = raised.Sender;
        if (!kind.Admits(envelope.eventInfo))
            return;
        if (IsLogged(envelope.eventId))
            Log.Info("FROM NETWORK:");
        // Local delivery only: going through Send with a remote target would relay the event
        // again.
        SendLocalEvent(envelope.eventId, envelope.eventInfo);
    }

    static void RelayToOthers(EventId id, EventInfo? info)
    {
        if (!MayTravel(id))
            return;
        Multiplayer.Raise(DISPATCHER_EVENT_CODE, Envelope(id, info), Receivers.Others);
        if (IsLogged(id))
            DT.Log("<color=\"green\">Sending Event TO OTHER CLIENTS: ({0}). EventInfo = {1}</color>", (int)id, info);
    }

    static void RelayToActor(EventId id, EventInfo? info, int actor)
    {
        if (!MayTravel(id))
            return;
        Multiplayer.RaiseTo(DISPATCHER_EVENT_CODE, Envelope(id, info), actor);
        if (IsLogged(id))
            DT.Log(
                "<color=\"green\">Sending Event TO CLIENT#{3}: ({0}). EventInfo = {1} at {2}</color>",
                (int)id,
                info,
                Time.Now,
                actor
            );
    }

    static void RelayToMaster(EventId id, EventInfo? info)
    {
        if (MayTravel(id))
            Multiplayer.Raise(DISPATCHER_EVENT_CODE, Envelope(id, info), Receivers.Master);
    }

    /// <summary>Nobody would hear it, so it is better refused aloud where it is sent.</summary>
    static bool MayTravel(EventId id)
    {
        if (peerMessages.ContainsKey(id))
            return true;
        DT.LogError("Dispatcher: the event {0} is no message between players", id);
        return false;
    }

    /// <summary>
    /// The receiver picks the payload type by id, so a missing payload suits ids 10 to 199. Event
    /// 250 sent without one would arrive as four bytes, too few for its integer, and be dropped.
    /// </summary>
    static RelayEventAdapter Envelope(EventId id, EventInfo? info) => new(id, info ?? new EventInfo_SimpleEvent());

    /// <summary>An event on its way to other players: its id, then its payload.</summary>
    public sealed class RelayEventAdapter(EventId eventId, EventInfo eventInfo)
    {
        public readonly EventId eventId = eventId;
        public readonly EventInfo eventInfo = eventInfo;

        public static byte[] SerializeAdapter(RelayEventAdapter adapter) =>
            WireFormat.Bytes(writer =>
            {
                writer.Write((int)adapter.eventId);
                // An empty payload serializes to null and adds nothing; event 250 with one integer
                // takes 4 + 4 = 8 bytes.
                writer.Write(adapter.eventInfo.Serialize() ?? []);
            });

        /// <summary>Null for bytes that hold no event.</summary>
        public static RelayEventAdapter? DeserializeAdapter(byte[] bytes)
        {
            try
            {
                var id = (EventId)WireFormat.Reader(bytes).ReadInt32();
                // The payload starts after the four bytes of the id; an id outside the known
                // ranges gives null.
                return EventInfo.CommonDeserialize(id, bytes, sizeof(int)) is { } info ? new(id, info) : null;
            }
            catch (Exception error) when (error is EndOfStreamException or InvalidDataException or BadDataException)
            {
                DT.LogWarning("Dispatcher: dropped a malformed event. {0}", error.Message);
                return null;
            }
        }
    }
}
