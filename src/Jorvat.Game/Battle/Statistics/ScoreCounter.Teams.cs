using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

// The teams' scores are worked out from what the relay keeps, so a latecomer reads what the others read. What was earned
// by those who have left stands in the room's properties, which the master writes.
public sealed partial class ScoreCounter : IRelayListener
{
    /// <summary>By team. It never shrinks, so the larger of two accounts is the newer one.</summary>
    static readonly int[] scoresLeftBehind = new int[2];

    /// <summary>Goes into the same write that takes a bot's own score out of the room.</summary>
    public static void LeaveBehindScoreOf(VehicleController bot, PropertyTable changes)
    {
        LeaveBehind(bot.data.teamId, LastWritten(bot, StatisticKey.Score));
        changes[RoomKeys.ScoresLeftBehind] = scoresLeftBehind.ToArray();
    }

    void IRelayListener.OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed)
    {
        if (changed.ContainsKey(PlayerKeys.Score))
            ReadTeamScores();
    }

    void IRelayListener.OnRoomPropertiesUpdate(PropertyTable changed)
    {
        const string BotScore = RoomKeys.BotPrefix + PlayerKeys.Score;
        if (
            changed.Keys.Any(key =>
                key == RoomKeys.ScoresLeftBehind || key.StartsWith(BotScore, StringComparison.Ordinal)
            )
        )
            ReadTeamScores();
    }

    /// <summary>The last master may have gone before he could tell who had left.</summary>
    void IRelayListener.OnMasterClientSwitched(RelayPlayer master) => PublishScoresLeftBehind();

    /// <summary>A bot is dealt with as the master removes it.</summary>
    static void OnVehicleLeft(int leaver)
    {
        if (!Multiplayer.IsReady || !BattleController.allVehicles.TryGetValue(leaver, out var vehicle) || vehicle.IsBot)
            return;

        var score = vehicle.View.Owner.Properties.GetValueOrDefault(PlayerKeys.Score);
        LeaveBehind(vehicle.data.teamId, CountOf(score) ?? 0);
        PublishScoresLeftBehind();
    }

    static void LeaveBehind(int teamId, int score)
    {
        ReadScoresLeftBehind();
        // The team is the leaver's own word.
        if (teamId is 0 or 1)
            scoresLeftBehind[teamId] += score;
    }

    static void PublishScoresLeftBehind()
    {
        if (Multiplayer.IsMaster)
            Multiplayer.Room?.SetProperty(RoomKeys.ScoresLeftBehind, scoresLeftBehind.ToArray());
    }

    static void ReadScoresLeftBehind()
    {
        if (Multiplayer.Room?.Properties.Get<int[]>(RoomKeys.ScoresLeftBehind) is not { Length: 2 } published)
            return;
        for (var team = 0; team < published.Length; team++)
            scoresLeftBehind[team] = Math.Max(scoresLeftBehind[team], published[team]);
    }

    static void ReadTeamScores()
    {
        // The result stands once the own clock has stopped, though the others may still be fighting.
        if (BattleController.IsBattleFinished || BattleController.MyVehicle is not { } own)
            return;

        ReadScoresLeftBehind();
        var (friends, enemies) = (own.data.teamId, 1 - own.data.teamId);
        RecalcTeamScore(friends, ScoreOfTeam(friends) - FriendTeamScore);
        RecalcTeamScore(enemies, ScoreOfTeam(enemies) - EnemyTeamScore);
    }

    static int ScoreOfTeam(int teamId) =>
        scoresLeftBehind[teamId]
        + BattleController
            .allVehicles.Values.Where(vehicle => vehicle.data.teamId == teamId)
            .Sum(vehicle => LastWritten(vehicle, StatisticKey.Score));
}
