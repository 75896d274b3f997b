using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the real mouse to the <see cref="InputQueue"/>, in pixels from the lower left.</summary>
sealed unsafe class MouseReader(SDL_Window* window)
{
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            SDL_SetWindowRelativeMouseMode(window, value);
            ReportPlace();
        }
    }

    /// <summary>The place from below changes with the window's height, and when the cursor is locked or freed.</summary>
    public void ReportPlace()
    {
        float x,
            y;
        SDL_GetMouseState(&x, &y);
        MoveTo(x, y, Vector2.Zero);
    }

    public void Hear(in SDL_MouseMotionEvent motion) =>
        MoveTo(motion.x, motion.y, new Vector2(motion.xrel, -motion.yrel));

    public void Hear(in SDL_MouseButtonEvent press)
    {
        MouseButton? button = press.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
            SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
            SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
            _ => null,
        };
        if (button is { } known)
            InputQueue.SetButton(known, press.down);
    }

    /// <summary>A locked cursor counts as resting in the middle.</summary>
    void MoveTo(float x, float y, Vector2 movement)
    {
        var density = SDL_GetWindowPixelDensity(window);
        var place = IsLocked ? Screen.Size / 2 : new Vector2(x * density, Screen.Height - y * density);
        InputQueue.MoveMouse(place, movement);
    }
}
