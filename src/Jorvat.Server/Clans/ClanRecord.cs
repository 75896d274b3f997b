namespace Jorvat.Server.Clans;

/// <summary>A clan as the client reads it. Place and score are those of all time, except in a list of the week.</summary>
sealed record ClanRecord
{
    public required int Id { get; init; }
    public required string Name { get; init; }
    public required string Slogan { get; init; }

    /// <summary>The name of the emblem's sprite.</summary>
    public required string Image { get; init; }
    public int Place { get; init; }
    public int Score { get; init; }
    public required int MembersCount { get; init; }
}
