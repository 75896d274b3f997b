using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Desktop.Sound;
using Jorvat.Desktop.Windowing;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Running;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Desktop;

/// <summary>Runs the engine in a real window, on the real clock, until it is told to quit.</summary>
public static class DesktopHost
{
    public const int NoWindowExitCode = 2;

    /// <summary>The least that the terminal shows of the log. Warnings are for developers, and would alarm a player.</summary>
    public static LogKind PrintedFrom { get; set; } = LogKind.Error;

    /// <param name="begin">Sets the game going, once the engine has started.</param>
    /// <param name="frame">Runs one frame, for a tool that plays or times the game around it.</param>
    /// <param name="web">Carries the web calls, if not the network. It is disposed at the end.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(
        string dataFolder,
        (int Width, int Height) size,
        Action begin,
        Action? frame = null,
        HttpMessageHandler? web = null
    )
    {
        CrashWatch.Start(dataFolder);
        NativeHeap.ReturnLargeBlocksWhenFreed();
        Precompiler.Start();
        var damage = new DamageWatch();
        Log.Written += entry => Print(entry, damage);
        try
        {
            RunLoop(dataFolder, size, begin, frame ?? FrameLoop.Tick, web, damage);
        }
        catch (Exception failure) when (failure.GetBaseException() is NoWindowException)
        {
            Console.Error.WriteLine(failure.GetBaseException().Message);
            return NoWindowExitCode;
        }
        catch (Exception failure) when (damage.Takes(new(LogKind.Unhandled, failure.Message, Failure: failure))) { }
        return damage.HasEndedTheGame ? 1 : 0;
    }

    static void RunLoop(
        string dataFolder,
        (int Width, int Height) size,
        Action begin,
        Action frame,
        HttpMessageHandler? web,
        DamageWatch damage
    )
    {
        DisplayWatch.Start();
        using var window = new DesktopWindow(size.Width, size.Height);
        using var handler = web ?? new WebHandler();
        using var disk = new DiskWriter();
        App.Start(Services(dataFolder, window, handler, disk));
        using var sound = new SoundDevice();
        using var onInterrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
        using var onTerminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);

        Stage.SceneChanged += (_, scene) => ReclaimAfterFirstDrawing(scene).Forget();
        Loading.FirstPauseBegan += () => HangarWarmUp.Run().Forget();

        try
        {
            FrameLoop.Inside(begin);
        }
        catch (Exception failure) when (damage.Takes(new(LogKind.Unhandled, failure.Message, Failure: failure))) { }
        FrameLoop.Inside(() => HoldFirstPicture(window).Forget());
        for (var pacer = new FramePacer(); !App.HasQuit; pacer.WaitForNextFrame(App.FrameRate))
            frame();
        App.Stop();
    }

    static HostServices Services(string dataFolder, DesktopWindow window, HttpMessageHandler web, DiskWriter disk) =>
        new()
        {
            DataFolder = dataFolder,
            Clock = new WakefulClock(),
            Seed = Random.Shared.Next(),
            Window = window,
            Web = web,
            OpenPage = OpenInBrowser,
            KeepOnDisk = disk.Write,
            ReclaimMemory = ReclaimMemory,
            Device = new DeviceFacts
            {
                HasTouchScreen = ClientSettings.Current.TouchScreen,
                OperatingSystem = RuntimeInformation.OSDescription,
                Processor = ProcessorName.Read(),
                ProcessorCores = Environment.ProcessorCount,
                MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
                GraphicsInterface = "OpenGL 3.3",
                GraphicsDevice = window.GraphicsDevice,
                HasGraphicsCard = !Gl.IsSoftware,
                ShaderLevel = 33,
                Locale = CultureInfo.CurrentUICulture.Name,
            },
        };

    /// <summary>The first drawing is slow. A near server's answers come first, so that it falls into the wait that follows them.</summary>
    static async Task HoldFirstPicture(DesktopWindow window)
    {
        const float LongestHold = 0.3f;
        if (Stage.SceneName != Loading.SceneName)
            return;
        window.IsHeld = true;
        for (var end = Time.Real + LongestHold; Time.Real < end && !GameData.ServerDataReceived; )
            await Frames.Next();
        await Frames.Next();
        window.IsHeld = false;
    }

    static void ReclaimMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
    }

    /// <summary>Building a scene and compiling its shaders leave much behind that is never used again.</summary>
    static async Task ReclaimAfterFirstDrawing(string scene)
    {
        // The loading scene sees to that itself.
        if (scene == Loading.SceneName)
            return;
        // The hangar fills its shops in its fourth frame.
        await Frames.Skip(GameData.IsHangarScene ? 5 : 3);
        ReclaimMemory();
    }

    static void Print(LogEntry entry, DamageWatch damage)
    {
        if (!damage.Takes(entry) && entry.Kind >= PrintedFrom)
            Console.Error.WriteLine(entry);
    }

    /// <summary>The first signal ends the game with its settings saved; a second one ends it at once.</summary>
    static void QuitInOrder(PosixSignalContext signal)
    {
        signal.Cancel = !App.HasQuit;
        App.Quit();
    }

    /// <summary>The address is an argument of its own: no shell reads it.</summary>
    static async Task<bool> OpenInBrowser(Uri page)
    {
        var opener =
            OperatingSystem.IsWindows() ? "explorer.exe"
            : OperatingSystem.IsMacOS() ? "open"
            : "xdg-open";
        try
        {
            using var process = Process.Start(opener, [page.AbsoluteUri]);

            // Explorer's exit code means nothing. The others last as long as the browser, which may take a while to fail.
            return OperatingSystem.IsWindows()
                || !await Task.Run(() => process.WaitForExit(TimeSpan.FromSeconds(30)))
                || process.ExitCode == 0;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return false;
        }
    }
}
