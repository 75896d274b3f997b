using System.Runtime.InteropServices;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>A texture's pixels on their way to the graphics card. The memory goes back to the system at once, as garbage would not.</summary>
readonly unsafe ref struct PixelBuffer : IDisposable
{
    readonly void* memory;

    public PixelBuffer(Texture texture)
    {
        memory = NativeMemory.Alloc((nuint)texture.ByteLength);
        Bytes = new(memory, texture.ByteLength);
        texture.CopyPixels(Bytes);
    }

    public Span<byte> Bytes { get; }

    /// <summary>Multiplies each colour by its alpha.</summary>
    public void Premultiply()
    {
        var bytes = Bytes;
        for (var at = 3; at < bytes.Length; at += Texture.BytesPerPixel)
        {
            int alpha = bytes[at];
            for (var i = at - 3; i < at && alpha < byte.MaxValue; i++)
                bytes[i] = (byte)((bytes[i] * alpha + 127) / 255);
        }
    }

    public void Dispose() => NativeMemory.Free(memory);
}
