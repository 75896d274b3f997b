/*
 * Keeps the hangar's icons, buy button and time labels in step with the player's VIP status. A
 * VipStatusUpdated event leads through OnStatusChanged to UpdateVipStatus, which starts the
 * countdown in EvaluateExpirationTime; that method then calls itself again until no time is left.
 * Purchases arrive from IapManager.OnPurchased and go on to OnVipPurchaseSucceeded. VipPrices is
 * built here for VipShopPage, which fills vipOffers in return.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Counts the player's VIP time down, and dresses the hangar's menus for it.</summary>
public sealed class VipManager : Component
{
    const float TRANSPARENCY_RATE = 0.3f;

    public required SceneObject btnBuyVip;
    public required Label lblBuyVip;
    public SceneObject[] VipIcons = [];
    public SceneObject[] CommonIcons = [];
    public Sprite[] VipDimmedIcons = [];
    public Label[] TimeLabels = [];

    /// <summary>The cells of the VIP shop, by product id.</summary>
    public readonly Dictionary<string, VipOfferTemplate> vipOffers = [];

    public static VipManager? Instance => Sole<VipManager>.Instance;
    public static bool IsPlayerVip => ProfileInfo.IsPlayerVip;

    public static bool LastSessionVipStatus
    {
        get => ProfileInfo.LastSessionVipStatus;
        set => ProfileInfo.LastSessionVipStatus = value;
    }

    /// <summary>Seconds left. It is read off the backend's clock, so it cannot drift.</summary>
    public static long ExpirationTime =>
        Math.Max(ProfileInfo.VipExpirationDate - (long)GameData.CorrectedCurrentTimeStamp, 0);
    public static string ExpirationString => Clock.GetTimerString(ExpirationTime);

    /// <summary>From the shortest to the longest.</summary>
    public VipPrice[] VipPrices { get; private set; } = [];

    /// <summary>
    /// The status is read before anything else is done, so a player who is VIP by now counts as
    /// renewing.
    /// </summary>
    public static void OnVipPurchased() => OnVipPurchaseSucceeded(isFirstVipPurchase: !IsPlayerVip);

    public void UpdateVipStatus(bool newStatus)
    {
        MiscTools.SetObjectsActivity(VipIcons, newStatus);
        MiscTools.SetObjectsActivity(CommonIcons, !newStatus);
        foreach (var icon in VipDimmedIcons)
            icon.Alpha = newStatus ? 1 : TRANSPARENCY_RATE;
        ShowBuyButton();
        // A countdown that is already running is left alone; a second start would add another
        // chain of calls beside it.
        if (newStatus && !IsCallPending(EvaluateExpirationTime))
            EvaluateExpirationTime();
    }

    public void EvaluateExpirationTime()
    {
        // At zero the status is cleared and no further call is scheduled, which ends the
        // countdown.
        if (ExpirationTime == 0)
        {
            ProfileInfo.IsPlayerVip = false;
            return;
        }
        foreach (var label in TimeLabels)
            label.Text = Localizer.GetText("lblVipTimer", ExpirationString);
        CallLater(1, EvaluateExpirationTime);
    }

    public void UpdateL10NAgents() => lblBuyVip.Text = Localizer.GetText("lblBuyVip");

    protected override void OnCreated()
    {
        Sole<VipManager>.Instance = this;
        // Whole days only: the division drops the rest, so a product of a day and a half counts as
        // 1. VipShopPage looks for its card by this number.
        VipPrices =
        [
            .. GameData
                .productCatalog.Values.Where(product => product.Type == KorvixProduct.ProductType.Vip)
                .Select(product => new VipPrice(product, product.VIPSeconds / Clock.DAY_SECONDS, product.SpriteName))
                .OrderBy(price => price.VipDurationDays),
        ];
        this.Listen(EventId.VipStatusUpdated, OnStatusChanged);
        this.Listen(EventId.ProfileInfoLoadedFromServer, RememberStatus);
        this.Listen(EventId.PageChanged, ShowBuyButton);
        this.Listen(EventId.OnLanguageChange, UpdateL10NAgents);
        IapManager.OnPurchased += OnPurchased;
        // Sent after the listeners are in place, so that this component's own OnStatusChanged also
        // draws the starting state.
        Dispatcher.Send(EventId.VipStatusUpdated, IsPlayerVip);
    }

    protected override void OnStarted() => UpdateL10NAgents();

    /// <summary>
    /// The event is static and would otherwise keep calling this component after its destruction.
    /// </summary>
    protected override void OnDestroyed() => IapManager.OnPurchased -= OnPurchased;

    /// <summary>When the backend's answer has already brought the status, the profile has reloaded the hangar.</summary>
    static void OnVipPurchaseSucceeded(bool isFirstVipPurchase)
    {
        Dispatcher.Send(EventId.VipAccountPurchased, new EventInfo_SimpleEvent());
        Log.Warning("Congratulations! You are VIP now.");
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        // A renewal ends here. Only a first purchase fills the fuel and reloads the hangar.
        if (!isFirstVipPurchase)
            return;
        ProfileInfo.Fuel = ProfileInfo.MaxFuel = GameData.MAX_GAME_FUEL_AMOUNT;
        // Must be set before the loading scene is entered on the next line.
        HangarController.IsHangarReloadRequired = true;
        Loading.gotoLoadingScene();
    }

    static void RememberStatus()
    {
        // The status is recorded only while VIP time is left and during the first entry into the
        // hangar; otherwise the earlier value stays.
        if (ExpirationTime > 0 && HangarController.firstHangarEnter)
            LastSessionVipStatus = IsPlayerVip;
    }

    void OnPurchased(IapPayment payment)
    {
        // Only products with a cell in the shop count as VIP purchases here. VipShopPage makes no
        // cell for ProductIds.VipKit, so that kit does not come through this way.
        if (vipOffers.ContainsKey(payment.Product.Id))
            OnVipPurchased();
    }

    void OnStatusChanged()
    {
        UpdateVipStatus(IsPlayerVip);
        RememberStatus();
    }

    void ShowBuyButton() => btnBuyVip.IsActive = !IsPlayerVip && GUIPager.ActivePageName == GUIPager.MainMenu;
}
