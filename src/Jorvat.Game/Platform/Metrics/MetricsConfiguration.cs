namespace Jorvat.Game.Platform;

/// <summary>How a metrics service is to work. The timeout is in seconds.</summary>
public sealed record MetricsConfiguration(
    string ApiKey,
    int SessionTimeout,
    bool Logs,
    bool HandleFirstActivationAsUpdate,
    bool StatisticsSending,
    bool LocationTracking
);
