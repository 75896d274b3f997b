using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Scenes.Analytics;

/// <summary>The services that report what the player does, each into a file in his folder.</summary>
public static class ReportServices
{
    /// <summary>The local service checks no key, but the wrapper stays only with one.</summary>
    public static SceneObject Metrics() =>
        new SceneObject(nameof(MetricsWrapper)).With(new MetricsWrapper { apiKey = "local" });

    /// <summary>How the player came to the game, and by which link to this launch.</summary>
    public static SceneObject Attribution()
    {
        var callbacks = new AttributionTrackerCallbacks();
        return new SceneObject("Attribution").With(
            callbacks,
            new AttributionImpl
            {
                service = new LocalAttribution(),
                callbacks = callbacks,
                appId = GameData.GetBundleId(),
            },
            new AttributionDispatcher(),
            new DeepLinks()
        );
    }
}
