/*
 * Uploads the glyph sheet and the pictures through Raylib and hands out their OpenGL names. A
 * picture is uploaded again when its version has changed, and each use stamps its copy with the
 * current frame. EndFrame compares those stamps to free idle copies and then advances the count,
 * so it belongs after the frame's last IdOf.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Rendering;
using Raylib_cs;
using GpuFilter = Raylib_cs.TextureFilter;
using GpuWrap = Raylib_cs.TextureWrap;
using TextureFilter = Jorvat.Engine.Rendering.TextureFilter;

namespace Jorvat.Desktop.Interface;

/// <summary>The graphics card's copies of the interface's pictures, multiplied by their alpha so that edges filter cleanly.</summary>
sealed unsafe class InterfaceTextures : IDisposable
{
    const int FramesKeptUnused = 1800;

    readonly Dictionary<Texture, Copy> copies = [];
    Texture2D glyphs;
    int glyphVersion = -1,
        frame;

    public uint IdOf(GlyphSheet sheet)
    {
        // A sheet of another size needs a new texture; one of the same size is overwritten in
        // place, and only when its version has changed.
        if (glyphs.Width != sheet.Side)
        {
            Raylib.UnloadTexture(glyphs);
            glyphs = Upload(
                sheet.Pixels,
                sheet.Side,
                sheet.Side,
                PixelFormat.UncompressedGrayscale,
                TextureFilter.Linear
            );
        }
        else if (glyphVersion != sheet.Version)
            Raylib.UpdateTexture(glyphs, sheet.Pixels);
        glyphVersion = sheet.Version;
        return glyphs.Id;
    }

    public uint IdOf(Texture texture)
    {
        if (!copies.TryGetValue(texture, out var copy) || copy.Version != texture.Version)
        {
            // For a picture not seen before, copy is the default with texture id 0, which Raylib
            // does not unload.
            Raylib.UnloadTexture(copy.Gpu);
            using var pixels = new PixelBuffer(texture);
            pixels.Premultiply();
            copy = new(
                Upload(pixels.Bytes, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, texture.Filter),
                texture.Version
            );
        }
        // Stores a new copy and renews the stamp of an old one alike.
        copies[texture] = copy with { LastUsed = frame };
        return copy.Gpu.Id;
    }

    public void EndFrame(bool clearOut)
    {
        // With clearOut, a copy used in this frame has age 0 and stays, while one last used a
        // frame ago goes. Otherwise a copy goes at age 1801. Dictionary allows removal during the
        // loop.
        foreach (var (texture, copy) in copies)
            if (texture.IsDestroyed || frame - copy.LastUsed > (clearOut ? 0 : FramesKeptUnused))
            {
                Raylib.UnloadTexture(copy.Gpu);
                copies.Remove(texture);
            }
        frame++;
    }

    public void Dispose()
    {
        foreach (var copy in copies.Values)
            Raylib.UnloadTexture(copy.Gpu);
        Raylib.UnloadTexture(glyphs);
    }

    static Texture2D Upload(ReadOnlySpan<byte> pixels, int width, int height, PixelFormat format, TextureFilter filter)
    {
        Texture2D gpu;
        // The pixels are pinned only for this call, which copies them to the card; the memory
        // stays the caller's.
        fixed (byte* data = pixels)
            gpu = Raylib.LoadTextureFromImage(
                new Image
                {
                    Data = data,
                    Width = width,
                    Height = height,
                    Mipmaps = 1,
                    Format = format,
                }
            );
        // Raylib chooses the bilinear mode by the texture's mipmap count, which is written back
        // through the ref, so this comes before the filter is set.
        if (filter == TextureFilter.Mipmapped)
        {
            Gl.Settle();
            Raylib.GenTextureMipmaps(ref gpu);
            Gl.Settle();
        }
        Raylib.SetTextureFilter(gpu, filter == TextureFilter.Nearest ? GpuFilter.Point : GpuFilter.Bilinear);
        Raylib.SetTextureWrap(gpu, GpuWrap.Clamp);
        return gpu;
    }

    readonly record struct Copy(Texture2D Gpu, int Version, int LastUsed = 0);
}
