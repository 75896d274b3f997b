using System.Diagnostics;

namespace Jorvat.Bench;

/// <summary>How long a run of frames took, and what the game allocated in them.</summary>
sealed class FrameRecord
{
    long bytes;
    TimeSpan processorTime;

    public List<double> Milliseconds { get; } = new(1 << 14);
    public double BytesPerFrame => (double)bytes / Milliseconds.Count;

    /// <summary>The mean over all threads. Unlike the length of a frame, it can be compared on a busy machine.</summary>
    public double ProcessorMilliseconds => processorTime.TotalMilliseconds / Milliseconds.Count;

    public void Add(Action frame)
    {
        var used = Environment.CpuUsage.TotalTime;
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        frame();
        bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        Milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        processorTime += Environment.CpuUsage.TotalTime - used;
    }
}
