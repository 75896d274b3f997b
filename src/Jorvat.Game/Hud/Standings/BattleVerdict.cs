using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>Says under the final table how the battle has ended for the player.</summary>
public sealed class BattleVerdict : Component
{
    public required Label label;

    protected override void OnCreated()
    {
        this.Listen<EventInfo_I>(EventId.BattleEnd, Announce);
        this.Listen<EventInfo_I>(EventId.SquadBattleEnd, Announce);
    }

    void Announce(EventInfo_I end) =>
        label.Text = (BattleController.EndBattleCause)end.int1 switch
        {
            BattleController.EndBattleCause.Inactivity => Localizer.GetText("lblKickedForIdling"),
            BattleController.EndBattleCause.FinishedTutorial when ProfileInfo.IsBattleTutorialCompleted =>
                Localizer.GetText("lblTeamWin"),
            not BattleController.EndBattleCause.BattleEnd => Localizer.GetText("lblBattleIsOver"),
            _ when GameData.IsTeamMode => Localizer.GetText(ScoreCounter.HasOwnTeamWon ? "lblTeamWin" : "lblTeamLoose"),
            _ when StatTable.MyVehicleRank == 1 => Localizer.GetText("lblTeamWin"),
            _ => Localizer.GetText("lblFinishedInPlace", Localizer.GetPlaceText(StatTable.MyVehicleRank)),
        };
}
