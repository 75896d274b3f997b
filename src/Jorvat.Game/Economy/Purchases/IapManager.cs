/*
 * Takes a purchase from the buyer's request to the delivered goods. BuyProductId passes through
 * the checks in Begin, which keeps the order and calls the store. The store answers through
 * ProcessPurchase or OnPurchaseFailed, and a reported purchase goes on to Redeem, which sends the
 * receipt to the backend and ends in Complete or OnNotDelivered. These paths share the one order,
 * which EndOrder clears together with the waiting indicator. Nothing can be bought at the store
 * until RegisterProducts has handed it the catalogue and OnInitialized has filled StoreController.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Buys one product at a time at the store, and has the backend hand it over.</summary>
public sealed partial class IapManager : Component, IStoreListener
{
    public const Store CurrentStore = Store.GooglePlay;

    public required IStoreService storeService;

    /// <summary>The product that is being bought, and what its buyer wants done afterwards.</summary>
    (string ProductId, Action? Succeeded)? order;

    public static event Action? OnReady;
    public static event Action<IapPayment>? OnPurchased;

    public static IapManager? Instance => Sole<IapManager>.Instance;
    public static IStoreService? StoreController { get; set; }

    public ExternalRedirectService? RedirectService { get; set; }
    public bool IsProcessContinous => order is not null;

    public static bool IsInitialized() => StoreController is not null;

    /// <summary>Whatever the outcome, the waiting indicator is hidden in the end.</summary>
    public static void BuyProductId(string productId, Action? successCallback = null)
    {
        // Comparing with true also covers a missing Instance: the call then gives null, and the
        // indicator is hidden just as after a refusal.
        if (Instance?.Begin(productId, successCallback) != true)
            KorvixSplashScreen.SetActiveWaitingIndicator(false);
    }

    public void OnInitialized(IStoreService store)
    {
        Log.Info("OnInitialized: PASS");
        // Set before OnReady is raised, because handlers such as VipShopPage.SetVipOffers go on to
        // read prices through StoreController.
        StoreController = store;
        OnReady?.Invoke();
    }

    public void OnInitializeFailed(StoreFailure reason, string? message = null) =>
        Log.Error(
            $"OnInitializeFailed InitializationFailureReason:{reason}{(message is null ? "" : $" | message:{message}")}"
        );

    public void ProcessPurchase(StoreItem item, string receipt)
    {
        Log.Info($"ProcessPurchase: Product: '{item.IdInStore}'");
        // The time is taken here, not after the wait in Redeem, so the payment carries the moment
        // of the store's report.
        StartRoutine(
            Redeem(new IapPayment(item, receipt, DateTime.UnixEpoch.AddSeconds(GameData.CorrectedCurrentTimeStamp)))
        );
    }

    public void OnPurchaseFailed(StoreItem item, StoreFailure reason)
    {
        // The callback that EndOrder returns is dropped, since it is meant for a purchase that
        // succeeded.
        EndOrder(item);
        var line = $"OnPurchaseFailed: FAIL. Product: '{item.IdInStore}', PurchaseFailureReason: {reason}";
        if (reason is StoreFailure.Cancelled or StoreFailure.NotEnoughMoney)
            Log.Info(line);
        else
            Log.Error(line);
        ReportFailure(item, reason);
    }

    public void InvokableSaveToServer()
    {
        // A save that is asked for during a battle is dropped, not postponed.
        if (!GameData.InBattle)
            ProfileInfo.SaveToServer();
    }

    protected override void OnCreated() => Sole<IapManager>.Instance = this;

    protected override void OnStarted()
    {
        // StoreController is static and outlives this component, so an instance that starts once
        // the store is ready does not register the products again.
        if (!IsInitialized())
            StartRoutine(RegisterProducts());
    }

    /// <summary>
    /// Keeps the aliases of CurrentStore alone, keyed by the store's name. A product without
    /// aliases passes null, and two aliases for that store would make ToDictionary throw.
    /// </summary>
    static StoreListing ListingOf(KorvixProduct product) =>
        new(
            product.ID,
            product.IAPProductType,
            product
                .Aliases?.Where(alias => alias.Key == CurrentStore)
                .ToDictionary(alias => alias.Key.ToString(), alias => alias.Value)
        );

    IEnumerator RegisterProducts()
    {
        storeService.Start();
        yield return Wait.Until(() => storeService.IsStarted && GameData.ServerDataReceived);
        // A game that must be updated first is sent no catalogue.
        if (!ProfileInfo.ImportantUpdate)
            storeService.Initialize(this, GameData.productCatalog.Values.Select(ListingOf));
    }

    bool Begin(string productId, Action? succeeded)
    {
        // The redirect is tried first because it needs no store. It still ends in false, so
        // BuyProductId hides the indicator and the callback is not kept.
        if (RedirectService is { NeedToRedirectToPersonalAccountShop: true })
            RedirectService.RedirectToAccountShop(productId);
        else if (StoreController is not { } store)
            Log.Error("BuyProductID FAIL. Not initialized.");
        else if (store.Find(productId) is not { IsAvailable: true } item)
            Log.Error(
                "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase"
            );
        else if (IsProcessContinous)
            Log.Info("Other purchase is not completed");
        else
        {
            // Kept before the store is called, so that its answer finds the order however soon it
            // comes. The id is the found item's, which is what EndOrder compares.
            order = (item.Id, succeeded);
            Log.Info($"Purchasing product asychronously: '{item.Id}'");
            store.StartPurchase(item);
            return true;
        }
        return false;
    }

    /// <summary>The store is told only once the backend has the receipt, so a purchase that is cut off comes back.</summary>
    IEnumerator Redeem(IapPayment payment)
    {
        yield return Wait.Until(() =>
            HangarController.Instance is { IsInitialized: true } && !KorvixSplashScreen.IsShowed
        );
        var request = Manager.Instance.CreateRequest("/billing/purchase");
        request.Form.Add("productId", payment.Product.Id).Add("receipt", payment.Receipt);
        yield return request.Call(_ => Complete(payment), refusal => OnNotDelivered(payment, refusal));
    }

    void OnNotDelivered(IapPayment payment, Response refusal)
    {
        // The goods came with an earlier report, whose answer was lost.
        if (refusal.ServerError == Error.BILLING_TRANSACTION_ALREADY_EXISTS)
        {
            // This path confirms the receipt but runs neither the buyer's callback nor
            // OnPurchased.
            StoreController!.ConfirmPurchase(payment.Receipt);
            EndOrder(payment.Product);
            InvokableSaveToServer();
            return;
        }
        // Must be asked before EndOrder clears the order. A purchase left over from an earlier run
        // matches no order and is refused without a message.
        if (order?.ProductId == payment.Product.Id)
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("lblPurchaseDelayed"));
        EndOrder(payment.Product);
    }

    void Complete(IapPayment payment)
    {
        // The callback has to be fetched before the order is gone, yet it runs only after the
        // confirmation, the save and the OnPurchased handlers.
        var succeeded = EndOrder(payment.Product);
        StoreController!.ConfirmPurchase(payment.Receipt);
        Log.Info($"Purchase OK: {payment.Product.Id}");
        Log.Info($"{payment.Product.Title} has been purchased.");
        InvokableSaveToServer();
        OnPurchased?.Invoke(payment);
        // A kit that brings VIP has the hangar replaced, but its pages are still there in this frame.
        if (HangarController.Instance != null)
            succeeded?.Invoke();
        ReportPurchase(payment);
        // The save above is asked for before the handlers and the callback run, so this later one
        // can take in what they changed.
        CallLater(1, InvokableSaveToServer);
    }

    /// <summary>Gives the buyer's callback. A purchase left over from an earlier run ends no other product's order.</summary>
    Action? EndOrder(StoreItem item)
    {
        // With an order for "a" open, a report on "b" returns null and leaves both the order and
        // the indicator alone. Null also comes back when the buyer gave no callback.
        if (order is not { } current || current.ProductId != item.Id)
            return null;
        order = null;
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        return current.Succeeded;
    }
}
