/*
 * Taps the X connection of the current OpenGL context to catch mouse buttons and wheel steps while
 * Xlib converts raw events. TryListen puts Decode in place of the decoders for presses and
 * releases and keeps the former ones. Decode notes the event in HeardMouse, then passes it on to
 * the decoder it replaced, which still does the real conversion.
 */
using System.Runtime.InteropServices;
using Jorvat.Engine.Input;

namespace Jorvat.Desktop.Windowing;

/// <summary>Hands each mouse button event to <see cref="HeardMouse"/> as the X library reads it.</summary>
static unsafe class X11Buttons
{
    const int Press = 4,
        Release = 5;

    const byte WheelUp = 4,
        WheelDown = 5;

    static readonly MouseButton[] ButtonsFromOne = [MouseButton.Left, MouseButton.Middle, MouseButton.Right];
    static readonly nint[] Decoders = new nint[Release + 1];

    /// <summary>Listens on the connection of the open window, if it has one.</summary>
    public static bool TryListen()
    {
        if (!OperatingSystem.IsLinux())
            return false;
        // Null unless a GLX context is current on the calling thread.
        nint display = ((delegate* unmanaged<nint>)Export("libGL.so.1", "glXGetCurrentDisplay"))();
        if (display == 0)
            return false;
        var setDecoder = (delegate* unmanaged<nint, int, delegate* unmanaged<nint, nint, WireEvent*, int>, nint>)Export(
            "libX11.so.6",
            "XESetWireToEvent"
        );
        Decoders[Press] = setDecoder(display, Press, &Decode);
        Decoders[Release] = setDecoder(display, Release, &Decode);
        return true;
    }

    static nint Export(string library, string name) => NativeLibrary.GetExport(NativeLibrary.Load(library), name);

    [UnmanagedCallersOnly]
    static int Decode(nint display, nint decoded, WireEvent* wire)
    {
        // The top bit only marks events sent by another client. Left in, it would push the index
        // past the end of Decoders.
        int kind = wire->Kind & 0x7F;
        // Button 3 takes index 2, Right. A wheel step arrives as a press and a release, so only
        // the press counts.
        if (wire->Button is > 0 and < WheelUp)
            HeardMouse.Buttons.Enqueue(
                (ButtonsFromOne[wire->Button - 1], kind == Press, new Vector2(wire->X, wire->Y))
            );
        else if (wire->Button is WheelUp or WheelDown && kind == Press)
            HeardMouse.Notches += wire->Button == WheelUp ? 1 : -1;
        return ((delegate* unmanaged<nint, nint, WireEvent*, int>)Decoders[kind])(display, decoded, wire);
    }

    /// <summary>
    /// The offsets are those of a button event in the X protocol.
    /// </summary>
    [StructLayout(LayoutKind.Explicit)]
    struct WireEvent
    {
        [FieldOffset(0)]
        public byte Kind;

        [FieldOffset(1)]
        public byte Button;

        [FieldOffset(24)]
        public short X;

        [FieldOffset(26)]
        public short Y;
    }
}
