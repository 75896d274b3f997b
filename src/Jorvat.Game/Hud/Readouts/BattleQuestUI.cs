/*
 * Shows the held quest, and keeps its progress and completion up to date while the battle runs.
 * Quest, language and hit events lead to Refresh, which asks the quest for its state and rewrites
 * the label. Mileage has no event here, so OnFrame compares the odometer with the stored progress
 * instead.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>The current quest with its progress in this battle. It measures a mileage quest itself.</summary>
public sealed class BattleQuestUI : InterfaceModuleBase
{
    public required Label questProgress;
    public required SceneObject sprComplete;
    public bool showQuestProgressOnNextString;

    static Quest? Held => Manager.BattleServer.quest;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!ProfileInfo.IsBattleTutorialCompleted)
            return;
        this.Listen(EventId.MainTankAppeared, Init);
        this.Listen(EventId.OnLanguageChange, Refresh);
        this.Listen(EventId.BattleQuestUpdated, Refresh);
        // After the statistics have counted the hit, of which they tell nobody.
        this.Listen<DamageTaken>(EventId.TankTakesDamage, OnHit, priority: 4);
        this.Listen(EventId.OnStatTableChangeVisibility, shown => SetActive(Held is not null && !shown));
    }

    protected override void OnFrame()
    {
        // The odometer is cut to a whole number, so the label is rebuilt when that number changes
        // and not in each frame.
        if (
            Held is not { isComplete: false, type: Quest.Type.Mileage } quest
            || BattleController.MyVehicle is not { } own
            || (int)own.Odometer == quest.progress
        )
            return;
        // Both the statistics and the quest get the new distance before Refresh has the quest
        // check itself.
        BattleStatisticsManager.BattleStats["Mileage"] = quest.progress = (int)own.Odometer;
        Refresh();
    }

    void OnHit(DamageTaken hit)
    {
        if (hit.Attacker == BattleController.MyPlayerId && Held is { isComplete: false, type: Quest.Type.Collect })
            Refresh();
    }

    void Init()
    {
        SetActive(Held is not null);
        Refresh();
    }

    void Refresh()
    {
        if (Held is not { } quest)
            return;
        // A completed quest is not checked again, so it is announced here once and its progress
        // stays as it was.
        if (!quest.isComplete)
        {
            quest.isComplete = quest.CheckQuestComplete();
            quest.progress = quest.CheckQuestProgress();
            if (quest.isComplete)
                Manager.BattleServer.AnnounceCompleted(quest);
        }
        // Progress can pass the goal, so it is capped: 7 of 5 reads (5 / 5). A revenge quest shows
        // its description without figures.
        questProgress.Text =
            quest.type == Quest.Type.Revenge
                ? quest.LocalizedDescription
                : $"{quest.LocalizedDescription}{(showQuestProgressOnNextString ? "\n" : " ")}({Math.Min(quest.progress, quest.CompleteCount)} / {quest.CompleteCount})";
        sprComplete.IsActive = quest.isComplete;
    }
}
