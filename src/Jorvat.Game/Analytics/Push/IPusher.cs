namespace Jorvat.Game.Analytics;

/// <summary>What the game asks of a platform's notifications.</summary>
public interface IPusher
{
    /// <summary>Carries the push token.</summary>
    event Action<string>? OnRegisteredForPushNotifications;

    string HWID { get; }
    string PushToken { get; }

    void RegisterForPushNotifications();

    void Initialize();

    IEnumerator SchedulingLocalNotifications();

    IEnumerator RemovingOldNotifications();
}
