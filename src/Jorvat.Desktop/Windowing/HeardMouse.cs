using Jorvat.Engine.Input;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// What the mouse has done since the last frame, heard from the system itself. The window library keeps only the last
/// state of a frame, which loses a quick tap and all notches of the wheel but one.
/// </summary>
static class HeardMouse
{
    /// <summary>Places are from the upper left.</summary>
    public static Queue<(MouseButton Button, bool Down, Vector2 Place)> Buttons { get; } = new(32);

    /// <summary>Upwards is positive.</summary>
    public static float Notches { get; set; }

    public static bool TryListen() => X11Buttons.TryListen() || Win32Buttons.TryListen();
}
