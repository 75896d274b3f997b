namespace Jorvat.Playtest;

/// <summary>The clock of one player's machine. Its date can be set; its stopwatch, like a real one, cannot.</summary>
public sealed class DeviceClock(TimeProvider truth) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override long TimestampFrequency => truth.TimestampFrequency;
    public override TimeZoneInfo LocalTimeZone => truth.LocalTimeZone;

    public override long GetTimestamp() => truth.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => truth.GetUtcNow() + Ahead;
}
