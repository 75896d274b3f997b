using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Running;
using ConfigFlags = Raylib_cs.ConfigFlags;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>The window that the player sees. F11 switches to full screen and back.</summary>
public sealed class DesktopWindow : IWindow, IDisposable
{
    readonly Canvas canvas;
    readonly KeyboardReader keyboard = new();
    readonly MouseReader mouse;

    public DesktopWindow(int width, int height)
    {
        canvas = new Canvas(
            width,
            height,
            ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint
        );
        FitToDisplay(width, height);
        mouse = new MouseReader();
        Raylib.SetExitKey(Raylib_cs.KeyboardKey.Null);
        WindowIcon.Show();
        (Width, Height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public string GraphicsDevice => Gl.DeviceName;
    public bool HasFocus => Raylib.IsWindowFocused();

    public (int Width, int Height) DisplaySize =>
        (Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));

    /// <summary>A borderless window over the whole display: the display's own mode is left alone.</summary>
    public bool IsFullScreen
    {
        get;
        set
        {
            if (field != value)
                Raylib.ToggleBorderlessWindowed();
            field = value;
        }
    }

    public bool IsCursorLocked
    {
        get => mouse.IsLocked;
        set => mouse.IsLocked = value;
    }

    /// <summary>While it is set, frames run but are not drawn.</summary>
    public bool IsHeld { get; set; }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>A full-screen window keeps the size of its display.</summary>
    public void Resize(int width, int height)
    {
        if (!IsFullScreen)
            Raylib.SetWindowSize(Math.Max(width, 1), Math.Max(height, 1));
    }

    public void ReadEvents()
    {
        Raylib.PollInputEvents();
        if (!Raylib.IsWindowMinimized())
            (Width, Height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (Keyboard.WentDown(Key.F11))
            IsFullScreen = !IsFullScreen;
        keyboard.Read();
        mouse.Read();
        if (HasFocus)
            ScreenWatch.KeepAwake();
        if (Raylib.WindowShouldClose())
            App.RequestQuit();
    }

    public void Draw()
    {
        if (IsHeld || Raylib.IsWindowMinimized())
            return;
        canvas.Draw();
        Raylib.SwapScreenBuffer();
    }

    public byte[] Capture() => canvas.Capture();

    public void Dispose() => canvas.Dispose();

    /// <summary>
    /// Sizes are in pixels, which are tiny on a display that shows all else enlarged; a Mac counts in larger units itself.
    /// On a small display Windows alone lets a window reach beyond the edges.
    /// </summary>
    void FitToDisplay(int width, int height)
    {
        const float LargestShare = 0.85f;
        var (displayWidth, displayHeight) = DisplaySize;
        float roomForBars = LargestShare * Math.Min((float)displayWidth / width, (float)displayHeight / height);
        float scale = Math.Min(Raylib.GetWindowScaleDPI().X, roomForBars);
        if (scale == 1 || OperatingSystem.IsMacOS() || (scale < 1 && !OperatingSystem.IsWindows()))
            return;
        width = (int)(width * scale);
        height = (int)(height * scale);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((displayWidth - width) / 2, (displayHeight - height) / 2);
    }
}
