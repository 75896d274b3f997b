using Jorvat.Game.Data;

namespace Jorvat.Game.Chat;

/// <summary>The private conversation with one friend.</summary>
public sealed class FriendChatPage : ChatPage
{
    public required Player Friend { get; init; }
}
