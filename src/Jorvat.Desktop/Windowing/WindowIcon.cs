using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Windowing;

/// <summary>Gives the window the program's own icon.</summary>
static class WindowIcon
{
    public static unsafe void Show()
    {
        using var file = typeof(WindowIcon).Assembly.GetManifestResourceStream("icon.png")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        if (!Texture.TryDecode(bytes, out var icon))
            return;
        fixed (byte* pixels = icon.Pixels)
            Raylib_cs.Raylib.SetWindowIcon(
                new()
                {
                    Data = pixels,
                    Width = icon.Width,
                    Height = icon.Height,
                    Mipmaps = 1,
                    Format = Raylib_cs.PixelFormat.UncompressedR8G8B8A8,
                }
            );
    }
}
