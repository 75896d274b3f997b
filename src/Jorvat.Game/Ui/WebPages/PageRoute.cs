namespace Jorvat.Game.Ui;

/// <summary>The player's pages on the backend's web site.</summary>
public enum PageRoute
{
    ClanInfo,
    ClanSearch,
    Statistics,
    Shop,
    ClanContribution,
    Support,
    Payment,
}
