using System.Diagnostics;
using Jorvat.Desktop;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Running;
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;
using Jorvat.Playtest;

namespace Jorvat.Bench;

/// <summary>
/// The desktop program as a returning player meets it: real window at 1280 x 720, real clock, embedded server. Each
/// visit is a process of its own, so that nothing is compiled or cached before it.
/// </summary>
static class DesktopScenario
{
    const string FolderVariable = "JORVAT_BENCH_PLAYER";
    const int Map = 701;

    /// <summary>Long enough for kills, bonuses and a change of the music.</summary>
    const int DefaultSeconds = 75;
    const int LowestSeconds = 15;

    static FrameRecord? recording;

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } known)
        {
            Visit(known, Directory.EnumerateFileSystemEntries(known).Any() ? Measure() : SoloGame.UntilMenu());
            return;
        }
        using var folder = new ScratchFolder();
        Directory.CreateDirectory(folder.Path);
        VisitInNewProcess(folder.Path);
        VisitInNewProcess(folder.Path);
    }

    static void VisitInNewProcess(string folder)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(DesktopScenario).Assembly.Location, "desktop"]);
        start.Environment[FolderVariable] = folder;
        using var visit = Process.Start(start)!;
        visit.WaitForExit();
        if (visit.ExitCode != 0)
            throw new InvalidOperationException($"The game ended with code {visit.ExitCode}.");
    }

    static void Visit(string folder, IEnumerable steps)
    {
        using var connection = ServerConnection.Open(folder, server: null, SoloGame.ServerSettings);
        var playing = steps.GetEnumerator();
        Figures.WatchLog();
        if (DesktopHost.Run(connection.PlayerFolder, (1280, 720), Begin, Frame) != 0)
            throw new InvalidOperationException("This scenario needs a display: run it under xvfb-run -a.");

        void Begin()
        {
            connection.AttachRelay();
            SoloGame.BeginAsVeteran();
        }

        void Frame()
        {
            if (recording is null)
                FrameLoop.Tick();
            else
                recording.Add(FrameLoop.Tick);
            FrameLoop.Inside(Advance);
        }

        void Advance()
        {
            if (!playing.MoveNext())
                App.Quit();
        }
    }

    static IEnumerable Measure()
    {
        foreach (object frame in SoloGame.UntilMenu())
            yield return frame;
        using var process = Process.GetCurrentProcess();
        Figures.Print("launch_to_menu_s", (DateTime.Now - process.StartTime).TotalSeconds);

        FrameRecord usual = new(),
            lowest = new();
        foreach (object frame in Steps.Chain(Steps.Pause(2), SoloGame.EnterBattle(Map), Fight(usual, DefaultSeconds)))
            yield return frame;
        double median = Figures.Median(usual.Milliseconds);
        Figures.Print("graphics_level", GraphicsQuality.Level);
        Figures.Print("frame_ms_default", median);
        Figures.Print("processor_ms_default", usual.ProcessorMilliseconds);
        Figures.Print("worst_frame_ratio", usual.Milliseconds.Max() / median);
        Figures.Print("bytes_per_frame", usual.BytesPerFrame);
        Figures.Print("resident_mib", Figures.Mebibytes(Environment.WorkingSet));
        Figures.Print("bytes_per_drawing", BytesPerDrawing());

        QualityManager.SetQualityLevel(Settings.graphicsLevel = 0);
        foreach (object frame in Fight(lowest, LowestSeconds))
            yield return frame;
        Figures.Print("frame_ms_lowest", Figures.Median(lowest.Milliseconds));
        Figures.Print("processor_ms_lowest", lowest.ProcessorMilliseconds);
    }

    /// <summary>Records all frames but those of the first second.</summary>
    static IEnumerable Fight(FrameRecord record, int seconds)
    {
        float from = Time.Real + 1;
        foreach (object frame in Steps.Fight(seconds))
        {
            recording = Time.Real >= from ? record : null;
            yield return frame;
        }
        recording = null;
    }

    static double BytesPerDrawing()
    {
        var drawings = new FrameRecord();
        for (int i = 0; i < 20; i++)
            drawings.Add(App.Host.Window.Draw);
        return drawings.BytesPerFrame;
    }
}
