// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Quests;

/// <summary>Today's quests.</summary>
public static class QuestsInfo
{
    public static bool IsAllQuestsCompleted => Quests.TrueForAll(quest => quest.isComplete);

    public static List<Quest> Quests { get; private set; } = [];

    public static ProfileInfo.Price GetAllQuestsReward(bool vip) => new(vip ? 10 : 3, ProfileInfo.PriceCurrency.Gold);

    public static void FromDictionary(List<object?> quests) =>
        Quests = [.. quests.OfType<Dictionary<string, object?>>().Select(Quest.CreateFromDictionary)];
}
