/*
 * Decodes the embedded icon.png and gives it to SDL as the window's icon; a picture that cannot be
 * decoded leaves the window as it was.
 */
using Jorvat.Engine.Rendering;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>Gives a window the program's own icon.</summary>
static unsafe class WindowIcon
{
    public static void Show(SDL_Window* window)
    {
        using var file = typeof(WindowIcon).Assembly.GetManifestResourceStream("icon.png")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        if (!Texture.TryDecode(bytes, out var icon))
            return;
        // The surface borrows these pixels without copying them, so they stay pinned until it is
        // destroyed.
        fixed (byte* pixels = icon.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(
                icon.Width,
                icon.Height,
                SDL_PIXELFORMAT_RGBA32,
                (nint)pixels,
                icon.Width * Texture.BytesPerPixel
            );
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }
}
