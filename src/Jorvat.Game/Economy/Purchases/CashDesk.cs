/*
 * Sells the listed items for play money and makes sure that a paid one reaches the listener.
 * StartPurchase asks the player through CashDeskWindow, and a yes sends a checkout request to the
 * backend. The receipt that comes back is written to the settings before the listener gets it, and
 * ConfirmPurchase removes it. Receipts still there at the next Initialize are delivered again, so
 * the listener can meet the same one more than once.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The local store. It takes play money, gets its receipts from the backend and keeps the unconfirmed ones on disk.</summary>
public sealed class CashDesk(string storeName) : IStoreService
{
    /// <summary>The setting that holds a JSON object from receipt to product id.</summary>
    public const string PendingKey = "PendingPurchases";

    List<StoreItem> items = [];
    /// <summary>
    /// Set by Initialize, which must therefore run before any purchase is started.
    /// </summary>
    IStoreListener listener = null!;

    public bool IsStarted { get; private set; }

    /// <summary>
    /// Parsed from the settings on each read, so a change to the result is lost unless it is
    /// written back, as ChangePending does.
    /// </summary>
    static Dictionary<string, object?> Pending => Json.ParseObject(SettingsStore.GetText(PendingKey)) ?? [];

    public void Start() => IsStarted = true;

    public void Initialize(IStoreListener listener, IEnumerable<StoreListing> listings)
    {
        this.listener = listener;
        items = [.. listings.Select(Stock)];
        if (items.Count == 0)
        {
            listener.OnInitializeFailed(StoreFailure.NothingToSell);
            return;
        }
        // The listener gets the store first, as it may need it to confirm the receipts that
        // follow.
        listener.OnInitialized(this);
        // The loop runs over its own parsed copy, so a confirmation during it can rewrite the
        // setting without disturbing it. A receipt whose product is not in stock stays in the
        // setting.
        foreach (var (receipt, productId) in Pending)
            if (Find($"{productId}") is { } item)
                listener.ProcessPurchase(item, receipt);
    }

    /// <summary>
    /// Accepts the game's own id as well as the one used in this store.
    /// </summary>
    public StoreItem? Find(string id) => items.Find(item => item.Id == id || item.IdInStore == id);

    public void StartPurchase(StoreItem item)
    {
        if (CashDeskWindow.Instance is { } window)
            window.Ask(item, agreed => OnAnswer(item, agreed));
        else
            listener.OnPurchaseFailed(item, StoreFailure.Unreachable);
    }

    public void ConfirmPurchase(string receipt) => ChangePending(pending => pending.Remove(receipt));

    static void ChangePending(Action<Dictionary<string, object?>> change)
    {
        // Reads, changes and saves in one go, so that the change is on disk before the caller
        // continues.
        var pending = Pending;
        change(pending);
        SettingsStore.SetText(PendingKey, Json.Write(pending));
        SettingsStore.Save();
    }

    StoreItem Stock(StoreListing listing)
    {
        // Each listing needs an entry in the catalogue, as the indexer has no fallback.
        var product = GameData.productCatalog[listing.Id];
        return new(
            listing.Id,
            listing.StoreIds?.GetValueOrDefault(storeName) ?? listing.Id,
            listing.Kind,
            product.Title ?? listing.Id,
            (decimal)product.CostForPlayer,
            product.Currency ?? ""
        );
    }

    void OnAnswer(StoreItem item, bool agreed)
    {
        if (!agreed)
        {
            listener.OnPurchaseFailed(item, StoreFailure.Cancelled);
            return;
        }
        var request = Manager.Instance.CreateRequest("/billing/checkout");
        request.Form.Add("productId", item.Id);
        Manager.StartAsyncRequest(
            request,
            paid => OnPaid(item, paid.Prefs.ValueString("receipt")),
            refusal => OnRefused(item, refusal)
        );
    }

    void OnPaid(StoreItem item, string receipt)
    {
        // Saving comes first: if the game stops before the listener has finished, the receipt is
        // still there for the next Initialize.
        ChangePending(pending => pending[receipt] = item.Id);
        listener.ProcessPurchase(item, receipt);
    }

    void OnRefused(StoreItem item, Response refusal)
    {
        // Lack of money is tested before the network, and whatever is neither counts as declined.
        var isTooDear = refusal.ServerError == Error.SHOP_NOT_ENOUGH_MONEY;
        listener.OnPurchaseFailed(
            item,
            isTooDear ? StoreFailure.NotEnoughMoney
                : refusal.IsNetworkError ? StoreFailure.Unreachable
                : StoreFailure.Declined
        );
        // The listener has already been told by now; this decides just whether the player sees a
        // message as well.
        if (!refusal.IsOwn)
            return;
        MessageBox.Show(
            MessageBox.Type.Info,
            Localizer.GetText(
                refusal.IsUnanswered ? "OrderUnanswered"
                : isTooDear ? "lblPlayMoneySpent"
                : "lblCashDeskDeclined"
            )
        );
    }
}
