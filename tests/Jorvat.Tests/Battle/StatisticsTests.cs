/*
 * Checks how the counters of one battle are added to the stored totals: the stored text is loaded,
 * the counters are set by hand, the calculation runs and the totals are read back.
 */
using static Jorvat.Game.Battle.BattleStatisticsManager;

namespace Jorvat.Tests.Battle;

public sealed class StatisticsTests
{
    /// <summary>
    /// Text that is no JSON object, such as "[1]", counts as no totals. With 11 shots stored, 11 +
    /// 9 gives 20, of which 7 hits are 35 percent.
    /// </summary>
    [Theory]
    [InlineData(null, 9, 78, 3)]
    [InlineData("[1]", 9, 78, 3)]
    [InlineData("""{"TotalShoots":11}""", 20, 35, 0)]
    [InlineData("""{"TotalShoots":1,"MaxKillsInARow":5}""", 10, 70, 5)]
    public void A_battle_is_merged_into_whatever_totals_were_stored(
        string? stored,
        long shots,
        long accuracy,
        long streak
    ) =>
        Isolated.Run(() =>
        {
            SetOverallBattleStatsDictionary(stored);
            BattleStats["Shoots"] = 9;
            BattleStats["Hits"] = 7;
            BattleStats["MaxKillsInARowPerBattle"] = 3;
            BattleStats["ProperEndBattle"] = 1;

            CalcOverallBattleStatistics();

            var totals = OverallBattleStats;
            Assert.Equal(shots, totals["TotalShoots"]);
            Assert.Equal(accuracy, totals["OverralAccuracy"]);
            Assert.Equal(streak, totals["MaxKillsInARow"]);
            Assert.Equal(1, totals["BattlesCount"]);
            Assert.Equal(24, totals.Count);
        });
}
