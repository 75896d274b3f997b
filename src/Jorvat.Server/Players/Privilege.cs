namespace Jorvat.Server.Players;

/// <summary>A player's rights in the chat, in the numbers that the client knows.</summary>
public enum Privilege
{
    None,
    Moderator,
    Administrator,
}
