namespace Jorvat.Game.Analytics;

/// <summary>Takes the events meant for an attribution service. The game has none, so they are dropped.</summary>
public sealed class AttributionImpl : Component
{
    public static void TrackRichEvent(string eventName, Dictionary<string, string> eventValues) { }
}
