using System.Diagnostics.CodeAnalysis;
using Reading = StbImageSharp;
using Writing = StbImageWriteSharp;

namespace Jorvat.Engine.Rendering;

public sealed partial class Texture
{
    const int MaxFileBytes = 32 << 20;

    /// <summary>Decodes a PNG or JPEG file from anywhere. Refuses other formats, and damaged or huge pictures.</summary>
    public static bool TryDecode(byte[] file, [NotNullWhen(true)] out Texture? texture)
    {
        texture = null;
        try
        {
            if (!IsSafeToDecode(file))
                return false;
            var image = Reading.ImageResult.FromStream(
                PictureGuard.Open(file),
                Reading.ColorComponents.RedGreenBlueAlpha
            );
            texture = new Texture(image.Width, image.Height, image.Data);
            return true;
        }
        catch (Exception)
        {
            // The decoder has no exception type of its own: any failure means a damaged file.
            return false;
        }
    }

    public byte[] ToPng()
    {
        using var file = new MemoryStream();
        new Writing.ImageWriter().WritePng(Pixels, Width, Height, Writing.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    public byte[] ToJpeg(int quality = 85)
    {
        using var file = new MemoryStream();
        new Writing.ImageWriter().WriteJpg(
            Pixels,
            Width,
            Height,
            Writing.ColorComponents.RedGreenBlueAlpha,
            file,
            quality
        );
        return file.ToArray();
    }

    static bool IsSafeToDecode(byte[] file)
    {
        if (file.Length > MaxFileBytes)
            return false;
        var pngData = PictureGuard.IsPng(file) ? PictureGuard.PngData(file) : null;
        if (pngData is null && !PictureGuard.IsWholeJpeg(file))
            return false;

        // A few bytes can announce gigabytes of pixels, or unpack to them.
        return Reading.ImageInfo.FromStream(PictureGuard.Open(file)) is { } header
            && IsUsableSize(header.Width, header.Height)
            && (pngData is null || PictureGuard.UnpacksWithin(pngData, header.Width * header.Height));
    }
}
