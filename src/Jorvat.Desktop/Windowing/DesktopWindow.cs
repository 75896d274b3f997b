/*
 * Opens the SDL window, fits it to its display, and links it to the engine: events go in, pictures
 * come out. The constructor creates the canvas first, since the keyboard and mouse readers and
 * nearly all later calls work on its native window. ReadEvents drains SDL's queue through Hear,
 * which passes input to the readers or straight to the InputQueue and handles size, focus and F11
 * itself. Draw then paints the canvas and swaps it onto the screen. Width and Height are kept in
 * pixels and renewed by Measure, whereas SDL sizes the window in its own units, so sizes are
 * converted by the pixel density.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Running;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>The window that the player sees. F11 switches to full screen and back.</summary>
public sealed unsafe class DesktopWindow : IWindow, IDisposable
{
    readonly Canvas canvas;
    readonly KeyboardReader keyboard;
    readonly MouseReader mouse;
    readonly FingerReader fingers = new();

    public DesktopWindow(int width, int height)
    {
        using var call = new DisplayWatch.Call();
        // Hidden at first, so that Appear can size and place the window before the player sees it.
        canvas = new Canvas(
            width,
            height,
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE
                | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
                | SDL_WindowFlags.SDL_WINDOW_HIDDEN
        );
        keyboard = new KeyboardReader(canvas.Window);
        // The cursor starts out free, and text input is on while it is. IsCursorLocked acts on
        // changes alone, so this first state has to be set here.
        keyboard.TakeText(true);
        KeyboardReader.ReadLayout();
        mouse = new MouseReader(canvas.Window);
        ClickEcho.Silence();
        WindowIcon.Show(canvas.Window);
        // A swap now keeps to the display's refresh, so Draw can block until the next one.
        SDL_GL_SetSwapInterval(1);
        Appear(width, height);
        // Comes last, as Appear may have changed the size that was asked for.
        Measure();
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public string GraphicsDevice => Gl.DeviceName;
    public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public (int Width, int Height) DisplaySize
    {
        get
        {
            // The mode is in SDL's units: 1920 wide at a density of 2 gives 3840 pixels. With no
            // mode to read, the window's own size stands in.
            var mode = SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(canvas.Window));
            return mode is null
                ? (Width, Height)
                : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density));
        }
    }

    /// <summary>A borderless window over the whole display: the display's own mode is left alone.</summary>
    public bool IsFullScreen
    {
        get => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            using var call = new DisplayWatch.Call();
            SDL_SetWindowFullscreen(canvas.Window, value);
        }
    }

    public bool IsCursorLocked
    {
        get => mouse.IsLocked;
        set
        {
            // Setting the same value again must not restart text input or report the mouse anew.
            if (value == mouse.IsLocked)
                return;
            mouse.IsLocked = value;
            keyboard.TakeText(!value);
        }
    }

    /// <summary>While it is set, frames run but are not drawn.</summary>
    public bool IsHeld { get; set; }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>A full-screen window keeps the size of its display.</summary>
    public void Resize(int width, int height)
    {
        using var call = new DisplayWatch.Call();
        // The caller gives pixels and SDL takes window units: 1600 pixels at a density of 2 become
        // 800. Rounding down could reach 0, hence the lower bound of 1.
        var density = SDL_GetWindowPixelDensity(canvas.Window);
        if (!IsFullScreen)
            SDL_SetWindowSize(canvas.Window, Math.Max((int)(width / density), 1), Math.Max((int)(height / density), 1));
    }

    public void ReadEvents()
    {
        using var call = new DisplayWatch.Call();
        SDL_Event heard;
        while (SDL_PollEvent(&heard))
            Hear(heard);
        // Follows after the whole queue is read, so the input method hears of the caret's last
        // place once, not of each step.
        keyboard.FollowCaret();
    }

    public void Draw()
    {
        using var call = new DisplayWatch.Call();
        // Leaving here skips the swap as well, and with it the wait for the display's refresh.
        if (IsHeld || Display.IsLost || Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        // The compositor can go while this draws, which is why IsLost is asked a second time
        // below.
        canvas.Draw();
        // SDL would wait for ever for a lost compositor's leave to show the picture.
        if (!Display.IsLost)
            SDL_GL_SwapWindow(canvas.Window);
    }

    public byte[] Capture() => canvas.Capture();

    public void Dispose()
    {
        using var call = new DisplayWatch.Call();
        canvas.Dispose();
    }

    void Hear(in SDL_Event heard)
    {
        switch (heard.Type)
        {
            case SDL_EVENT_QUIT:
                App.RequestQuit();
                break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // The order matters: the mouse's place is counted from the lower edge, so it
                // shifts with the height measured here.
                Measure();
                mouse.ReportPlace();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                // Display lets the screen saver run by default; it is held off only while the
                // window has the focus.
                SDL_DisableScreenSaver();
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL_EnableScreenSaver();
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                KeyboardReader.Hear(heard.key);
                // The key itself still reaches the KeyboardReader above. Releases and repeats are
                // left out, or holding F11 down would flip the window back and forth.
                if (heard.key.scancode == SDL_Scancode.SDL_SCANCODE_F11 && heard.key.down && !heard.key.repeat)
                    IsFullScreen = !IsFullScreen;
                break;
            case SDL_EVENT_KEYMAP_CHANGED:
                KeyboardReader.ReadLayout();
                break;
            case SDL_EVENT_TEXT_INPUT:
                // Text comes apart from the key strokes, as one character may take several keys or
                // an input method.
                InputQueue.Type(heard.text.GetText());
                break;
            case SDL_EVENT_TEXT_EDITING:
                InputQueue.Compose(heard.edit.GetText() ?? "");
                break;
            case SDL_EVENT_MOUSE_MOTION:
                mouse.Hear(heard.motion);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                mouse.Hear(heard.button);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                InputQueue.TurnWheel(heard.wheel.y);
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
                // Display turns off SDL's own mouse events for touches, so the first finger works
                // the mouse through here alone.
                fingers.Hear(heard.tfinger);
                break;
        }
    }

    /// <summary>
    /// Shows the window in its final size, as an area that grows on screen is white. Only a title bar that needs room can
    /// change it, since that is measured once it is there.
    /// </summary>
    void Appear(int width, int height)
    {
        // Before the window is shown its borders may not be known yet, so the same fit is made
        // again afterwards, from the size first asked for.
        FitToDisplay(width, height);
        SDL_ShowWindow(canvas.Window);
        FitToDisplay(width, height);
        Gl.Clear(Gl.ColorBit);
        SDL_GL_SwapWindow(canvas.Window);
    }

    bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(canvas.Window) & state) != 0;

    void Measure()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(canvas.Window, &width, &height);
        (Width, Height) = (width, height);
    }

    /// <summary>
    /// Grows on a display that shows all else enlarged, and shrinks on one that lacks the room for window and title bar.
    /// </summary>
    void FitToDisplay(int width, int height)
    {
        var window = canvas.Window;
        var display = SDL_GetDisplayForWindow(window);
        SDL_Rect room;
        int top,
            left,
            bottom,
            right;
        // Without known bounds the window keeps the size and place it has.
        if (!SDL_GetDisplayUsableBounds(display, &room))
            return;
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        // SDL places a window by its inner area, so the borders are taken off the room on all four
        // sides.
        room = new()
        {
            x = room.x + left,
            y = room.y + top,
            w = room.w - left - right,
            h = room.h - top - bottom,
        };
        // The largest scale at which both sides fit. For 1280 x 720 in a room of 1920 x 1050 it is
        // about 1.46, so a display scale of 1.25 holds and gives 1600 x 900, placed 160 from the
        // left and 75 from the top of the room. In a room of 1024 x 700 it is 0.8, which gives
        // 1024 x 576.
        var fit = Math.Min((float)room.w / width, (float)room.h / height);
        var scale = Math.Min(SDL_GetDisplayContentScale(display), fit);
        width = (int)(width * scale);
        height = (int)(height * scale);
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
    }
}
