using Jorvat.Game.Hud;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>What the tournament's two windows share: the heading of an area, and a button that posts a picture.</summary>
public abstract class TournamentPage : Component
{
    public required AreaHeading heading;
    public required SocialButton _shareButton;

    readonly ScreenshotShare share = new();
    WeeklyAwardsArea awardArea;

    public void OnShareButtonPress() => share.Post(_shareButton, Localizer.GetText($"textTournament{awardArea}Post"));

    protected void ShowArea(WeeklyAwardsArea area, string areaName) =>
        heading.Show($"{awardArea = area}".ToLowerInvariant(), areaName);
}
