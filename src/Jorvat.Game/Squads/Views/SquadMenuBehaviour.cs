/*
 * Decides which items a member's menu offers, and applies the chosen one to the member it was
 * opened for. ShowContextMenu sets the items and remembers the member. The item handlers go
 * through Choose, which runs their action on him and then hides the menu.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

/// <summary>Fills the context menu of a squad's member, and carries out its items.</summary>
public sealed class SquadMenuBehaviour : MenuBehaviour
{
    public const string KickItem = "KickButton";
    public const string ProfileItem = "ProfileInfoButton";
    public const string AddFriendItem = "AddFriendButton";
    public const string RemoveFriendItem = "RemoveFriendButton";

    /// <summary>
    /// Stays set after the menu is hidden, until the next ShowContextMenu replaces it.
    /// </summary>
    RelayPlayerModel? selectedPlayer;

    public static SquadMenuBehaviour? Instance => Sole<SquadMenuBehaviour>.Instance;

    public void ShowContextMenu(UiItem uiItem, RelayPlayerModel player)
    {
        contextMenu.ShowMenuItem(ProfileItem);
        // Only a captain may kick, and not himself.
        contextMenu.SetMenuItem(KickItem, SquadFacade.IsCaptain && !player.Equals(SquadFacade.MyPlayer));
        contextMenu.HideMenuItem(AddFriendItem);
        contextMenu.HideMenuItem(RemoveFriendItem);
        selectedPlayer = player;
        ShowContextMenu(uiItem, clickedItemsLayout: null);
    }

    public void OnKickButton() => Choose(SquadFacade.KickPlayer);

    public void ShowPlayerInfo() => Choose(player => PlayerInfo.Instance?.Show(player.ID, player.NickName));

    public void OnAddToFriends() =>
        Choose(player =>
            FriendsManager.AddToFriends(new() { Id = player.ID, NickName = player.NickName }, null, null, false)
        );

    public void OnRemoveFromFriends() => Choose(player => FriendsManager.RemoveFromFriends(player.ID));

    protected override void OnCreated() => Sole<SquadMenuBehaviour>.Instance = this;

    void Choose(Action<RelayPlayerModel> action)
    {
        // If no menu has been opened yet there is nobody to act on, but the menu is hidden all the
        // same.
        if (selectedPlayer is not null)
            action(selectedPlayer);
        contextMenu.HideContextMenu();
    }
}
