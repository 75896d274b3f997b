/*
 * Stores the conversion data that the attribution service delivers and posts it to the backend
 * when a profile has loaded. Data and profile can arrive in either order: the data waits in a
 * static field, and ProfileLoaded does nothing until it is there. An accepted request sets a
 * stored mark and ends the subscriptions, while a failed one leaves them in place, so the next
 * profile event tries again.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Analytics;

/// <summary>Hears how the installation was acquired, and passes that on to the backend once.</summary>
public sealed class AttributionTrackerCallbacks : Component, IAttributionListener
{
    public const string SentKey = "ATTRIBUTION_CONVERSION_SENT";

    static string? conversionData;

    bool networkTransferInProgress;

    public void OnConversionData(string data)
    {
        WriteLog(nameof(OnConversionData), data);
        conversionData = data;
    }

    public void OnConversionDataFailed(string error) => WriteLog(nameof(OnConversionDataFailed), error);

    public void OnAppOpenAttribution(string data) => WriteLog(nameof(OnAppOpenAttribution), data);

    public void OnAppOpenAttributionFailed(string error) => WriteLog(nameof(OnAppOpenAttributionFailed), error);

    public void OnLegacyConversionData(string data) => conversionData = data;

    protected override void OnCreated() => SceneObject.Name = Loading.AttributionObjectName;

    protected override void OnStarted()
    {
        Dispatcher.Subscribe(EventId.AfterHangarInit, ProfileLoaded);
        Dispatcher.Subscribe(EventId.ProfileInfoLoadedFromServer, ProfileLoaded);
    }

    protected override void OnDestroyed() => Unsubscribe();

    /// <summary>
    /// Without an AttributionImpl instance the text is not logged, but OnConversionData still keeps
    /// its data.
    /// </summary>
    static void WriteLog(string method, string text) => AttributionImpl.Instance?.service.WriteLog(method, text);

    void Unsubscribe()
    {
        Dispatcher.Unsubscribe(EventId.AfterHangarInit, ProfileLoaded);
        Dispatcher.Unsubscribe(EventId.ProfileInfoLoadedFromServer, ProfileLoaded);
    }

    void ProfileLoaded(EventId id, EventInfo? info)
    {
        // Two bus events lead here, so one may follow while the request of the other is still
        // open; the flag turns it away. The stored mark does the same after an acceptance.
        if (networkTransferInProgress || SettingsStore.GetInt(SentKey) == 1 || string.IsNullOrEmpty(conversionData))
            return;
        var request = Manager.Instance.CreateRequest("/attribution/conversion");
        request.Form.Add("conversionData", conversionData);
        // Raised before the event and the request go out, so a profile event arriving in between
        // cannot start a second transfer.
        networkTransferInProgress = true;
        Dispatcher.Send(EventId.AppInstalled, new EventInfo_SimpleEvent());
        Manager.StartAsyncRequest(request, OnAccepted, OnFailed);
    }

    void OnAccepted(Response answer)
    {
        SettingsStore.SetInt(SentKey, 1);
        Unsubscribe();
        networkTransferInProgress = false;
    }

    void OnFailed(Response answer)
    {
        networkTransferInProgress = false;
        Log.Error("AttributionTrackerCallbacks: error while sending conversion data.");
    }
}
