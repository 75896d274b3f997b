using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>Keeps the engine's textures on the graphics card, for the world and the interface alike.</summary>
static unsafe class GpuTextures
{
    static readonly GpuCache<Texture, Copy> Copies = new(_ => new Copy(), idleFrames: 3600);

    /// <summary>The OpenGL name of the texture, brought up to date. Its first row, the top one, is at v = 0.</summary>
    public static uint IdOf(Texture texture) => Copies[texture].Refresh(texture);

    public static void EndFrame(bool clearOut) => Copies.EndFrame(clearOut);

    public static void FreeAll() => Copies.Dispose();

    sealed class Copy : IDisposable
    {
        readonly uint id = Gl.Create(Gl.GenTextures);
        (int Version, TextureFilter, TextureWrap, int Anisotropy, float MipBias)? uploaded;

        public uint Refresh(Texture texture)
        {
            var wanted = (texture.Version, texture.Filter, texture.Wrap, texture.Anisotropy, texture.MipBias);
            if (uploaded != wanted)
                Upload(texture);
            uploaded = wanted;
            return id;
        }

        public void Dispose() => Gl.Delete(Gl.DeleteTextures, id);

        void Upload(Texture texture)
        {
            Gl.Bind(TextureUnit.Main, id);
            using var buffer = new PixelBuffer(texture);
            fixed (byte* pixels = buffer.Bytes)
                Gl.TexImage2D(
                    Gl.Texture2D,
                    0,
                    Gl.Rgba8,
                    texture.Width,
                    texture.Height,
                    0,
                    Gl.Rgba,
                    Gl.UnsignedByte,
                    pixels
                );

            // Blending two reduced copies doubles the cost of each read where there is no graphics card.
            uint mipFilter = Gl.IsSoftware ? Gl.LinearNearestMip : Gl.Trilinear;
            bool mipmapped = texture.Filter == TextureFilter.Mipmapped;
            uint filter = texture.Filter == TextureFilter.Nearest ? Gl.Nearest : Gl.Linear;
            Gl.Sampling(
                mipmapped ? mipFilter : filter,
                filter,
                texture.Wrap == TextureWrap.Repeat ? Gl.Repeat : Gl.ClampToEdge
            );
            if (!mipmapped)
                return;
            Gl.Settle();
            Gl.GenerateMipmap(Gl.Texture2D);
            Gl.Settle();
            Gl.TexParameterf(Gl.Texture2D, Gl.MipBias, texture.MipBias);
            Gl.TexParameterf(Gl.Texture2D, Gl.Anisotropy, Math.Max(texture.Anisotropy, 1));
        }
    }
}
