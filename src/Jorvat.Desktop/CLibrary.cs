using System.Runtime.InteropServices;

namespace Jorvat.Desktop;

/// <summary>Linux's C library, of which an older or another one may lack a function.</summary>
static class CLibrary
{
    /// <summary>0 where there is no such function.</summary>
    public static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, function, out var address)
            ? address
            : 0;
}
