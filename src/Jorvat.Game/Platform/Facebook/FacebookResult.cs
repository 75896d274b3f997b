namespace Jorvat.Game.Platform;

/// <summary>How a request to Facebook or one of its dialogs ended.</summary>
public sealed record FacebookResult
{
    public string? Error { get; init; }
    public bool Cancelled { get; init; }
    public string? PostId { get; init; }
    public Dictionary<string, object?> Values { get; init; } = [];
}
