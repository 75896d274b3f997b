// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Quests;

/// <summary>A task to fulfil in battle.</summary>
public sealed class Quest
{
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
    public required string BattleStatsDictionaryKey { get; init; }
    public required ProfileInfo.Price Reward { get; init; }
    public required ProfileInfo.Price VipReward { get; init; }

    public string LocalizedDescription => Localizer.GetText($"qst{BattleStatsDictionaryKey}", CompleteCount);

    public ProfileInfo.Price GetQuestReward(bool vip) => vip ? VipReward : Reward;

    public int CheckQuestProgress() =>
        (int)BattleStatisticsManager.BattleStats.GetValueOrDefault(BattleStatsDictionaryKey);

    public bool CheckQuestComplete() => CheckQuestProgress() >= Math.Max(CompleteCount, 1);

    public static Quest CreateFromDictionary(Dictionary<string, object?> node) =>
        new()
        {
            id = node.ExtractOrDefault("id", 0),
            type = Enum.Parse<Type>(new JsonPrefs(node).ValueString("quest/type"), ignoreCase: true),
            progress = node.ExtractOrDefault("progress", 0),
            isComplete = node.ExtractOrDefault("isComplete", false),
            CompleteCount = new JsonPrefs(node).ValueInt("quest/amount"),
            BattleStatsDictionaryKey = new JsonPrefs(node).ValueString("quest/name"),
            Reward = PriceAt(node, "quest/reward"),
            VipReward = PriceAt(node, "quest/rewardVip"),
        };

    static ProfileInfo.Price PriceAt(Dictionary<string, object?> node, string path) =>
        ProfileInfo.Price.FromDictionary(new JsonPrefs(node).ValueObjectDict(path) ?? []);
}
