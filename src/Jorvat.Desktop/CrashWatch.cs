using Jorvat.Engine.Hosting;
using Jorvat.Game.Backend;

namespace Jorvat.Desktop;

/// <summary>Keeps a failure that nothing has caught, on whichever thread, for the next start to report.</summary>
public static class CrashWatch
{
    public const int ExitCode = 3;

    public static void Start(string dataFolder) =>
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
        {
            var text = Secrets.Mask($"{crash.ExceptionObject}");
            Console.Error.WriteLine(text);
            Console.Error.WriteLine(
                CrashReport.Keep(dataFolder, DateTimeOffset.UtcNow, text) is { } path
                    ? ErrorBox.Text("Crashed", path)
                    : ErrorBox.Text("CrashedUnreported")
            );
            // Left to itself, the runtime would print the failure again below that line.
            Environment.Exit(ExitCode);
        };
}
