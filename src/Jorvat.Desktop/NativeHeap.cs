using System.Runtime.InteropServices;

namespace Jorvat.Desktop;

/// <summary>The C library's heap, which the graphics driver and our upload buffers draw on.</summary>
static unsafe class NativeHeap
{
    const int MappingThresholdOption = -3;
    const int LargeBlockBytes = 512 * 1024;

    /// <summary>On Linux a large block that is freed otherwise stays with the process: some 20 MiB in a battle.</summary>
    public static void ReturnLargeBlocksWhenFreed()
    {
        if (Find("mallopt") is not 0 and var setOption)
            ((delegate* unmanaged<int, int, int>)setOption)(MappingThresholdOption, LargeBlockBytes);
    }

    /// <summary>Gives the free pages between small blocks back to the system.</summary>
    public static void Trim()
    {
        if (Find("malloc_trim") is not 0 and var trim)
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>0 on a system without that function.</summary>
    static nint Find(string function) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
