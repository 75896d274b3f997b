namespace Jorvat.Game.Platform;

/// <summary>The platform's service for achievements and leaderboards. The desktop has none, so nobody signs in.</summary>
public static class GameServices
{
    /// <summary>Null while nobody is signed in.</summary>
    public static string? UserId { get; set; }
}
