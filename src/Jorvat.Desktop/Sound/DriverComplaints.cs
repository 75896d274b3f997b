using System.Runtime.InteropServices;
using SDL;

namespace Jorvat.Desktop.Sound;

/// <summary>Linux's sound libraries print pages of errors for each device and server that they look for in vain.</summary>
static unsafe class DriverComplaints
{
    public static void Silence()
    {
        if (!OperatingSystem.IsLinux())
            return;
        SDL3.SDL_setenv_unsafe("PIPEWIRE_DEBUG", "0", overwrite: 0);
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa))
            (
                (delegate* unmanaged<delegate* unmanaged<void>, int>)
                    NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler")
            )(&Ignore);
    }

    [UnmanagedCallersOnly]
    static void Ignore() { }
}
