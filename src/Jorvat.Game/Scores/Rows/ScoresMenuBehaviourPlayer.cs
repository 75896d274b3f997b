/*
 * Remembers the player whose row was clicked, adapts the friendship and message items to him, and
 * then opens the menu. The item handlers act on that remembered player, so ShowContextMenu has to
 * run before them.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Scores;

/// <summary>What a player's row offers: his card, friendship and a private message.</summary>
public sealed class ScoresMenuBehaviourPlayer : ScoresMenuBehaviour
{
    Player scoresPlayer = new();

    public void ShowContextMenu(UiItem item, Widget layout, Player player)
    {
        scoresPlayer = player;
        var menu = (PlayerContextMenu)contextMenu;
        var isFriend = FriendsManager.IsAlreadyFriends(player, menu);
        // For the user's own row and for bots, neither the friends label nor the message item is
        // adjusted here.
        if (player.Id != ProfileInfo.profileId && !player.IsBot)
        {
            var isPending = FriendsManager.Friends.GetValueOrDefault(player.Id)?.Status == FriendStatus.STATUS_PENDING;
            // A pending request counts as friendship for this label, yet it hides the message item
            // below.
            menu.SetAddRemoveFriendsLabel(isFriend || isPending);
            if (isPending || ChatMenuBehaviour.IsBlacklisted(player.Id))
                menu.HideMenuItem(PlayerContextMenu.MessageItem);
        }
        ShowContextMenu(item, layout);
    }

    public void ShowPlayerInfo() => Choose(() => PlayerInfo.Instance?.Show(scoresPlayer.Id, scoresPlayer.NickName));

    public void OnAddToFriends() => Choose(() => FriendsManager.AddToFriends(scoresPlayer));

    public void OnRemoveFromFriends() => Choose(() => FriendsManager.RemoveFromFriends(scoresPlayer.Id));

    public void OnSendMessageToFriend() => Choose(() => ChatManager.Instance?.OpenChatWith(scoresPlayer));
}
