using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

// The calls to the backend. Several may be under way at once; each answer is merged when it arrives.
public sealed partial class ChatManager
{
    const string LastIdField = "lastMessageId";
    const string LoadFailure = "Can't load chat data. Error: ";
    const string SendFailure = "Can't send message to our server. Error: ";

    readonly Errand writing = new();
    bool firstInvocation = true;

    /// <summary>Behind another page than the main menu, only the first call of a visit to the hangar loads anything.</summary>
    public void LoadChatMessages()
    {
        if (chatController is null)
            return;
        if (!chatController.IsRunning && GUIPager.ActivePageName is not (null or GUIPager.MainMenu))
        {
            if (!firstInvocation)
                return;
            firstInvocation = false;
        }

        var request = Manager.Instance.CreateQuery("/chat/getMessages");
        foreach (var room in Enum.GetValues<ChatRoom>())
            AddLastId(request, Room.KeyOf(room), room);
        Post(request, ChatRoom.Unspecified, LoadFailure, _ => isClicked = false);
        if (ProfileInfo.Clan is not null)
            LoadClanMessages();
        LoadFriendsMessages();
    }

    public void LoadClanMessages()
    {
        var request = Manager.Instance.CreateQuery("/chat/getClanMessages");
        AddLastId(request, Room.KeyOf(ChatRoom.Clan), ChatRoom.Clan);
        Post(request, ChatRoom.Clan, LoadFailure);
    }

    /// <summary>Loads the conversation that is open, or else the list.</summary>
    public void LoadFriendsMessages()
    {
        if (chatController?.currentChatPage is FriendChatPage page)
            LoadFriends(ChatRoom.Friend, page.Friend);
        else
            LoadFriendsList();
    }

    public void SendChatMessage(string message, ChatRoom room, Action<Response> answered)
    {
        var request = Manager.Instance.CreateRequest(
            room == ChatRoom.Clan ? "/chat/setClanMessage" : "/chat/setMessage"
        );
        request.Form.Add("room", Room.KeyOf(room));
        Send(request, message, room, answered);
    }

    public void SendFriendMessage(Player friend, string message, Action<Response> answered)
    {
        Manager.dbg($"Sending message of {message.Length} letters to friend {friend.Id}");
        var request = AmongFriends(Manager.Instance.CreateRequest("/chat/setFriendMessage"));
        request.Form.Add("playerId", friend.Id);
        Send(request, message, ChatRoom.Friend, answered + MarkOwnAsRead);

        void MarkOwnAsRead(Response answer)
        {
            if (!answer.HaveErrors)
                chatController?.MarkAsRead(friend, message.Trim());
        }
    }

    /// <summary>Friends on the social network have rows too, and the backend knows them only from the request.</summary>
    static Request AmongFriends(Request request)
    {
        FriendsManager.AddSocialFriendsToRequest(request);
        return request;
    }

    void LoadFriendsList() => LoadFriends(ChatRoom.Friends, null);

    void LoadFriends(ChatRoom room, Player? friend)
    {
        lastNews = Time.Now;
        var request = AmongFriends(Manager.Instance.CreateQuery("/chat/getFriendsMessages"));
        if (friend is not null)
            request.Form.Add("playerId", friend.Id);
        AddLastId(request, LastIdField, room);
        Post(request, room, LoadFailure);
    }

    void Send(Request request, string message, ChatRoom room, Action<Response> answered)
    {
        request.Form.Add("message", message);
        writing.Name(request);
        AddLastId(request, LastIdField, room);
        SetWaiting(true);
        Post(request, room, SendFailure, answered + writing.Settle);
    }

    void AddLastId(Request request, string field, ChatRoom room)
    {
        if (chatController?.PageOf(room)?.lastId is { } id)
            request.Form.Add(field, id);
    }

    /// <summary>An answer leaves out what its page has shown, so it is of no use to a page that has replaced that one.</summary>
    void Post(Request request, ChatRoom room, string complaint, Action<Response>? answered = null)
    {
        var askingPage = chatController?.PageOf(room);
        StartRoutine(request.Call(Finish, Finish));

        void Finish(Response answer)
        {
            SetWaiting(false);
            // Whoever only sits in the hangar calls nothing else, and the outage watch has to learn of it.
            ProfileInfo.IsOutOfStep |= answer.IsUnanswered && answer.IsOwn;
            answered?.Invoke(answer);
            if (answer.HaveErrors)
                Log.Warning($"{complaint}{answer.error}\nResult text: {Secrets.Mask(answer.text)}");
            else if (askingPage is null || ReferenceEquals(askingPage, chatController?.PageOf(room)))
                ChatDataLoaded(answer, room);
        }
    }
}
