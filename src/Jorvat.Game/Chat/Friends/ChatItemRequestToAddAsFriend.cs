/*
 * Shows a friend request as a row and sends the player's answer through FriendsManager. Either
 * button sets isAnswering. Success ends in OnAnswered, which takes the row off its page, tells the
 * player and reloads the friends' messages; failure ends in AllowRetry, which frees the buttons
 * for another try.
 */
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Chat;

/// <summary>A friend request, with the buttons that accept and decline it.</summary>
public sealed class ChatItemRequestToAddAsFriend : ChatItem
{
    public required UiItem btnOkUiItem;
    public required UiItem btnCancelUiItem;

    /// <summary>
    /// True from a click until a failure, so a second click on either button sends nothing. Success
    /// leaves it set, as the row goes away.
    /// </summary>
    bool isAnswering;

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
        if (isAnswering)
            return;
        isAnswering = true;
        Log.Warning($"OnAcceptFriendshipRequest: {player.Id}");
        FriendsManager.AcceptFriendshipRequest(
            player.Id,
            () => OnAnswered("ChatAcceptedRequestToAddAsFriend"),
            AllowRetry
        );
    }

    void Decline()
    {
        if (isAnswering)
            return;
        isAnswering = true;
        Log.Warning($"OnDeclineFriendshipRequest: {player.Id}");
        FriendsManager.DeclineFriendshipRequest(
            player.Id,
            () => OnAnswered("ChatDeclinedRequestToAddAsFriend"),
            AllowRetry
        );
    }

    void AllowRetry() => isAnswering = false;

    void OnAnswered(string textKey)
    {
        if (ChatManager.Instance is not { } chat)
            return;
        // The page may have been rebuilt while the answer was under way, and this row is then
        // destroyed already.
        if (!IsDestroyed)
            (parentChatPage as FriendsChatPage)?.Remove(this);
        ChatNotice.Tell(textKey, player);

        // The box closes the chat, so no poll would correct the badges.
        chat.LoadFriendsMessages();
    }
}
