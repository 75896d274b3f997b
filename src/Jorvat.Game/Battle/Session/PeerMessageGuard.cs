using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Battle;

/// <summary>Stops the battle's messages from peers that have no right to send them, before any handler sees them.</summary>
static class PeerMessageGuard
{
    public static void Watch(Component owner)
    {
        Allow<EventInfo_I>(EventId.TakeYourTeamId, answer => IsFromMaster(answer) && answer.int1 is >= -1 and <= 1);
        Allow<EventInfo_I>(EventId.SpawnPointResponse, IsFromMaster);
        Allow<EventInfo_III>(
            EventId.ItemTaken,
            taken => IsFromMaster(taken) && Enum.IsDefined((BonusType)taken.int1) && taken.int2 >= 0
        );
        Allow<EventInfo_U>(EventId.FirstRequestToMaster, IsOwnTeamRequest);
        Allow<EventInfo_II>(EventId.SpawnPointRequest, request => request.int2 == request.Sender);
        Allow<EventInfo_I>(EventId.NormalDisconnectNotice, notice => notice.int1 == notice.Sender || notice.int1 == -1);
        Allow<EventInfo_I>(EventId.TankOutOfTime, notice => notice.int1 == notice.Sender);
        Allow<EventInfo_I>(EventId.PlayerKickout, notice => notice.int1 == notice.Sender);
        Allow<EventInfo_II>(
            EventId.ConsumableUsed,
            use => use.int1 == use.Sender && GameData.consumableInfos.ContainsKey(use.int2)
        );
        Allow<EventInfo_II>(EventId.TryingTakeItem, touch => touch.int2 == touch.Sender || IsFromMaster(touch));
        Allow<EventInfo_I>(EventId.GoldRushPlayerStakes, stake => stake.int1 > 0);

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

    static bool IsFromMaster(EventInfo message) => message.Sender == Multiplayer.Room?.Master.ActorNumber;

    static bool IsOwnTeamRequest(EventInfo_U request) =>
        request.objects is [TankData player, .. var mates]
        && player.playerId == request.Sender
        && Multiplayer.Room?.Find(request.Sender)?.UserId == $"{player.profileId}"
        && mates.Length < MatchMaker.MaxPlayersPerTeam
        && mates.All(mate => mate is null or int);
}
