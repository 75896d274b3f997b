using Jorvat.Engine.Input;
using SDL;
using static SDL.SDL_Scancode;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the real keyboard to the <see cref="InputQueue"/>.</summary>
static class KeyboardReader
{
    static readonly Dictionary<SDL_Scancode, Key> Keys = Enum.GetValues<Key>()
        .Where(key => key != Key.None)
        .ToDictionary(PlaceOf);

    public static void Hear(in SDL_KeyboardEvent stroke)
    {
        if (!Keys.TryGetValue(stroke.scancode, out var key))
            return;
        if (stroke.repeat)
            InputQueue.RepeatKey(key);
        else
            InputQueue.SetKey(key, stroke.down, LetterOf(stroke.key));
    }

    static Key? LetterOf(SDL_Keycode code) =>
        code is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? Key.A + (int)(code - SDL_Keycode.SDLK_A) : null;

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
