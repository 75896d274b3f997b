/*
 * Sends the orders for renting a bodykit and for fitting a rented copy, and brings the page up to
 * date when the answer arrives. A subclass supplies the paths and the field name through Calls, so
 * the same flow serves each kind of paint. OnRentClick checks VIP status and money before it
 * orders; OnResumeRentingClick fits a copy whose rent still runs. Both finish in OnFitted, which
 * either shows the error or repaints the vehicle.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Hangar;

// Renting, and fitting a rented copy again.
public abstract partial class BodyKitShop
{
    protected abstract (string RentPath, string InstallPath, string FieldName) Calls { get; }
    protected abstract (AnalyticsEnums.Category Category, AnalyticsEnums.Subject Subject) Reporting { get; }

    /// <summary>Rents for any vehicle, without the page and its boxes.</summary>
    public void RequestRent(UserVehicle userVehicle, Bodykit bodykit, Action<Response, bool> finishCallback) =>
        ShopRequest.Post(Calls.RentPath, userVehicle, [(Calls.FieldName, bodykit.id)], finishCallback);

    public void RequestInstall(UserVehicle userVehicle, Bodykit bodykit, Action<Response, bool> finishCallback) =>
        ShopRequest.Post(Calls.InstallPath, userVehicle, [(Calls.FieldName, bodykit.id)], finishCallback);

    /// <summary>
    /// Posts to the same path as RequestRent, but as a purchase tied to the action box that is
    /// current at the time of the call.
    /// </summary>
    public void BuyBodykit(UserVehicle userVehicle, Bodykit bodykit, Action<Response, bool> finishCallback) =>
        ShopRequest.Purchase(
            Calls.RentPath,
            userVehicle,
            [(Calls.FieldName, bodykit.id)],
            MenuController.CurrentActionBox,
            finishCallback
        );

    public void InstallBodykit(UserVehicle userVehicle, Bodykit bodykit, Action<Response, bool> finishCallback) =>
        RequestInstall(userVehicle, bodykit, finishCallback);

    public void ShowBodykitInView() => ShowBodykit(bodykitInViewId, playSound: false, showPrice: true);

    /// <summary>Tells the game of a purchase; the discount is in per cent.</summary>
    protected abstract void AnnouncePurchase(int id, int discount);

    void OnRentClick(string buttonName)
    {
        // Nothing is ordered while another request runs, when no bodykit is in view, or for the
        // one that is already fitted.
        if (ShopRequest.IsBusy || BodykitInView is not { } bodykit || bodykit.id == CurrentBodykitId)
            return;
        if (bodykit.isVip && !ProfileInfo.IsPlayerVip)
        {
            HangarController.Instance!.NavigateToVipShop(showMessageBox: true);
            return;
        }

        // Offer and box are read before the request, because the player may look at another
        // bodykit before the answer comes; the refusal and the reported discount must belong to
        // what was ordered.
        var offer = OfferInView;
        var box = MenuController.CurrentActionBox;
        // The discounted price is used for the money check too, so a player who can afford only
        // the sale price is not sent to the bank.
        var price = offer?.DiscountPrice ?? bodykit.Price;
        if (!ProfileInfo.CanBuy(price))
        {
            HangarController.Instance!.GoToBankFor(price);
            Report(AnalyticsEnums.Action.NotEnoughMoney, bodykit);
            return;
        }

        MenuController.BuyingSound();
        BuyBodykit(
            Vehicle,
            bodykit,
            (response, success) =>
            {
                if (!success)
                {
                    ShopRequest.ExplainRefusal(response, box);
                    return;
                }
                // Renting also fits the bodykit, so the answer takes the same path as fitting.
                // Failure has been dealt with above, so only the success branch of OnFitted runs
                // here.
                OnFitted(response, success);
                AnnouncePurchase(bodykit.id, offer?.Discount ?? 0);
                Report(AnalyticsEnums.Action.Bought, bodykit);
            }
        );
    }

    void OnResumeRentingClick(string buttonName)
    {
        if (ShopRequest.IsBusy || BodykitInView is not { } bodykit || bodykit.id == CurrentBodykitId)
            return;
        // The rent may have run out since the box was shown; the player then gets the offer again
        // instead of an install request.
        if (GetOwned(bodykit.id) is null)
            ShowOffer(bodykit);
        else
            InstallBodykit(Vehicle, bodykit, OnFitted);
    }

    void OnBaseKitDetails(string buttonName)
    {
        if (KitWith(bodykitInViewId) is { } kit)
            KitsDetails.Show(kit);
    }

    void OnFitted(Response response, bool success)
    {
        if (!success)
        {
            ShopRequest.ShowError(response);
            return;
        }

        MenuController.ModuleInstallSound();
        // The answer can arrive after the page has closed. The model then shows the fitted
        // bodykit, not the one last viewed, and the boxes are left alone.
        if (IsInShop)
            ShowBodykitInView();
        else
            TryOnBodykit(Find(CurrentBodykitId));
    }

    void Report(AnalyticsEnums.Action action, Bodykit bodykit)
    {
        var report = new AnalyticsEventParameters()
            .SetCategory(Reporting.Category)
            .SetAction(action, Reporting.Subject, bodykit.id);
        // One purchase or refusal is logged twice, once labelled with the vehicle and once with
        // the player's level; category, action and bodykit id are the same in both.
        EventAnalyticsWrapper.LogEvent(report.SetLabel(AnalyticsEnums.Subject.VehicleID, Vehicle.Info.id));
        EventAnalyticsWrapper.LogEvent(report.SetLabel(AnalyticsEnums.Subject.PlayerLevel, ProfileInfo.Level));
    }
}
