using Jorvat.Game.Data;
using Jorvat.Game.Presentation;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

// Puts the backend's answers into the pages.
public sealed partial class ChatController
{
    static readonly HashSet<int> requestsFriendsId = [];
    static long announcedBan;

    public int ClanRequests { get; private set; }
    public int FriendsRequests { get; private set; }

    /// <summary>Whether that player waits to be accepted as a friend, by the last answer.</summary>
    public static bool CheckRequest(int playerId) => requestsFriendsId.Contains(playerId);

    public static void ShowBannedForMessage(long bannedForSeconds) =>
        MessageBox.Show(
            MessageBox.Type.Info,
            Localizer.GetText("ChatBannedFor", Clock.GetTimerString(bannedForSeconds))
        );

    public void ChatDataReceived(JsonPrefs data, ChatRoom receivedForRoom = ChatRoom.Unspecified)
    {
        var model = Chat.Read(data, receivedForRoom);
        InitChatRooms(model, receivedForRoom);
        AnnounceBan(model.Ban);

        var hasNews = false;
        foreach (var (key, room) in model.Rooms)
            hasNews |= PageOf(key) is { } page && Merge(room, page);

        Owner.CheckNewMessage();
        btnReadAllMessages.SetActiveButton(Owner.isShowIndicator);
        RefreshEmptyNote();
        if (hasNews && IsRunning)
            AudioDispatcher.PlayClip(clickSound);
        currentChatPage?.RenewPlayers();
    }

    static void AnnounceBan(long until)
    {
        var seconds = until - (long)GameData.CorrectedCurrentTimeStamp;
        if (seconds <= 0 || until == announcedBan)
            return;
        announcedBan = until;
        ShowBannedForMessage(seconds);
    }

    /// <summary>True if the page has got a message that it lacked.</summary>
    bool Merge(Room room, ChatPage page)
    {
        switch (room, page)
        {
            case (FriendsRoom list, FriendsChatPage friends):
                NoteFriends(list);
                return friends.Show(list);
            case (FriendRoom talk, FriendChatPage open):
                return talk.friendId == open.Friend.Id && MergeConversation(talk, open);
            case (ClansRoom clan, ClanChatPage members):
                ClanRequests = clan.ClanJoinRequests.Count;
                var hasNews = members.AddNewMessages(clan.Messages);
                members.ShowRequests(clan.ClanJoinRequests);
                return hasNews;
            default:
                return page.AddNewMessages(room.Messages);
        }
    }

    void NoteFriends(FriendsRoom list)
    {
        FriendsRequests = list.AddAsFriendRequests.Count;
        requestsFriendsId.Clear();
        requestsFriendsId.UnionWith(list.AddAsFriendRequests.Select(request => request.Sender.Id));
        if (!list.IsTableCurrent)
            FriendsManager.ForceUpdateFriends();
    }

    bool MergeConversation(FriendRoom talk, FriendChatPage page)
    {
        if (!page.AddNewMessages(talk.Messages))
            return false;
        if (page == currentChatPage)
        {
            ChatManager.friendMessageManager?.UpdateListIdFriend(talk);
            MarkAsRead(page.Friend, talk.Messages[^1].Content);
        }
        return true;
    }
}
