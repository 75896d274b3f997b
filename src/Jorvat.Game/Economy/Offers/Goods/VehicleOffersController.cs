/*
 * Handles the discounts on vehicles, parsed by ShopOffersController, and the free vehicle that
 * comes with a pack of gold. The free vehicle's id depends on the current game and is kept out of
 * the discounts. Its text is written when the hangar or the bank is ready and on a language
 * change. Once a loaded profile owns it, its lots in the bank are hidden. The static click
 * handlers open its page, lead to the gold tab or go back.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The sales on vehicles, and the vehicle that comes free with a pack of gold.</summary>
public sealed class VehicleOffersController : ShopOffersController<VehicleOffer>
{
    public const string DetailsPageName = "FreeTankDetails";

    public static readonly Dictionary<Game, int> FreeVehicleIds = new()
    {
        [Game.Jorvat] = GameData.EXTRA_FUEL_VEHICLE_ID,
    };

    public required Label lblFreeTankDetails;

    public static VehicleOffersController? Instance => Sole<VehicleOffersController>.Instance;
    /// <summary>
    /// The flags are cleared first, since the dictionary is keyed by the plain game. A game without
    /// an entry gives 0.
    /// </summary>
    public static int FreeVehicleId => FreeVehicleIds.GetValueOrDefault(GameData.ClearGameFlags(GameData.CurrentGame));
    public static bool IsOwnFreeVehicle => ProfileInfo.vehicleUpgrades.ContainsKey(FreeVehicleId);

    protected override List<object?>? ServerList => GameData.vehicleOffersList;
    protected override Template<SpecialOfferTemplate> FrameTemplate => SpecialOffersPage.Instance!.vehicleOfferTemplate;

    /// <summary>
    /// False as well when there is no controller or the vehicle has no cell in the shop.
    /// </summary>
    public static bool IsSpecialOffer(int id) => Instance?.Find(id) is { SpecialCondition: true };

    public static void ShowFreeVehicleDetails(UiItem button) => GUIPager.SetActivePage(DetailsPageName, false, true);

    public static void OnRecieveFreeVehicleClick()
    {
        HangarController.Instance!.GoToBank(Bank.Tab.Gold, addToHistory: false);
        EventAnalyticsWrapper.LogEvent(
            new AnalyticsEventParameters()
                .SetCategory(AnalyticsEnums.Category.SpecialOffer)
                .SetAction(AnalyticsEnums.Subject.FreeVehicle)
                .SetLabel(AnalyticsEnums.Label.Accepted)
                .SetValue(ProfileInfo.Level)
        );
    }

    public static void OnCancelRecieveFreeVehicleClick() => GUIPager.Back();

    public static void HideFreeVehicleFrames()
    {
        // The profile can arrive while there is no bank.
        if (Bank.Instance is not { } bank)
            return;
        bank.goldRow.SetActiveBankLot(bank.FreeTankGold, false);
        bank.silverRow.SetActiveBankLot(bank.FreeTankSilver, false);
    }

    /// <summary>
    /// Reads the shop's cells and not the pool, so a vehicle without a cell is unknown here and its
    /// entry is skipped.
    /// </summary>
    protected override IShopItem? Find(int id) => VehicleShop.Selectors.GetValueOrDefault(id)?.ShopItem;

    /// <summary>
    /// The free vehicle is refused even if the server lists it. A locked vehicle is accepted just
    /// when it is special, which the base rule alone would refuse.
    /// </summary>
    protected override bool CanBeOffered(int id) =>
        id != FreeVehicleId && (base.CanBeOffered(id) || IsSpecialOffer(id));

    protected override void OnCreated()
    {
        Sole<VehicleOffersController>.Instance = this;
        base.OnCreated();
        this.Listen(EventId.AfterHangarInit, SetFreeVehicleDetails);
        this.Listen(EventId.BankInitialized, SetFreeVehicleDetails);
        this.Listen(EventId.OnLanguageChange, SetFreeVehicleDetails);
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnProfileLoaded);
    }

    static void OnProfileLoaded()
    {
        // Checked on each profile load. This only hides the lots; a profile without the vehicle
        // doesn't bring them back.
        if (IsOwnFreeVehicle)
            HideFreeVehicleFrames();
    }

    void SetFreeVehicleDetails() =>
        lblFreeTankDetails.Text = Localizer.GetText(
            "lblFreeTankDetails",
            PriceLocalizationAgent.GetLocalizedString(ProductIds.FreeVehiclePack, lblFreeTankDetails)
        );
}
