using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Jorvat.Desktop.Windowing;

/// <summary>
/// An X server reports each click twice: for the device, and for the pointer that the device moves. SDL knows the second
/// report by the button's state. But a window manager may look at that one first and pass it on late, and then SDL takes
/// it for another click.
/// </summary>
static unsafe class ClickEcho
{
    const int GenericEvent = 35,
        ButtonPress = 4,
        ButtonRelease = 5;

    /// <summary>Leaves only the device's own reports.</summary>
    public static void Silence() => SDL3.SDL_SetX11EventHook(&IsWanted, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsWanted(nint _, nint report)
    {
        var heard = (Envelope*)report;
        return heard->Type != GenericEvent
            || heard->Kind is not (ButtonPress or ButtonRelease)
            || heard->Letter is null
            || heard->Letter->Device == heard->Letter->Source;
    }

    /// <summary>The library's XGenericEventCookie.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Envelope
    {
        public int Type;
        nint serial;
        int isSent;
        nint display;
        int extension;
        public int Kind;
        uint cookie;
        public Letter* Letter;
    }

    /// <summary>The beginning of its XIDeviceEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Letter
    {
        int type;
        nint serial;
        int isSent;
        nint display;
        int extension;
        int kind;
        nint time;
        public int Device;
        public int Source;
    }
}
