/*
 * Builds one column of battle income, at either the VIP or the ordinary rates. Init gathers the
 * candidate amounts from the battle result and creates a row for each positive one. The rows stay
 * indexed by type, so that Recount can later restart the silver and experience counters with newer
 * amounts. Recount therefore has an effect only after Init.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using static Jorvat.Game.Analytics.AnalyticsEnums;

namespace Jorvat.Game.Hud;

/// <summary>What the battle earned with VIP status or without it. The column that did not apply is dimmed.</summary>
public sealed class AfterBattleIncomeFrame : Component
{
    public enum RowType
    {
        Experience,
        Gold,
        Silver,
        Fuel,
        Quest,
        AllQuests,
    }

    /// <summary>The explanation is a text key.</summary>
    public sealed record Data(RowType Type, int Value, string? SpriteName, string? Explanation = null);

    public required Template<IncomeFrameRow> incomeFrameRow;
    public required SceneObject lblEarnedInBattle;
    public required SceneObject lblNothingEarned;
    public required SceneObject dimmerBackground;

    /// <summary>A column that places its children.</summary>
    public required SceneObject columnWrapper;
    public SceneObject? vipBaskground;

    /// <summary>Rows that bring their own picture.</summary>
    public Dictionary<RowType, Template<IncomeFrameRow>> customRowTemplates = [];

    /// <summary>
    /// Filled by AddRow and read by Recount; its count also decides NotEmpty.
    /// </summary>
    readonly Dictionary<RowType, IncomeFrameRow> rows = [];

    public bool NotEmpty => rows.Count > 0;

    public void Init(bool isVipFrame)
    {
        var result = Manager.BattleServer.result;
        var (silver, experience) = EarnedInBattle(result, isVipFrame);
        Data[] income =
        [
            new(RowType.Experience, experience, "Experience"),
            new(RowType.Gold, result.gold, "gold"),
            new(RowType.Silver, silver, "silver"),
            new(RowType.Fuel, result.fuel, "fuel"),
            .. QuestRows(result, isVipFrame),
        ];
        SceneObject.IsActive = true;
        // Zero amounts get no row: 120 silver, 40 experience and no gold, fuel or quest reward
        // give two rows.
        foreach (var row in income.Where(row => row.Value > 0))
            AddRow(row);
        vipBaskground?.IsActive = isVipFrame;
        // Compares with the status the battle was fought under: after a battle without VIP, the
        // VIP column is the dimmed one.
        dimmerBackground.IsActive = isVipFrame != result.isBattleAsVip;
        // NotEmpty depends on the rows, so both labels are set after the loop.
        lblEarnedInBattle.IsActive = NotEmpty;
        lblNothingEarned.IsActive = !NotEmpty;

        // Init runs for both columns, but only the one that matches the player's present VIP
        // status reports, so the same battle is not counted twice. This reads the profile, whereas
        // the dimmer reads the battle result.
        if (isVipFrame != ProfileInfo.IsPlayerVip)
            return;
        HudAnalytics.Earned(Category.SilverEarnedInBattle, Subject.SilverAmount, silver);
        HudAnalytics.Earned(Category.GoldEarnedInBattle, Subject.GoldAmount, result.gold);
        HudAnalytics.Earned(Category.ExperienceEarnedInBattle, Subject.ExperienceAmount, experience);
    }

    /// <summary>Counts up to what the battle has earned by now.</summary>
    public void Recount(bool isVipFrame)
    {
        var (silver, experience) = EarnedInBattle(Manager.BattleServer.result, isVipFrame);
        // A row exists only if Init found a positive amount; without one there is no label to
        // count and the step is skipped.
        if (rows.TryGetValue(RowType.Silver, out var silverRow))
            CountUp.Start(silverRow.incomeValue, silver, minStep: 1);
        if (rows.TryGetValue(RowType.Experience, out var experienceRow))
            CountUp.Start(experienceRow.incomeValue, experience, minStep: 1);
    }

    static (int Silver, int Experience) EarnedInBattle(BattleResult result, bool vip) =>
        vip ? (result.silverVIP, result.experienceVIP) : (result.silverBase, result.experienceBase);

    static IEnumerable<Data> QuestRows(BattleResult result, bool vip)
    {
        // Passes only when a quest exists and is complete, and the result is not flagged as having
        // all quests completed. A null quest fails the pattern too.
        if (result is not { isAllQuestsCompleted: false, quest: { isComplete: true } quest })
            yield break;
        yield return Reward(RowType.Quest, quest.GetQuestReward(vip), "lblFromQuest");
        // The value in the result only decides whether this row appears; the amount shown comes
        // from QuestsInfo.
        if (result.questAll.value > 0)
            yield return Reward(RowType.AllQuests, QuestsInfo.GetAllQuestsReward(vip), "lblFrom3Quest");
    }

    static Data Reward(RowType type, ProfileInfo.Price reward, string explanation) =>
        new(type, reward.value, reward.SpriteName, explanation);

    void AddRow(Data row)
    {
        var hasOwnPicture = customRowTemplates.TryGetValue(row.Type, out var custom);
        var line = rows[row.Type] = (custom ?? incomeFrameRow).Instantiate(columnWrapper);
        // A custom template brings its own picture, so the name is cleared in a copy of the data
        // and the row leaves its sprite alone.
        line.Init(hasOwnPicture ? row with { SpriteName = null } : row);
    }
}
