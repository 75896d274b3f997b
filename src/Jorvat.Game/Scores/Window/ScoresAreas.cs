namespace Jorvat.Game.Scores;

/// <summary>The keys of the leaderboards' areas, as the backend and the window's upper switch name them.</summary>
public static class ScoresAreas
{
    public const string World = "world";
    public const string Country = "country";
    public const string Region = "region";
    public const string City = "city";
    public const string Clans = "clans";
    public const string Friends = "friends";

    /// <summary>As it stands inside text keys.</summary>
    public static string Capitalised(string area) => area is [] ? "" : char.ToUpperInvariant(area[0]) + area[1..];
}
