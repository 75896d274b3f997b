using Jorvat.Desktop.Gpu;

namespace Jorvat.Desktop.World;

/// <summary>How far the sun gets into a box of the world, seen from the sun.</summary>
sealed unsafe class ShadowMap(TextureUnit unit) : IDisposable
{
    static readonly Matrix4x4 ClipToTexture =
        Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new Vector3(0.5f));

    readonly uint frame = Gl.Create(Gl.GenFramebuffers);
    readonly uint depth = Gl.Create(Gl.GenTextures);

    public Matrix4x4 WorldToClip { get; private set; } = Matrix4x4.Identity;
    public Matrix4x4 WorldToTexture => WorldToClip * ClipToTexture;
    public float TexelMetres { get; private set; }
    public int Side { get; private set; }

    /// <summary>Turns the world so that sunlight runs along +z.</summary>
    public static Matrix4x4 SunView(Vector3 toSun)
    {
        var along = -Vector3.Normalize(toSun);
        return Matrix4x4.CreateLookToLeftHanded(
            Vector3.Zero,
            along,
            MathF.Abs(along.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY
        );
    }

    /// <summary>Aims at a box in the sun's view. It moves in whole texels, so that the edges of shadows do not crawl.</summary>
    public void Aim(in Matrix4x4 sunView, Vector3 centre, Vector3 halfSize, int texels)
    {
        Resize(texels);
        var texel = halfSize * 2 / texels;
        var snapped = Vector3.Round(centre / texel) * texel;
        WorldToClip = sunView * Matrix4x4.CreateTranslation(-snapped) * Matrix4x4.CreateScale(Vector3.One / halfSize);
        TexelMetres = MathF.Max(texel.X, texel.Y);
    }

    public void BeginFilling()
    {
        Gl.Bind(unit, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.Viewport(0, 0, Side, Side);
        Gl.Clear(Gl.DepthBit);

        // The outermost texels stay empty: all that lies outside the box reads them, and is lit.
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(1, 1, Side - 2, Side - 2);
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(1.6f, 3);
    }

    public static void EndFilling()
    {
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.PolygonOffsetFill);
    }

    public void BindForReading() => Gl.Bind(unit, depth);

    public void Dispose()
    {
        Gl.Delete(Gl.DeleteFramebuffers, frame);
        Gl.Delete(Gl.DeleteTextures, depth);
    }

    void Resize(int texels)
    {
        if (Side == texels)
            return;
        Side = texels;
        Gl.Bind(TextureUnit.Main, depth);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Depth16, Side, Side, 0, Gl.Depth, Gl.UnsignedShort, null);
        Gl.Sampling(Gl.Linear, Gl.Linear, Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
        Gl.Bind(TextureUnit.Main, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, depth, 0);
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
    }
}
