/*
 * Registers for pushes at the start, and replaces the local reminders when the game is paused or
 * quits. PushServiceInit creates the pusher and asks for registration; the token's arrival sets
 * IsPushServiceInitialized, for which SettingTags is polling before it sends the tags.
 * ScheduleLocalNotifications publishes the remaining times in static properties, which the pusher
 * reads. IsScheduled limits this to once per absence and is cleared when the game resumes.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Registers with the push service, and sets the reminders whenever the player leaves the game from the hangar.</summary>
public sealed class PushNotifications : Component
{
    public delegate void PushesScheduled();

    public const string TemplatePath = "Common/PushNotifications";

    /// <summary>
    /// Negative, so that the pusher's test for more than zero leaves the reminder out.
    /// </summary>
    const int NoReminder = -1;
    const int SecondsPerDay = 86400;
    const float RegistrationPollSeconds = 0.2f;

    /// <summary>Seconds after the start in which some systems announce a pause that is none.</summary>
    const float SettlingTime = 1;

    public required IPushPlugin plugin;

    public static event PushesScheduled? OnPushesScheduled;

    public static PushNotifications? Instance => Sole<PushNotifications>.Instance;
    /// <summary>
    /// Null until PushServiceInit has run, which is why CanSchedule tests it before anything uses
    /// it.
    /// </summary>
    public static IPusher? Pusher { get; private set; }
    public static bool IsPushServiceInitialized { get; private set; }
    public static bool IsScheduled { get; private set; }
    public static int ModuleUpgradeRemain { get; private set; }
    public static int DailyBonusRemain { get; private set; }
    public static bool SendFuelNotification => Settings.Instance!.pushForFuel.IsOn && !ProfileInfo.IsFullTank;
    public static string AlertActionText => $"{GameData.CurrentGame}";

    /// <summary>Whether a call of <see cref="ScheduleLocalNotifications"/> now would raise <see cref="OnPushesScheduled"/>.</summary>
    public static bool CanSchedule =>
        Instance != null && Pusher is not null && !IsScheduled && HangarController.Instance is { IsInitialized: true };

    public required PushServiceRequestManager RequestManager { get; init; }

    public void ScheduleLocalNotifications()
    {
        if (!CanSchedule)
            return;
        // Quitting waits for the event, so no failure may keep it back.
        Log.Guard(SettingLocalNotifications);
        Log.Info("PushNotifications: On pushes scheduled, Quit game");
        OnPushesScheduled?.Invoke();
        // A quit that follows a pause finds this set and does not schedule a second time.
        IsScheduled = true;
    }

    public void PushServiceInit()
    {
        // The flag is static, so once registration has succeeded a later instance does not
        // register again.
        if (ThirdPartyAdsManager.IsShowing || IsPushServiceInitialized)
            return;
        plugin.AppCode = GameData.pushServiceAppCode;
        plugin.SenderNumber = GameData.pushServiceFCMSenderId;
        IPusher pusher = Pusher = SceneObject.Add(new AndroidPusher(plugin));
        pusher.Initialize();
        // Subscribed before the registration is requested, so that even an immediate answer finds
        // its handler.
        pusher.OnRegisteredForPushNotifications += OnPushServiceInitialized;
        plugin.RegistrationFailed += OnFailedToRegisteredForPushNotifications;
        pusher.RegisterForPushNotifications();
        StartRoutine(SettingTags(pusher));
    }

    /// <summary>
    /// The first instance keeps the role; a later one does not replace it.
    /// </summary>
    protected override void OnCreated() => Sole<PushNotifications>.Instance ??= this;

    protected override void OnStarted() => PushServiceInit();

    protected override void OnPauseChanged(bool paused)
    {
        // Resumes are ignored in this period as well as pauses.
        if (Time.RealPrecise < SettlingTime)
            return;
        if (paused)
            ScheduleLocalNotifications();
        else
            IsScheduled = false;
    }

    // The window's close button and the system's signals pass the hangar's question by.
    protected override void OnQuitting() => ScheduleLocalNotifications();

    static int GetModuleUpgradeRemain()
    {
        // The times are made nullable so that Min gives null for an empty list, where plain
        // doubles would throw.
        var readyTimes = ProfileInfo
            .vehicleUpgrades.Values.Where(vehicle => vehicle is { moduleReadyTime: > 0, IsAwaitingModule: true })
            .Select(vehicle => (double?)vehicle.moduleReadyTime);
        if (!Settings.Instance!.pushForUpgrade.IsOn || readyTimes.Min() is not { } soonest)
            return NoReminder;
        // With modules ready at 1500 and 1200 and the clock at 1000, the result is 200. A time
        // already past gives zero or less, and so no reminder.
        var remain = (int)(soonest - GameData.CurrentTimeStamp);
        Log.Info($"moduleUpgradeRemain: {remain}");
        return remain;
    }

    /// <summary>
    /// Counted from the moment of leaving, so the reminder comes a full day later.
    /// </summary>
    static int GetDailyBonusRemain() => Settings.Instance!.pushForDailyBonus.IsOn ? SecondsPerDay : NoReminder;

    static void OnFailedToRegisteredForPushNotifications(string error) =>
        Log.Error($"OnFailedToRegisteredForPushNotifications! {error}");

    void OnPushServiceInitialized(string token)
    {
        if (IsPushServiceInitialized)
        {
            Log.Error("OnPushServiceInitialized. Ignore Second Initialization");
            return;
        }
        IsPushServiceInitialized = true;
        StartRoutine(Pusher!.RemovingOldNotifications());
        // The reminders have just been removed, so the next departure must be free to set new
        // ones.
        IsScheduled = false;
        Log.Info($"Registered for pushes as {Pusher.HWID}");
    }

    IEnumerator SettingTags(IPusher pusher)
    {
        var poll = Wait.Seconds(RegistrationPollSeconds);
        // A failed registration does not end this loop; the tags go out only after a token has
        // arrived.
        while (!IsPushServiceInitialized)
            yield return poll;
        yield return pusher.RemovingOldNotifications();
        yield return RequestManager.SetTags(pusher.HWID);
    }

    /// <summary>Both routines do their work before their first pause.</summary>
    void SettingLocalNotifications()
    {
        (ModuleUpgradeRemain, DailyBonusRemain) = (GetModuleUpgradeRemain(), GetDailyBonusRemain());
        // Removal goes first, since it clears every local notification, including any just
        // scheduled. The remaining times are already assigned above, because the pusher reads them
        // as it schedules.
        StartRoutine(Pusher!.RemovingOldNotifications());
        StartRoutine(Pusher.SchedulingLocalNotifications());
    }
}
