namespace Jorvat.Game.Platform;

/// <summary>The place where products are paid for. It answers its listener on the main thread.</summary>
public interface IStoreService
{
    /// <summary>False until <see cref="Start"/> has finished.</summary>
    bool IsStarted { get; }

    void Start();

    /// <summary>Once it has succeeded, the purchases that an earlier run left unconfirmed are reported again.</summary>
    void Initialize(IStoreListener listener, IEnumerable<StoreListing> listings);

    /// <summary>By the catalogue's id or by the store's own.</summary>
    StoreItem? Find(string id);

    void StartPurchase(StoreItem item);

    /// <summary>Tells the store that the goods have been handed over.</summary>
    void ConfirmPurchase(string receipt);
}
