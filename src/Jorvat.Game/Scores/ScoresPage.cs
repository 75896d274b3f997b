namespace Jorvat.Game.Scores;

/// <summary>Tells whether a leaderboard is being scrolled, which is never: the game has no leaderboards.</summary>
public class ScoresPage : Component
{
    public static bool IsScrolling { get; set; }
}
