/*
 * Draws the card of a newcomer's kit. Initialize moves the subscription from the former model to
 * the new one and redraws. OnDataUpdated sets the price and the amount or vehicle, then the
 * countdown, which the hangar timer goes on refreshing alone. The amount label and the vehicle
 * sprite are optional and are skipped where absent.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The card of a newcomer's kit.</summary>
public sealed class GoodsKit : BankLotBase, IKitsLot<NewbieKitModel>
{
    public required Label lblTimeRemains;
    public required Label lblPrice;
    public Label? lblDisplayedAmount;
    public Sprite? sprVehicle;

    public NewbieKitModel? NewbieKitModel { get; private set; }

    public override void Initialize(params object[] parameters)
    {
        NewbieKitModel?.OnModelUpdate -= OnDataUpdated;
        // A parameter of another type leaves null, and the card then keeps its former texts.
        NewbieKitModel = parameters[0] as NewbieKitModel;
        NewbieKitModel?.OnModelUpdate += OnDataUpdated;
        OnDataUpdated();
    }

    /// <summary>
    /// The argument is ignored in favour of the card's own kit.
    /// </summary>
    public void UpdateDataModel(NewbieKitModel model) => OnDataUpdated();

    public void ShowDetails()
    {
        MenuController.NextSound();
        KitsDetails.Show(NewbieKitModel!);
    }

    protected override void OnCreated() => this.Listen(EventId.HangarTimerTick, OnTimerTick);

    protected override void OnDestroyed() => NewbieKitModel?.OnModelUpdate -= OnDataUpdated;

    void OnDataUpdated()
    {
        if (NewbieKitModel is not { } kit)
            return;
        lblPrice.Text = PriceLocalizationAgent.GetLocalizedString(kit.ItemId, lblPrice);
        if (kit.ItemId == ProductIds.GoldKit)
            lblDisplayedAmount?.Text = $"{kit.displayedAmount}";
        // Comes after the gold amount, so a vehicle's name wins the label they share.
        if (kit.Vehicle is { } vehicle)
        {
            sprVehicle?.SpriteName = vehicle.TechnicalName;
            lblDisplayedAmount?.Text = vehicle.Info.vehicleName;
        }
        OnTimerTick();
    }

    void OnTimerTick()
    {
        if (NewbieKitModel is { } kit)
            lblTimeRemains.Text = $"{Localizer.GetText("lblTimeRemains")} {kit.TimerText}";
    }
}
