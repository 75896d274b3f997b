using System.Runtime.InteropServices;

namespace Jorvat.Desktop;

/// <summary>The system's clock with a stopwatch that runs on while the computer sleeps, as the runtime's does on Windows only.</summary>
sealed partial class WakefulClock : TimeProvider
{
    const int LinuxTimeSinceBoot = 7;
    const int MacTimeSinceBoot = 4;
    const long NanosecondsPerSecond = 1_000_000_000;

    static readonly bool IsLinux = OperatingSystem.IsLinux();
    static readonly bool IsMac = OperatingSystem.IsMacOS();

    public override long TimestampFrequency => IsLinux || IsMac ? NanosecondsPerSecond : base.TimestampFrequency;

    public override long GetTimestamp()
    {
        if (IsMac)
            return (long)MacClock(MacTimeSinceBoot);
        if (!IsLinux)
            return base.GetTimestamp();
        LinuxClock(LinuxTimeSinceBoot, out var time);
        return time.Seconds * NanosecondsPerSecond + time.Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    [SuppressGCTransition]
    private static partial int LinuxClock(int clock, out LinuxTime time);

    [LibraryImport("libSystem.dylib", EntryPoint = "clock_gettime_nsec_np")]
    [SuppressGCTransition]
    private static partial ulong MacClock(int clock);

    readonly record struct LinuxTime(nint Seconds, nint Nanoseconds);
}
