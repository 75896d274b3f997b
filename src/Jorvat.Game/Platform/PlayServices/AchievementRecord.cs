namespace Jorvat.Game.Platform;

/// <summary>What a game service holds of one achievement.</summary>
public sealed record AchievementRecord(string Id, double PercentCompleted, DateTimeOffset LastReported)
{
    public bool IsCompleted => PercentCompleted >= 100;
}
