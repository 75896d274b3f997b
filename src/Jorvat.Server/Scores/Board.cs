using Jorvat.Server.Players;

namespace Jorvat.Server.Scores;

/// <summary>One ranked list.</summary>
/// <param name="Period">The number of a week, or <see cref="AllTime"/>.</param>
/// <param name="Area">"world", "clans", or a kind of area and which one, as in "country:de".</param>
readonly record struct Board(int Period, string Area)
{
    public const int AllTime = 0;
    public const string World = "world";
    public const string Country = "country";
    public const string Region = "region";
    public const string City = "city";
    public const string Clans = "clans";

    /// <summary>The area's key in answers and options.</summary>
    public string Kind => Area.Split(':')[0];

    /// <summary>What a tab and a prize call the area.</summary>
    public string Name =>
        Area.Split(':', 2) switch
        {
            [Country, var code] => code.ToUpperInvariant(),
            [_, var name] => name,
            _ => "",
        };

    public static string AreaOf(string kind, string name) => $"{kind}:{name}";

    /// <summary>Whoever hides his flag is in no local list, which would give him away.</summary>
    public static IEnumerable<string> AreasOf(PlayerFacts player)
    {
        yield return World;
        if (player.HidesFlag)
            yield break;
        if (player.Country != PlayerState.UnknownCountry)
            yield return AreaOf(Country, player.Country);
        if (player.Region != PlayerState.UnknownPlace)
            yield return AreaOf(Region, player.Region);
        if (player.City != PlayerState.UnknownPlace)
            yield return AreaOf(City, player.City);
    }
}
