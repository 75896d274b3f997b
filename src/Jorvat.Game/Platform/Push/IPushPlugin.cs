namespace Jorvat.Game.Platform;

/// <summary>The platform's side of push messages and of reminders.</summary>
public interface IPushPlugin
{
    /// <summary>Carries the push token.</summary>
    event Action<string>? Registered;
    event Action<string>? RegistrationFailed;

    /// <summary>This and the sender's number are set before <see cref="Initialize"/>.</summary>
    string AppCode { get; set; }
    string SenderNumber { get; set; }
    string HardwareId { get; }
    string PushToken { get; }

    void Initialize();

    void Register();

    void ClearLocalNotifications();

    void ScheduleLocalNotification(string message, int delaySeconds);
}
