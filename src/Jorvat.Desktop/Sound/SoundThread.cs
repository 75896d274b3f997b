using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Sound;

/// <summary>The sound library's own thread on Linux, where it can wait for ever for a sound server that is gone.</summary>
static unsafe class SoundThread
{
    const int WindowChanged = 28;

    // The runtime handles this signal once somebody asks for it. An unhandled one would not interrupt the waiting.
    static readonly PosixSignalRegistration? Handler = OperatingSystem.IsLinux()
        ? PosixSignalRegistration.Create(PosixSignal.SIGWINCH, _ => { })
        : null;
    static readonly delegate* unmanaged<int> OwnId = (delegate* unmanaged<int>)CLibrary.Find("gettid");
    static readonly delegate* unmanaged<int, int, int, int> Signal = (delegate* unmanaged<int, int, int, int>)
        CLibrary.Find("tgkill");
    static int id;

    /// <summary>Called by that thread.</summary>
    public static void Note()
    {
        if (OwnId is not null)
            id = OwnId();
    }

    /// <summary>Ends what it is waiting for. Nothing happens if the thread has ended.</summary>
    public static void Wake()
    {
        if (Handler is not null && Signal is not null && id != 0)
            Signal(Environment.ProcessId, id, WindowChanged);
    }
}
