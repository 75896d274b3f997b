namespace Jorvat.Game.Hud.QuickChat;

/// <summary>Says which quick command a button sends.</summary>
public sealed class BattleChatCommandItem : Component
{
    public required BattleChatCommands.Id id;
}
