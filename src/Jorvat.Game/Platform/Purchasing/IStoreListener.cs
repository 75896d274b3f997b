namespace Jorvat.Game.Platform;

/// <summary>Hears what becomes of the requests to a store.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreService store);

    void OnInitializeFailed(StoreFailure reason, string? message = null);

    /// <summary>The item is paid. The purchase stays pending until its receipt is confirmed.</summary>
    void ProcessPurchase(StoreItem item, string receipt);

    void OnPurchaseFailed(StoreItem item, StoreFailure reason);
}
