using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>Keeps the world's textures on the graphics card.</summary>
static class GpuTextures
{
    static readonly GpuCache<Texture, GpuTexture> Copies = new(_ => new(), idleFrames: 3600);

    /// <summary>The OpenGL name of the texture, brought up to date.</summary>
    public static uint IdOf(Texture texture) => Copies[texture].Refresh(texture);

    public static void EndFrame(bool clearOut) => Copies.EndFrame(clearOut);

    public static void FreeAll() => Copies.Dispose();
}
