namespace Jorvat.Game.Platform;

/// <summary>Takes every call and does nothing, where there is nowhere to report to.</summary>
public sealed class SilentMetrics : IMetrics
{
    public void Activate(MetricsConfiguration configuration) { }

    public void ResumeSession() { }

    public void PauseSession() { }

    public void ReportEvent(string name, Dictionary<string, object?> parameters) { }

    public void ReportError(string message, string stackTrace) { }

    public void ReportUserProfile(params (string Name, object Value)[] attributes) { }

    public void ReportRevenue(Revenue revenue) { }

    public void RequestDeviceId(Action<string, string?> answer) { }
}
