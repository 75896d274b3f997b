using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Windowing;

/// <summary>Without a display the window library kills the process, so it must be asked for beforehand.</summary>
public static unsafe class DisplayCheck
{
    public static bool HasDisplay { get; } = Probe();

    static bool Probe()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        if (!NativeLibrary.TryLoad("libX11.so.6", out nint x11) || !NativeLibrary.TryLoad("libGL.so.1", out _))
            return false;

        // The connection stays open: a server whose last client leaves restarts, and turns the next one away meanwhile.
        return ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay"))(0) != 0;
    }
}
