using System.Text;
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

    /// <summary>A rare character takes two units.</summary>
    public static void Type(int code)
    {
        Span<char> units = stackalloc char[2];
        if (!Rune.TryCreate(code, out var rune))
            return;
        foreach (char unit in units[..rune.EncodeToUtf16(units)])
            Characters.Enqueue(unit);
    }

    public static bool TryListen() => Win32Messages.TryListen() || LibraryCallbacks.TryListen();
}
