using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Says under the final table how the battle has ended for the player.</summary>
public sealed class BattleVerdict : Component
{
    /// <summary>Seconds. The clocks of players who set out together end together.</summary>
    const double SameStart = 5;

    public required Label label;

    /// <summary>The table's title, which names the mode. The training is no battle of that mode, and ends with the verdict.</summary>
    public required Label heading;

    /// <summary>The label and what stands below it.</summary>
    public required SceneObject verdict;

    /// <summary>Tells those who compare clocks that each has his own.</summary>
    public required SceneObject othersPlayOn;

    /// <summary>Tells who left early, asleep or idle, that the scores went on changing without him.</summary>
    public required SceneObject scoresAtLeaving;

    /// <summary>A training that was skipped has no results.</summary>
    public required SceneObject results;

    /// <summary>By player id.</summary>
    readonly HashSet<int> latecomers = [];

    protected override void OnCreated()
    {
        this.Listen(EventId.TankJoinedBattle, NoteArrival);
        this.Listen<BattleController.EndBattleCause>(EventId.BattleEnd, Announce);
        this.Listen<BattleController.EndBattleCause>(EventId.SquadBattleEnd, Announce);
    }

    void NoteArrival(int newcomer)
    {
        if (BattleController.MyCreationTime > 0 && Multiplayer.Time > BattleController.MyCreationTime + SameStart)
            latecomers.Add(newcomer);
    }

    void Announce(BattleController.EndBattleCause cause)
    {
        var isTraining = cause == BattleController.EndBattleCause.FinishedTutorial;
        verdict.IsActive = !isTraining;
        results.IsActive = !isTraining || ProfileInfo.IsBattleTutorialCompleted;
        othersPlayOn.IsActive =
            cause == BattleController.EndBattleCause.BattleEnd
            && BattleController.allVehicles.Any(entry => !entry.Value.IsBot && latecomers.Contains(entry.Key));
        scoresAtLeaving.IsActive = !isTraining && cause != BattleController.EndBattleCause.BattleEnd;
        (isTraining ? heading : label).Text = TextFor(cause);
    }

    static string TextFor(BattleController.EndBattleCause cause) =>
        cause switch
        {
            BattleController.EndBattleCause.Inactivity => Localizer.GetText("lblKickedForIdling"),
            BattleController.EndBattleCause.FinishedTutorial => Localizer.GetText(
                ProfileInfo.IsBattleTutorialCompleted ? "lblTeamWin" : "lblTrainingSkipped"
            ),
            not BattleController.EndBattleCause.BattleEnd => Localizer.GetText("lblBattleIsOver"),
            _ when GameData.IsTeamMode => Localizer.GetText(ScoreCounter.HasOwnTeamWon ? "lblTeamWin" : "lblTeamLoose"),
            _ when StatTable.MyVehicleRank == 1 => Localizer.GetText("lblTeamWin"),
            _ => Localizer.GetText("lblFinishedInPlace", Localizer.GetPlaceText(StatTable.MyVehicleRank)),
        };
}
