using System.Diagnostics.CodeAnalysis;
using Reading = StbImageSharp;
using Writing = StbImageWriteSharp;

namespace Jorvat.Engine.Rendering.Textures;

public sealed partial class Texture
{
    const int MaxFileBytes = 32 << 20;

    static ReadOnlySpan<byte> PngSignature => [0x89, 0x50, 0x4E, 0x47];
    static ReadOnlySpan<byte> PngEnding => "IEND"u8;
    static ReadOnlySpan<byte> JpegSignature => [0xFF, 0xD8, 0xFF];
    static ReadOnlySpan<byte> JpegEnding => [0xFF, 0xD9];

    /// <summary>Decodes a PNG or JPEG file from anywhere. Refuses other formats, and damaged or huge pictures.</summary>
    public static bool TryDecode(byte[] file, [NotNullWhen(true)] out Texture? texture)
    {
        texture = null;
        if (file.Length > MaxFileBytes || !IsWholePicture(file))
            return false;
        try
        {
            // The header is checked first: a few bytes can announce gigabytes of pixels.
            if (
                Reading.ImageInfo.FromStream(new MemoryStream(file)) is not { } info
                || !IsUsableSize(info.Width, info.Height)
            )
                return false;
            var image = Reading.ImageResult.FromMemory(file, Reading.ColorComponents.RedGreenBlueAlpha);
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

    static bool IsWholePicture(ReadOnlySpan<byte> file) =>
        (file.StartsWith(PngSignature) && file.LastIndexOf(PngEnding) > 0)
        || (file.StartsWith(JpegSignature) && file.LastIndexOf(JpegEnding) > 0);
}
