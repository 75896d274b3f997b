using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>Owns the hangar's chat: makes its panel, opens it, and keeps the numbers that its badges show.</summary>
public sealed partial class ChatManager : Component
{
    public const string PageName = "Chat";

    /// <summary>The value that hides a badge.</summary>
    const int NoRequests = -10;

    public required SceneObject templateContainer;
    public required Template<ChatController> chatTemplate;
    public required ActivatedUpDownButton chatToggleButton;

    bool isClicked;
    bool isWaiting;
    object? seenFriendsTable;

    /// <summary>With the value for a <see cref="NumericIndicator"/>.</summary>
    public static event Action<int>? RequestsFriendsNumberUpdated;
    public static event Action<int>? RequestsTeamNumberUpdated;

    public static ChatManager? Instance => Sole<ChatManager>.Instance;
    public static FriendMessageManager? friendMessageManager { get; private set; }
    public static int CachedRequestsFriendsNumber { get; private set; }
    public static int CachedRequestsTeamNumber { get; private set; }

    /// <summary>Whether the list of friends or a private chat is the current room.</summary>
    public static bool ShowsFriends => Instance?.chatController?.CurrentRoom is ChatRoom.Friends or ChatRoom.Friend;

    /// <summary>None until the hangar is ready.</summary>
    public ChatController? chatController { get; private set; }

    /// <summary>A friend's row is unread.</summary>
    public bool isShowIndicator { get; private set; }

    /// <summary>Drops what the device knows of the player whom a log-in has just replaced, while his friends are still listed.</summary>
    public static void ForgetPlayer()
    {
        ChatMenuBehaviour.ForgetBlacklist();
        foreach (var friend in FriendsManager.Friends.Values)
            ReadMarks.Forget(friend);
    }

    /// <summary>The panel loads the messages as it appears.</summary>
    public void OnChatButtonClicked()
    {
        if (isClicked)
            return;
        HangarController.Instance?.PlaySound(MenuController.Instance?.nextSound);
        if (chatController is null || RightPanel.Instance is { IsSwipeScrollingInProgress: true })
            return;
        isClicked = true;
        GUIPager.SetActivePage(PageName);
        Dispatcher.Send(EventId.VoiceRequired, VoiceEventKey.ChatEnter);
    }

    /// <summary>Opens the chat on the conversation with a friend.</summary>
    public void OpenChatWith(Player friend)
    {
        GUIPager.SetActivePage(PageName);
        chatController?.OpenChatWithFriend(friend);
    }

    /// <summary>Goes from a private chat back to the list of friends. False when none is open.</summary>
    public bool LeavePrivateChat()
    {
        if (chatController?.CurrentRoom != ChatRoom.Friend)
            return false;
        chatController.SwitchToFriendsTab();
        return true;
    }

    public void ChatDataLoaded(Response result, ChatRoom receivedForRoom)
    {
        if (chatController is null)
            return;
        chatController.ChatDataReceived(result.Prefs, receivedForRoom);
        if (receivedForRoom == ChatRoom.Friends)
            CachedRequestsFriendsNumber = chatController.FriendsRequests;
        if (receivedForRoom is ChatRoom.Friends or ChatRoom.Friend)
            AnnounceFriends();
        else if (receivedForRoom == ChatRoom.Clan)
            AnnounceApplications(chatController.ClanRequests);
    }

    /// <summary>Paints the unread rows of the friends' page.</summary>
    public void CheckNewMessage()
    {
        isShowIndicator = false;
        foreach (var row in chatController?.FriendRows ?? [])
        {
            var isNewMessage = !row.WasRead && ReadMarks.IsUnread(row.message);
            row.PaintMessage(isNewMessage);
            isShowIndicator |= isNewMessage;
        }
    }

    /// <summary>The game has one waiting indicator: an answer of the chat must not hide it when another has shown it.</summary>
    public void SetWaiting(bool waiting)
    {
        if (waiting != isWaiting)
            KorvixSplashScreen.SetActiveWaitingIndicator(isWaiting = waiting, null, Vector3.Zero);
    }

    protected override void OnCreated()
    {
        Sole<ChatManager>.Instance = this;
        friendMessageManager = new();
        chatToggleButton.Activated = false;
        this.Listen(EventId.AfterHangarInit, Init);
        this.Listen(EventId.ClanChanged, OnClanChanged);
        this.Listen(EventId.PageChanged, OnPageChanged);
    }

    protected override void OnFrame()
    {
        if (seenFriendsTable != FriendsManager.Friends)
            OnFriendsTableReplaced();
        if (chatController is not null && IsNewsDue)
            LoadNews();
    }

    void Init()
    {
        chatController ??= chatTemplate.Instantiate(templateContainer);
        if (ProfileInfo.Clan is null)
            ShowNoClan(chatController);
        chatToggleButton.Activated = true;
        LoadChatMessages();
    }

    void OnClanChanged()
    {
        if (chatController is null)
            return;
        chatController.RemoveChatRoom(ChatRoom.Clan);
        if (ProfileInfo.Clan is null)
            ShowNoClan(chatController);
        else
            LoadClanMessages();
    }

    /// <summary>The list's rows are made from the table, so they lag behind when its answer is the later one.</summary>
    void OnFriendsTableReplaced()
    {
        seenFriendsTable = FriendsManager.Friends;
        if (
            chatController?.PageOf(ChatRoom.Friends) is FriendsChatPage page
            && !page.FriendIds.SetEquals(FriendsRoom.AcceptedFriends.Select(friend => friend.Id))
        )
            LoadFriendsList();
    }

    static void ShowNoClan(ChatController controller)
    {
        controller.InitClanChatRoom(hasClan: false);
        AnnounceApplications(0);
    }

    /// <summary>Requests outrank the mark of unread messages.</summary>
    void AnnounceFriends() =>
        RequestsFriendsNumberUpdated?.Invoke(
            CachedRequestsFriendsNumber > 0 ? CachedRequestsFriendsNumber
            : isShowIndicator ? NumericIndicator.Attention
            : NoRequests
        );

    static void AnnounceApplications(int count)
    {
        CachedRequestsTeamNumber = count;
        RequestsTeamNumberUpdated?.Invoke(count > 0 ? count : NoRequests);
    }
}
