/*
 * Writes both scores at the start and again at each TeamScoreChanged. Until the battle tutorial is
 * completed it subscribes to nothing and leaves the labels alone.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>The scores of the two teams.</summary>
public sealed class Module_TeamCount : InterfaceModuleBase
{
    public required Label[] ourTeamCountLabels;
    public required Label[] enemyTeamCountLabels;
    public bool hideIfStatTableAppears;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (!ProfileInfo.IsBattleTutorialCompleted)
            return;
        this.Listen(EventId.TeamScoreChanged, ShowScores);
        this.Listen(EventId.MainTankAppeared, () => SetActive(GameData.IsTeamMode));
        // Team mode is checked here because closing the table calls SetActive(true), which would
        // otherwise bring up the scores that MainTankAppeared hides outside team mode.
        if (GameData.IsTeamMode && hideIfStatTableAppears)
            this.Listen(EventId.OnStatTableChangeVisibility, shown => SetActive(!shown));
        ShowScores();
    }

    void ShowScores()
    {
        HelpTools.SetTextToAllLabelsInCollection(ourTeamCountLabels, $"{ScoreCounter.FriendTeamScore}");
        HelpTools.SetTextToAllLabelsInCollection(enemyTeamCountLabels, $"{ScoreCounter.EnemyTeamScore}");
    }
}
