// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Analytics.Attribution;

/// <summary>Tells the attribution service what players do.</summary>
public sealed class AttributionImpl : Component
{
    public static void TrackRichEvent(string eventName, Dictionary<string, string> eventValues) { }
}
