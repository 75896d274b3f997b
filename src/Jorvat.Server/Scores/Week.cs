using Jorvat.Server.Wire;

namespace Jorvat.Server.Scores;

/// <summary>Weeks run from Monday 00:00 UTC, and are numbered from the first Monday of 1970.</summary>
static class Week
{
    public const int Seconds = 7 * Moment.SecondsPerDay;

    /// <summary>1970 began on a Thursday.</summary>
    const int Lead = 3 * Moment.SecondsPerDay;

    public static int Of(Moment moment) => (int)((moment.Unix + Lead) / Seconds);

    /// <summary>Unix time.</summary>
    public static long EndOf(int week) => (week + 1L) * Seconds - Lead;
}
