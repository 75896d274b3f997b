using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>One page of a leaderboard. The game has no leaderboards, so it shows nothing and is never scrolled.</summary>
public class ScoresPage : Component
{
    public static bool IsScrolling { get; set; }

    public virtual void AddItem(Dictionary<string, object?> row) { }

    public virtual void Reposition() { }

    public virtual void UpdatePlayer(Player player) { }

    public virtual void Clear() { }
}
