namespace Jorvat.Game.Platform;

/// <summary>Whether an <see cref="IEventReporter"/> can work.</summary>
public enum ReporterStatus
{
    Ready,
    StorageRefused,
    Unknown,
}
