using Jorvat.Game.Clans;

namespace Jorvat.Game.Chat;

/// <summary>The clan's room, in which applications stand among the messages.</summary>
public sealed class ClanChatPage : ChatPage
{
    IEnumerable<ChatItemRequestToJoinClan> RequestItems => GetChatItems().OfType<ChatItemRequestToJoinClan>();

    /// <summary>Also takes away those that another member has answered.</summary>
    public void ShowRequests(List<RequestToJoinClan> waiting)
    {
        foreach (var item in RequestItems.Where(item => !waiting.Contains(item.request)))
            item.SceneObject.Destroy();
        waiting.ForEach(AddRequestToJoinClan);
    }

    public void AddRequestToJoinClan(RequestToJoinClan request)
    {
        if (!RequestItems.Any(item => item.request.Equals(request)))
            Add(Panel.requestToJoinClanTemplate, item => item.Init(request));
    }

    public void AddJoinClanMessage() => Add(Panel.joinClanMessageTemplate, _ => { });
}
