namespace Jorvat.Game.Scores;

/// <summary>The part of a row by which a replay tells that it is being overtaken.</summary>
public sealed class ScoresItemCollision : Component
{
    public required Widget area;

    /// <summary>Coming from below. It still holds after a long frame has carried it right past the other.</summary>
    public bool HasReached(ScoresItemCollision other) => area.WorldRect.Top >= other.area.WorldRect.Bottom;
}
