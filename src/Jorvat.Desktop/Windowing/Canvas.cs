using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Desktop.Interface;
using Jorvat.Desktop.World;
using Jorvat.Engine.Assets;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Scenes;
using ConfigFlags = Raylib_cs.ConfigFlags;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>A native window with all that draws into it. A process can have one at a time, used by one thread.</summary>
sealed unsafe class Canvas : IDisposable
{
    const string Title = "Jorvat";

    /// <summary>Those of the layers GLX, WGL, EGL and NSGL, and that of the window itself.</summary>
    static readonly string[] FatalComplaints = ["GLX: ", "GL: ", "Failed to create window"];

    readonly WorldPainter world;
    readonly InterfacePass overlay;
    readonly Action collectOverlay;
    string? drawnScene;
    bool isReleaseDue;

    public Canvas(int width, int height, ConfigFlags flags)
    {
        NoiseTexture.Prepare();
        Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
        Raylib.SetConfigFlags(flags);
        Raylib.SetTraceLogCallback(&EndWithoutWindow);
        Raylib.InitWindow(width, height, Title);
        Raylib.SetTraceLogCallback(null);
        world = new WorldPainter();
        overlay = new InterfacePass();
        collectOverlay = overlay.Collect;
        Resources.ReleasingUnused += NoteRelease;
    }

    public void Draw()
    {
        world.Draw(Screen.Width, Screen.Height, meanwhile: collectOverlay);
        overlay.Draw();

        // What the last scene needed goes before the next one takes its share.
        bool isNewScene = drawnScene != Stage.SceneName;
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
        int rowBytes = Screen.Width * Texture.BytesPerPixel;
        var upsideDown = new byte[rowBytes * Screen.Height];
        fixed (byte* first = upsideDown)
            Gl.ReadPixels(0, 0, Screen.Width, Screen.Height, Gl.Rgba, Gl.UnsignedByte, first);

        var pixels = new byte[upsideDown.Length];
        for (int start = 0; start < pixels.Length; start += rowBytes)
            upsideDown.AsSpan(start, rowBytes).CopyTo(pixels.AsSpan(pixels.Length - rowBytes - start));
        for (int alpha = 3; alpha < pixels.Length; alpha += Texture.BytesPerPixel)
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
        Raylib.CloseWindow();
    }

    /// <summary>Without a window the library complains, and then crashes. So the program ends while it complains.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void EndWithoutWindow(int level, sbyte* format, sbyte* arguments)
    {
        string complaint = Raylib_cs.Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!FatalComplaints.Any(complaint.Contains))
            return;
        string reason = complaint.Split("Description: ")[^1];
        Console.Error.WriteLine($"Jorvat needs OpenGL 3.3, which this computer's graphics do not offer ({reason}).");
        Environment.Exit(DesktopHost.NoDisplayExitCode);
    }

    void NoteRelease() => isReleaseDue = true;
}
