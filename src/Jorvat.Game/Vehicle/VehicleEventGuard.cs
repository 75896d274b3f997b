using Jorvat.Game.Bots;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Vehicle;

/// <summary>Drops the events about vehicles that a peer has no right to send, or whose values make no sense.</summary>
public static class VehicleEventGuard
{
    static readonly EventId[] Guarded =
    [
        EventId.TankKilled,
        EventId.TankKilledInfo,
        EventId.StartBurstFire,
        EventId.ShellHit,
        EventId.TankTakesDamage,
        EventId.TankEffectApply,
        EventId.TankEffectRequest,
        EventId.TankEffectCancelled,
    ];

    /// <summary>Stands ahead of all other handlers. A second call changes nothing.</summary>
    public static void Install()
    {
        foreach (var id in Guarded)
        {
            Dispatcher.Unsubscribe(id, Check);
            Dispatcher.Subscribe(id, Check, priority: 0);
        }
    }

    static void Check(EventId id, EventInfo? info)
    {
        if (info is null or { Sender: 0 } || IsSound(id, info))
            return;
        DT.LogWarning("Dropped {0} from actor {1}: not his to send, or malformed.", id, info.Sender);
        info.CancelForNextPriority();
    }

    static bool IsSound(EventId id, EventInfo info) =>
        info switch
        {
            EventInfo_II about => SpeaksFor(info, about.int1),
            EventInfo_IE about => about.effect.IsSound
                && (id == EventId.TankEffectRequest || SpeaksFor(info, about.int1)),
            EventInfo_IIIIV hit => IsSoundHit(info, hit.int2, hit.int3, hit.int4) && hit.vector.IsFinite(),
            EventInfo_U { objects: [int, int damage, int attackerId, int shellType, Vector3] } => IsSoundHit(
                info,
                damage,
                attackerId,
                shellType
            ),
            _ => false,
        };

    static bool IsSoundHit(EventInfo info, int damage, int attackerId, int shellType) =>
        SpeaksFor(info, attackerId) && damage >= 0 && Enum.IsDefined((ShellType)shellType);

    /// <summary>A player speaks for his own vehicle, the master also for the bots.</summary>
    static bool SpeaksFor(EventInfo info, int playerId) =>
        info.Sender == (BotDispatcher.IsBotId(playerId) ? Multiplayer.Room?.Master.ActorNumber : playerId);
}
