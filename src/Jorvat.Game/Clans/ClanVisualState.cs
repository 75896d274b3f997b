namespace Jorvat.Game.Clans;

/// <summary>What a clan's row can stand for.</summary>
[Flags]
public enum ClanVisualState
{
    None = 1,

    /// <summary>The player's own clan.</summary>
    Self = 2,
}
