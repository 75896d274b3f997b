using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>The one place where time becomes fuel.</summary>
public static class Refuelling
{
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
