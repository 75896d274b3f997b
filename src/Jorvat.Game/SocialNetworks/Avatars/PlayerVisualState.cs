namespace Jorvat.Game.SocialNetworks;

/// <summary>What the badges beside a player can tell.</summary>
[Flags]
public enum PlayerVisualState
{
    /// <summary>Set for everybody.</summary>
    None = 1,
    Self = 2,
    Online = 4,
    Offline = 8,
    Vip = 16,
}
