/*
 * Builds the two context menus that open over leaderboard rows, one for players and one for clans.
 * Both methods follow the same order: create the items, build the menu around them, add the
 * behaviour to the menu's own object, then subscribe the behaviour's methods to the clicks. The
 * caller gets the behaviour back, and through its contextMenu field the menu.
 */
using Jorvat.Game.Clans;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The context menus of the leaderboards' rows.</summary>
public static class ScoresMenus
{
    public static ScoresMenuBehaviourPlayer ForPlayers()
    {
        var info = Kit.MenuItem("PlayerInfo", "lblPlayerInfo", "icon_user");
        var message = Kit.MenuItem(PlayerContextMenu.MessageItem, "lblSendMessage", "icon_message");
        var menu = Kit.PlayerMenu("ScoresPlayerMenu", info, message, Kit.FriendMenuItem());
        var behaviour = menu.SceneObject.Add(new ScoresMenuBehaviourPlayer { contextMenu = menu });
        info.uiItem.Clicked += behaviour.ShowPlayerInfo;
        message.uiItem.Clicked += behaviour.OnSendMessageToFriend;
        // The friend item is not kept in a variable, because its two outcomes arrive as events of
        // the menu itself. The lambdas drop the event's argument, as the behaviour's methods take
        // none.
        menu.OnAddToFriends += _ => behaviour.OnAddToFriends();
        menu.OnRemoveFromFriends += _ => behaviour.OnRemoveFromFriends();
        return behaviour;
    }

    public static ScoresMenuBehaviourClan ForClans()
    {
        var info = Kit.MenuItem("ClanInfo", "lblAboutClan", "icon_shield");
        var join = Kit.MenuItem(ScoresMenuBehaviourClan.JoinItem, "lblAskToJoinClan", "icon_user_add");
        var menu = Kit.Menu(
            "ScoresClanMenu",
            (wrapper, back, hover) =>
                new ClanContextMenu
                {
                    wrapper = wrapper,
                    sprBg = back,
                    sprHover = hover,
                    menuItems = [info, join],
                },
            info,
            join
        );
        var behaviour = menu.SceneObject.Add(new ScoresMenuBehaviourClan { contextMenu = menu });
        info.uiItem.Clicked += behaviour.ShowClanInfo;
        join.uiItem.Clicked += behaviour.OnClanApplyToJoin;
        return behaviour;
    }
}
