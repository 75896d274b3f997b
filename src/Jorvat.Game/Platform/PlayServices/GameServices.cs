namespace Jorvat.Game.Platform;

/// <summary>The platform's service for achievements, a leaderboard and counted events.</summary>
public static class GameServices
{
    /// <summary>The desktop answers as the Android edition, as it does to the backend.</summary>
    public static ServicePlatform Platform { get; set; } = ServicePlatform.Android;

    public static IGameService Active { get; set; } = new LocalGameService();

    /// <summary>What the backend is told of the user. The local service has no accounts, and leaves it null.</summary>
    public static string? UserId { get; set; }

    public static bool IsSignedIn => Active.LocalUser is { IsAuthenticated: true };
}
