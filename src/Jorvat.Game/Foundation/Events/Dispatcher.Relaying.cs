using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Foundation;

public sealed partial class Dispatcher
{
    public const byte DISPATCHER_EVENT_CODE = 1;

    /// <summary>The only events another player may cause here. Anything else would let a peer run this client.</summary>
    static readonly HashSet<EventId> Travelling =
    [
        EventId.MasterDisconnectAnswer,
        EventId.TankOutOfTime,
        EventId.PlayerKickout,
        EventId.TakeYourTeamId,
        EventId.GoldRushPlayerStakes,
        EventId.NormalDisconnectNotice,
        EventId.SpawnPointResponse,
        EventId.TankKilled,
        EventId.TryingTakeItem,
        EventId.TankEffectCancelled,
        EventId.StartBurstFire,
        EventId.ConsumableUsed,
        EventId.TankKilledInfo,
        EventId.SpawnPointRequest,
        EventId.ItemTaken,
        EventId.TankEffectApply,
        EventId.TankEffectRequest,
        EventId.ShellHit,
        EventId.FirstRequestToMaster,
        EventId.TankTakesDamage,
        EventId.BattleChatCommand,
    ];

    public static void OnRelayEvent(RelayEvent raised)
    {
        if (raised is not { Code: DISPATCHER_EVENT_CODE, Content: RelayEventAdapter envelope })
            return;
        if (!Travelling.Contains(envelope.eventId))
        {
            DT.LogWarning(
                "Dispatcher: dropped the local event {0}, sent by actor {1}",
                envelope.eventId,
                raised.Sender
            );
            return;
        }
        if (IsLogged(envelope.eventId))
            Log.Info("FROM NETWORK:");
        envelope.eventInfo.Sender = raised.Sender;
        SendLocalEvent(envelope.eventId, envelope.eventInfo);
    }

    static void RelayToOthers(EventId id, EventInfo? info)
    {
        Multiplayer.Raise(DISPATCHER_EVENT_CODE, Envelope(id, info), Receivers.Others);
        if (IsLogged(id))
            DT.Log("<color=\"green\">Sending Event TO OTHER CLIENTS: ({0}). EventInfo = {1}</color>", (int)id, info);
    }

    static void RelayToActor(EventId id, EventInfo? info, int actor)
    {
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

    static void RelayToMaster(EventId id, EventInfo? info) =>
        Multiplayer.Raise(DISPATCHER_EVENT_CODE, Envelope(id, info), Receivers.Master);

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
                writer.Write(adapter.eventInfo.Serialize() ?? []);
            });

        /// <summary>Null for bytes that hold no event.</summary>
        public static RelayEventAdapter? DeserializeAdapter(byte[] bytes)
        {
            try
            {
                var id = (EventId)WireFormat.Reader(bytes).ReadInt32();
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
