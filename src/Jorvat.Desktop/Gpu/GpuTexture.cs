using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>A texture's copy on the graphics card. Its first row, the top one, is at v = 0.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    readonly uint id = Gl.Create(Gl.GenTextures);
    (int Version, TextureFilter, TextureWrap, int Anisotropy, float MipBias)? uploaded;

    /// <summary>Multiplies the colours by their alpha, so that the edges of the interface's pictures filter cleanly.</summary>
    public bool IsPremultiplied { get; init; }

    /// <summary>Its OpenGL name, once it is up to date.</summary>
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
        using (var buffer = new PixelBuffer(texture))
        {
            if (IsPremultiplied)
                buffer.Premultiply();
            Gl.FillTexture(Gl.Rgba8, Gl.Rgba, texture.Width, texture.Height, buffer.Bytes);
        }

        // Blending two reduced copies doubles the cost of each read where there is no graphics card.
        var mipFilter = Gl.IsSoftware ? Gl.LinearNearestMip : Gl.Trilinear;
        var mipmapped = texture.Filter == TextureFilter.Mipmapped;
        var filter = texture.Filter == TextureFilter.Nearest ? Gl.Nearest : Gl.Linear;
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
