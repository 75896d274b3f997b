namespace Jorvat.Server.Wire;

/// <summary>
/// The machine's clock, but a year on while it stands in 1970, as it does without a battery. The game counts its stamps
/// from 1971 and refuses negative ones.
/// </summary>
sealed class GameClock(TimeProvider machine) : TimeProvider
{
    public override long TimestampFrequency => machine.TimestampFrequency;
    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override long GetTimestamp() => machine.GetTimestamp();

    public override DateTimeOffset GetUtcNow() =>
        machine.GetUtcNow() is var now && now.Year < 1971 ? now.AddYears(1) : now;
}
