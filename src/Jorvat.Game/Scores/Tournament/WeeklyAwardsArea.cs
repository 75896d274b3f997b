namespace Jorvat.Game.Scores;

/// <summary>The leaderboards on which the weekly tournament pays. The names in lower case are the backend's keys.</summary>
public enum WeeklyAwardsArea
{
    World,
    Country,
    Region,
    Clans,
}
