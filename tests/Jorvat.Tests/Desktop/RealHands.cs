using Jorvat.Desktop;
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

/// <summary>
/// Plays the desktop program through the X server. A script beside the program's own Main only looks at the game, and
/// prints what the keyboard and the mouse are to do; the test does it.
/// </summary>
static class RealHands
{
    const string MovePrefix = "move: ";
    const string ReportPrefix = "report: ";

    /// <summary>Seconds; less than the test waits for a line, so that a failure can tell what is on screen.</summary>
    const double Patience = 80;

    /// <summary>Runs a method that calls <see cref="RunGame"/> in a process of its own, and returns its reports.</summary>
    public static List<string> Play(VirtualDisplay display, Action<string> method, string dataFolder)
    {
        using var game = ChildProgram.Method(method, dataFolder, display.Name);
        List<string> reports = [];
        for (var line = game.ReadLine(); line != ""; line = game.ReadLine())
        {
            if (line.StartsWith(MovePrefix))
                display.Send(line[MovePrefix.Length..]);
            else if (line.StartsWith(ReportPrefix))
                reports.Add(line[ReportPrefix.Length..]);
        }
        game.AssertEndsWell();
        return reports;
    }

    /// <summary>Runs the program until it quits. The first fault in its log ends it with exit code 1.</summary>
    public static void RunGame(string dataFolder, IEnumerable<IEnumerable> script)
    {
        Log.Written += entry =>
        {
            if (!entry.IsFault)
                return;
            Console.Error.WriteLine($"{entry}\n{ScreenReport.Describe()}");
            Environment.Exit(1);
        };
        // Without a graphics card, a small window draws several times faster.
        var shrink = Move("search --sync --name ^Jorvat$ windowsize 480 270", () => Screen.Width == 480);
        var frames = script.Prepend(shrink).SelectMany(step => step.Cast<object>()).GetEnumerator();
        FrameSystems.On(FrameStage.EndOfFrame, () => frames.MoveNext());
        string[] arguments = ["--data", dataFolder];
        Environment.ExitCode = (int)typeof(DesktopHost).Assembly.EntryPoint!.Invoke(null, [arguments])!;
    }

    public static void Report(string text) => Console.WriteLine(ReportPrefix + text);

    public static IEnumerable Until(Func<bool> outcome) => Steps.Until(outcome, Patience);

    /// <summary>Has xdotool do these words, and waits for what they must bring about.</summary>
    public static IEnumerable Move(string words, Func<bool> outcome)
    {
        Console.WriteLine(MovePrefix + words);
        foreach (var frame in Until(outcome))
            yield return frame;
    }

    /// <summary>Clicks a button once it can be reached and has stopped sliding.</summary>
    public static IEnumerable Click(string name, Func<bool> outcome)
    {
        const double RestSeconds = 0.3;
        (Vector2? Place, double Since) seen = default;
        foreach (var frame in Until(IsAtRest))
            yield return frame;
        var place = seen.Place!.Value;
        foreach (var frame in Move($"mousemove {(int)place.X} {Screen.Height - (int)place.Y} click 1", outcome))
            yield return frame;

        bool IsAtRest()
        {
            var button = ScreenReport.Named(name).Find(candidate => ScreenReport.ObstacleTo(candidate) is null);
            Vector2? now = button is null || Mouse.IsLocked ? null : ScreenReport.MiddleOf(button);
            if (now != seen.Place)
                seen = (now, Time.RealPrecise);
            return now is not null && Time.RealPrecise - seen.Since > RestSeconds;
        }
    }
}
