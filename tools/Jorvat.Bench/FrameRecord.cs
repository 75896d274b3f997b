using System.Diagnostics;

namespace Jorvat.Bench;

/// <summary>How long a run of frames took, and what the game allocated in them.</summary>
sealed class FrameRecord
{
    long bytes;

    public List<double> Milliseconds { get; } = new(1 << 14);
    public double BytesPerFrame => (double)bytes / Milliseconds.Count;

    public void Add(Action frame)
    {
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        frame();
        bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        Milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
