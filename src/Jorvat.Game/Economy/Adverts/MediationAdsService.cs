/*
 * Drives an IAdvertNetwork by its two events. Initialize schedules the start, Started sets
 * isInitialized and requests the first adverts, and Reported turns the network's news into the
 * callbacks of the base class. Adverts can be shown in two ways: ShowInterstitial and
 * ShowRewardedVideo return at once and leave the outcome to OnReported, while the async methods
 * wait for the news of their unit through FirstNewsOf. OnReported hears the news in both cases, so
 * its events are also raised for videos shown by the async way.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Economy;

/// <summary>Starts the advert network with the first hangar, and keeps one interstitial and one video loaded.</summary>
public sealed class MediationAdsService : ThirdPartyAdsService
{
    public required IAdvertNetwork network;
    public required string SdkKey;
    public List<PlacementData> placementData = [];

    /// <summary>
    /// Follows the network's own report of success, not the call to Initialize; until it is true,
    /// nothing is warmed up or shown.
    /// </summary>
    bool isInitialized;

    public override bool HasRewardedVideos => DoesCurrentPlacementHaveContent(PlacementType.Rewarded1);

    public override bool Initialize()
    {
        if (!IsSupportedOnCurrentPlatform || !ThirdPartyAdsManager.IsThisDeviceForMediation || SdkKey == "")
            return false;
        // True only says that the start is under way. The task waits for a hangar scene, and
        // readiness comes later through OnNetworkStarted.
        if (!isInitialized)
            YieldedStart().Forget();
        return true;
    }

    public override void Terminate() => isInitialized = false;

    public override void ShowInterstitial()
    {
        // Without a loaded advert the closing callback is called at once with false, so a caller
        // that goes on after the closing is not left waiting.
        if (!DoesCurrentPlacementHaveContent(PlacementType.Interstitial))
        {
            ClosingCallback(false);
            return;
        }
        RaiseOnRewardedVideoShown();
        // The unit cannot be null here, as the content check above has just found it.
        network.Show(AdvertKind.Interstitial, GetPlacementByType(PlacementType.Interstitial)!);
    }

    public override void ShowRewardedVideo(AdsRewardType rewardType)
    {
        if (HasRewardedVideos)
            network.Show(AdvertKind.Rewarded, GetPlacementByType(PlacementType.Rewarded1)!);
    }

    public override bool HasAdContentForGamePlacement(GamePlacementID placement, AdsType type) =>
        GetSpecificPlacementID(type) is { } unit && network.IsReady(unit);

    public override async Task<bool> WarmUpAdPlacementAsync(GamePlacementID placement, AdsType type)
    {
        // Types other than Interstitial and Rewarded have no unit and end here, which is why the
        // choice of kind below needs only two cases.
        if (!isInitialized || GetSpecificPlacementID(type) is not { } unit)
            return false;
        if (network.IsReady(unit))
            return true;
        await Frames.Next(Lifetime);
        network.Load(type == AdsType.Rewarded ? AdvertKind.Rewarded : AdvertKind.Interstitial, unit);
        return await FirstNewsOf(unit, AdvertNews.Loaded, AdvertNews.LoadFailed) == AdvertNews.Loaded;
    }

    /// <summary>Only videos are shown this way; true when the reward was earned.</summary>
    public override async Task<bool> ShowAdForGamePlacementAsync(GamePlacementID placement, AdsType type)
    {
        // The warm-up comes first in this test, so a call for an interstitial still loads one,
        // although the answer is then false.
        if (!await WarmUpAdPlacementAsync(placement, type) || type != AdsType.Rewarded)
            return false;
        await Frames.Next(Lifetime);
        var unit = GetSpecificPlacementID(type)!;
        network.Show(AdvertKind.Rewarded, unit);
        // The first of the three decides. A reward followed by the closing gives true; a video
        // closed before any reward gives false.
        return await FirstNewsOf(unit, AdvertNews.RewardEarned, AdvertNews.DisplayFailed, AdvertNews.Hidden)
            == AdvertNews.RewardEarned;
    }

    protected override void OnCreated()
    {
        // Subscribed at creation, ahead of any start made here: isInitialized is set true only by
        // this handler, so a missed Started would leave the service without adverts.
        network.Started += OnNetworkStarted;
        network.Reported += OnReported;
    }

    string? GetPlacementByType(PlacementType type)
    {
        // The first entry of a type wins and later ones of the same type are ignored; null means
        // that the type has no unit.
        foreach (var unit in placementData)
            if (unit.Type == type)
                return unit.androidID;
        return null;
    }

    /// <summary>All places in the game share the unit of their kind.</summary>
    string? GetSpecificPlacementID(AdsType type) =>
        type switch
        {
            AdsType.Interstitial => GetPlacementByType(PlacementType.Interstitial),
            AdsType.Rewarded => GetPlacementByType(PlacementType.Rewarded1),
            _ => null,
        };

    bool DoesCurrentPlacementHaveContent(PlacementType type) =>
        isInitialized && GetPlacementByType(type) is { } unit && network.IsReady(unit);

    async Task YieldedStart()
    {
        await Frames.Until(() => GameData.IsHangarScene, Lifetime);
        // Checked after the wait, because several calls to Initialize may be waiting for the same
        // hangar and only the first may start the network.
        if (!network.IsStarted)
            network.Start(SdkKey);
    }

    void OnNetworkStarted(bool success)
    {
        isInitialized = success;
        if (!success)
            return;
        LoadAdAsync(AdvertKind.Rewarded).Forget();
        LoadAdAsync(AdvertKind.Interstitial).Forget();
    }

    async Task LoadAdAsync(AdvertKind kind)
    {
        await Frames.Next(Lifetime);
        // A kind without a configured unit is passed over, so a setup with videos alone works.
        if (
            GetPlacementByType(kind == AdvertKind.Rewarded ? PlacementType.Rewarded1 : PlacementType.Interstitial) is
            { } unit
        )
            network.Load(kind, unit);
    }

    void OnReported(AdvertKind kind, string unit, AdvertNews news)
    {
        if (news == AdvertNews.RewardEarned)
            RaiseOnRewardedVideoFinished();
        // Only these two end a showing. A reward is reported while the video still counts as open,
        // so it raises its event above and stops here, as do Loaded and LoadFailed.
        if (news is not (AdvertNews.Hidden or AdvertNews.DisplayFailed))
            return;

        // The advert is spent or could not be displayed, so the next one of its kind is requested
        // before the listeners hear of it.
        LoadAdAsync(kind).Forget();
        if (kind == AdvertKind.Interstitial)
            ClosingCallback(news == AdvertNews.Hidden);
        else if (news == AdvertNews.Hidden)
            RaiseOnRewardedVideoClosed();
        else
            RaiseOnRewardedVideoFailedToLoad();
    }

    /// <summary>
    /// Subscribes before its first await, so it listens from the moment of the call, and
    /// unsubscribes once the wait is over; otherwise each showing would leave a handler on the
    /// network.
    /// </summary>
    async Task<AdvertNews?> FirstNewsOf(string unit, params AdvertNews[] awaited)
    {
        AdvertNews? first = null;
        network.Reported += Note;
        await Frames.Until(() => first is not null, Lifetime);
        network.Reported -= Note;
        return first;

        void Note(AdvertKind kind, string reported, AdvertNews news)
        {
            // News of other units or of kinds not awaited is ignored, and ??= keeps the first
            // match even if a second arrives before the waiting task goes on.
            if (reported == unit && awaited.Contains(news))
                first ??= news;
        }
    }
}
