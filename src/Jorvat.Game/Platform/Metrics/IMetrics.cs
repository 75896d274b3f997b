namespace Jorvat.Game.Platform;

/// <summary>A service for nested events, errors, revenue and what is known of a player.</summary>
public interface IMetrics
{
    void Activate(MetricsConfiguration configuration);

    void ResumeSession();

    void PauseSession();

    /// <param name="parameters">Each value is such a map again, or a list of texts.</param>
    void ReportEvent(string name, Dictionary<string, object?> parameters);

    void ReportError(string message, string stackTrace);

    /// <param name="attributes">Each value is a boolean, a text or a number.</param>
    void ReportUserProfile(params (string Name, object Value)[] attributes);

    void ReportRevenue(Revenue revenue);

    /// <summary>Answers once, later, with the id and an error or null.</summary>
    void RequestDeviceId(Action<string, string?> answer);
}
