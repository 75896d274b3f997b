using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>The keyboard in this frame.</summary>
public static class Keyboard
{
    internal static readonly ButtonStates States = new(Enum.GetValues<Key>().Length);
    internal static readonly List<Key> PressedKeys = [];
    internal static readonly List<Key> RepeatedKeys = [];

    /// <summary>The keys that went down in this frame.</summary>
    public static ListView<Key> Pressed => new(PressedKeys);

    /// <summary>The characters typed in this frame.</summary>
    public static string Typed { get; internal set; } = "";

    public static bool Shift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);
    public static bool Control => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl);

    public static bool IsHeld(Key key) => States.IsHeld((int)key);

    public static bool WentDown(Key key) => States.WentDown((int)key);

    public static bool WentUp(Key key) => States.WentUp((int)key);
}
