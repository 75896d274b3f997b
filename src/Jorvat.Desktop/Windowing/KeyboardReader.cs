using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Mathematics;
using SDL;
using static SDL.SDL_Scancode;
using static SDL.SDL3;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the real keyboard to the <see cref="InputQueue"/>.</summary>
sealed unsafe class KeyboardReader(SDL_Window* window)
{
    static readonly Dictionary<SDL_Scancode, Key> Keys = Enum.GetValues<Key>()
        .Where(key => key != Key.None)
        .ToDictionary(PlaceOf);

    Rect caret;

    /// <summary>Whether keys write. While they only drive, an input method must not swallow them.</summary>
    public void TakeText(bool isWanted)
    {
        if (isWanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    public static void Hear(in SDL_KeyboardEvent stroke)
    {
        if (!Keys.TryGetValue(stroke.scancode, out var key))
            return;
        if (stroke.repeat)
            InputQueue.RepeatKey(key);
        else
            InputQueue.SetKey(key, stroke.down, LetterOf(stroke.key));
    }

    /// <summary>Finds out what is printed on the keys that write, by the layout that the system is set to.</summary>
    public static void ReadLayout()
    {
        foreach (var (place, key) in Keys)
            InputQueue.SetPrint(key, PrintOn(place));
    }

    /// <summary>Tells an input method where to show its list.</summary>
    public void FollowCaret()
    {
        if (TextField.Focused?.Caret.ScreenRect is not { } place || place == caret)
            return;
        caret = place;
        var density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(place.Min.X / density),
            y = (int)((Screen.Height - place.Max.Y) / density),
            w = (int)(place.Size.X / density),
            h = (int)(place.Size.Y / density),
        };
        SDL_SetTextInputArea(window, &area, cursor: 0);
    }

    static Key? LetterOf(SDL_Keycode code) =>
        code is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? Key.A + (int)(code - SDL_Keycode.SDLK_A) : null;

    /// <summary>Gives null where a US keyboard has the same, and for the number row, which has digits everywhere.</summary>
    static char? PrintOn(SDL_Scancode place)
    {
        if (SDL_GetScancodeName(place) is not [var usual] || char.IsAsciiDigit(usual))
            return null;
        var code = (uint)SDL_GetKeyFromScancode(place, SDL_Keymod.SDL_KMOD_NONE, key_event: true);
        var print = char.ToUpperInvariant((char)code);
        return code is <= ' ' or > char.MaxValue || print == usual ? null : print;
    }

    static SDL_Scancode PlaceOf(Key key) =>
        key switch
        {
            Key.Enter => SDL_SCANCODE_RETURN,
            Key.Equal => SDL_SCANCODE_EQUALS,
            Key.LeftShift => SDL_SCANCODE_LSHIFT,
            Key.RightShift => SDL_SCANCODE_RSHIFT,
            Key.LeftControl => SDL_SCANCODE_LCTRL,
            Key.RightControl => SDL_SCANCODE_RCTRL,
            Key.LeftAlt => SDL_SCANCODE_LALT,
            Key.RightAlt => SDL_SCANCODE_RALT,
            Key.LeftSuper => SDL_SCANCODE_LGUI,
            Key.RightSuper => SDL_SCANCODE_RGUI,
            _ => Enum.Parse<SDL_Scancode>(
                $"SDL_SCANCODE_{key}".Replace("Digit", "").Replace("Keypad", "KP_"),
                ignoreCase: true
            ),
        };
}
