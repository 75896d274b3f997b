namespace Jorvat.Server.Scores;

/// <summary>One ranked list.</summary>
/// <param name="Period">The number of a week, or <see cref="AllTime"/>.</param>
/// <param name="Area">"world", "clans", or a kind of area and its name, as in "country:de".</param>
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

    /// <summary>Which country, region or city it is.</summary>
    public string Locality => Area.Split(':', 2).ElementAtOrDefault(1) ?? "";
}
