// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Statistics;

/// <summary>The local player's counters, for this battle and for all time.</summary>
public sealed class BattleStatisticsManager : Component
{
    public static Dictionary<string, long> BattleStats { get; } = [];
    public static Dictionary<string, long> OverallBattleStats { get; private set; } = [];

    public static void SetOverallBattleStatsDictionary(string json)
    {
        if (Json.ParseObject(json) is { } stored)
            OverallBattleStats = stored.Keys.ToDictionary(name => name, name => stored.ExtractOrDefault(name, 0L));
    }
}
