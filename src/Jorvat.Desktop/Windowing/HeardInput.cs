using Jorvat.Engine.Input;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// What hands have done since the last frame, heard event by event. The window library keeps only the mouse's last state
/// of a frame, which loses a quick tap and all notches of the wheel but one, and no more than 16 characters.
/// </summary>
static class HeardInput
{
    /// <summary>Places are from the upper left.</summary>
    public static Queue<(MouseButton Button, bool Down, Vector2 Place)> Buttons { get; } = new(32);

    /// <summary>Upwards is positive.</summary>
    public static float Notches { get; set; }

    public static Queue<char> Characters { get; } = new(64);

    public static bool TryListen() => Win32Messages.TryListen() || LibraryCallbacks.TryListen();
}
