/*
 * Asks the hub for the service at each click, so the button follows a change of network without
 * being set up again. Logo, bonus text and bonus visibility are refreshed whenever the component
 * is enabled.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A button that leads to the current network's invitations, and shows the fuel that one would earn.</summary>
public sealed class InviteItem : Component
{
    public required Sprite platformLogo;
    public required Label bonusValue;
    public required SceneObject[] bonusObjects;

    public void InviteClicked() => SocialSettings.GetSocialService().InviteFriend();

    protected override void OnEnabled()
    {
        platformLogo.SpriteName = SocialSettings.Platform switch
        {
            SocialPlatform.Undefined => "social",
            SocialPlatform.Vkontakte => "vk",
            SocialPlatform.Odnoklassniki => "odnoklassniki",
            SocialPlatform.Mail => "moimir",
            _ => platformLogo.SpriteName,
        };
        SocialSettings.OnLastInviteChanged += LastFriendInviteChanged;
        bonusValue.Text = $"+{GameData.fuelForInvite}";
        // Changes made while the button was disabled raised no call here, so the state is read
        // once by hand.
        LastFriendInviteChanged();
    }

    protected override void OnDisabled() => SocialSettings.OnLastInviteChanged -= LastFriendInviteChanged;

    void LastFriendInviteChanged() => MiscTools.SetObjectsActivity(bonusObjects, SocialSettings.PromisesBonusForInvite);
}
