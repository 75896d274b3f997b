// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Analytics.Push;

/// <summary>Schedules the reminders that are shown while the game is closed.</summary>
public sealed class PushNotifications : Component
{
    public static event Action? OnPushesScheduled;

    public static object? pusher { get; set; }
    public static PushNotifications? Instance { get; set; }

    public void ScheduleLocalNotifications() => OnPushesScheduled?.Invoke();
}
