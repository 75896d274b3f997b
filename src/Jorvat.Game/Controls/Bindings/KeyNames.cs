using Jorvat.Game.Ui;

namespace Jorvat.Game.Controls;

/// <summary>What keys are called on screen: they go by what is printed on the player's own keyboard.</summary>
public static class KeyNames
{
    public static string Of(Key key) =>
        Keyboard.PrintOn(key)?.ToString()
        ?? key switch
        {
            <= Key.Z or (>= Key.F1 and <= Key.F12) or Key.Tab => $"{key}",
            >= Key.Digit0 and <= Key.Digit9 => $"{key - Key.Digit0}",
            >= Key.Keypad0 and <= Key.Keypad9 => OnKeypad($"{key - Key.Keypad0}"),
            >= Key.KeypadPlus and <= Key.KeypadPeriod => OnKeypad($"{"+-*/."[key - Key.KeypadPlus]}"),
            Key.KeypadEnter => OnKeypad(Of(Key.Enter)),
            Key.Left => "←",
            Key.Right => "→",
            Key.Up => "↑",
            Key.Down => "↓",
            Key.LeftSuper or Key.RightSuper => "Win",
            >= Key.Minus => $"{@"-=[]\;'`,./"[key - Key.Minus]}",
            _ => Localizer.GetText($"Key_{key}"),
        };

    public static string Of(params IEnumerable<Key> keys) => string.Concat(keys.Select(Of));

    /// <summary>As it stands on the small plate beside a button.</summary>
    public static string HintOf(Key key) => Of(key).ToLowerInvariant();

    static string OnKeypad(string sign) => Localizer.GetText("Key_Keypad", sign);
}
