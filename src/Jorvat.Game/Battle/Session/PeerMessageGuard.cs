/*
 * Registers listeners at priority 0 that cancel a battle event before it reaches the later
 * priorities. Watch sets up two kinds: Ration limits how many events of a group a sender may
 * cause, and Allow tests the sender and the values of one event. An event may have either or both.
 * The tests compare the ids inside a message with the actor number of its sender, or ask whether
 * the sender is the room's master. Handlers that rely on this must listen at a later priority.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>Stops the battle's messages from peers that have no right to send them, before any handler sees them.</summary>
static class PeerMessageGuard
{
    /// <summary>The events that make their receiver send something in turn.</summary>
    static readonly EventId[] Demands =
    [
        EventId.ShellHit,
        EventId.TankTakesDamage,
        EventId.TankKilled,
        EventId.TankEffectRequest,
        EventId.TryingTakeItem,
        EventId.ItemTaken,
        EventId.FirstRequestToMaster,
        EventId.SpawnPointRequest,
        EventId.GoldRushPlayerStakes,
        EventId.NormalDisconnectNotice,
    ];

    /// <summary>The events that their receiver has to show, and answers with nothing.</summary>
    static readonly EventId[] Sights =
    [
        EventId.StartBurstFire,
        EventId.ConsumableUsed,
        EventId.TankEffectApply,
        EventId.TankEffectCancelled,
        EventId.TankKilledInfo,
        EventId.BattleChatCommand,
    ];

    public static void Watch(Component owner)
    {
        // The events of a group draw on one common allowance for each sender, so many hits also
        // use up what he has left for item requests. Messages from this client itself, or from an
        // actor who is not in the room, are not counted.
        Ration(Demands, PeerAllowance.Demands);
        Ration(Sights, PeerAllowance.Sights);

        // Lives as long as the listener that captures it, so the uses add up from one request to
        // the next.
        Dictionary<VehicleEffect, PeerAllowance> effectUses = [];
        Allow<EventInfo_IE>(EventId.TankEffectRequest, request => IsFairUse(request, effectUses));
        Allow<EventInfo_I>(EventId.TakeYourTeamId, answer => IsFromMaster(answer) && answer.int1 is >= -1 and <= 1);
        Allow<EventInfo_I>(EventId.SpawnPointResponse, IsFromMaster);
        Allow<EventInfo_III>(
            EventId.ItemTaken,
            taken => IsFromMaster(taken) && Enum.IsDefined((BonusType)taken.int1) && taken.int2 >= 0
        );
        Allow<EventInfo_U>(EventId.FirstRequestToMaster, IsOwnTeamRequest);
        Allow<EventInfo_II>(EventId.SpawnPointRequest, request => request.int2 == request.Sender);
        // A player who leaves before his vehicle has appeared has no id to give and sends -1.
        Allow<EventInfo_I>(EventId.NormalDisconnectNotice, notice => notice.int1 == notice.Sender || notice.int1 == -1);
        Allow<EventInfo_I>(EventId.TankOutOfTime, notice => notice.int1 == notice.Sender);
        Allow<EventInfo_I>(EventId.PlayerKickout, notice => notice.int1 == notice.Sender);
        Allow<EventInfo_II>(
            EventId.ConsumableUsed,
            use => use.int1 == use.Sender && GameData.consumableInfos.ContainsKey(use.int2)
        );
        Allow<EventInfo_II>(EventId.TryingTakeItem, touch => touch.int2 == touch.Sender || IsFromMaster(touch));
        Allow<EventInfo_I>(EventId.GoldRushPlayerStakes, stake => stake.int1 > 0);

        void Ration(EventId[] ids, PeerAllowance allowance)
        {
            foreach (var id in ids)
                owner.Listen<EventInfo>(
                    id,
                    message =>
                    {
                        if (!allowance.Admits(message.Sender))
                            message.CancelForNextPriority();
                    },
                    priority: 0
                );
        }

        void Allow<T>(EventId id, Func<T, bool> isSound)
            where T : EventInfo =>
            owner.Listen<T>(
                id,
                message =>
                {
                    // What this client tells itself bears no sender.
                    if (message.Sender == 0 || isSound(message))
                        return;

                    DT.LogWarning("Dropped the event {0}, which actor {1} may not send", id, message.Sender);
                    message.CancelForNextPriority();
                },
                priority: 0
            );
    }

    /// <summary>Only what a consumable gives to its target, and no more often than one can be used.</summary>
    static bool IsFairUse(EventInfo_IE request, Dictionary<VehicleEffect, PeerAllowance> uses)
    {
        // Refuses an unknown consumable, one without a target, and an effect that the consumable
        // does not list. Such requests return before the allowance is touched, so they use up
        // nothing.
        if (
            GameData.consumableInfos.GetValueOrDefault(request.effect.ConsumableId)
                is not { targetType: not ConsumableTargetType.None } consumable
            || consumable.effects?.Find(request.effect.ActsLike) is not { } listed
        )
            return false;

        // Made on the first use of an effect. Both lower bounds of 1 matter: a reloadTime of 0
        // gives one use a second instead of a division by zero, and a maxInBattle of 0 still lets
        // one use through.
        if (!uses.TryGetValue(listed, out var allowance))
            uses[listed] = allowance = new(1 / Math.Max(consumable.reloadTime, 1), Math.Max(consumable.maxInBattle, 1));
        return allowance.Admits(request.Sender);
    }

    /// <summary>
    /// Without a room the right side is null, which equals no sender, so the message is refused.
    /// </summary>
    static bool IsFromMaster(EventInfo message) => message.Sender == Multiplayer.Room?.Master.ActorNumber;

    /// <summary>
    /// The first object must describe the sender himself, under the profile that the relay knows as
    /// his user id. The rest are mates, each a number or null. He takes one seat too, so a team of
    /// 5 leaves room for 4 mates.
    /// </summary>
    static bool IsOwnTeamRequest(EventInfo_U request) =>
        request.objects is [TankData player, .. var mates]
        && player.playerId == request.Sender
        && Multiplayer.Room?.Find(request.Sender)?.UserId == $"{player.profileId}"
        && mates.Length < MatchMaker.MaxPlayersPerTeam
        && mates.All(mate => mate is null or int);
}
