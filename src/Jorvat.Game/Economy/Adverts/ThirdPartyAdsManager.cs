// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Adverts;

/// <summary>Shows interstitial adverts.</summary>
public sealed class ThirdPartyAdsManager : Component
{
    public static void Show(AdsShowingMode mode, Action closed) => closed();

    public static Dictionary<string, Dictionary<string, object?>> Services { get; } = [];

    public static void SetupService(string key, Dictionary<string, object?> settings)
    {
        settings.Extract("freeAdsDays", ref GameData.adsFreeDaysQuantity, necessary: false);
        Services[key] = settings;
    }
}
