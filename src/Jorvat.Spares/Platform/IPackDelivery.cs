namespace Jorvat.Spares.Platform;

/// <summary>A store's service that brings packs of content to the device. The desktop ships all of its content.</summary>
public interface IPackDelivery
{
    bool IsOnDevice(string pack);

    /// <summary>In bytes.</summary>
    Task<long> DownloadSizeOf(string pack);

    Deferred<Bundle> Retrieve(string pack);
}
