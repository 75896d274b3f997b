namespace Jorvat.Game.Platform;

/// <summary>The service that collects analytics events.</summary>
public interface IEventReporter
{
    /// <summary>Makes sure that the service can work. The task may end on another thread.</summary>
    Task<ReporterStatus> CheckDependencies();

    void EnableCollection();

    void SetUserProperty(string name, string value);

    /// <summary>A parameter's value is a text, an integer or a real number.</summary>
    void Report(string eventName, params ReadOnlySpan<(string Name, object? Value)> parameters);
}
