using System.Globalization;
using System.Runtime;

namespace Jorvat.Playtest.Weather;

/// <summary>Measures how long this thread has worked, however busy the machine is and without the compiler's share.</summary>
static class WorkMeter
{
    const string LinuxReport = "/proc/thread-self/schedstat";

    static readonly bool IsOnLinux = File.Exists(LinuxReport);

    public static double Seconds => ThreadSeconds - JitInfo.GetCompilationTime(currentThread: true).TotalSeconds;

    static double ThreadSeconds =>
        IsOnLinux
            ? long.Parse(File.ReadAllText(LinuxReport).Split(' ')[0], CultureInfo.InvariantCulture) / 1e9
            : Environment.TickCount64 / 1e3;
}
