using Jorvat.Engine.Hosting;
using Jorvat.Engine.Running;
using Jorvat.Engine.Storage;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes;
using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>The driver's end inside one client: it starts the game, runs its frames and watches its log.</summary>
public static class Seat
{
    static readonly List<LogEntry> Faults = [];

    public static Action<string> Print { get; set; } = Console.WriteLine;
    public static bool Verbose { get; set; }
    public static List<string> ExpectedFaults { get; set; } = [];

    /// <summary>Lets the player's computer sleep for so many seconds.</summary>
    public static Action<double> Sleep { get; set; } = _ => { };

    public static void Start(HostServices host)
    {
        Log.Written += Watch;
        // The testbed's backend has the default key, whatever the shell has exported for a hosted game.
        ClientSettings.Current.SigningKey = ServerSettings.DefaultSigningKey;
        App.Start(host);
        Launch.Begin();
    }

    /// <summary>What a veteran's own computer knows: he has fought, and has been asked to link an account.</summary>
    public static void RememberVeteran()
    {
        SettingsStore.SetBool(HangarController.FirstBattleKey, true);
        SettingsStore.SetBool(LinkSuggestionTrigger.SuggestedKey, true);
    }

    /// <summary>One frame and the script's share of it. Returns what went wrong, if anything did.</summary>
    public static string? Tick()
    {
        FrameLoop.Inside(Script.Advance);
        if (!App.HasQuit)
            FrameLoop.Tick();
        return TakeFaults();
    }

    public static string? Stop()
    {
        App.Stop();
        return TakeFaults();
    }

    public static void CloseWindow() => (App.Host.Window as IDisposable)?.Dispose();

    static void Watch(LogEntry entry)
    {
        if (Verbose)
            Print($"[{Time.Real:0.00}] {entry}");
        if (entry.IsFault && !ExpectedFaults.Exists(entry.ToString().Contains))
            Faults.Add(entry);
    }

    static string? TakeFaults()
    {
        if (Faults.Count == 0)
            return null;
        var report = $"{string.Join('\n', Faults.Take(5))}\nDuring '{Script.CurrentStep}'. {ScreenReport.Describe()}";
        Faults.Clear();
        return report;
    }
}
