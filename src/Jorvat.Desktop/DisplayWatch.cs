using System.Diagnostics;
using Jorvat.Desktop.Windowing;
using Jorvat.Engine.Running;

namespace Jorvat.Desktop;

/// <summary>Ends the game in the place of its own thread, when a display that has gone or hangs does not let go of that.</summary>
static class DisplayWatch
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(1);

    /// <summary>Longer than the first picture of a scene takes on a slow computer.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    static readonly TimeSpan PatienceWithLost = TimeSpan.FromSeconds(4);

    /// <summary>The end may ask something of the display itself.</summary>
    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(2);

    static long busySince;

    static TimeSpan BusyTime =>
        Volatile.Read(ref busySince) is var start and not 0 ? Stopwatch.GetElapsedTime(start) : TimeSpan.Zero;

    /// <exception cref="NoWindowException">There is no display.</exception>
    public static void Start()
    {
        Display.Require();
        new Thread(Watch) { Name = "Display watch", IsBackground = true }.Start();
    }

    static void Watch()
    {
        while (!(Display.IsLost ? BusyTime >= PatienceWithLost : App.HasQuit && BusyTime >= Patience))
            Thread.Sleep(Interval);
        Task.WaitAny([Task.Run(App.Stop)], PatienceAtEnd);
        Exit();
    }

    /// <summary>An ordinary exit would clear away the graphics library under the thread that is still in it.</summary>
    static unsafe void Exit()
    {
        var exitAtOnce = (delegate* unmanaged<int, void>)CLibrary.Find("_exit");
        if (exitAtOnce is not null)
            exitAtOnce(0);
        Environment.Exit(0);
    }

    /// <summary>While one lasts, the game's thread is in the display's hands. They may be nested.</summary>
    public readonly ref struct Call : IDisposable
    {
        readonly long outer = busySince;

        public Call() => Volatile.Write(ref busySince, outer == 0 ? Stopwatch.GetTimestamp() : outer);

        public void Dispose() => Volatile.Write(ref busySince, outer);
    }
}
