using System.Buffers.Binary;
using System.IO.Compression;

namespace Jorvat.Engine.Rendering;

/// <summary>Keeps from the decoder the files that would make it run for ever or take all memory: it trusts their lengths.</summary>
static class PictureGuard
{
    const int ChunkFrame = 12;

    /// <summary>The most that a pixel takes in a PNG file: four channels of 16 bits, and its share of a row's filter byte.</summary>
    const int MaxPngBytesPerPixel = 9;

    static ReadOnlySpan<byte> PngStart => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];
    static ReadOnlySpan<byte> JpegStart => [0xFF, 0xD8, 0xFF];
    static ReadOnlySpan<byte> JpegEnd => [0xFF, 0xD9];

    public static bool IsPng(ReadOnlySpan<byte> file) => file.StartsWith(PngStart);

    public static bool IsWholeJpeg(ReadOnlySpan<byte> file) =>
        file.StartsWith(JpegStart) && file.LastIndexOf(JpegEnd) > 0;

    /// <summary>The compressed pixels, if all chunks lie inside the file and the closing one is there.</summary>
    public static MemoryStream? PngData(ReadOnlySpan<byte> file)
    {
        var data = new MemoryStream();
        for (var rest = file[PngStart.Length..]; rest.Length >= ChunkFrame; )
        {
            var length = BinaryPrimitives.ReadUInt32BigEndian(rest);
            if (length > rest.Length - ChunkFrame)
                return null;
            if (rest[4..].StartsWith("IEND"u8))
                return data;
            if (rest[4..].StartsWith("IDAT"u8))
                data.Write(rest.Slice(8, (int)length));
            rest = rest[(ChunkFrame + (int)length)..];
        }
        return null;
    }

    /// <summary>Whether the data unpack to no more than that many pixels can hold. Throws when they are damaged.</summary>
    public static bool UnpacksWithin(MemoryStream data, long pixels)
    {
        data.Position = 0;
        using var inflate = new ZLibStream(data, CompressionMode.Decompress);
        Span<byte> block = stackalloc byte[8192];
        for (var left = pixels * MaxPngBytesPerPixel; left >= 0; )
        {
            var read = inflate.Read(block);
            if (read == 0)
                return true;
            left -= read;
        }
        return false;
    }

    /// <summary>A stream over the file that throws where the decoder would go on reading nothing.</summary>
    public static Stream Open(byte[] file) => new EndingStream(file);

    sealed class EndingStream(byte[] file) : MemoryStream(file, writable: false)
    {
        public override int ReadByte() => Position < Length ? base.ReadByte() : throw new EndOfStreamException();
    }
}
