using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The window that suggests linking an account.</summary>
public sealed class LinkSuggestion : AccountLinkPanel
{
    public const string PageName = "LinkSuggestion";

    public static void Skip() => GUIPager.ToMainMenu();
}
