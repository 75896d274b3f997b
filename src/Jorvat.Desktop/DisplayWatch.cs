using Jorvat.Desktop.Windowing;
using Jorvat.Engine.Running;

namespace Jorvat.Desktop;

/// <summary>Ends the game in the place of its own thread, when a display that has died or hangs does not let go of that.</summary>
static class DisplayWatch
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(1);

    /// <summary>Longer than the first picture of a scene takes on a slow computer.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>The end may ask something of the display itself.</summary>
    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(2);

    public static void Start(DesktopWindow window) =>
        new Thread(() => Watch(window)) { Name = "Display watch", IsBackground = true }.Start();

    static void Watch(DesktopWindow window)
    {
        while (window.DisplayTime < Patience || !(App.HasQuit || window.HasLostDisplay))
            Thread.Sleep(Interval);
        Task.Run(App.Stop).Wait(PatienceAtEnd);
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
}
