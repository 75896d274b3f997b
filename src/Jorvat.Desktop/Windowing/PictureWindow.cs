using Jorvat.Engine.Hosting;
using SDL;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// A window for scripted runs, which draws only when a picture is asked for. It opens a hidden native window for each
/// picture, so several clients in one process can take pictures, on any thread. Without a display they are empty.
/// </summary>
public sealed class PictureWindow(int width, int height) : HeadlessWindow(width, height)
{
    public override byte[] Capture()
    {
        // Each client has its own copy of our statics; the window library's type is the one thing they share.
        lock (typeof(SDL3))
        {
            if (!Display.IsPresent)
                return base.Capture();
            using var canvas = new Canvas(Screen.Width, Screen.Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            return canvas.Capture();
        }
    }
}
