using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// Hears each mouse button event as the X library reads it. The window library keeps only the last state of a frame,
/// which loses a quick tap and all notches of the wheel but one.
/// </summary>
static unsafe class X11Buttons
{
    const int Press = 4,
        Release = 5;

    static readonly nint[] Decoders = new nint[Release + 1];

    /// <summary>Buttons 1 to 3 are left, middle and right; 4 and 5 are notches up and down. Places are from the upper left.</summary>
    public static Queue<(int Button, bool Down, Vector2 Place)> Heard { get; } = new(32);

    /// <summary>Listens on the connection of the open window, if it has one.</summary>
    public static bool TryListen()
    {
        if (!OperatingSystem.IsLinux())
            return false;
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
        int kind = wire->Kind & 0x7F;
        Heard.Enqueue((wire->Button, kind == Press, new Vector2(wire->X, wire->Y)));
        return ((delegate* unmanaged<nint, nint, WireEvent*, int>)Decoders[kind])(display, decoded, wire);
    }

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
