/*
 * Reports joining and leaving battles, and what the player uses or picks up there. OnJoinBattle
 * raises playerInBattle and OnLeaveBattle lowers it, so a leave counts only after a reported join.
 * The cause of the last leave is kept for ReportCorrectBattleEnd, which runs when the after-battle
 * screen is shown.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Level1 = Jorvat.Game.Analytics.ParameterLevel1;
using Level2 = Jorvat.Game.Analytics.ParameterLevel2;

namespace Jorvat.Game.Analytics;

// The reports on battles. The training is no battle here.
public sealed partial class MetricsWrapper
{
    const string FirstBattleKey = "FirstBattlePlayed";

    bool isFirstBattle;
    bool playerInBattle;
    string? lastLeaveBattleCause;

    static void OnConsumableUsed(ConsumableUsedSignal signal)
    {
        if (signal.PlayerId == BattleController.MyPlayerId)
            ReportInBattle(Level1.ConsumableUsage, $"consumableId: {signal.ConsumableId}");
    }

    static void OnBonusPickedUp(BonusPickedUpSignal signal) => ReportInBattle(Level1.PickedUpBonus, signal.BonusType);

    static void ReportInBattle(params object?[] path) => Event(Events.Battle_V02, path).AddBattleInfo().Send();

    void OnJoinBattle(BattleJoinedSignal signal)
    {
        // A tutorial join leaves playerInBattle down, so its leave is ignored too. A repeated join
        // is dropped.
        if (signal.IsTutorialBattle || playerInBattle)
            return;
        playerInBattle = true;
        ReportInBattle(Level1.JoinBattle);
        if (!isFirstBattle)
            return;
        // Stored at the start of the battle; isFirstBattle itself stays up until the leave has
        // reported FirstBattleEnd.
        SettingsStore.SetInt(FirstBattleKey, 1);
        Event(Events.Completion_V02, Level1.FirstBattleStart).Send();
    }

    void OnLeaveBattle(BattleLeftSignal signal)
    {
        if (!playerInBattle)
            return;
        playerInBattle = false;
        lastLeaveBattleCause = signal.Cause;
        // A failed exit shows "Error" here, and its real cause goes into the technical event
        // below.
        ReportInBattle(Level1.LeaveBattle, signal.ExitState ? signal.Cause : "Error");
        if (isFirstBattle)
            Event(Events.Completion_V02, Level1.FirstBattleEnd).Add(signal.Cause).Send();
        isFirstBattle = false;
        if (!signal.ExitState)
            Event(Events.Technical_V02, Level1.CommonNet, Level2.LeaveBattleWithError, signal.Cause)
                .AddProfileId()
                .Send();
    }

    void ReportCorrectBattleEnd(AfterBattleScreenShowedSignal signal)
    {
        // The cause is kept as text, so it is compared with the friendly text of BattleEnd. Before
        // any reported leave it is null and matches nothing.
        if (lastLeaveBattleCause == BattleController.EndBattleCause.BattleEnd.ToFriendlyString())
            Event(Events.Technical_V02, Level2.CorrectBattleEnd).Add(signal.IsProperEnd).Send();
    }
}
