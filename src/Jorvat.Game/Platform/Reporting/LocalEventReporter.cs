namespace Jorvat.Game.Platform;

/// <summary>Collects analytics events in a local file.</summary>
public sealed class LocalEventReporter : IEventReporter
{
    readonly ReportFile file = new("events");
    bool collecting;

    public Task<ReporterStatus> CheckDependencies() =>
        Task.FromResult(file.Open() ? ReporterStatus.Ready : ReporterStatus.StorageRefused);

    public void EnableCollection() => collecting = true;

    public void SetUserProperty(string name, string value)
    {
        if (collecting)
            file.Append("property", name, value);
    }

    public void Report(string eventName, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        if (collecting)
            file.Append("event", eventName, parameters.ToArray().ToDictionary());
    }
}
