/*
 * Sends the vehicle shop's buy and install orders through ShopRequest and brings the hangar up to
 * date when the backend answers. A click is dropped while another order is under way, during a
 * double click or with no vehicle in view. OnBought and OnInstalled run only on success, after the
 * answer's profile changes are applied and the buttons are released. They share unusedPurchaseId,
 * which a purchase may set and an install clears.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hangar;

// Buying and installing.
public sealed partial class VehicleShop
{
    /// <summary>Bought in this visit to the hangar, while another vehicle still goes into battle. 0 if there is none.</summary>
    int unusedPurchaseId;

    public bool IsUnusedPurchaseInView => unusedPurchaseId != 0 && Shop.VehicleInView?.Info.id == unusedPurchaseId;

    public void OnBuyClick(string buttonName)
    {
        // A box without a price takes no order, so both price and box are set from here on.
        if (
            ShopRequest.IsBusy
            || Shop.VehicleInView is not { } vehicle
            || MenuController.CurrentActionBox is not { Price: { } price } box
        )
            return;

        // VIP is checked before money, so a player without it is sent to the VIP shop even if the
        // price is affordable.
        if (box.IsProductVip && !ProfileInfo.IsPlayerVip)
        {
            HangarController.Instance!.NavigateToVipShop(showMessageBox: true);
            SelectVehicleInView();
        }
        else if (ProfileInfo.CanBuy(price))
        {
            BuyVehicle(
                vehicle,
                (response, success) =>
                {
                    if (success)
                        OnBought(vehicle.Info.id);
                    else
                        ShopRequest.ExplainRefusal(response, box);
                }
            );
        }
        else
        {
            HangarController.Instance!.GoToBankFor(price);
            Report(AnalyticsEnums.Action.NotEnoughMoney, vehicle.Info.id);
        }
    }

    public void BuyVehicle(UserVehicle userVehicle, Action<Response, bool> finishCallback) =>
        ShopRequest.Purchase(
            "/shop/buyTank",
            userVehicle,
            [],
            MenuController.CurrentActionBox,
            (response, success) =>
            {
                // Only success is signalled here, ahead of the caller's callback, since Purchase
                // itself signals a failure.
                if (success)
                    SignalManager.Bus.Fire(new VehicleBoughtSignal(userVehicle.Info.id, DiscountValue: -1));
                finishCallback(response, success);
            }
        );

    public void OnInstallClick(string buttonName)
    {
        if (ShopRequest.IsBusy || Shop.VehicleInView is not { } vehicle)
            return;
        MenuController.TankSelectionSound();
        ShopRequest.Post(
            "/shop/installTank",
            vehicle,
            [],
            (response, success) =>
            {
                // The current vehicle is read inside the callback because the answer has updated
                // the profile by then; read before the call, it would still be the old one.
                if (success)
                    OnInstalled(ProfileInfo.CurrentVehicle);
                else
                    ShopRequest.ExplainOutage(response);
            }
        );
        // These run without waiting for the answer, and OnInstalled refreshes the offers again on
        // success.
        PatternOffersController.Instance?.RefreshOffers();
        DecalOffersController.Instance?.RefreshOffers();
    }

    public void OnBaseKitDetails(string buttonName)
    {
        if (KitWith(Shop.VehicleInView?.Info.id ?? 0) is { } kit)
            KitsDetails.Show(kit);
    }

    void OnBought(int id)
    {
        // Buying 7 while 3 is fitted stores 7; if the profile already names 7 as current, it
        // stores 0.
        unusedPurchaseId = id == ProfileInfo.CurrentVehicle ? 0 : id;
        MenuController.TankSelectionSound();
        MenuController.SetActiveDoubleExpText(id);
        Selectors.GetValueOrDefault(id)?.sprDoubleExp.IsActive = true;
        // The player may have changed page while the order was under way, so the price is redrawn
        // only if this shop is open.
        if (IsInShop)
            ShowVehiclePrice();
        Dispatcher.Send(EventId.VehicleBought, id);
        PatternOffersController.Instance?.SubscribeOnTickSaleSticker();
        DecalOffersController.Instance?.SubscribeOnTickSaleSticker();
        Report(AnalyticsEnums.Action.Bought, id);
    }

    void OnInstalled(int id)
    {
        unusedPurchaseId = 0;
        // All cells are redrawn, since the vehicle that was fitted before changes its mark too.
        foreach (var marked in Selectors.Values)
            marked.ShowOwnership();
        // The strip may lack a cell for this id, and then the selection stays as it is.
        if (IsInShop && Selectors.TryGetValue(id, out var cell))
        {
            SelectToggle(cell.toggle, immediately: false, out _);
            ShowVehicle(id, showPrice: true);
        }
        PatternOffersController.Instance?.RefreshOffers();
        DecalOffersController.Instance?.RefreshOffers();
        Dispatcher.Send(EventId.VehicleInstalled, id);
        ModuleShop.Instance!.CheckIfModuleUpgradePossible();
    }

    static void Report(AnalyticsEnums.Action action, int vehicleId) =>
        EventAnalyticsWrapper.LogEvent(
            new AnalyticsEventParameters()
                .SetCategory(AnalyticsEnums.Category.VehicleBuying)
                .SetAction(action)
                .SetLabel(AnalyticsEnums.Subject.VehicleID, vehicleId)
                .SetValue(ProfileInfo.Level)
        );
}
