using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Chat;

/// <summary>A friend request, with the buttons that accept and decline it.</summary>
public sealed class ChatItemRequestToAddAsFriend : ChatItem
{
    public required UiItem btnOkUiItem;
    public required UiItem btnCancelUiItem;

    public RequestToAddAsFriend request { get; private set; } = null!;

    public void Init(RequestToAddAsFriend shown) => Init((request = shown).Sender);

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOkUiItem.Clicked += Accept;
        btnCancelUiItem.Clicked += Decline;
    }

    void Accept()
    {
        Log.Warning($"OnAcceptFriendshipRequest: {player.Id}");
        FriendsManager.AcceptFriendshipRequest(player.Id, () => OnAnswered("ChatAcceptedRequestToAddAsFriend"));
    }

    void Decline()
    {
        Log.Warning($"OnDeclineFriendshipRequest: {player.Id}");
        FriendsManager.DeclineFriendshipRequest(player.Id, () => OnAnswered("ChatDeclinedRequestToAddAsFriend"));
    }

    void OnAnswered(string textKey)
    {
        if (ChatManager.Instance is not { } chat)
            return;
        if (!IsDestroyed)
            (parentChatPage as FriendsChatPage)?.Remove(this);
        ChatNotice.Tell(textKey, player);

        // The box closes the chat, so no poll would correct the badges.
        chat.LoadFriendsMessages();
    }
}
