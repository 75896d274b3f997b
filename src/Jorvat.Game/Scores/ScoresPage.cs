// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Scores;

/// <summary>One list of the leaderboard.</summary>
public class ScoresPage : Component
{
    public static bool IsScrolling { get; set; }
}
