namespace Jorvat.Server.Calls;

/// <summary>What runs for a path, and whether the caller must show a token first.</summary>
sealed record Route(Action<Call> Run, bool NeedsSession = true)
{
    /// <summary>It hashes a password, and so waits its turn with the others that do.</summary>
    public bool IsSlow { get; init; }
    public string PathId { get; init; } = "";
}
