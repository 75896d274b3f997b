using Jorvat.Game.Ui;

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

    /// <summary>The backend calls a country by its code, and the other areas as the player reads them.</summary>
    public static string Readable(string area, string name) => area == Country ? Localizer.GetCountryName(name) : name;

    /// <summary>As it stands inside text keys.</summary>
    public static string Capitalised(string area) => area is [] ? "" : char.ToUpperInvariant(area[0]) + area[1..];
}
