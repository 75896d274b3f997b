namespace Jorvat.Game.Platform;

/// <summary>A service that learns where an installation came from, and what became of it.</summary>
public interface IAttribution
{
    void Initialize(string developerKey, string appId, IAttributionListener listener);

    void Start();

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    void WriteLog(string method, string text);
}
