// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Matchmaking;

/// <summary>Chooses the room for a battle by the server's rules.</summary>
public static class MatchMaker
{
    public static List<object?>? Rules { get; private set; }
    public static HashSet<string> SpecialCountries { get; private set; } = [];

    public static void SetMatchmakerRules(List<object?>? rules) => Rules = rules;

    public static void SetSpecialCountries(HashSet<string> countries) => SpecialCountries = countries;

    public static Dictionary<int, List<int>> PlayersCountByTeams { get; } = [];
}
