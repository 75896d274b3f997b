/*
 * Supplies timestamps from the system's time since boot, in nanoseconds, and falls back to the
 * runtime's stopwatch where neither native function is found.
 */
using System.Runtime.InteropServices;

namespace Jorvat.Desktop;

/// <summary>The system's clock with a stopwatch that runs on while the computer sleeps, as the runtime's does on Windows only.</summary>
sealed unsafe class WakefulClock : TimeProvider
{
    const int LinuxTimeSinceBoot = 7;
    const int MacTimeSinceBoot = 4;
    const long NanosecondsPerSecond = 1_000_000_000;

    static readonly delegate* unmanaged<int, nint*, int> LinuxClock = (delegate* unmanaged<int, nint*, int>)
        CLibrary.Find("clock_gettime");
    static readonly delegate* unmanaged<int, ulong> MacClock = (delegate* unmanaged<int, ulong>)FindMacClock();

    /// <summary>
    /// Must follow the same choice as GetTimestamp, since elapsed time is the difference of two
    /// timestamps divided by this.
    /// </summary>
    public override long TimestampFrequency =>
        LinuxClock is null && MacClock is null ? base.TimestampFrequency : NanosecondsPerSecond;

    public override long GetTimestamp()
    {
        // Tested first because macOS can have clock_gettime too, but not with Linux's clock
        // numbers.
        if (MacClock is not null)
            return (long)MacClock(MacTimeSinceBoot);
        if (LinuxClock is null)
            return base.GetTimestamp();
        var time = stackalloc nint[2];
        LinuxClock(LinuxTimeSinceBoot, time);
        // Seconds and nanoseconds become one count: 2 and 5 give 2,000,000,005.
        return time[0] * NanosecondsPerSecond + time[1];
    }

    static nint FindMacClock() =>
        OperatingSystem.IsMacOS()
            ? NativeLibrary.GetExport(NativeLibrary.Load("libSystem.dylib"), "clock_gettime_nsec_np")
            : 0;
}
