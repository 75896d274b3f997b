/*
 * Decides which advert services are usable and runs interstitials for callers that wait on a
 * callback. Each profile load starts a new initialization pass, which replaces the list of usable
 * services when it completes. Show queues those allowed at the requested place, and
 * ShowingCallback tries them one after another until one succeeds or none is left. EndShow then
 * runs the pending callback, which Closing holds; the time limit leads there too.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>Starts the advert services, and shows the interstitials for which the game's flow waits.</summary>
public sealed class ThirdPartyAdsManager : Component
{
    /// <summary>Seconds after which the game goes on without a service's answer.</summary>
    const float ShowTimeLimit = 45;

    static ThirdPartyAdsManager? instance => Sole<ThirdPartyAdsManager>.Instance;

    /// <summary>In the order in which they are tried.</summary>
    public required ThirdPartyAdsService[] services;

    List<ThirdPartyAdsService> initializedServices = [];
    Queue<ThirdPartyAdsService> showingServices = [];
    CancellationTokenSource? cts_initializeServices;
    Action? Closing;

    /// <summary>A purchase has turned the adverts off. From the next start on the backend does that.</summary>
    bool isBoughtOff;

    public static bool IsShowing { get; private set; }
    public static bool IsThisDeviceForMediation { get; private set; }

    /// <summary>Runs the callback exactly once: when the advert is over, or at once when there is none.</summary>
    public static void Show(AdsShowingMode targetPlace, Action closingCallback)
    {
        if (instance == null)
            closingCallback();
        else
            instance.BeginShow(targetPlace, closingCallback);
    }

    public static void SetupService(string serviceName, Dictionary<string, object?> settingsDict)
    {
        // Read before the lookup, so the free days apply even when no service matches the name.
        settingsDict.Extract("freeAdsDays", ref GameData.adsFreeDaysQuantity, necessary: false);
        if (instance?.services.FirstOrDefault(service => service.ParsingKey == serviceName) is { } found)
            found.Setup(ThirdPartyAdsService.AdsSettings.Parse(settingsDict));
        else
            Log.Warning(
                $"All referenced ThirdPartyAdsService doesn't match received settings key \"{serviceName}\"! Try to assign proper parsing key for suitable ThirdPartyAdsService in ThirdPartyAdsManager or check incoming data."
            );
    }

    /// <summary>One service serves all places.</summary>
    public static ThirdPartyAdsService? GetServiceByGamePlacementID(GamePlacementID placement) =>
        instance?.initializedServices.FirstOrDefault();

    public static ThirdPartyAdsService? GetServiceWithName(string platform) =>
        instance?.initializedServices.Find(service => service.ParsingKey == platform);

    protected override void OnCreated()
    {
        Sole<ThirdPartyAdsManager>.Instance = this;
        IapManager.OnPurchased += OnPurchased;
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnProfileInfoLoadedFromServer);
        // Makes a first pass without waiting for the event; a later profile load cancels it and
        // starts afresh.
        OnProfileInfoLoadedFromServer();
    }

    protected override void OnDestroyed()
    {
        IapManager.OnPurchased -= OnPurchased;
        cts_initializeServices = cts_initializeServices.DisposeTokenWithCancel();
        // A component that is no longer the registered instance leaves the services running.
        if (!ReferenceEquals(instance, this))
            return;
        Array.ForEach(services, service => service.Terminate());
        Closing = null;
    }

    /// <summary>
    /// A purchase switches the adverts off only if the settings grant free days; with 0 days they
    /// go on.
    /// </summary>
    void OnPurchased(IapPayment payment) => isBoughtOff = GameData.adsFreeDaysQuantity > 0;

    void OnProfileInfoLoadedFromServer()
    {
        // Cancels the pass under way, so that an older one cannot publish its list after a newer
        // one.
        cts_initializeServices = cts_initializeServices.CancelWithNew();
        InitializeServices_Async(cts_initializeServices.Token).Forget();
    }

    async Task InitializeServices_Async(CancellationToken token)
    {
        IsThisDeviceForMediation = true;
        List<ThirdPartyAdsService> usable = [];
        foreach (var service in services)
        {
            if (service.Initialize())
                usable.Add(service);
            await Frames.Next(token);
        }
        // Published only after the whole pass. Until then, or if the pass is cancelled, lookups
        // keep using the previous list.
        initializedServices = usable;
    }

    void BeginShow(AdsShowingMode targetPlace, Action closingCallback)
    {
        // Settles an earlier show first, so its callback runs before Closing is overwritten.
        EndShow();
        IsShowing = true;
        Closing = closingCallback;
        showingServices = new(
            initializedServices.Where(service =>
                !isBoughtOff && !ProfileInfo.IsBattleTutorial && (service.Settings.ShowingMode & targetPlace) != 0
            )
        );
        // Has to be scheduled before the first attempt: with an empty queue that attempt calls
        // EndShow at once, which must find this call to cancel it. Otherwise it would fire later
        // and cut short another show.
        CallLater(ShowTimeLimit, EndShow);
        // Reporting a failure starts the queue. After a purchase or in the tutorial the queue is
        // empty, so the caller goes on immediately.
        ShowingCallback(success: false);
    }

    void ShowingCallback(bool success)
    {
        // With two services queued, a failure of the first shows the second, and any report from
        // the second ends the show.
        if (success || !showingServices.TryDequeue(out var next))
        {
            EndShow();
            return;
        }
        next.ClosingCallback = ShowingCallback;
        next.ShowInterstitial();
    }

    void EndShow()
    {
        CancelCall(EndShow);
        showingServices.Clear();
        // Emptied before the call, so a callback that calls Show again cannot be run a second time
        // by the EndShow inside BeginShow.
        Interlocked.Exchange(ref Closing, null)?.Invoke();

        // The callback may have begun the next show.
        IsShowing = Closing is not null;
    }
}
