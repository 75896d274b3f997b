using System.Diagnostics;
using Jorvat.Desktop;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Running;
using Jorvat.Game.Chat;
using Jorvat.Game.Presentation;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Chat;
using Jorvat.Server.Players;

namespace Jorvat.Bench;

/// <summary>
/// The desktop program as a returning player meets it: real window at 1280 x 720, real clock, embedded server. Each
/// visit is a process of its own, so that nothing is compiled or cached before it.
/// </summary>
static class DesktopScenario
{
    const string FolderVariable = "JORVAT_BENCH_PLAYER";
    const string VisitVariable = "JORVAT_BENCH_VISIT";
    const int Map = 701;
    const int ChatMessages = 100;
    const int ChatAuthors = 20;

    /// <summary>Long enough for kills, bonuses and a change of the music.</summary>
    const int DefaultSeconds = 75;
    const int LowestSeconds = 15;

    static FrameRecord? recording;

    /// <summary>In their order. The first only makes the player.</summary>
    static readonly OrderedDictionary<string, Func<ServerConnection, IEnumerable>> Visits = new()
    {
        ["first"] = _ => SoloGame.UntilMenu(),
        ["battle"] = _ => MeasureLaunchAndBattle(),
        ["hangar"] = MeasureHangar,
    };

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } known)
        {
            Visit(known, Visits[Environment.GetEnvironmentVariable(VisitVariable)!]);
            return;
        }
        using var folder = new ScratchFolder();
        Directory.CreateDirectory(folder.Path);
        foreach (var visit in Visits.Keys)
            VisitInNewProcess(folder.Path, visit);
    }

    static void VisitInNewProcess(string folder, string name)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(DesktopScenario).Assembly.Location, "desktop"]);
        start.Environment[FolderVariable] = folder;
        start.Environment[VisitVariable] = name;
        using var visit = Process.Start(start)!;
        visit.WaitForExit();
        if (visit.ExitCode != 0)
            throw new InvalidOperationException($"The game ended with code {visit.ExitCode}.");
    }

    static void Visit(string folder, Func<ServerConnection, IEnumerable> steps)
    {
        using var connection = ServerConnection.Open(folder, server: null, SoloGame.ServerSettings);
        var playing = steps(connection).GetEnumerator();
        Figures.WatchLog();
        if (DesktopHost.Run(connection.PlayerFolder, (1280, 720), Begin, Frame, connection.CreateWebHandler()) != 0)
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

    static IEnumerable MeasureLaunchAndBattle()
    {
        foreach (var frame in SoloGame.UntilMenu())
            yield return frame;
        using var process = Process.GetCurrentProcess();
        Figures.Print("launch_to_menu_s", (DateTime.Now - process.StartTime).TotalSeconds);

        FrameRecord usual = new(),
            lowest = new();
        foreach (var frame in Steps.Chain(Steps.Pause(2), SoloGame.EnterBattle(Map), Fight(usual, DefaultSeconds)))
            yield return frame;
        var median = Figures.Median(usual.Milliseconds);
        Figures.Print("graphics_level", GraphicsQuality.Level);
        Figures.Print("frame_ms_default", median);
        Figures.Print("processor_ms_default", usual.ProcessorMilliseconds);
        Figures.Print("worst_frame_ratio", usual.Milliseconds.Max() / median);
        Figures.Print("bytes_per_frame", usual.BytesPerFrame);
        Figures.Print("resident_mib", Figures.Mebibytes(Environment.WorkingSet));
        Figures.Print("bytes_per_drawing", BytesPerDrawing());

        QualityManager.SetQualityLevel(Settings.graphicsLevel = 0);
        foreach (var frame in Fight(lowest, LowestSeconds))
            yield return frame;
        Figures.Print("frame_ms_lowest", Figures.Median(lowest.Milliseconds));
        Figures.Print("processor_ms_lowest", lowest.ProcessorMilliseconds);
    }

    /// <summary>
    /// From the menu's first frame, through the filling of the leaderboard, to the opening of a full chat. Half of its
    /// messages, which is all that one answer holds, came while the game was closed, and half arrive as it opens.
    /// </summary>
    static IEnumerable MeasureHangar(ServerConnection connection)
    {
        WriteIntoChat(connection.EmbeddedBackend!, ChatMessages / 2);
        foreach (var frame in SoloGame.UntilMenu())
            yield return frame;
        var frames = recording = new();
        foreach (var frame in Until(() => ScoresController.Instance!.IsScoresReceived))
            yield return frame;
        WriteIntoChat(connection.EmbeddedBackend!, ChatMessages / 2);
        foreach (var frame in Steps.Chain(Steps.Click("btnChat"), Until(IsChatFull)))
            yield return frame;
        recording = null;
        var median = Figures.Median(frames.Milliseconds);
        Figures.Print("hangar_frame_ms", median);
        Figures.Print("hangar_worst_frame_ratio", frames.Milliseconds.Max() / median);

        static IEnumerable Until(Func<bool> condition) =>
            Steps.Chain(Steps.Until(condition, patience: 60), Steps.Pause(1));

        static bool IsChatFull() =>
            ChatManager.Instance!.chatController!.currentChatPage?.SceneObject.Children.Count >= ChatMessages;
    }

    static void WriteIntoChat(GameBackend backend, int messages)
    {
        const int FirstAuthor = 1000;
        var database = backend.Database;
        var now = backend.Now;
        database.Transact(() =>
        {
            for (var id = FirstAuthor; id < FirstAuthor + ChatAuthors; id++)
                database.SavePlayer(PlayerFactory.Create(id, PlayerPreset.Veteran, backend.Tuning, now, Random.Shared));
            for (var number = 0; number < messages; number++)
            {
                var text = $"Who is up for battle {number} in the valley? We still need a heavy tank!";
                database.AddMessage(RoomKeys.Everyone, FirstAuthor + number % ChatAuthors, now, text, int.MaxValue);
            }
            return messages;
        });
    }

    /// <summary>Records all frames but those of the first second.</summary>
    static IEnumerable Fight(FrameRecord record, int seconds)
    {
        var from = Time.Real + 1;
        foreach (var frame in Steps.Fight(seconds))
        {
            recording = Time.Real >= from ? record : null;
            yield return frame;
        }
        recording = null;
    }

    static double BytesPerDrawing()
    {
        var drawings = new FrameRecord();
        for (var i = 0; i < 20; i++)
            drawings.Add(App.Host.Window.Draw);
        return drawings.BytesPerFrame;
    }
}
