// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Platform;

/// <summary>The platform's service for achievements and leaderboards.</summary>
public static class GameServices
{
    /// <summary>Null while nobody is signed in.</summary>
    public static string? UserId { get; set; }
}
