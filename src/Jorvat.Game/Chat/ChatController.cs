using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The chat's panel: a page for each room, of which one is shown. It polls the backend while it is on screen.</summary>
public sealed partial class ChatController : Component
{
    const float PollSeconds = 5;

    public required Template<ChatItemMessage> chatMessageTemplate;
    public required Template<ChatItemDateMessage> chatDateMessageTemplate;
    public required Template<ChatItemJoinClanMessage> joinClanMessageTemplate;
    public required Template<ChatItemRequestToJoinClan> requestToJoinClanTemplate;
    public required Template<ChatItemMessageFriendsPage> chatMessageFriendsPageTemplate;
    public required Template<ChatItemRequestToAddAsFriend> requestToAddAsFriendTemplate;
    public required Template<Tab> tabsTemplate;
    public required Template<CountryTab> countryTabTemplate;
    public required Template<ClanTab> clanTabTemplate;
    public required FriendsTab friendsTab;
    public required TabControl tabControl;
    public required UiLayout layout;
    public required ScrollArea scrollArea;

    /// <summary>Holds the input line and the send button.</summary>
    public required SceneObject controls;
    public required ReadAllMessagesButton btnReadAllMessages;

    /// <summary>What lies behind the input line, and behind the head of the friends' list in its place.</summary>
    public required SceneObject _antiSenderCollider;
    public required SceneObject _antiSenderColliderFriends;

    /// <summary>Stands in a room without items.</summary>
    public required Label emptyNote;
    public required NumericIndicator indicatorOnFriendsTab;
    public AudioClip? clickSound;
    public int messagesToShow = 100;
    public int spacingBetweenMessages = 20;

    readonly SortedDictionary<ChatRoom, ChatPage> chatRooms = [];
    int lastCamHeight;

    public ChatPage? currentChatPage { get; private set; }
    public ChatRoom? CurrentRoom => currentChatPage?.room;

    /// <summary>None while there is no clan's tab.</summary>
    public NumericIndicator? indicatorOnTeamTab { get; private set; }

    public IEnumerable<ChatItemMessageFriendsPage> FriendRows =>
        PageOf(ChatRoom.Friends)?.GetChatItems().OfType<ChatItemMessageFriendsPage>() ?? [];

    static ChatManager Owner => ChatManager.Instance!;

    public ChatPage? PageOf(ChatRoom room) => chatRooms.GetValueOrDefault(room);

    /// <summary>A player without a clan is invited to find one, but has the tab for it only from a certain level.</summary>
    public void InitClanChatRoom(bool hasClan)
    {
        if (chatRooms.ContainsKey(ChatRoom.Clan))
            return;
        var page = AddPage(new ClanChatPage(), ChatRoom.Clan);
        if (!hasClan)
            page.AddJoinClanMessage();
        if (!hasClan && ProfileInfo.Level <= GameData.accountManagementMinLevel)
            return;
        var tab = Tab.Create(ChatRoom.Clan, clanTabTemplate);
        tabControl.AddTab(0, tab);
        indicatorOnTeamTab = tab.indicator;
        if (hasClan && currentChatPage is null)
            tabControl.SwitchTo(ChatRoom.Clan);
    }

    public void RemoveChatRoom(ChatRoom roomToRemove)
    {
        if (!chatRooms.Remove(roomToRemove, out var page))
            return;
        if (tabControl.Has(roomToRemove))
            tabControl.RemoveTab(roomToRemove);
        if (roomToRemove == ChatRoom.Clan)
            indicatorOnTeamTab = null;
        if (CurrentRoom == roomToRemove)
        {
            currentChatPage = null;
            scrollArea.Content = page.SceneObject.Parent!.Children[0];
        }
        page.SceneObject.Destroy();
        ShowSomeRoom();
    }

    public void RoomChanged(ChatRoom tabRoom)
    {
        var left = currentChatPage;
        left?.SceneObject.IsActive = false;
        if (left is FriendChatPage)
            friendsTab.ChangeLabelToFriendName(null);
        if (PageOf(tabRoom) is not { } page)
            return;

        currentChatPage = page;
        page.SceneObject.IsActive = true;
        scrollArea.Content = page.SceneObject;
        scrollArea.Value = 0;
        HandleFriendsPageSwitch(tabRoom);
        RefreshEmptyNote();
        if (page is FriendChatPage talk)
            foreach (var row in FriendRows.Where(row => row.player.Id == talk.Friend.Id))
                ReadMarks.Store(row.message);
        if (IsRunning && (left is not null || page is FriendChatPage))
        {
            Owner.SetWaiting(tabRoom != ChatRoom.Clan);
            Owner.LoadChatMessages();
        }
    }

    public void OpenChatWithFriend(Player friend)
    {
        // The way back leads through the list, even if it has not been loaded yet.
        InitFriendsTab();
        PageOf(ChatRoom.Friend)?.SceneObject.Destroy();
        AddPage(new FriendChatPage { Friend = friend }, ChatRoom.Friend);
        tabControl.SelectNone();
        RoomChanged(ChatRoom.Friend);
        friendsTab.ChangeLabelToFriendName(friend.NickName);
    }

    /// <summary>Leaves a room without anybody for the squad, if another has somebody.</summary>
    public void ShowSomebodyToInvite()
    {
        var rooms = chatRooms.Values.Where(page => page.HasSomebodyToInvite).ToList();
        if (rooms is [var first, ..] && !rooms.Contains(currentChatPage!))
            tabControl.SwitchTo(first.room);
    }

    public void SwitchToFriendsTab() => tabControl.SwitchTo(ChatRoom.Friends);

    public void MarkAsRead(Player friend, string newestText)
    {
        ReadMarks.Store(friend, newestText);
        FriendRows.FirstOrDefault(row => row.player.Id == friend.Id)?.WasRead = true;
    }

    public void ReadAllMessages()
    {
        foreach (var row in FriendRows)
            ReadMarks.Store(row.message);
        Owner.LoadChatMessages();
        btnReadAllMessages.SetActiveButton(false);
    }

    /// <summary>Stretches the panel down to the edge of the screen.</summary>
    public void SetUpChatHeight() => layout.Reshape(new(0, ScreenBottom - layout.WorldRect.Min.Y), default);

    public void OnArrowClick(int direction)
    {
        MenuController.SmallArrowSound();
        tabControl.scrollableArea.Value += direction;
    }

    protected override void OnEnabled()
    {
        Owner.LoadChatMessages();
        CallRepeating(PollSeconds, PollSeconds, Poll);
    }

    protected override void OnLateFrame()
    {
        ReadKeys();
        if (lastCamHeight == (int)ScreenBottom)
            return;
        lastCamHeight = (int)ScreenBottom;
        layout.SceneObject.Parent?.Get<ScreenAnchor>()?.Arrange();
        layout.SceneObject.Get<Dock>()?.Arrange();
        SetUpChatHeight();
    }

    protected override void OnDisabled()
    {
        CancelCall(Poll);
        ChatManager.Instance?.SetWaiting(false);
        if (CurrentRoom == ChatRoom.Friend)
            SwitchToFriendsTab();
    }

    static float ScreenBottom => GameData.CurSceneGuiCamera?.ScreenExtents.Min.Y ?? 0;

    void Poll() => Owner.LoadChatMessages();

    T AddPage<T>(T page, ChatRoom room)
        where T : ChatPage
    {
        chatRooms[room] = ChatPage.Create(page, room, this);
        return page;
    }

    /// <summary>The tabs stand in this order: the clan, the public rooms, the friends.</summary>
    void InitChatRooms(Chat model, ChatRoom room)
    {
        if (room == ChatRoom.Unspecified)
            InitCommonChatRooms(model);
        else if (room == ChatRoom.Clan)
            InitClanChatRoom(hasClan: true);
        else if (room == ChatRoom.Friends)
            InitFriendsTab();
        tabControl.MoveTabLast(ChatRoom.Friends);
        ShowSomeRoom();
    }

    void InitCommonChatRooms(Chat model)
    {
        foreach (var (key, room) in model.Rooms)
        {
            if (room.Name == Room.UNKNOWN_AREA_NAME || key >= ChatRoom.Clan || chatRooms.ContainsKey(key))
                continue;
            AddPage(new ChatPage(), key);
            tabControl.AddTab(
                tabControl.Count,
                key == ChatRoom.Country
                    ? CountryTab.Create(key, countryTabTemplate, room)
                    : Tab.Create(key, tabsTemplate)
            );
        }
    }

    void InitFriendsTab()
    {
        if (chatRooms.ContainsKey(ChatRoom.Friends))
            return;
        AddPage(new FriendsChatPage(), ChatRoom.Friends);
        tabControl.AddTab(tabControl.Count, friendsTab);
    }

    void ShowSomeRoom()
    {
        if (currentChatPage is null && chatRooms.Count > 0)
            tabControl.SwitchTo(chatRooms.Keys.First());
    }

    /// <summary>There is nothing to write in the list of friends, nor in the room of a clan that the player lacks.</summary>
    void HandleFriendsPageSwitch(ChatRoom toRoom)
    {
        var isList = toRoom == ChatRoom.Friends;
        controls.IsActive = !isList && (toRoom != ChatRoom.Clan || ProfileInfo.Clan is not null);
        btnReadAllMessages.SceneObject.IsActive = isList;
        _antiSenderColliderFriends.IsActive = isList;
        _antiSenderCollider.IsActive = !isList;
    }

    void RefreshEmptyNote()
    {
        emptyNote.SceneObject.IsActive = currentChatPage is null or { SceneObject.Children.Count: 0 };
        var agent = emptyNote.SceneObject.Require<LabelLocalizationAgent>();
        agent.key = CurrentRoom switch
        {
            ChatRoom.Country => "lblChatEmptyPublic",
            ChatRoom.Friends => "lblChatNoFriends",
            _ => "lblChatEmpty",
        };
        agent.LocalizeLabel();
    }
}
