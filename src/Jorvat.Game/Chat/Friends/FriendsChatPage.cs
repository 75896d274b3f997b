namespace Jorvat.Game.Chat;

/// <summary>The list of friends, with the requests of those who want to be one on top.</summary>
public sealed class FriendsChatPage : ChatPage
{
    readonly List<RequestToAddAsFriend> requests = [];
    List<Message> rows = [];

    public HashSet<int> FriendIds => [.. rows.Select(row => row.Sender.Id)];

    /// <summary>
    /// Mirrors an answer, and tells whether it brought a new message. While nothing changes the items stay,
    /// so that no poll takes a button from under a finger.
    /// </summary>
    public bool Show(FriendsRoom list)
    {
        if (rows.SequenceEqual(list.Messages) && requests.SequenceEqual(list.AddAsFriendRequests))
            return false;
        var hasNews = list.Messages.Exists(row => ReadMarks.IsUnread(row) && !rows.Contains(row));
        var containerPositionY = Panel.scrollArea.Value;
        Clear();
        (rows = list.Messages).ForEach(AddChatMessage);
        list.AddAsFriendRequests.ForEach(AddRequestToAddAsFriend);
        Panel.scrollArea.Value = containerPositionY;
        return hasNews;
    }

    public override void AddChatMessage(Message message) =>
        Add(Panel.chatMessageFriendsPageTemplate, row => row.Init(message));

    public void AddRequestToAddAsFriend(RequestToAddAsFriend request)
    {
        if (requests.Contains(request))
        {
            Log.Error($" Requests already contain {request.Sender}");
            return;
        }
        requests.Add(request);
        Add(Panel.requestToAddAsFriendTemplate, item => item.Init(request));
    }

    public void Remove(ChatItemRequestToAddAsFriend item)
    {
        requests.Remove(item.request);
        item.SceneObject.Destroy();
    }

    public override void Clear()
    {
        base.Clear();
        requests.Clear();
    }
}
