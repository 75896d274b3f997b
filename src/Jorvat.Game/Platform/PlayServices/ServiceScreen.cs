namespace Jorvat.Game.Platform;

/// <summary>A game service's own screens.</summary>
public enum ServiceScreen
{
    Achievements,
    Leaderboards,
}
