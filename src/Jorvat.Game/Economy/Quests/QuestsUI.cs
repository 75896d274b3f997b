/*
 * Draws the quest list and the countdown to the next day. MarkerizeQuestList reads the list and
 * the current index from QuestsInfo and fills each row through FillRow. It runs when QuestsInfo
 * has new quests and when the VIP status changes, since the rewards shown depend on that status.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page of the day's quests. Its arrays have one entry for each row.</summary>
public sealed class QuestsUI : Component
{
    public const string PageName = "Quests";

    public required Label[] questInfo;
    public required Label[] questReward;

    /// <summary>Each has a child "plus", the mark of a quest that is done.</summary>
    public required Sprite[] checkBoxes;
    public required Sprite[] questSilverIcons;
    public required Sprite[] questGoldIcons;
    public required SceneObject[] questsParents;
    public required SceneObject currentQuestArrow;
    public required Label goldReward;
    public required Label timer;
    public Label? goldQuestInfo;
    public Layout[] arrayToAlign = [];
    public Color activeQuestColor = new(1, 0.5137f, 0.1764f, 1);
    public Color inactiveQuestColor = new(1, 1, 1, 0.4f);

    public static QuestsUI? Instance => Sole<QuestsUI>.Instance;

    /// <summary>
    /// Does nothing while there is no page. The time left is floored at zero, so a day that has
    /// already ended does not show a negative time.
    /// </summary>
    public static void SetQuestsTimer(double now) =>
        Instance?.timer.Text = Clock.GetTimerString(
            (long)Math.Max(0, ProfileInfo.nextDayServerTime - GameData.CorrectedCurrentTimeStamp)
        );

    public void MarkerizeQuestList()
    {
        foreach (var row in arrayToAlign)
            row.Align();

        var current = QuestsInfo.CurrentQuestIndex;
        // Rows without a quest have their parent object hidden, and quests beyond the last row are
        // not drawn.
        for (var row = 0; row < questsParents.Length; row++)
        {
            var quest = QuestsInfo.Quests.ElementAtOrDefault(row);
            questsParents[row].Parent!.IsActive = quest is not null;
            if (quest is not null)
                FillRow(row, quest, current);
        }

        // Once all quests are done the index equals their count, so it is capped: with three rows,
        // 3 becomes 2 and the arrow stays on the last one. At least one row is needed.
        currentQuestArrow.SetParent(questsParents[Math.Min(current, questsParents.Length - 1)]);
        currentQuestArrow.LocalPosition = default;
        QuestsInfo.CurRewardForThreeQuests.ShowOn(goldReward);
    }

    protected override void OnCreated()
    {
        Sole<QuestsUI>.Instance = this;
        this.Listen(EventId.VipStatusUpdated, MarkerizeQuestList);
    }

    /// <summary>
    /// Compares the row with the current index: earlier rows are done and get the plus, the current
    /// one is highlighted, and the others are dimmed. With current at 1, row 0 has the plus and row
    /// 1 is bright.
    /// </summary>
    void FillRow(int row, Quest quest, int current)
    {
        var color = row == current ? activeQuestColor : inactiveQuestColor;
        var alpha = row == current ? 1 : inactiveQuestColor.A;
        var plus = checkBoxes[row].SceneObject.Child("plus")!;
        var reward = quest.CurReward;

        questInfo[row].Color = questReward[row].Color = color;
        questSilverIcons[row].Alpha = questGoldIcons[row].Alpha = checkBoxes[row].Alpha = alpha;
        // Only the icon of the reward's own currency is shown; it can change with the VIP status.
        questSilverIcons[row].SceneObject.IsActive = reward.currency == ProfileInfo.PriceCurrency.Silver;
        questGoldIcons[row].SceneObject.IsActive = reward.currency == ProfileInfo.PriceCurrency.Gold;
        plus.IsActive = row < current;
        plus.Require<Sprite>().Alpha = alpha;
        questInfo[row].Text = quest.LocalizedDescription;
        reward.ShowOn(questReward[row]);
    }
}
