using Jorvat.Server.Players;

namespace Jorvat.Server.Scores;

/// <summary>What a player has won in a week's tournament.</summary>
/// <param name="Area">The kind of area, such as "country".</param>
/// <param name="Name">The area's or the clan's name, to be shown.</param>
public sealed record Prize(string Area, string Name, int Place, Money Price);
