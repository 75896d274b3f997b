namespace Jorvat.Engine.Hosting;

/// <summary>A clock that moves only when it is told to.</summary>
public sealed class ManualClock(DateTimeOffset start) : TimeProvider
{
    long elapsedTicks;

    public ManualClock()
        : this(new(2026, 3, 10, 12, 0, 0, TimeSpan.Zero)) { }

    /// <summary>A sixtieth of a second.</summary>
    public static TimeSpan Frame { get; } = TimeSpan.FromTicks(166_667);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public void Advance(TimeSpan time) => elapsedTicks += time.Ticks;

    public override long GetTimestamp() => elapsedTicks;

    public override DateTimeOffset GetUtcNow() => start.AddTicks(elapsedTicks);
}
