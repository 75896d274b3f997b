using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>The keyboard in this frame.</summary>
public static class Keyboard
{
    internal static readonly ButtonStates States = new(Enum.GetValues<Key>().Length);
    internal static readonly List<Key> PressedKeys = [];
    internal static readonly List<Key> RepeatedKeys = [];
    internal static readonly char?[] Prints = new char?[Enum.GetValues<Key>().Length];
    static readonly Key[] Letters = Enum.GetValues<Key>();

    /// <summary>The keys that went down in this frame.</summary>
    public static ListView<Key> Pressed => new(PressedKeys);

    /// <summary>The characters typed in this frame.</summary>
    public static string Typed { get; internal set; } = "";

    /// <summary>What the player is about to write with an input method, as for Japanese.</summary>
    public static string Composition { get; internal set; } = "";

    /// <summary>A text field takes what is typed, and nobody asks how long a key was held for it.</summary>
    internal static bool IsWriting { get; set; }

    public static bool Shift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);
    public static bool Control => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl);

    public static bool IsHeld(Key key) => States.IsHeld((int)key);

    public static bool WentDown(Key key) => States.WentDown((int)key);

    public static bool WentUp(Key key) => States.WentUp((int)key);

    /// <summary>The key by what it last wrote: on a French keyboard the key Q is an A. Shortcuts in texts go by that.</summary>
    public static Key LetterOn(Key key) => Letters[(int)key];

    /// <summary>What is printed on the key where a US keyboard has something else: a German one has an Ö on Semicolon.</summary>
    public static char? PrintOn(Key key) => Prints[(int)key];

    internal static void Press(Key key, Key letter)
    {
        PressedKeys.Add(key);
        Letters[(int)key] = letter;
    }
}
