// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Analytics.Metrics;

/// <summary>Reports the signals to the second analytics service.</summary>
public sealed class MetricsWrapper : Component;
