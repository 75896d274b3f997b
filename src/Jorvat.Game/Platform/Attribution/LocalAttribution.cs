/*
 * Writes sessions, events and log lines to a report file. Initialize only keeps the app id and the
 * listener, so it must come before Start, which opens the file, records the session and answers
 * with fixed conversion data through a timer.
 */
namespace Jorvat.Game.Platform;

/// <summary>Collects attribution events in a local file. No campaign leads here, so every installation is organic.</summary>
public sealed class LocalAttribution : IAttribution
{
    const string Conversion = """{"source":"organic"}""";

    readonly ReportFile file = new("attribution");
    IAttributionListener? receiver;
    string application = "";

    public void Initialize(string developerKey, string appId, IAttributionListener listener)
    {
        application = appId;
        receiver = listener;
    }

    public void Start()
    {
        file.Open();
        file.Append("session", "start", application);
        Timers.After(0, () => receiver?.OnConversionData(Conversion));
    }

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) =>
        file.Append("event", name, values);

    public void WriteLog(string method, string text) => file.Append("log", method, text);
}
