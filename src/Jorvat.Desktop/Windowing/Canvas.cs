using Jorvat.Desktop.Gpu;
using Jorvat.Desktop.Interface;
using Jorvat.Desktop.World;
using Jorvat.Engine.Assets;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Scenes;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>A native window with all that draws into it. A process can have one at a time, used by one thread.</summary>
sealed unsafe class Canvas : IDisposable
{
    readonly SDL_GLContextState* context;
    readonly WorldPainter world;
    readonly InterfacePass overlay;
    readonly Action collectOverlay;
    string? drawnScene;
    bool isReleaseDue;

    /// <exception cref="NoWindowException">There is no display, or none with OpenGL 3.3.</exception>
    public Canvas(int width, int height, SDL_WindowFlags flags)
    {
        NoiseTexture.Prepare();
        Display.Require();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        Display.OutliveX11Errors(true);
        Window = SDL_CreateWindow("Jorvat", width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        context = Window is null ? null : SDL_GL_CreateContext(Window);
        if (context is null)
        {
            var reason = SDL_GetError() ?? "";
            SDL_DestroyWindow(Window);
            throw new NoWindowException(ErrorBox.Text("GraphicsTooOld", reason));
        }
        // From now on a refusal can mean that the window has gone, and nobody would see the game.
        Display.OutliveX11Errors(false);
        world = new WorldPainter();
        overlay = new InterfacePass();
        collectOverlay = overlay.Collect;
        Resources.ReleasingUnused += NoteRelease;
    }

    public SDL_Window* Window { get; }

    public void Draw()
    {
        world.Draw(Screen.Width, Screen.Height, meanwhile: collectOverlay);
        overlay.Draw();

        // What the last scene needed goes before the next one takes its share.
        var isNewScene = drawnScene != Stage.SceneName;
        drawnScene = Stage.SceneName;
        GpuMeshes.EndFrame(clearOut: isNewScene || isReleaseDue);
        GpuTextures.EndFrame(clearOut: isNewScene || isReleaseDue);
        overlay.EndFrame(clearOut: isNewScene);
        isReleaseDue = false;
    }

    /// <summary>Draws a frame and reads it back: opaque, top row first.</summary>
    public byte[] Capture()
    {
        Draw();
        var rowBytes = Screen.Width * Texture.BytesPerPixel;
        var upsideDown = new byte[rowBytes * Screen.Height];
        fixed (byte* first = upsideDown)
            Gl.ReadPixels(0, 0, Screen.Width, Screen.Height, Gl.Rgba, Gl.UnsignedByte, first);

        var pixels = new byte[upsideDown.Length];
        for (var start = 0; start < pixels.Length; start += rowBytes)
            upsideDown.AsSpan(start, rowBytes).CopyTo(pixels.AsSpan(pixels.Length - rowBytes - start));
        for (var alpha = 3; alpha < pixels.Length; alpha += Texture.BytesPerPixel)
            pixels[alpha] = byte.MaxValue;
        return pixels;
    }

    public void Dispose()
    {
        Resources.ReleasingUnused -= NoteRelease;
        overlay.Dispose();
        world.Dispose();
        GpuMeshes.FreeAll();
        GpuTextures.FreeAll();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Window);
    }

    void NoteRelease() => isReleaseDue = true;
}
