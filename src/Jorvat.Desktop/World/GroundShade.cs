using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Physics;

namespace Jorvat.Desktop.World;

/// <summary>
/// The still shadows on the ground as a picture from above. It is smoothed once, so that soft edges cost the frame less
/// than hard ones would.
/// </summary>
sealed unsafe class GroundShade : IDisposable
{
    readonly uint frame = Gl.Create(Gl.GenFramebuffers);
    readonly uint picture = Gl.Create(Gl.GenTextures);
    int side;

    /// <summary>Turns x and z into a place on the picture: scales, then offsets.</summary>
    public Vector4 Placement { get; private set; }

    public void Fill(ShaderLibrary shaders, GroundPass ground, HeightField heights, ShadowMap shadows)
    {
        // Smoothed edges are as good on a coarser grid.
        Resize(shadows.Side * 2 / 3);
        var scale = Vector2.One / heights.Size;
        Placement = new Vector4(scale, -heights.Origin.X * scale.X, -heights.Origin.Y * scale.Y);

        Gl.Bind(TextureUnit.GroundShade, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.Viewport(0, 0, side, side);
        Gl.ClearColor(1, 1, 1, 1);
        Gl.Clear(Gl.ColorBit);

        // The outermost texels stay lit, as all that lies beyond the map reads them.
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(1, 1, side - 2, side - 2);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.DepthTest);
        shadows.BindForReading();
        var program = shaders.Use("shade");
        program.Set("uPlacement", Placement);
        program.Set("uToShadows", shadows.WorldToTexture);
        program.Set("uTexel", new Vector4(shadows.TexelMetres));
        ground.DrawWhole();
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.CullFace);
        Gl.Disable(Gl.ScissorTest);
    }

    public void BindForReading() => Gl.Bind(TextureUnit.GroundShade, picture);

    public void Dispose()
    {
        Gl.Delete(Gl.DeleteFramebuffers, frame);
        Gl.Delete(Gl.DeleteTextures, picture);
    }

    void Resize(int texels)
    {
        if (side == texels)
            return;
        side = texels;
        Gl.Bind(TextureUnit.Main, picture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Red8, side, side, 0, Gl.Red, Gl.UnsignedByte, null);
        Gl.Sampling(Gl.Linear, Gl.Linear, Gl.ClampToEdge);
        Gl.Bind(TextureUnit.Main, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment, Gl.Texture2D, picture, 0);
    }
}
