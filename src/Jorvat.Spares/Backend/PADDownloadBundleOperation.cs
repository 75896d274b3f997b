using Jorvat.Game.Backend;
using Jorvat.Spares.Platform;

namespace Jorvat.Spares.Backend;

/// <summary>Gets a bundle from a store that delivers content in packs, which are named without a folder.</summary>
public sealed class PADDownloadBundleOperation(string bundleName, IPackDelivery delivery)
    : DownloadBundleOperation(Path.GetFileName(bundleName))
{
    long? size;

    public override long Size => size ?? 0;
    public override bool NeedDownload => !delivery.IsOnDevice(BundleName);

    public override IEnumerator RetrieveSize()
    {
        if (size is not null)
            yield break;
        var asking = delivery.DownloadSizeOf(BundleName);
        yield return asking;
        size = asking.Result;
    }

    protected override IEnumerator DownloadAsyncInternal()
    {
        yield return Reading = delivery.Retrieve(BundleName);
    }
}
