namespace Jorvat.Game.Economy;

/// <summary>A second network that takes its settings from the server, but never becomes usable.</summary>
public sealed class VideoAdsService : ThirdPartyAdsService
{
    public const string Key = "VideoAds";

    /// <summary>With the placement id and whether it was loaded.</summary>
    public event Action<string, bool>? OnAdsLoaded;

    public override Dictionary<string, bool> KeyZoneDict { get; } = [];
    public override bool HasRewardedVideos => false;

    public override bool Initialize() => false;

    public override void Terminate() { }

    public void OnAdLoaded(string placementId)
    {
        KeyZoneDict[placementId] = true;
        OnAdsLoaded?.Invoke(placementId, true);
    }

    public void OnNetworkStarted() =>
        WarmUpAdPlacementAsync(GamePlacementID.CommonInterstitial, AdsType.Interstitial).Forget();
}
