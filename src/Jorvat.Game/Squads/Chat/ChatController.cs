// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Squads.Chat;

/// <summary>The hangar's chat and its requests.</summary>
public sealed class ChatController : Component
{
    public static bool CheckRequest(int profileId) => false;
}
