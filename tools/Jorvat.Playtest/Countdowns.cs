using System.Globalization;
using System.Text.RegularExpressions;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Reads countdowns such as "1h 20m" in the game's language.</summary>
static class Countdowns
{
    public const string Mark = "until Unix time";

    static readonly (string Key, long Seconds)[] Units =
    [
        ("TimeDays", Clock.DAY_SECONDS),
        ("TimeHours", Clock.HOUR_SECONDS),
        ("TimeMinutes", Clock.MINUTE_SECONDS),
        ("TimeSeconds", 1),
    ];

    /// <summary>Puts the moment at which a countdown ends in its place, as that stays the same.</summary>
    public static string Settle(string text)
    {
        var units = Units.ToDictionary(unit => Localizer.GetText(unit.Key), unit => unit.Seconds);
        var part = $@"(\d+) ?({string.Join('|', units.Keys.Select(Regex.Escape))})(?![a-zа-я])";
        return Regex.Replace(text, $"{part}( {part})*", countdown => $"({Mark} {EndOf(countdown.Value)})");

        long EndOf(string countdown) =>
            (long)GameData.CorrectedCurrentTimeStamp
            + Regex
                .Matches(countdown, part)
                .Sum(unit =>
                    long.Parse(unit.Groups[1].Value, CultureInfo.InvariantCulture) * units[unit.Groups[2].Value]
                );
    }
}
