/*
 * Holds one quest as the backend describes it and measures it against the battle's statistics.
 * CreateFromDictionary builds it, while CheckQuestComplete and CheckQuestProgress both rest on
 * Measure, which looks up the counter named by BattleStatsDictionaryKey. Revenge has no counter
 * and is decided by a flag instead. The isComplete field is only what was read, as no check here
 * updates it.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>A task to fulfil within one battle.</summary>
public sealed class Quest
{
    const int Unmeasured = -1;

    public enum Type
    {
        Collect,
        Revenge,
        Mileage,
        MaxKillsInARowPerBattle,
    }

    public int id;
    public Type type;
    public int progress;
    public bool isComplete;

    public required int CompleteCount { get; init; }

    /// <summary>The battle statistic that measures the progress.</summary>
    public required string BattleStatsDictionaryKey { get; init; }
    public required ProfileInfo.Price Reward { get; init; }
    public required ProfileInfo.Price VipReward { get; init; }

    /// <summary>
    /// A statistic named "Kills" gives the key "qstKills".
    /// </summary>
    public string LocalizationKey => $"qst{BattleStatsDictionaryKey}";
    public ProfileInfo.Price CurReward => GetQuestReward(ProfileInfo.IsPlayerVip);

    /// <summary>
    /// Revenge has no amount to put into its text; the other types pass CompleteCount.
    /// </summary>
    public string LocalizedDescription =>
        type == Type.Revenge ? Localizer.GetText(LocalizationKey) : Localizer.GetText(LocalizationKey, CompleteCount);

    bool IsCounted => type is Type.Collect or Type.Mileage or Type.MaxKillsInARowPerBattle;

    /// <exception cref="ArgumentException">The type is unknown, or a reward is missing.</exception>
    public static Quest CreateFromDictionary(Dictionary<string, object?> json)
    {
        var reader = new JsonPrefs(json);
        return new()
        {
            id = reader.ValueInt("id"),
            type = Enum.Parse<Type>(reader.ValueString("quest/type"), ignoreCase: true),
            progress = reader.ValueInt("progress"),
            isComplete = reader.ValueBool("isComplete"),
            CompleteCount = reader.ValueInt("quest/amount"),
            BattleStatsDictionaryKey = reader.ValueString("quest/name"),
            Reward = ProfileInfo.Price.FromDictionary(reader.ValueObjectDict("quest/reward")),
            VipReward = ProfileInfo.Price.FromDictionary(reader.ValueObjectDict("quest/rewardVip")),
        };
    }

    public ProfileInfo.Price GetQuestReward(bool isVip) => isVip ? VipReward : Reward;

    /// <summary>
    /// When Measure gives null the comparison is false, so a quest that cannot be measured does not
    /// count as complete. With CompleteCount 5, a count of 5 is enough.
    /// </summary>
    public bool CheckQuestComplete() =>
        type == Type.Revenge ? BattleStatisticsManager.isRevengeDone : Measure() >= CompleteCount;

    /// <summary>-1 when the progress cannot be measured.</summary>
    public int CheckQuestProgress() => (int)(Measure() ?? Unmeasured);

    public override string ToString() => $"{BattleStatsDictionaryKey} {CompleteCount}";

    long? Measure()
    {
        // Revenge stops here without an error, so its progress is -1 even when it is done.
        if (!IsCounted)
            return null;
        if (BattleStatisticsManager.BattleStats.TryGetValue(BattleStatsDictionaryKey, out var count))
            return count;
        // A counted type whose statistic is absent is logged at each call, then treated as
        // unmeasured.
        Log.Error($"CheckQuestComplete(). BattleStatisticsManager.BattleStats not contains {BattleStatsDictionaryKey}");
        return null;
    }
}
