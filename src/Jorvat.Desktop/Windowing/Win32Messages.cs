/*
 * Puts its own procedure in front of the one that raylib's window has, and records input in
 * HeardInput as the messages pass. TryListen needs the open window and keeps the former procedure,
 * to which Hear hands on all messages but characters. It returns false on other systems or if the
 * exchange fails, and HeardInput then tries LibraryCallbacks.
 */
using System.Runtime.InteropServices;
using Jorvat.Engine.Input;
using Raylib = Raylib_cs.Raylib;

namespace Jorvat.Desktop.Windowing;

/// <summary>Hears buttons, wheel and characters in the window's messages, on their way to the window library.</summary>
static unsafe partial class Win32Messages
{
    const string User32 = "user32.dll";
    const int ProcedureSlot = -4;

    const uint Character = 0x102,
        LeftDown = 0x201,
        LeftUp = 0x202,
        RightDown = 0x204,
        RightUp = 0x205,
        MiddleDown = 0x207,
        MiddleUp = 0x208,
        Wheel = 0x20A;

    const float WheelNotch = 120;

    /// <summary>
    /// The procedure that was replaced. Hear depends on it to pass messages on, or the window would
    /// stop responding properly.
    /// </summary>
    static nint libraryProcedure;

    /// <summary>Listens to the open window, if it is one of Windows.</summary>
    public static bool TryListen()
    {
        if (!OperatingSystem.IsWindows())
            return false;
        libraryProcedure = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), ProcedureSlot, &Hear);
        return libraryProcedure != 0;
    }

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        // A message carries one UTF-16 unit, so a rare character arrives as two and is queued as
        // two. Control characters such as backspace are not queued.
        if (message == Character)
        {
            // The library, which would keep a copy, does not get it.
            if (!char.IsControl((char)first))
                HeardInput.Characters.Enqueue((char)first);
            return 0;
        }
        // The place is packed as x in the low 16 bits and y in the next 16. Both are signed, as a
        // drag can leave the window: 0xFFFB is -5, not 65531. The wheel's turn sits in the upper
        // half of the other parameter: 240 makes 2 notches, -120 makes -1, and a fine wheel's 60
        // makes half a one.
        if (ButtonOf(message) is { } button)
            HeardInput.Buttons.Enqueue(
                (
                    button,
                    message is LeftDown or RightDown or MiddleDown,
                    new Vector2((short)second, (short)(second >> 16))
                )
            );
        else if (message == Wheel)
            HeardInput.Notches += (short)(first >> 16) / WheelNotch;
        // Buttons and wheel are only overheard, so the library still keeps its own state of them.
        return CallWindowProcW(libraryProcedure, window, message, first, second);
    }

    static MouseButton? ButtonOf(uint message) =>
        message switch
        {
            LeftDown or LeftUp => MouseButton.Left,
            RightDown or RightUp => MouseButton.Right,
            MiddleDown or MiddleUp => MouseButton.Middle,
            _ => null,
        };

    [LibraryImport(User32)]
    private static partial nint SetWindowLongPtrW(
        nint window,
        int slot,
        delegate* unmanaged<nint, uint, nint, nint, nint> procedure
    );

    [LibraryImport(User32)]
    private static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);
}
