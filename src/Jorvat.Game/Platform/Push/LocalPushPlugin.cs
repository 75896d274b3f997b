using System.Globalization;

namespace Jorvat.Game.Platform;

/// <summary>Installs nothing in the system: reminders wait in a file, and the next run learns which have fallen due.</summary>
public sealed class LocalPushPlugin : IPushPlugin
{
    public const string FileName = "reminders.txt";

    public event Action<string>? Registered;
    public event Action<string>? RegistrationFailed;

    public static LocalPushPlugin Shared { get; } = new();

    public string AppCode { get; set; } = "";
    public string SenderNumber { get; set; } = "";
    public string HardwareId => LocalId.Of("PushHardwareId");
    public string PushToken { get; private set; } = "";

    /// <summary>The reminders that fell due while the game was closed, the earliest first, until they are shown.</summary>
    public List<string> Due { get; } = [];

    static long Now => App.Host.Clock.GetUtcNow().ToUnixTimeSeconds();
    static string FilePath => Path.Combine(App.DataFolder, FileName);

    /// <summary>Reads the last run's reminders, which registration is about to clear.</summary>
    public void Initialize() =>
        Attempt(() =>
        {
            if (File.Exists(FilePath))
                Due.AddRange(
                    File.ReadLines(FilePath)
                        .Select(Parse)
                        .Where(reminder => reminder.Time <= Now)
                        .Order()
                        .Select(reminder => reminder.Message)
                );
        });

    public void Register()
    {
        if (!Directory.Exists(App.DataFolder))
            RegistrationFailed?.Invoke("The player's folder is gone.");
        else
            Registered?.Invoke(PushToken = LocalId.Of("PushToken"));
    }

    public void ClearLocalNotifications() => Attempt(() => File.Delete(FilePath));

    public void ScheduleLocalNotification(string message, int delaySeconds) =>
        Attempt(() => File.AppendAllText(FilePath, $"{Now + delaySeconds} {message.ReplaceLineEndings(" ")}\n"));

    /// <summary>A line is a Unix time and a text. A damaged one never falls due.</summary>
    static (long Time, string Message) Parse(string line) =>
        line.Split(' ', 2) is [var stamp, var message]
        && long.TryParse(stamp, CultureInfo.InvariantCulture, out var time)
            ? (time, message)
            : (long.MaxValue, "");

    static void Attempt(Action access) => LocalFiles.Attempt(access, "The reminders cannot be kept.");
}
