using Jorvat.Engine.Input;
using KeyboardKey = Raylib_cs.KeyboardKey;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the real keyboard to the <see cref="InputQueue"/>.</summary>
sealed class KeyboardReader
{
    static readonly Dictionary<KeyboardKey, Key> Keys = Enum.GetValues<Key>()
        .Where(key => key != Key.None)
        .ToDictionary(Native);

    readonly List<KeyboardKey> held = new(16);

    public void Read()
    {
        // The library has none where they have been heard already.
        while (Raylib.GetCharPressed() is not 0 and var code)
            HeardInput.Type(code);

        // Presses come from a queue, so a key that is up again already is still reported.
        while ((KeyboardKey)Raylib.GetKeyPressed() is var pressed and not KeyboardKey.Null)
            Press(pressed);
        for (int i = held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyPressedRepeat(held[i]))
                InputQueue.RepeatKey(Keys[held[i]]);
            if (Raylib.IsKeyDown(held[i]))
                continue;
            InputQueue.SetKey(Keys[held[i]], down: false);
            held.RemoveAt(i);
        }

        while (ReadCharacter()) { }
    }

    static bool ReadCharacter()
    {
        if (!HeardInput.Characters.TryDequeue(out char character))
            return false;
        InputQueue.Type([character]);

        // The two halves of a rare character stay together.
        return !char.IsHighSurrogate(character) || ReadCharacter();
    }

    static KeyboardKey Native(Key key) =>
        key switch
        {
            >= Key.Digit0 and <= Key.Digit9 => KeyboardKey.Zero + (key - Key.Digit0),
            >= Key.Keypad0 and <= Key.Keypad9 => KeyboardKey.Kp0 + (key - Key.Keypad0),
            Key.KeypadEnter => KeyboardKey.KpEnter,
            Key.KeypadPlus => KeyboardKey.KpAdd,
            Key.KeypadMinus => KeyboardKey.KpSubtract,
            Key.KeypadMultiply => KeyboardKey.KpMultiply,
            Key.KeypadDivide => KeyboardKey.KpDivide,
            Key.KeypadPeriod => KeyboardKey.KpDecimal,
            _ => Enum.Parse<KeyboardKey>(key.ToString(), ignoreCase: true),
        };

    void Press(KeyboardKey pressed)
    {
        if (!Keys.TryGetValue(pressed, out var key))
            return;
        // Characters come in a queue of their own. Each goes with its key, to keep its place among editing keys.
        if (key is < Key.Escape or > Key.RightSuper)
            ReadCharacter();
        if (held.Remove(pressed))
            InputQueue.SetKey(key, down: false);
        InputQueue.SetKey(key, down: true);
        held.Add(pressed);
    }
}
