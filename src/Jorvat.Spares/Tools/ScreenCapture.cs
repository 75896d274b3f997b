/*
 * Takes a screenshot, optionally makes it opaque and enlarges it, and writes it as a PNG under
 * App.DataFolder.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Tools;

/// <summary>Writes what the window shows into the player's folder.</summary>
static class ScreenCapture
{
    public static string PathOf(string fileName) => Path.Combine(App.DataFolder, fileName);

    public static void Write(string fileName, int sizeFactor, bool keepAlpha = false)
    {
        var picture = MiscTools.GetScreenshot();
        // Alpha is the fourth byte of a pixel, hence the start at 3; keepAlpha skips the loop
        // entirely.
        for (var alpha = 3; !keepAlpha && alpha < picture.Pixels.Length; alpha += Texture.BytesPerPixel)
            picture.Pixels[alpha] = byte.MaxValue;
        if (sizeFactor > 1)
            picture.ScaleTexture(picture.Width * sizeFactor, picture.Height * sizeFactor);
        // A file that already has this name is overwritten.
        File.WriteAllBytes(PathOf(fileName), picture.ToPng());
    }
}
