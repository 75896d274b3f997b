using System.Diagnostics;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Running;
using Jorvat.Playtest;

namespace Jorvat.Bench;

/// <summary>Takes and prints measurements.</summary>
static class Figures
{
    /// <summary>An error was logged, so the figures describe a broken run.</summary>
    public static bool SawFault { get; private set; }

    public static void Print(string figure, double value) =>
        Console.WriteLine(FormattableString.Invariant($"{figure}: {value:0.###}"));

    public static double Mebibytes(long bytes) => bytes / (1024.0 * 1024);

    /// <summary>Starts an engine, headless unless it is given a window; the scenario then advances it with <see cref="Tick"/>.</summary>
    public static IDisposable StartEngine(IWindow? window = null)
    {
        var folder = new ScratchFolder();
        WatchLog();
        App.Start(new() { DataFolder = folder.Path, Window = window ?? new HeadlessWindow() });
        return folder;
    }

    public static void WatchLog() => Log.Written += Report;

    public static double Median(IReadOnlyCollection<double> values) => values.Order().ElementAt(values.Count / 2);

    public static void Tick()
    {
        ((ManualClock)App.Host.Clock).Advance(ManualClock.Frame);
        FrameLoop.Tick();
    }

    /// <summary>The median time and the mean allocation of one call, after a warm-up for the compiler.</summary>
    public static (double Milliseconds, double Bytes) Measure(Action work, int times)
    {
        for (var warmUp = Stopwatch.StartNew(); warmUp.Elapsed.TotalSeconds < 1; )
            work();
        var durations = new double[times];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            durations[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = (double)(GC.GetAllocatedBytesForCurrentThread() - allocated) / times;
        return (Median(durations), bytes);
    }

    static void Report(LogEntry entry)
    {
        SawFault |= entry.IsFault;
        if (entry.IsFault)
            Console.Error.WriteLine(entry);
    }
}
