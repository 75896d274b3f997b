using Jorvat.Server.Players;
using Jorvat.Server.Scores;

namespace Jorvat.Server.Tuning;

/// <summary>The options' "TournamentAwards": what a week's best places win in each kind of area.</summary>
sealed record TournamentRules
{
    public const int LastPaidPlace = 10;

    /// <summary>The game's page has a line for each of the first three places, and one for the rest.</summary>
    const int Lines = 4;

    /// <summary>Whether bots take places in the lists.</summary>
    public bool RankBots { get; init; } = true;
    public Award[] World { get; init; } = [];
    public Award[] Country { get; init; } = [];
    public Award[] Region { get; init; } = [];
    public Award[] Clans { get; init; } = [];

    public bool IsSound =>
        new[] { World, Country, Region, Clans }.All(awards =>
            awards.Length <= Lines
            && awards.Index().All(line => line.Item.Place == line.Index + 1 && line.Item.Price.Value > 0)
        );

    public Money? PrizeFor(Board board, int place) =>
        AwardsOf(board.Kind).ElementAtOrDefault(Math.Min(place, Lines) - 1)?.Price;

    Award[] AwardsOf(string kind) =>
        kind switch
        {
            Board.World => World,
            Board.Country => Country,
            Board.Region => Region,
            Board.Clans => Clans,
            _ => [],
        };

    public sealed record Award(int Place, Money Price);
}
