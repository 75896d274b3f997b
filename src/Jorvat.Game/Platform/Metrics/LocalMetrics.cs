/*
 * Passes each kind of report through Write to one report file, but only while collecting is on.
 * TryOpen opens the file before it hands out the object, and Activate then decides from
 * StatisticsSending whether anything is written.
 */
namespace Jorvat.Game.Platform;

/// <summary>Collects metrics in a local file.</summary>
public sealed class LocalMetrics : IMetrics
{
    readonly ReportFile file = new("metrics");
    bool collecting;

    /// <summary>
    /// Private, so that TryOpen is the only way in and nobody holds an instance whose file failed
    /// to open.
    /// </summary>
    LocalMetrics() { }

    /// <summary>Null if the player's folder takes no reports.</summary>
    public static IMetrics? TryOpen() => new LocalMetrics() is var metrics && metrics.file.Open() ? metrics : null;

    public void Activate(MetricsConfiguration configuration) => collecting = configuration.StatisticsSending;

    public void ResumeSession() => Write("session", "resume", null);

    public void PauseSession() => Write("session", "pause", null);

    public void ReportEvent(string name, Dictionary<string, object?> parameters) => Write("event", name, parameters);

    public void ReportError(string message, string stackTrace) => Write("error", message, stackTrace);

    /// <summary>
    /// The map is built before Write checks collecting, so a name given twice throws even while
    /// nothing is collected.
    /// </summary>
    public void ReportUserProfile(params (string Name, object Value)[] attributes) =>
        Write("profile", "update", attributes.ToDictionary());

    public void ReportRevenue(Revenue revenue) =>
        Write(
            "revenue",
            revenue.ProductId,
            new Dictionary<string, object?>
            {
                ["price"] = revenue.Price,
                ["currency"] = revenue.Currency,
                ["quantity"] = revenue.Quantity,
                ["receipt"] = revenue.Receipt?.Data,
                ["signature"] = revenue.Receipt?.Signature,
            }
        );

    /// <summary>
    /// Answers whether or not metrics are collected, with an id that is made once and then kept in
    /// the settings.
    /// </summary>
    public void RequestDeviceId(Action<string, string?> answer) =>
        Timers.After(0, () => answer(LocalId.Of("MetricsDeviceId"), null));

    void Write(string kind, string title, object? values)
    {
        // Reports made before Activate are dropped, not kept for later.
        if (collecting)
            file.Append(kind, title, values);
    }
}
