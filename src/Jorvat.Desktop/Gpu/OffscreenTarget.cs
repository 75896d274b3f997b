/*
 * Keeps a framebuffer with a colour and a depth renderbuffer, whose storage is remade only when
 * the size or sample count asked for changes. Bind comes first and directs drawing here; Present
 * then copies the colour to the window.
 */
namespace Jorvat.Desktop.Gpu;

/// <summary>A picture to draw into when it needs another size or more samples than the window has.</summary>
sealed unsafe class OffscreenTarget : IDisposable
{
    readonly uint frame = Gl.Create(Gl.GenFramebuffers);
    readonly uint colour = Gl.Create(Gl.GenRenderbuffers);
    readonly uint depth = Gl.Create(Gl.GenRenderbuffers);
    (int Width, int Height, int Samples) shape;

    public void Bind(int width, int height, int samples)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        if (shape == (width, height, samples))
            return;
        // Set before the calls to Attach, which read the size and samples from it.
        shape = (width, height, samples);
        Attach(colour, Gl.Rgba8, Gl.ColorAttachment);
        Attach(depth, Gl.Depth24Stencil8, Gl.DepthStencilAttachment);
    }

    /// <summary>Copies it over the whole window, and draws into the window again from then on.</summary>
    public void Present(int width, int height, bool blended)
    {
        // Only the drawing side moves to the window. The copy reads from the framebuffer that Bind
        // left bound, so that must still be in place.
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(
            0,
            0,
            shape.Width,
            shape.Height,
            0,
            0,
            width,
            height,
            Gl.ColorBit,
            blended ? Gl.Linear : Gl.Nearest
        );
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public void Dispose()
    {
        Gl.Delete(Gl.DeleteFramebuffers, frame);
        Gl.Delete(Gl.DeleteRenderbuffers, colour);
        Gl.Delete(Gl.DeleteRenderbuffers, depth);
    }

    void Attach(uint buffer, uint format, uint attachment)
    {
        // One sample or fewer gives plain storage; more are capped, so 8 on a card that allows 4
        // become 4.
        var samples = shape.Samples > 1 ? Math.Min(shape.Samples, Gl.Integer(Gl.MaxSamples)) : 0;
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, format, shape.Width, shape.Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, buffer);
    }
}
