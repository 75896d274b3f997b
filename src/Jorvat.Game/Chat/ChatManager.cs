namespace Jorvat.Game.Chat;

/// <summary>What the Back key asks of a chat. The hangar has no chat, so no scene holds one.</summary>
public sealed class ChatManager : Component
{
    public static ChatManager? Instance { get; set; }

    /// <summary>Whether the list of friends or a private chat is the current room.</summary>
    public static bool ShowsFriends => false;

    /// <summary>Goes from a private chat back to the list of friends. False when none is open.</summary>
    public bool LeavePrivateChat() => false;
}
