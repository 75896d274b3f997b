namespace Jorvat.Server.Clans;

/// <summary>A player's application to a clan. A rejected one is kept, so that he cannot pester the clan.</summary>
sealed record ClanRequest
{
    public required int Id { get; init; }
    public required int Clan { get; init; }
    public required int Player { get; init; }

    /// <summary>Unix time.</summary>
    public required long Created { get; init; }
    public required bool IsRejected { get; init; }
}
