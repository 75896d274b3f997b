using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Gpu;

/// <summary>The graphics card's copies of assets: made on first use, and freed when they have long been idle.</summary>
sealed class GpuCache<TAsset, TCopy>(Func<TAsset, TCopy> create, int idleFrames) : IDisposable
    where TAsset : class
    where TCopy : IDisposable
{
    const int SweepEvery = 64;

    readonly Dictionary<TAsset, (TCopy Copy, long LastUse)> copies = new(ReferenceEqualityComparer.Instance);
    long frame;

    public TCopy this[TAsset asset]
    {
        get
        {
            ref var entry = ref CollectionsMarshal.GetValueRefOrAddDefault(copies, asset, out var known);
            entry = (known ? entry.Copy : create(asset), frame);
            return entry.Copy;
        }
    }

    /// <param name="clearOut">Frees at once all that this frame has not used.</param>
    public void EndFrame(bool clearOut)
    {
        if (clearOut || frame % SweepEvery == 0)
            FreeUnusedSince(clearOut ? frame : frame - idleFrames);
        frame++;
    }

    public void Dispose() => FreeUnusedSince(long.MaxValue);

    void FreeUnusedSince(long limit)
    {
        foreach (var (asset, entry) in copies)
        {
            if (entry.LastUse >= limit)
                continue;
            entry.Copy.Dispose();
            copies.Remove(asset);
        }
    }
}
