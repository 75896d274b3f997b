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
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "mallopt", out nint setOption)
        )
            ((delegate* unmanaged<int, int, int>)setOption)(MappingThresholdOption, LargeBlockBytes);
    }
}
