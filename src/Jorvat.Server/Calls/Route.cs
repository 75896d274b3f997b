namespace Jorvat.Server.Calls;

/// <summary>What runs for a path, and whether the caller must show a token first.</summary>
sealed record Route(Action<Call> Run, bool NeedsSession = true)
{
    public string PathId { get; init; } = "";
}
