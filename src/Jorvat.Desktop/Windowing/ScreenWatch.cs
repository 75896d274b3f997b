/*
 * Resets the system's idle timer through whichever interface the platform offers: a kernel32 call,
 * an IOKit activity or an X11 request. KeepAwake is meant to be called every frame and limits
 * itself by dueAt, so the system is told at most once in 30 seconds. Elsewhere than on Windows and
 * a Mac it uses the connection that DisplayCheck holds open, and does nothing if there is none.
 */
using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Windowing;

/// <summary>Keeps the screen from dimming, by telling the system now and then that somebody is there.</summary>
static unsafe partial class ScreenWatch
{
    const int IntervalMs = 30_000;
    const uint DisplayIsRequired = 2;
    const uint Utf8 = 0x0800_0100;
    const string MacPower = "/System/Library/Frameworks/IOKit.framework/IOKit";
    const string MacTexts = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    static readonly nint MacReason = OperatingSystem.IsMacOS() ? CFStringCreateWithCString(0, "Jorvat", Utf8) : 0;
    /// <summary>
    /// Starts at 0, so the first call acts at once.
    /// </summary>
    static long dueAt;
    /// <summary>
    /// IOKit writes the activity's number here and gets it back on the next call, which prolongs
    /// that activity instead of adding another.
    /// </summary>
    static uint macActivity;

    /// <summary>Call it each frame in which the player can see the game.</summary>
    public static void KeepAwake()
    {
        if (Environment.TickCount64 < dueAt)
            return;
        dueAt = Environment.TickCount64 + IntervalMs;
        // Without the continuous flag this restarts the idle timer just once, hence the
        // repetition.
        if (OperatingSystem.IsWindows())
            SetThreadExecutionState(DisplayIsRequired);
        else if (OperatingSystem.IsMacOS())
            IOPMAssertionDeclareUserActivity(MacReason, 0, ref macActivity);
        else if (DisplayCheck.Connection is not 0 and var display)
        {
            // Xlib only buffers the request; the flush sends it now.
            XResetScreenSaver(display);
            XFlush(display);
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport(MacPower)]
    private static partial int IOPMAssertionDeclareUserActivity(nint reason, int isRemote, ref uint activity);

    [LibraryImport(MacTexts, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport(DisplayCheck.X11)]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport(DisplayCheck.X11)]
    private static partial int XFlush(nint display);
}
