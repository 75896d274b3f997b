using Jorvat.Game.Chat;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The context menu of a player in a list. One of its items adds him as a friend or removes him.</summary>
public sealed class PlayerContextMenu : ContextMenu
{
    public const string FriendItem = "AddRemoveFriends";
    public const string MessageItem = "SendMessage";

    public enum AddToFriendsBtnStates
    {
        addToFriends,
        removeFromFriends,
    }

    AddToFriendsBtnStates friendItemState;

    /// <summary>A click on the friend item raises the one that the item reads as.</summary>
    public event Action<UiItem>? OnAddToFriends;
    public event Action<UiItem>? OnRemoveFromFriends;

    /// <summary>Writing to a friend needs no item where the friends' own chat is open.</summary>
    public static bool IsOverFriendsChat => GUIPager.ActivePageName == ChatManager.PageName && ChatManager.ShowsFriends;

    ContextMenuItem? FriendRow => menuItems.Find(item => item.SceneObject.Name == FriendItem);

    public void SetAddRemoveFriendsLabel(bool alreadyFriends) =>
        ToggleAddToFriendsBtnState(
            alreadyFriends ? AddToFriendsBtnStates.removeFromFriends : AddToFriendsBtnStates.addToFriends
        );

    public void ToggleAddToFriendsBtnState(AddToFriendsBtnStates state)
    {
        if (FriendRow?.textMesh is not { } caption)
            return;
        friendItemState = state;
        var adds = state == AddToFriendsBtnStates.addToFriends;
        var key = caption.SceneObject.Name = adds ? "lblAddToFriends" : "lblRemoveFromFriends";
        caption.SceneObject.Get<LabelLocalizationAgent>()?.key = key;
        caption.Text = Localizer.GetText(key);
        if (GUIPager.ActivePageName != ScoresAnimationManager.PageName)
            SetMenuItem(MessageItem, !IsOverFriendsChat && (!adds || GUIPager.ActivePageName == ChatManager.PageName));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        FriendRow?.uiItem.ItemClicked += item =>
            (friendItemState == AddToFriendsBtnStates.addToFriends ? OnAddToFriends : OnRemoveFromFriends)?.Invoke(
                item
            );
    }
}
