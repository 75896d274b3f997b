using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>The one place where time becomes fuel.</summary>
public static class Refuelling
{
    /// <summary>VIP players and owners of one particular vehicle have a larger tank.</summary>
    public static bool HasExtraCans =>
        ProfileInfo.IsPlayerVip || ProfileInfo.vehicleUpgrades.ContainsKey(GameData.EXTRA_FUEL_VEHICLE_ID);

    /// <summary>Adds what those seconds have earned, and notes that the tank is up to date, so that they never count twice.</summary>
    public static void Credit(double seconds)
    {
        if (seconds > 0)
            ProfileInfo.Fuel =
                GameData.refuellingTime > 0
                    ? ProfileInfo.Fuel + seconds / GameData.refuellingTime
                    : ProfileInfo.MaxFuel;
        if (!GameData.timeGettingError)
            ProfileInfo.lastVisit = Math.Max(ProfileInfo.lastVisit, GameData.CurrentTimeStamp);
        FuelBarManager.Instance?.FilledCanAmount = (int)ProfileInfo.Fuel;
    }
}
