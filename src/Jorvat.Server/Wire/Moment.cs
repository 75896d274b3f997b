namespace Jorvat.Server.Wire;

/// <summary>A point in time on each of the game's calendars.</summary>
readonly record struct Moment(DateTimeOffset Time)
{
    public const int SecondsPerDay = 86_400;

    /// <summary>An earlier time is that of a clock without a battery.</summary>
    const int FirstYear = 2026;

    public long Unix => Time.ToUnixTimeSeconds();

    /// <summary>Seconds since 1971, the clock of fuel, deliveries, rents and saves.</summary>
    public double Stamp => Time.ToUnixTimeMilliseconds() / 1000.0 - 365 * SecondsPerDay;

    /// <summary>The number of the game day, which changes at midnight UTC.</summary>
    public int Day => (int)(Unix / SecondsPerDay);

    public bool IsCredible => Time.Year >= FirstYear;

    /// <summary>Unix time at which the next game day starts.</summary>
    public long NextDay => (Day + 1L) * SecondsPerDay;
}
