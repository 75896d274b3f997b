namespace Jorvat.Game.Platform;

/// <summary>The engine's real time, for code that takes a <see cref="TimeProvider"/> before the host is known.</summary>
sealed class EngineClock : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(Time.RealPrecise * TimestampFrequency);
}
