namespace Jorvat.Desktop;

/// <summary>The C library's heap, which the graphics driver and our upload buffers draw on.</summary>
static unsafe class NativeHeap
{
    const int TrimThresholdOption = -1;
    const int MappingThresholdOption = -3;
    const int LargeBlockBytes = 512 * 1024;

    /// <summary>What a frame's small blocks may leave free at the heap's end, so that it does not shrink and grow each frame.</summary>
    const int SpareBytes = 4 * 1024 * 1024;

    /// <summary>On Linux a large block that is freed otherwise stays with the process: some 20 MiB in a battle.</summary>
    public static void ReturnLargeBlocksWhenFreed()
    {
        var setOption = (delegate* unmanaged<int, int, int>)CLibrary.Find("mallopt");
        if (setOption is null)
            return;
        setOption(MappingThresholdOption, LargeBlockBytes);
        setOption(TrimThresholdOption, SpareBytes);
    }

    /// <summary>Gives the free pages between small blocks back to the system.</summary>
    public static void Trim()
    {
        if (CLibrary.Find("malloc_trim") is not 0 and var trim)
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
