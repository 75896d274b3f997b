namespace Jorvat.Game.Backend;

/// <summary>Reads a bundle from the files that ship with the game, and keeps quiet about a failure.</summary>
public class FileDownloadBundleOperation(string bundleName) : DownloadBundleOperation(bundleName)
{
    protected override IEnumerator DownloadAsyncInternal()
    {
        yield return Reading = Bundle.OpenLater(BundleName);
    }
}
