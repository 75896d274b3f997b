using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// SDL's connection to the screen. It stays open to the end: an X server whose last client leaves restarts, and turns the
/// next one away meanwhile.
/// </summary>
public static unsafe class Display
{
    static readonly string? Obstacle = Open();

    /// <summary>0 on other displays than Wayland's.</summary>
    static readonly nint Wayland = SDL_GetPointerProperty(
        SDL_GetGlobalProperties(),
        SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER,
        0
    );

    static readonly delegate* unmanaged<nint, int> WaylandError = (delegate* unmanaged<nint, int>)(
        NativeLibrary.TryLoad("libwayland-client.so.0", out var library)
            ? NativeLibrary.GetExport(library, "wl_display_get_error")
            : 0
    );

    public static bool IsPresent => Obstacle is null;

    /// <summary>The Wayland compositor has gone, and SDL asks the game to quit as soon as events are read. Any thread may ask.</summary>
    public static bool IsLost => Wayland != 0 && WaylandError(Wayland) != 0;

    static bool HasWayland => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    /// <exception cref="NoWindowException">There is none.</exception>
    internal static void Require()
    {
        if (Obstacle is not null)
            throw new NoWindowException(Obstacle);
    }

    /// <summary>Whether the game goes on where an X server refuses something. Left to itself, Xlib ends the process then.</summary>
    internal static void OutliveX11Errors(bool isWanted)
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libX11.so.6", out var library))
            (
                (delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)
                    NativeLibrary.GetExport(library, "XSetErrorHandler")
            )(isWanted ? &Ignore : null);
    }

    static string? Open()
    {
        SDL_SetAppMetadata("Jorvat", (Utf8String)null, "jorvat");
        // SDL itself would prefer X11 on many Wayland desktops, and take over a text console.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, HasWayland ? "wayland,x11"u8 : "x11"u8);
        SDL_SetHint(SDL_HINT_VIDEO_SYNC_WINDOW_OPERATIONS, "1"u8);

        // What we see to ourselves: signals, when the screen may sleep, the first finger as the mouse, a text in the making.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)
            ? null
            : $"Jorvat needs a display, and none can be reached ({SDL_GetError()}).";
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;
}
