/*
 * Keeps the player's all-time totals in one static dictionary and adds the figures of the last
 * battle to it. SetOverallBattleStatsDictionary loads stored totals, CalcOverallBattleStatistics
 * folds in BattleStats, and GetOverallBattleStatStringSafely formats a total for display. Loading
 * replaces the dictionary, so it has to come before the adding, or the added battle is lost.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Battle;

// The all-time totals, which the profile stores. Their keys are stored too, so they keep their spelling.
public sealed partial class BattleStatisticsManager
{
    /// <summary>
    /// Each row names a total and the battle figure that is added to it. The table feeds both the
    /// starting dictionary and the summing, so a new sum needs only a row here and its battle key
    /// in BattleStats.
    /// </summary>
    static readonly (string Total, string Battle)[] Sums =
    [
        ("TotalEarnedReloadSpeedBoosters", "EarnedReloadSpeedBoosters"),
        ("TotalEarnedMoveSpeedBoosters", "EarnedMoveSpeedBoosters"),
        ("TotalEarnedAttackBoosters", "EarnedAttackBoosters"),
        ("TotalEarnedHeals", "EarnedHeals"),
        ("TotalEarnedMines", "EarnedMines"),
        ("TotalEarnedGold", "EarnedGold"),
        ("TotalEarnedSilver", "EarnedSilver"),
        ("TotalEarnedExperience", "EarnedExperience"),
        ("TotalShoots", "Shoots"),
        ("TotalHits", "Hits"),
        ("TotalShoots_SACLOS", "Shoots_SACLOS"),
        ("TotalHits_SACLOS", "Hits_SACLOS"),
        ("TotalShoots_IRCM", "Shoots_IRCM"),
        ("TotalGivenDemage", "GivenDamage"),
        ("TotalGivenDamage_SACLOS", "GivenDamage_SACLOS"),
        ("TotalDeaths", "Deaths"),
        ("TotalFrags", "Frags"),
        ("TotalMileage", "Mileage"),
        ("TotalEarnedFuel", "EarnedFuel"),
        ("TotalPlayedTime", "PlayedTime"),
    ];

    /// <summary>
    /// Has to stay below Sums, because static initializers run in the order of the text and this
    /// one reads the table.
    /// </summary>
    public static Dictionary<string, long> OverallBattleStats { get; private set; } =
        Sums.Select(sum => sum.Total)
            .Concat(["BattlesCount", "OverralAccuracy", "OverralAccuracy_SACLOS", "MaxKillsInARow"])
            .ToDictionary(key => key, _ => 0L);

    /// <summary>Adds the last battle to the totals, once more with every call.</summary>
    public static void CalcOverallBattleStatistics()
    {
        foreach (var (total, battle) in Sums)
            AddDataToOverallBattleStats(total, battle);
        var overall = OverallBattleStats;
        // Accuracy cannot be summed, so it is worked out again from the totals. This must follow
        // the loop, which has just brought shots and hits up to date.
        overall["OverralAccuracy"] = CalcOverallAccuracy(overall["TotalShoots"], overall["TotalHits"]);
        overall["OverralAccuracy_SACLOS"] = CalcOverallAccuracy(
            overall["TotalShoots_SACLOS"],
            overall["TotalHits_SACLOS"]
        );
        // A record, not a sum: a best of 6 stays 6 after a battle with 4.
        overall["MaxKillsInARow"] = overall.TryGetValue("MaxKillsInARow", out var best)
            ? Math.Max(best, BattleStats["MaxKillsInARowPerBattle"])
            : 0;
        // The sums above include a battle that was broken off, but only one marked as properly
        // ended counts as played.
        if (BattleStats["ProperEndBattle"] == 1)
            AddDataToOverallBattleStats("BattlesCount", 1, replace: false);
    }

    /// <summary>In per cent.</summary>
    public static long CalcOverallAccuracy(long shoots, long hits) =>
        shoots > 0 ? Maths.RoundToInt(hits * 100f / shoots) : 0;

    public static void AddDataToOverallBattleStats(string overallDicKey, string lastBattleDicKey) =>
        AddDataToOverallBattleStats(overallDicKey, BattleStats[lastBattleDicKey], replace: false);

    /// <summary>
    /// With a total of 40 and a value of 5 this stores 45, or 5 if replace is set. A missing key
    /// counts as zero and is created.
    /// </summary>
    public static void AddDataToOverallBattleStats(string key, long value, bool replace) =>
        OverallBattleStats[key] = value + (replace ? 0 : OverallBattleStats.GetValueOrDefault(key));

    /// <summary>Replaces the totals whole. Anything but a JSON object leaves them as they are.</summary>
    public static void SetOverallBattleStatsDictionary(string? json)
    {
        // Keys that the stored object lacks disappear from the totals until something is added to
        // them again; a value that cannot be read as a number becomes 0.
        if (Json.ParseObject(json) is { } stored)
            OverallBattleStats = stored.Keys.ToDictionary(name => name, name => stored.ExtractOrDefault(name, 0L));
    }

    public static string GetOverallBattleStatStringSafely(string key)
    {
        if (OverallBattleStats.TryGetValue(key, out var total))
            return total.ToString("N0", GameData.cultureInfo);

        DT.LogWarning("Key \"{0}\" not found in OverallBattleStats.", key);
        return Localizer.GetText("NoData");
    }
}
