using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The window that suggests linking an account.</summary>
public sealed class LinkSuggestion : AccountLinkPanel
{
    public const string PageName = "LinkSuggestion";

    /// <summary>What a network gives, for where there is one.</summary>
    public required SceneObject networksText;

    public static void Skip() => GUIPager.ToMainMenu();

    public override void Initialize()
    {
        networksText.IsActive = SocialSettings.AvailableSocialServices().Any();
        base.Initialize();
    }
}
