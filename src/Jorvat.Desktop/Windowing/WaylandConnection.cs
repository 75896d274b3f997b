using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>What ties a window to its Wayland compositor, where it has one.</summary>
sealed unsafe class WaylandConnection(SDL_Window* window)
{
    static readonly delegate* unmanaged<nint, int> GetError = (delegate* unmanaged<nint, int>)(
        NativeLibrary.TryLoad("libwayland-client.so.0", out nint library)
            ? NativeLibrary.GetExport(library, "wl_display_get_error")
            : 0
    );

    readonly nint display = SDL_GetPointerProperty(
        SDL_GetWindowProperties(window),
        SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER,
        0
    );

    /// <summary>The compositor has gone. Any thread may ask.</summary>
    public bool IsLost => display != 0 && GetError(display) != 0;
}
