namespace Jorvat.Game.SocialNetworks;

/// <summary>The player's name and picture on the network that he is logged in to.</summary>
public sealed class SocialUserInfoView : Component
{
    public required Avatar avatar;
    public required Label nameLabel;

    ISocialService? socialService;

    public void Initialize(ISocialService service)
    {
        socialService = service;
        if (service.IsLoggedIn)
            SetupView();
    }

    void SetupView()
    {
        if (socialService?.Player is not { Social: { } social } player)
            return;
        nameLabel.Text = $"{social.FirstName} {social.LastName}";
        avatar.Init(player);
        avatar.DownloadAvatar();
    }
}
