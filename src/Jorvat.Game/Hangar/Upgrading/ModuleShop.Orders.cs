/*
 * Handles the two purchases of the module page: ordering the next level of a module, and paying to
 * end the wait for one. Each button handler checks that no request is busy and that the player can
 * pay, then calls BuyModule or DeliverModule, which send the request through ShopRequest.Purchase.
 * The answer comes back through a callback that updates the page and reports to analytics. Signals
 * and events go out only on success.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

// Buying a module, and paying to have it at once.
public sealed partial class ModuleShop
{
    public void OnBuyClick(string buttonName)
    {
        if (ShopRequest.IsBusy || ModuleInView is not { } module)
            return;
        // A vehicle waits for one module at a time, so a further order leads the player to the
        // awaited one instead.
        if (Vehicle.Upgrades.IsAwaitingModule)
        {
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("WaitForModule"), _ => FocusOnAwaitedModule());
            return;
        }
        // The price is for the level in the window, while BuyModule orders the installed level
        // plus one. They agree while the Buy box is shown, since the window goes no higher than
        // that level.
        if (!CanPay(PriceOf(module, HangarModuleWindow.Level), AnalyticsEnums.Category.ModuleBuying, module.type))
            return;

        BuyModule(
            Vehicle,
            module.type,
            (response, success) =>
            {
                if (!success)
                {
                    ShopRequest.ShowError(response, FocusOnAwaitedModule);
                    return;
                }

                // Selecting the module afresh makes the window and the action box follow the
                // changed vehicle.
                ShowModuleInView();
                SignalManager.Bus.Fire(new AdvertisementModuleBoughtSignal());
                MenuController.ShowUserInfo();
                RefreshArrows();
                Report(AnalyticsEnums.Category.ModuleBuying, AnalyticsEnums.Action.Bought, module.type);
            }
        );
    }

    public void BuyModule(UserVehicle userVehicle, ModuleType module, Action<Response, bool> finishCallback)
    {
        // Fixed before the request: with level 3 installed, level 4 is ordered and also named in
        // the signals, whatever the record says by then.
        var level = userVehicle.GetModuleLevel(module) + 1;
        ShopRequest.Purchase(
            "/shop/buyModule",
            userVehicle,
            [("module", module), ("level", level)],
            MenuController.Instance!.buyingBox,
            (response, success) =>
            {
                // The caller's callback runs before the signals, so listeners find the page
                // already updated.
                finishCallback(response, success);
                if (!success)
                    return;
                SignalManager.Bus.Fire(new ModuleBoughtSignal(module.ToFriendlyString(), level));
                Dispatcher.Send(EventId.ModuleBought, new ModuleUpgrade(module, level));
            }
        );
    }

    public void OnDeliverClick(string buttonName)
    {
        // Record and type are kept in locals, because both may have changed when the answer comes.
        var vehicle = Vehicle;
        var type = Vehicle.Upgrades.awaitedModule;
        // ShowDeliveryInfo keeps this price up to date as the time runs down. Without a price
        // there is nothing to buy yet.
        if (ShopRequest.IsBusy || type == ModuleType.None || MenuController.Instance!.deliverBox.Price is not { } price)
            return;
        if (!CanPay(price, AnalyticsEnums.Category.ModuleDeliveryBuying, type))
            return;

        // The countdown is taken off the clock for the length of the request, so that a tick
        // cannot call ModuleReceiving while the paid delivery is under way. A failure puts it
        // back.
        HangarController.OnTimerTick -= vehicle.ModuleReceiving;
        DeliverModule(
            vehicle,
            (response, success) =>
            {
                ShopRequest.ExplainOutage(response);
                if (success)
                {
                    Dispatcher.Send(EventId.DeliveryBought, new ModuleUpgrade(type, Vehicle.GetModuleLevel(type)));
                    ModuleReceived(Vehicle, type);
                    Report(AnalyticsEnums.Category.ModuleDeliveryBuying, AnalyticsEnums.Action.Bought, type);
                }
                // A record that has been replaced meanwhile has a timer of its own.
                else if (ReferenceEquals(vehicle, Shop.CurrentVehicle))
                    HangarController.OnTimerTick += vehicle.ModuleReceiving;
            }
        );
    }

    public void DeliverModule(UserVehicle userVehicle, Action<Response, bool> finishCallback)
    {
        var type = userVehicle.Upgrades.awaitedModule;
        // Read before the request, while the awaited level is still the installed one plus one.
        var level = userVehicle.GetModuleLevel(type) + 1;
        ShopRequest.Purchase(
            "/shop/deliverModule",
            userVehicle,
            [],
            MenuController.Instance!.deliverBox,
            (response, success) =>
            {
                if (success)
                    SignalManager.Bus.Fire(new ModuleDeliveredSignal(type.ToFriendlyString(), level));
                finishCallback(response, success);
            }
        );
    }

    /// <summary>Rings the till, or sends the player to the bank.</summary>
    static bool CanPay(ProfileInfo.Price price, AnalyticsEnums.Category category, ModuleType type)
    {
        // The sound marks that the player can pay, not that the backend has agreed; the request is
        // sent only afterwards.
        if (ProfileInfo.CanBuy(price))
        {
            MenuController.BuyingSound();
            return true;
        }

        HangarController.Instance!.GoToBankFor(price);
        Report(category, AnalyticsEnums.Action.NotEnoughMoney, type);
        return false;
    }

    static void Report(AnalyticsEnums.Category category, AnalyticsEnums.Action action, ModuleType type) =>
        EventAnalyticsWrapper.LogEvent(
            new AnalyticsEventParameters()
                .SetCategory(category)
                .SetAction(action, AnalyticsEnums.Subject.VehicleID, Vehicle.Info.id)
                .SetLabel(AnalyticsEnums.Subject.ModuleType, type)
                .SetValue(ProfileInfo.Level)
        );
}
