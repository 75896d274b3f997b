/*
 * Forwards registration to the plug-in and turns the times worked out by PushNotifications into
 * localized reminders. Both routines act before their yield, so starting them is enough; removal
 * has to be started before scheduling, or it would clear the new reminders.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Hands registration and reminders to the push plug-in.</summary>
public sealed class AndroidPusher(IPushPlugin plugin) : Component, IPusher
{
    /// <summary>
    /// Handlers are held by the plug-in itself; nothing is stored here.
    /// </summary>
    public event Action<string>? OnRegisteredForPushNotifications
    {
        add => plugin.Registered += value;
        remove => plugin.Registered -= value;
    }

    public string HWID => plugin.HardwareId;
    public string PushToken => plugin.PushToken;

    public void RegisterForPushNotifications() => plugin.Register();

    public void Initialize() => plugin.Initialize();

    public IEnumerator SchedulingLocalNotifications()
    {
        // The test for more than zero skips both the negative "no reminder" value and a module
        // that is already due.
        if (PushNotifications.ModuleUpgradeRemain > 0)
            Schedule("lblItemDelivered", PushNotifications.ModuleUpgradeRemain);
        if (PushNotifications.SendFuelNotification)
            Schedule("lblGasTankRefilled", RefillGasTank.RefillSecondsRemainingFull);
        if (PushNotifications.DailyBonusRemain > 0)
            Schedule("lblDailyBonusNotification", PushNotifications.DailyBonusRemain);
        yield return Wait.NextFrame;
    }

    public IEnumerator RemovingOldNotifications()
    {
        plugin.ClearLocalNotifications();
        yield return Wait.NextFrame;
    }

    void Schedule(string key, int seconds) => plugin.ScheduleLocalNotification(Localizer.GetText(key), seconds);
}
