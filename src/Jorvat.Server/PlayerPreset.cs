namespace Jorvat.Server;

/// <summary>What a player is like at the first visit.</summary>
public enum PlayerPreset
{
    Newcomer,

    /// <summary>Past the tutorials and the agreement, of a high level, rich, and with no window waiting.</summary>
    Veteran,
}
