/*
 * Gives advert networks a common base whose optional operations do nothing or answer false, so a
 * network overrides just what it supports. It must supply Initialize, Terminate and
 * HasRewardedVideos itself. Parsed settings name the places where its interstitials are allowed,
 * and ThirdPartyAdsManager filters by them. Derived classes announce rewarded videos through the
 * protected Raise methods, because C# lets only the declaring class invoke an event.
 */
using System.Globalization;
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>What every advert network is wrapped in. On its own it has nothing to show.</summary>
public abstract class ThirdPartyAdsService : Component, IAdsService
{
    /// <summary>
    /// One completed task shared by the asynchronous defaults.
    /// </summary>
    protected static readonly Task<bool> No = Task.FromResult(false);

    /// <summary>
    /// Left empty, it makes IsSupportedOnCurrentPlatform false on every device unless a subclass
    /// overrides that property.
    /// </summary>
    public DeviceKind[] supportedPlatforms = [];

    Action<bool>? closingCallback;

    public event Action? OnRewardedVideoLoaded;
    public event Action? OnRewardedVideoFailedToLoad;
    public event Action? OnRewardedVideoFailedToShow;
    public event Action? OnRewardedVideoShown;
    public event Action? OnRewardedVideoFinished;
    public event Action? OnRewardedVideoClosed;

    /// <summary>The places at which a service may show an interstitial.</summary>
    public sealed record AdsSettings(AdsShowingMode ShowingMode)
    {
        static readonly (string Key, AdsShowingMode Place)[] Places =
        [
            ("beforeBattle", AdsShowingMode.BeforeBattle),
            ("afterBattle", AdsShowingMode.AfterBattle),
            ("onQuit", AdsShowingMode.OnQuit),
        ];

        /// <summary>
        /// Joins one flag per place. A missing key yields null, which converts to false; with
        /// beforeBattle and onQuit true and afterBattle absent, the result is BeforeBattle |
        /// OnQuit. A value that cannot be converted throws before the assignment, so the flags
        /// gathered so far survive.
        /// </summary>
        public static AdsSettings Parse(Dictionary<string, object?> settingsDict)
        {
            var mode = AdsShowingMode.Nowhere;
            foreach (var (key, place) in Places)
                ServerLists.TryRead(
                    $"the advert flag {key}",
                    () =>
                        mode |= Convert.ToBoolean(settingsDict.GetValueOrDefault(key), CultureInfo.InvariantCulture)
                            ? place
                            : AdsShowingMode.Nowhere
                );
            return new(mode);
        }
    }

    public required string ParsingKey { get; init; }
    public AdsSettings Settings { get; private set; } = new(AdsShowingMode.Nowhere);
    public virtual Dictionary<string, bool>? KeyZoneDict => null;
    public abstract bool HasRewardedVideos { get; }

    /// <summary>Takes the end of an interstitial, with whether one was shown. What is installed hears only the first report.</summary>
    public Action<bool> ClosingCallback
    {
        // Reading gives the one-time reporter, not the delegate that was installed, so a network
        // cannot bypass the exchange in ReportClosing.
        get => ReportClosing;
        set => closingCallback = value;
    }

    protected virtual bool IsSupportedOnCurrentPlatform => supportedPlatforms.Contains(App.Device.Kind);

    /// <summary>True when the service is usable.</summary>
    public abstract bool Initialize();

    public abstract void Terminate();

    public virtual void Setup(AdsSettings settings)
    {
        Settings = settings;
        // A report made after new settings arrive reaches nobody until another callback is
        // installed.
        closingCallback = null;
    }

    public virtual void LoadAdsVideo(string zoneKey) { }

    public virtual Task<bool> LoadAdsVideoAsync(string zoneKey) => No;

    public virtual Task<bool> WarmUpAdPlacementAsync(GamePlacementID placement, AdsType type) => No;

    public virtual bool HasAdContentForGamePlacement(GamePlacementID placement, AdsType type) => false;

    /// <summary>
    /// An override has to report its end through ClosingCallback; without a report the manager goes
    /// on only when its time limit expires.
    /// </summary>
    public virtual void ShowInterstitial() { }

    public virtual void ShowRewardedVideo(AdsRewardType rewardType) { }

    public virtual Task<bool> ShowAsync(string placementId) => No;

    public virtual Task<bool> ShowAdForGamePlacementAsync(GamePlacementID placement, AdsType type) => No;

    protected void RaiseOnRewardedVideoLoaded() => OnRewardedVideoLoaded?.Invoke();

    protected void RaiseOnRewardedVideoFailedToLoad() => OnRewardedVideoFailedToLoad?.Invoke();

    protected void RaiseOnRewardedVideoFailedToShow() => OnRewardedVideoFailedToShow?.Invoke();

    protected void RaiseOnRewardedVideoShown() => OnRewardedVideoShown?.Invoke();

    protected void RaiseOnRewardedVideoFinished() => OnRewardedVideoFinished?.Invoke();

    protected void RaiseOnRewardedVideoClosed() => OnRewardedVideoClosed?.Invoke();

    /// <summary>
    /// Takes the callback out before running it, so a repeated report finds null and the callback
    /// itself may install a successor.
    /// </summary>
    void ReportClosing(bool shown) => Interlocked.Exchange(ref closingCallback, null)?.Invoke(shown);
}
