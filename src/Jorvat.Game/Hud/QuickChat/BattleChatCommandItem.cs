namespace Jorvat.Game.Hud;

/// <summary>Says which quick command a button sends.</summary>
public sealed class BattleChatCommandItem : Component
{
    public required BattleChatCommands.Id id;
}
