/*
 * Turns a number of seconds into a localized text of two or three units, and converts between
 * DateTime and Unix seconds. GetTimerString picks the units by size, and Join puts them together.
 */
using System.Globalization;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Tools;

/// <summary>The texts of countdowns and durations, and dates in Unix time.</summary>
public static class Clock
{
    public const int MINUTE_SECONDS = 60;
    public const int HOUR_SECONDS = 60 * MINUTE_SECONDS;
    public const int DAY_SECONDS = 24 * HOUR_SECONDS;
    public const int MONTH_SECONDS = 30 * DAY_SECONDS;
    public const int YEAR_SECONDS = 365 * DAY_SECONDS;

    /// <summary>"1h 0m" for a countdown; trimmed, for use inside a sentence, "1 h".</summary>
    public static string GetTimerString(long seconds, bool trimmedResult = false)
    {
        var days = (seconds / DAY_SECONDS, "TimeDays");
        var hours = (seconds % DAY_SECONDS / HOUR_SECONDS, "TimeHours");
        var minutes = (seconds % HOUR_SECONDS / MINUTE_SECONDS, "TimeMinutes");
        var rest = (seconds % MINUTE_SECONDS, "TimeSeconds");
        // 90,000 seconds give 1 day and 1 hour, 3,725 give 1 hour, 2 minutes and 5 seconds, and 45
        // give 0 minutes and 45 seconds. Units too small for the chosen form are cut off, not
        // rounded.
        return seconds switch
        {
            >= DAY_SECONDS => Join(days, hours, default, trimmedResult),
            >= HOUR_SECONDS => Join(hours, minutes, rest, trimmedResult),
            _ => Join(minutes, rest, default, trimmedResult),
        };
    }

    /// <summary>As the game's language writes a date.</summary>
    public static string GetDateString(DateTime date) =>
        date.ToString(Localizer.GetText("ChatDatePattern"), CultureInfo.InvariantCulture);

    /// <summary>
    /// The result is in UTC, as the epoch is.
    /// </summary>
    public static DateTime UnixTimeStampToDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>
    /// A date of unspecified kind is taken as local time. Floor rounds down, so half a second
    /// before 1970 gives -1.
    /// </summary>
    public static double DateTimeToUnixTimeStamp(DateTime date) =>
        Math.Floor((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    static string Join(
        (long Count, string Unit) first,
        (long Count, string Unit) second,
        (long Count, string Unit) third,
        bool trimmed
    )
    {
        var middle = trimmed && second.Count == 0 ? "" : Text(second);
        // A third part of zero is dropped, trimmed or not. This also covers default, whose count
        // is 0 and whose unit is null.
        var last = third.Count == 0 ? "" : $" {Text(third)}";
        return $"{Text(first)} {middle}{last}".Trim(' ');

        string Text((long Count, string Unit) part) =>
            $"{part.Count}{(trimmed ? " " : "")}{Localizer.GetText(part.Unit)}";
    }
}
