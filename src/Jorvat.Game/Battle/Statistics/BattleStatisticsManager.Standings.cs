using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

// The final standings, and the place that is reported to the backend.
public sealed partial class BattleStatisticsManager
{
    /// <summary>The own team did not win, or the player ran away.</summary>
    public const int PlaceWhenBeaten = 99;

    public const int PlaceWhenDisconnected = 100;
    public const int PlaceWhenIdle = 101;

    /// <summary>The rows of those who played their time out before this player did.</summary>
    public Dictionary<int, PlayerStat> OutOfTimeVehicles { get; } = [];

    /// <summary>By team, the best first; null until the battle is accomplished.</summary>
    public List<PlayerStat>? AllVehiclesStatsSorted { get; private set; }

    /// <summary>By score, then by kills, then by fewest deaths.</summary>
    public static IEnumerable<PlayerStat> Ranked(IEnumerable<PlayerStat> rows) =>
        rows.OrderByDescending(row => row.score).ThenByDescending(row => row.kills).ThenBy(row => row.deaths);

    /// <returns>False, with nothing changed, unless the battle has been played to its end.</returns>
    public bool SetAccomplishedBattleStats()
    {
        if (BattleController.MyVehicle?.statistics is not { } own || !BattleController.BattleAccomplished)
            return false;

        AllVehiclesStatsSorted = [.. Ranked(FinalRows()).OrderBy(row => row.teamId)];
        var hasLost = GameData.IsTeamMode && !ScoreCounter.HasOwnTeamWon;
        // For those who ask before the results are shown. The table then writes the final place.
        StatTable.MyVehicleRank = hasLost
            ? PlaceWhenBeaten
            : 1 + AllVehiclesStatsSorted.TakeWhile(row => row != own).Count(row => row.teamId == own.teamId);
        StatTable.IsEnoughPlayers = AllVehiclesStatsSorted.Count > 1;
        MarkProperEnd();
        return true;
    }

    /// <summary>A bot that has left keeps a row only on a seat that nobody has taken after it.</summary>
    IEnumerable<PlayerStat> FinalRows()
    {
        var present = BattleController.GameStat!;
        var seats = GameData.IsTeamMode ? GameData.maxPlayers / 2 : GameData.maxPlayers;
        // Somebody who has only just finished still stands in both lists.
        var rows = present.Values.Concat(OutOfTimeVehicles.Values).DistinctBy(row => row.playerId);
        foreach (var team in rows.GroupBy(row => row.teamId))
        {
            var goneBots = team.ToLookup(row => row.isBot && !present.ContainsKey(row.playerId));
            var free = Math.Max(seats - goneBots[false].Count(), 0);
            foreach (var row in goneBots[false].Concat(Ranked(goneBots[true]).Take(free)))
                yield return row;
        }
    }

    static void MarkProperEnd()
    {
        BattleStats["ProperEndBattle"] = 1;
        BattleStats["RelayDisconnect"] = 0;
    }

    void OnTankOutOfTime(int finisher)
    {
        if (finisher == BattleController.MyPlayerId)
        {
            MarkProperEnd();
            SetAccomplishedBattleStats();
        }
        else if (BattleController.allVehicles.GetValueOrDefault(finisher)?.statistics is { } row)
        {
            // A player who has come back under a new id keeps one entry.
            var earlier = OutOfTimeVehicles.Where(entry =>
                !row.isBot && !entry.Value.isBot && entry.Value.profileId == row.profileId
            );
            OutOfTimeVehicles[earlier.Select(entry => entry.Key).FirstOrDefault(row.playerId)] = row;
        }
    }

    void SettleEarlyExit(int place)
    {
        if (!SetAccomplishedBattleStats())
            StatTable.MyVehicleRank = place;
    }
}
