namespace Jorvat.Game.Backend;

/// <summary>The usual way to a bundle: reads a shipped one and logs a failure.</summary>
public sealed class UWRDownloadBundleOperation(string bundleName) : FileDownloadBundleOperation(bundleName)
{
    protected override IEnumerator DownloadAsyncInternal()
    {
        yield return base.DownloadAsyncInternal();
        if (Reading?.Error is { } error)
            Log.Error($"[BundleDownloadError] {error}");
    }
}
