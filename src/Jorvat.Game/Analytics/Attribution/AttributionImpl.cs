/*
 * Configures and starts the attribution service once, then forwards events to it through the
 * static TrackRichEvent. The first component created becomes Instance; a later one destroys itself
 * before it touches the service. An event that arrives while Instance is null is logged as an
 * error and lost, not queued.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Analytics;

/// <summary>Starts the attribution service, and is the one door to it.</summary>
public sealed class AttributionImpl : Component
{
    public required IAttribution service;
    public required IAttributionListener callbacks;
    public string appId = "";

    public static AttributionImpl? Instance { get; set; }

    public static void TrackRichEvent(string eventName, Dictionary<string, string> eventValues)
    {
        if (Instance == null)
        {
            DT.LogError("AttributionImpl.TrackRichEvent(). Instance == NULL!!! The event {0} cant be sent.", eventName);
            return;
        }
        Log.Info($"TrackRichEvent, {eventName}\neventValues = {eventValues.ToJsonString()}");
        Instance.service.SendEvent(eventName, eventValues);
    }

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            DestroyNow();
            return;
        }
        Instance = this;
        SceneObject.IsPersistent = true;
        if (App.IsDevelopmentBuild)
            Log.Info($"Starting attribution for {appId}");
        // The key, the app id and the listener are handed over before Start, so the listener is
        // already known when the service begins to work.
        service.Initialize(ClientSettings.Current.AttributionKey, appId, callbacks);
        service.Start();
    }
}
