/*
 * Makes the free vehicle's lot and a purchasable lot from their templates, and keeps the latest of
 * each in a property for later use.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Economy;

/// <summary>A scrolling list of packs that may begin with the free vehicle.</summary>
public sealed class BankLotsPanel : ItemsPanel
{
    public required Template freeVehicleLotsTemplate;
    public required Template purchasebleLotsTemplate;

    public BankLotBase? FreeVehicleLot { get; private set; }
    public BankLot? PurchasebleLot { get; private set; }

    public void CreateFreeVehicleLot()
    {
        // The cast gives null when the template yields another type, and the two steps below are
        // then skipped.
        FreeVehicleLot = CreateLotByGivenTemplate(freeVehicleLotsTemplate) as BankLotBase;
        FreeVehicleLot?.SetBtnAction(VehicleOffersController.ShowFreeVehicleDetails);
        FreeVehicleLot?.SceneObject.Name = "FreeVehicleOffer";
    }

    /// <summary>
    /// A failed cast also overwrites the property, so it always matches what the last call
    /// returned.
    /// </summary>
    public BankLot? CreatePurchasebleLot() =>
        PurchasebleLot = CreateLotByGivenTemplate(purchasebleLotsTemplate) as BankLot;
}
