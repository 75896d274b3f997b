// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Squads.Chat;

/// <summary>The hangar's chat.</summary>
public sealed class ChatManager : Component
{
    public static ChatManager? Instance { get; set; }

    /// <summary>Goes from a private chat back to the list of friends. False when none is open.</summary>
    public bool LeavePrivateChat() => false;
}
