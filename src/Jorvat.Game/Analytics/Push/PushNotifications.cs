namespace Jorvat.Game.Analytics;

/// <summary>Stands for the reminders shown while the game is closed. It schedules none, and says at once that it is done.</summary>
public sealed class PushNotifications : Component
{
    public static event Action? OnPushesScheduled;

    public static object? pusher { get; set; }
    public static PushNotifications? Instance { get; set; }

    public void ScheduleLocalNotifications() => OnPushesScheduled?.Invoke();
}
