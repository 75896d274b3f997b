/*
 * Keeps the day's quest list and the place of the current quest in it. FromDictionary replaces the
 * list, recounts the place and has QuestsUI redraw.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>Today's quests, which are done one after the other. Only the backend marks one as complete.</summary>
public static class QuestsInfo
{
    public static readonly ProfileInfo.Price RewardForAllQuests = new(3, ProfileInfo.PriceCurrency.Gold);
    public static readonly ProfileInfo.Price VipRewardForAllQuests = new(10, ProfileInfo.PriceCurrency.Gold);

    static readonly List<Quest> quests = [];

    public static IReadOnlyList<Quest> Quests => quests;
    public static int CurrentQuestIndex { get; private set; }
    /// <summary>
    /// Also true for an empty list, as before the first load, because 0 &gt;= 0.
    /// </summary>
    public static bool IsAllQuestsCompleted => CurrentQuestIndex >= quests.Count;
    public static ProfileInfo.Price CurRewardForThreeQuests => GetAllQuestsReward(ProfileInfo.IsPlayerVip);

    public static ProfileInfo.Price GetAllQuestsReward(bool isVip) =>
        isVip ? VipRewardForAllQuests : RewardForAllQuests;

    public static void FromDictionary(List<object?> list)
    {
        quests.Clear();
        ServerLists.ReadEach(list, "a quest", node => quests.Add(Quest.CreateFromDictionary(node)));
        // The count serves as an index because quests are done in order: with one of three
        // complete it is 1, the second quest. It must be set before the redraw, which reads it.
        CurrentQuestIndex = quests.Count(quest => quest.isComplete);
        UpdateQuests(forceRegenerating: true);
    }

    public static void UpdateQuests(bool forceRegenerating)
    {
        if (forceRegenerating)
            QuestsUI.Instance?.MarkerizeQuestList();
    }
}
