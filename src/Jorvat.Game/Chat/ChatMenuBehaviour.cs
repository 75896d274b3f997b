using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The chat's menu about a player. The hangar has no chat, so nobody is on the blacklist.</summary>
public sealed class ChatMenuBehaviour : MenuBehaviour
{
    public static bool IsBlacklisted(int playerId) => false;
}
