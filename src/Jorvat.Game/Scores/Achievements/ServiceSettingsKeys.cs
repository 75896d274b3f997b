/*
 * Supplies the keys that ServiceSettings compares with the names of its services and fields. The
 * keys of Field are not bound to a service, so asking one for a field it lacks logs an error.
 */
namespace Jorvat.Game.Scores;

/// <summary>The keys of <see cref="ServiceSettings"/>.</summary>
public static class ServiceSettingsKeys
{
    public enum Service
    {
        EngineAds,
        GooglePlayGames,
        Steam,
    }

    public enum Field
    {
        GameID,
        RewardedZoneAfterBattle,
        RewardedZoneSkipDelivery,
        Interstitial,
        RewardedZoneKey,
        RewardedZone_2X_Key,
        InterstitialZoneKey,
        WheelOfFortune,
        GettingGoldEventKey,
        GettingSilverEventKey,
        SpendingGoldEventKey,
        SpendingSilverEventKey,
        AppId,
    }
}
