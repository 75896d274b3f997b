namespace Jorvat.Game.Chat;

/// <summary>A friend's row, which opens the conversation.</summary>
public sealed class ChatItemMessageFriendsPage : ChatItemMessage
{
    public required UiItem friendLastMessageUiItem;

    /// <summary>The player has seen this message, or a later one that the row does not show yet.</summary>
    public bool WasRead { get; set; }

    public void OpenFriendChat() => ChatManager.Instance?.chatController?.OpenChatWithFriend(player);

    protected override void OnCreated()
    {
        base.OnCreated();
        friendLastMessageUiItem.Clicked += OpenFriendChat;
    }
}
