using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The row that opens the web page on which clans are found and founded.</summary>
public sealed class ScoresItemCreateClan : ScoresItem
{
    protected override void OnClick(UiItem item) => WebPageManager.Instance?.OpenClansWebPage();
}
