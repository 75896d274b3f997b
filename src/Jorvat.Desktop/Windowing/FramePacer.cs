using System.Diagnostics;

namespace Jorvat.Desktop.Windowing;

/// <summary>Holds the loop to a frame rate. It keeps to a timetable, so that a late wake-up is made good in the next frame.</summary>
sealed class FramePacer
{
    readonly Stopwatch clock = Stopwatch.StartNew();
    TimeSpan due;

    public void WaitForNextFrame(int framesPerSecond)
    {
        var period = TimeSpan.FromSeconds(1.0 / framesPerSecond);
        due += period;
        var left = due - clock.Elapsed;
        if (left > TimeSpan.Zero)
            Thread.Sleep(left);
        else if (-left > period)
            due = clock.Elapsed;
    }
}
