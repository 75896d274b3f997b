using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Hangar;

// The hangar's clock, on which fuel, deliveries, rents and offers run.
public sealed partial class HangarController
{
    /// <summary>The end of the server day for which double experience was last renewed.</summary>
    static double? renewedDay;

    float lastTick;

    /// <summary>Raised once a second with the game's time stamp. It loses all its handlers when the hangar ends.</summary>
    public static event Action<double>? OnTimerTick;

    public static void CheckForNewDay(double timeStamp)
    {
        var isNewDay = GameData.CorrectedCurrentTimeStamp >= ProfileInfo.nextDayServerTime;
        if (isNewDay || !ProfileInfo.dailyBonusIsObtained)
            DailyBonus.ShowDailyBonusPage();
        if (!isNewDay || renewedDay == ProfileInfo.nextDayServerTime)
            return;

        renewedDay = ProfileInfo.nextDayServerTime;
        ProfileInfo.doubleExpVehicles = [.. ProfileInfo.vehicleUpgrades.Keys];
        foreach (var id in ProfileInfo.doubleExpVehicles)
            VehicleShop.Selectors.GetValueOrDefault(id)?.sprDoubleExp.IsActive = true;
        Instance?.ShowDoubleExperience();

        // The answer brings the new day's quests, spins and place in the bonus cycle.
        ProfileInfo.SaveToServer();
    }

    public static void RefuelSinceLastVisit()
    {
        if (Instance != null)
            MenuController.Instance?.RefuelByTime(GameData.CurrentTimeStamp - ProfileInfo.lastVisit);
    }

    public void RefuelByTime(double timeInterval) => Refuelling.Credit(timeInterval);

    protected override void OnPauseChanged(bool paused)
    {
        if (!paused && IsInitialized)
            ModuleShop.Instance!.RefreshArrows();
    }

    void StartTicking()
    {
        RefuelByTime(GameData.CurrentTimeStamp - ProfileInfo.lastVisit);
        lastTick = GameData.GetCorrectedTime();
        CallRepeating(0, 1, HangarTimerTick);
    }

    void HangarTimerTick()
    {
        RefuelByTime(GameData.GetCorrectedTime() - lastTick);
        lastTick = GameData.GetCorrectedTime();
        Dispatcher.Send(EventId.HangarTimerTick, (int)lastTick);
        OnTimerTick?.Invoke(GameData.CurrentTimeStamp);
    }
}
