/*
 * Fills the invite page from VkMobile's list of friends and empties it again when the player
 * confirms with OK. Other code reaches the page through Instance, which is set on creation.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The page on which the player invites his friends from VK.</summary>
public sealed class FriendInviteListController : Component
{
    public const string PageName = "VkFriendInvitation";

    public required FriendToInviteList FriendsToInvite;
    public required SceneObject emptyNote;

    public static FriendInviteListController? Instance => Sole<FriendInviteListController>.Instance;

    public void Fill()
    {
        FriendsToInvite.Clear();
        foreach (var friend in VkMobile.FriendsToInvite)
            FriendsToInvite.Add(friend);
        // Comes after the loop, because the positions and the scroll length depend on the finished
        // list.
        FriendsToInvite.Reposition();
        emptyNote.IsActive = VkMobile.FriendsToInvite.Count == 0;
    }

    public void OnOkClick()
    {
        FriendsToInvite.Clear();
        GUIPager.Back();
    }

    protected override void OnCreated() => Sole<FriendInviteListController>.Instance = this;
}
