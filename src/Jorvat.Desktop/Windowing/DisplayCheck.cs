using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Windowing;

/// <summary>Without a display the window library kills the process, so it must be asked for beforehand.</summary>
public static unsafe class DisplayCheck
{
    internal const string X11 = "libX11.so.6";

    /// <summary>Why no window can be opened, for the player. Null if one probably can.</summary>
    public static string? Obstacle { get; } = Probe();

    public static bool HasDisplay => Obstacle is null;

    /// <summary>
    /// Our own connection to the X server, if it is one. It stays open: a server whose last client leaves restarts, and
    /// turns the next one away meanwhile.
    /// </summary>
    internal static nint Connection { get; private set; }

    static string? Probe()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        if (!NativeLibrary.TryLoad(X11, out nint x11))
            return Lacking(X11);
        if (!NativeLibrary.TryLoad("libGL.so.1", out _))
            return Lacking("libGL.so.1");
        Connection = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay"))(0);
        return Connection == 0
            ? "Jorvat needs a display with OpenGL, and none can be reached (is DISPLAY set?)."
            : null;
    }

    static string Lacking(string library) =>
        $"Jorvat needs the library {library} to open its window, and this system lacks it.";
}
