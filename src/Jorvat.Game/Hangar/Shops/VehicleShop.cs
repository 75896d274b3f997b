/*
 * Keeps the strip of vehicle cells in step with the profile and puts the chosen vehicle's model on
 * display. Each cell in Selectors, keyed by vehicle id, owns a UserVehicle record, and
 * Shop.CurrentVehicle and Shop.VehicleInView point into those records. Whatever replaces the
 * records must therefore end with FollowRecords. A selection runs from the toggle through
 * SelectVehicle to ShowVehicle, which sets the vehicle in view, swaps the models and fills the
 * parameter bars, after which the choice is announced by an event.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The page on which vehicles are compared, bought and installed.</summary>
public sealed partial class VehicleShop : Shop<VehicleShopItemCell>
{
    public const string PageName = "VehicleShopWindow";

    public static VehicleShop? Instance => ShopManager.Instance?.vehicleShop;

    public override string GuiPageName => PageName;
    protected override Shop.ItemType ComparingMode => Shop.ItemType.Vehicle | Shop.ItemType.Module;
    protected override IEnumerable<IShopItem> ShopItems => VehiclePool.Instance!.Items;

    /// <summary>Fills the strip while the page is hidden, and puts the installed vehicle on display.</summary>
    public static void ForcedFillPanel()
    {
        var shop = Instance!;
        DisposeRecords();
        // Only hidden vehicles that the player does not own are left out here. Those with a
        // SpecialCondition stay in, though IsListed may drop them, and the plain cell template
        // serves for the whole strip.
        shop.Fill(shop.ShopItems.Where(item => !item.HideCondition || IsOwned(item)), _ => shop.shopItemCellTemplate);
        FollowRecords();
        ForcedShowVehicle(Shop.CurrentVehicle?.Info.id ?? 0);
    }

    public static void ForcedShowVehicle(int vehicleId)
    {
        if (RecordOf(vehicleId) is not { } vehicle)
            return;
        Shop.VehicleInView = vehicle;
        PutOnDisplay(vehicle);
    }

    /// <summary>Makes the cells follow the profile without moving them.</summary>
    public static void RenewRecords()
    {
        foreach (var cell in Selectors.Values)
            cell.Renew();
        // Renewing a cell disposes of its record and makes another, so the two shared references
        // have to be pointed at the new ones.
        FollowRecords();
    }

    /// <summary>Takes the records off the hangar's clock; they can still be read.</summary>
    public static void DisposeRecords()
    {
        foreach (var cell in Selectors.Values)
            cell.UserVehicle.Dispose();
    }

    public override void OnCellToggled(Toggle toggle) => OnVehicleSelect(toggle);

    public void OnVehicleSelect(Toggle toggle) => SelectVehicle(toggle, null, immediately: false, playSound: true);

    public void SelectVehicle(int vehicleId)
    {
        if (Selectors.TryGetValue(vehicleId, out var cell))
            OnVehicleSelect(cell.toggle);
    }

    public void SelectVehicle(Toggle toggle, HangarVehicle? hangarVehicle, bool immediately, bool playSound)
    {
        SelectToggle(toggle, immediately, out var allowToPlaySound);
        // The id of a given model wins over the toggle's own.
        var id = hangarVehicle?.Info.id ?? IdOf(toggle);
        ShowVehicle(id, showPrice: true, playSound && allowToPlaySound);
        MenuController.SetActiveDoubleExpText(id);
        Dispatcher.Send(EventId.VehicleSelected, id);
    }

    public void ShowVehicle(
        int vehicleId,
        bool showPrice = false,
        bool playSound = false,
        bool fromDeactivation = false
    )
    {
        if (RecordOf(vehicleId) is not { } vehicle)
            return;
        if (playSound)
            MenuController.TankSelectionSound();
        if (!fromDeactivation)
            Shop.VehicleInView = vehicle;
        PutOnDisplay(vehicle);

        // On deactivation the model on display is the installed one, but VehicleInView is left
        // alone. The bars go on describing it, and SelectInView can come back to it later.
        var shown = Shop.VehicleInView ?? vehicle;
        // Both sides leave out paint and modules, so bare vehicles are compared. With nothing
        // installed the vehicle is compared with itself.
        HangarController.Instance!.FillParameterBars(
            shown,
            BaseParameters(Shop.CurrentVehicle ?? shown),
            BaseParameters(shown)
        );
        if (showPrice)
            ShowVehiclePrice();
    }

    public void ShowVehiclePrice() => MenuController.ShowVehiclePrice();

    protected override int IdInKit(BaseKitModel kit) => kit.UnitId;

    protected override bool UsesKitCell(IShopItem item) => item.SpecialCondition && base.UsesKitCell(item);

    /// <summary>
    /// An owned vehicle is listed whatever its flags, and a hidden one that is not owned is left
    /// out. One with a SpecialCondition needs a kit cell or a running sale, and a missing offers
    /// controller counts as no sale.
    /// </summary>
    protected override bool IsListed(IShopItem item) =>
        IsOwned(item)
        || (
            !item.HideCondition
            && (
                !item.SpecialCondition
                || UsesKitCell(item)
                || VehicleOffersController.Instance?.CheckIfItemOnSale(item.Id) == true
            )
        );

    protected override void FillPanel()
    {
        DisposeRecords();
        base.FillPanel();
        FollowRecords();
    }

    protected override void OnEnabled()
    {
        GUIController.ListenButtonClick("btnBuy", OnBuyClick);
        GUIController.ListenButtonClick("btnInstall", OnInstallClick);
        GUIController.ListenButtonClick("btnBaseKitDetails", OnBaseKitDetails);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GUIController.RemoveButtonClickListener("btnBuy", OnBuyClick);
        GUIController.RemoveButtonClickListener("btnInstall", OnInstallClick);
        GUIController.RemoveButtonClickListener("btnBaseKitDetails", OnBaseKitDetails);
        // Leaving the page brings the installed vehicle's model back, unless the scene object is
        // already going away.
        if (!SceneObject.IsDoomed && Shop.CurrentVehicle is { } installed)
            ShowVehicle(installed.Info.id, fromDeactivation: true);
    }

    protected override void SelectInView()
    {
        SelectVehicleInView();
        Dispatcher.Send(EventId.VehicleShopFilled);
    }

    void SelectVehicleInView()
    {
        var shown = Shop.VehicleInView ?? Shop.CurrentVehicle;
        // The vehicle in view may have no cell, as the filter can drop it. The first cell then
        // takes its place, and an empty strip selects nothing.
        var cell = Selectors.GetValueOrDefault(shown?.Info.id ?? 0) ?? Selectors.Values.FirstOrDefault();
        if (cell is not null)
            SelectVehicle(cell.toggle, cell.UserVehicle.HangarVehicle, immediately: true, playSound: false);
    }

    static bool IsOwned(IShopItem item) => ProfileInfo.vehicleUpgrades.ContainsKey(item.Id);

    static UserVehicle? RecordOf(int vehicleId) => Selectors.GetValueOrDefault(vehicleId)?.UserVehicle;

    static void FollowRecords()
    {
        Shop.CurrentVehicle = RecordOf(ProfileInfo.CurrentVehicle);
        // The id is read from the old record, which may be disposed of by now but is still
        // readable. The result is null if the vehicle has lost its cell.
        Shop.VehicleInView = RecordOf(Shop.VehicleInView?.Info.id ?? 0);
    }

    static void PutOnDisplay(UserVehicle vehicle)
    {
        foreach (var other in HangarVehiclesHolder.HangarVehicles ?? [])
            if (other != vehicle.HangarVehicle)
                other.SceneObject.IsActive = false;
        vehicle.HangarVehicle!.SceneObject.IsActive = true;
    }

    static Dictionary<VehicleInfo.VehicleParameter, float> BaseParameters(UserVehicle vehicle) =>
        vehicle.GetRealParameters(ignoreCamo: true, ignoreDecal: true, ignoreModule: true);
}
