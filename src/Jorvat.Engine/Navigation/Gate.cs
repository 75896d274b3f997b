namespace Jorvat.Engine.Navigation;

/// <summary>A stretch of border between two patches, with its ends as one who passes through sees them.</summary>
readonly record struct Gate(Vector2 Left, Vector2 Right)
{
    /// <summary>Where the way from one point to another passes the gate with the least detour.</summary>
    public Vector2 Crossing(Vector2 from, Vector2 to)
    {
        var alongZ = Left.X == Right.X;
        var before = MathF.Abs(alongZ ? from.X - Left.X : from.Y - Left.Y);
        var after = MathF.Abs(alongZ ? to.X - Left.X : to.Y - Left.Y);
        var best = before > 0 ? Vector2.Lerp(from, to, before / (before + after)) : from;
        return Vector2.ClampNative(best, Vector2.MinNative(Left, Right), Vector2.MaxNative(Left, Right));
    }
}
