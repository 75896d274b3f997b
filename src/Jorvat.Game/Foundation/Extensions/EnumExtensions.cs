/*
 * Inserts a space at the word boundaries of a member's name.
 */
using System.Text.RegularExpressions;

namespace Jorvat.Game.Foundation;

/// <summary>Turns enumeration members into words.</summary>
public static partial class EnumExtensions
{
    /// <summary>"IRCMLaunched" becomes "IRCM Launched".</summary>
    public static string ToFriendlyString(this Enum value) => WordBoundary().Replace(value.ToString(), " ");

    /// <summary>
    /// The alternatives match positions, not characters, so the replacement loses nothing: "Level2"
    /// becomes "Level 2".
    /// </summary>
    [GeneratedRegex(
        "(?<=[A-Z])(?=[A-Z][a-z]) | (?<=[^A-Z])(?=[A-Z]) | (?<=[A-Za-z])(?=[^A-Za-z])",
        RegexOptions.IgnorePatternWhitespace
    )]
    private static partial Regex WordBoundary();
}
