using System.Text.RegularExpressions;

namespace Jorvat.Server.Wire;

/// <summary>The standard header in which a client names its system's locale.</summary>
static partial class AcceptLanguage
{
    public const string Header = "Accept-Language";

    [GeneratedRegex("^ *[a-zA-Z]{2,3}(?:-[a-zA-Z]{4})?-([a-zA-Z]{2})(?![a-zA-Z0-9])")]
    private static partial Regex FirstRegion { get; }

    public static bool IsRussian(string? header) =>
        (header ?? "").TrimStart().StartsWith("ru", StringComparison.OrdinalIgnoreCase);

    /// <summary>"br" for "pt-BR,en;q=0.5"; none when the first locale names no country.</summary>
    public static string? CountryOf(string? header) =>
        FirstRegion.Match(header ?? "") is { Success: true } match ? match.Groups[1].Value.ToLowerInvariant() : null;
}
