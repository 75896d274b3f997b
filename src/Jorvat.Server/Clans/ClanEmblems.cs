using System.Xml.Linq;

namespace Jorvat.Server.Clans;

/// <summary>The emblems that a clan chooses from. The game's sprites are baked from the same drawing.</summary>
static class ClanEmblems
{
    static readonly XElement Sheet = Load();

    public static string[] Names { get; } = [.. Sheet.Elements().Select(symbol => (string)symbol.Attribute("id")!)];

    /// <summary>An SVG element with one symbol for each name.</summary>
    public static string Drawing { get; } = Sheet.ToString(SaveOptions.DisableFormatting);

    /// <summary>What an emblem shows, for those who cannot see it.</summary>
    /// <param name="language">"en" or "ru".</param>
    public static string Describe(string name, string language) =>
        Sheet
            .Elements()
            .Where(symbol => (string?)symbol.Attribute("id") == name)
            .Select(symbol => (string)symbol.Attribute($"data-{language}")!)
            .FirstOrDefault("");

    static XElement Load()
    {
        using var stream = typeof(ClanEmblems).Assembly.GetManifestResourceStream("clan-emblems.svg")!;
        return XElement.Load(stream);
    }
}
