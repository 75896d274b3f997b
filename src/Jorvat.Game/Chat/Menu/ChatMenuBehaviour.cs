/*
 * Runs the context menu about a player in the chat, and the requests that its items lead to.
 * ShowContextMenu stores the player in chatPlayer, sets the items that fit him and opens the menu.
 * The items, apart from the squad invitation, go through CloseAnd, which hides the menu and hands
 * that player on. Ban, complaint and blacklist first ask in a box, and a yes leads to the static
 * method that posts the request. A successful blacklisting is noted in a static set, which
 * IsBlacklisted reads.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The menu that a click on a player's name in the chat opens, and what its items do.</summary>
public sealed class ChatMenuBehaviour : MenuBehaviour
{
    public const string BanItem = "ChatBan";
    public const string ComplaintItem = "ChatComplaint";
    public const string InvitationItem = "InviteToPlatoon";
    public const string BlacklistItem = "Blacklist";

    /// <summary>Those blacklisted since the game was started.</summary>
    static readonly HashSet<int> blacklistedPlayerIds = [];

    public required ScrollArea chatScrollArea;
    public required LabelLocalizationAgent lblChatBan;

    Player chatPlayer = new();

    public static ChatMenuBehaviour? Instance => Sole<ChatMenuBehaviour>.Instance;

    static string BanTime => Clock.GetTimerString(GameData.chatModeratorAvailableBanTime, trimmedResult: true);

    /// <summary>
    /// The contextMenu must be a PlayerContextMenu, or the cast throws.
    /// </summary>
    PlayerContextMenu Menu => (PlayerContextMenu)contextMenu;

    public static bool IsBlacklisted(int playerId) => blacklistedPlayerIds.Contains(playerId);

    /// <summary>Asking somebody to be a friend lifts the block.</summary>
    public static void OnAsked(int playerId) => blacklistedPlayerIds.Remove(playerId);

    public static void ForgetBlacklist() => blacklistedPlayerIds.Clear();

    public static void ChatBanRequest(Player player) =>
        Post("/player/chatBan", player, () => ChatNotice.Tell("lblChatBanned", player, BanTime));

    public static void ChatSubmitComplaint(Player player) =>
        Post("/player/chatComplaint", player, () => ChatNotice.Tell("lblChatComplaintSubmitted", player));

    /// <summary>Ends a friendship as well.</summary>
    public static void ChatBlacklist(Player player)
    {
        if (FriendsManager.CheckIfAlreadyFriends(player.Id))
        {
            // The key is made before the request, since it needs the friend's entry in the table,
            // which may be gone by the time the answer comes.
            var readMark = FriendsManager.ChatKey(player.Id, FriendsManager.Friends[player.Id].NickName);
            Post("/player/removeFriend", player, () => ForgetFriend(readMark));
        }
        // Sent for friends and strangers alike, without waiting for the friendship to end.
        Post("/chat/blacklist/add", player, () => OnBlacklisted(player));
    }

    public void ShowContextMenu(UiItem clickedUiItem, Widget clickedItemsLayout, Player playerClickedOn)
    {
        chatPlayer = playerClickedOn;
        var isPending = FriendsManager.Friends.GetValueOrDefault(chatPlayer.Id)?.Status == FriendStatus.STATUS_PENDING;
        var isConfirmed = FriendsManager.IsAlreadyFriends(chatPlayer, Menu);
        // The label is left alone for the player himself, as SetUpSpecialButtons hides the friend
        // item for him.
        if (chatPlayer.Id != ProfileInfo.profileId)
            Menu.SetAddRemoveFriendsLabel(isPending || isConfirmed);
        SetUpSpecialButtons();
        ShowContextMenu(clickedUiItem, clickedItemsLayout);
    }

    public void ShowPlayerInfo() => CloseAnd(player => PlayerInfo.Instance?.Show(player.Id, player.NickName));

    public void OnAddToFriends() => CloseAnd(player => FriendsManager.AddToFriends(player));

    public void OnRemoveFromFriends() => CloseAnd(player => FriendsManager.RemoveFromFriends(player.Id));

    public void SendChatMessage() =>
        CloseAnd(player => ChatManager.Instance?.chatController?.InsertNickName(player.NickName));

    public void ChatBanQuestion() =>
        CloseAnd(player => ChatNotice.Ask("lblChatBanConfirmation", player, ChatBanRequest));

    public void ChatComplainQuestion() =>
        CloseAnd(player => ChatNotice.Ask("lblChatComplaintConfirmation", player, ChatSubmitComplaint));

    public void OnChatBlacklist() =>
        CloseAnd(player => ChatNotice.Ask("lblChatBlacklistConfirmation", player, ChatBlacklist));

    public void OnRequestInSquadButton()
    {
        // The menu is not closed here, unlike with the other items, so the invitation item is
        // checked again and the menu's size worked out anew.
        SquadInvitations.Invite(chatPlayer);
        RefreshRequestInSquadButton();
        RecalcContextMenuRect();
    }

    protected override void OnCreated()
    {
        Sole<ChatMenuBehaviour>.Instance = this;
        chatScrollArea.Scrolled += _ => Menu.HideContextMenu();
    }

    protected override void OnDisabled() => Menu.HideContextMenu();

    /// <summary>A box tells of success.</summary>
    static void Post(string path, Player about, Action succeeded) =>
        Manager.StartAsyncRequest(
            Manager.RequestWith(path, ("playerId", about.Id)),
            _ => succeeded(),
            answer => Log.Warning($"{path} failed: {answer.error}")
        );

    /// <summary>
    /// Runs only once the removal has succeeded, so a failed request keeps the read mark.
    /// </summary>
    static void ForgetFriend(string readMark)
    {
        SettingsStore.Delete(readMark);
        FriendsManager.ForceUpdateFriends();
    }

    static void OnBlacklisted(Player player)
    {
        blacklistedPlayerIds.Add(player.Id);
        ChatNotice.Tell("lblChatBlacklisted", player);
        GUIPager.LeadHomeFrom(ChatManager.PageName);
        // He may have asked for friendship, which the badge counts.
        ChatManager.Instance?.LoadNews();
    }

    void SetUpSpecialButtons()
    {
        var isOther = chatPlayer.Id != ProfileInfo.profileId;
        // False for the player himself and for somebody already blacklisted; in both cases the
        // friend item is hidden along with the blacklist item.
        var canBlacklist = isOther && !IsBlacklisted(chatPlayer.Id);
        lblChatBan.Parameter = BanTime;
        RefreshRequestInSquadButton();
        Menu.SetMenuItem(BanItem, isOther && ProfileInfo.PlayerPrivilege != ProfileInfo.PlayerPrivileges.None);
        // The lowest level itself is enough: with chatMinComplainLevel at 5, level 5 gets the item
        // and level 4 does not.
        Menu.SetMenuItem(
            ComplaintItem,
            isOther && GameData.chatIsComplaintsEnabled && ProfileInfo.Level >= GameData.chatMinComplainLevel
        );
        Menu.SetMenuItem(BlacklistItem, canBlacklist);
        if (!canBlacklist)
            Menu.HideMenuItem(PlayerContextMenu.FriendItem);
    }

    void RefreshRequestInSquadButton() => Menu.SetMenuItem(InvitationItem, SquadInvitations.CanInvite(chatPlayer));

    /// <summary>
    /// The player is handed over as an argument, so a question left open still concerns him after
    /// chatPlayer has changed to somebody else.
    /// </summary>
    void CloseAnd(Action<Player> act)
    {
        Menu.HideContextMenu();
        act(chatPlayer);
    }
}
