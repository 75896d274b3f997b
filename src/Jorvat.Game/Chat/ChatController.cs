namespace Jorvat.Game.Chat;

/// <summary>Answers for chat requests. The hangar has no chat, so there never is one.</summary>
public sealed class ChatController : Component
{
    public static bool CheckRequest(int profileId) => false;
}
