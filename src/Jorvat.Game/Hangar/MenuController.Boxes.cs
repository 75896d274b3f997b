/*
 * Decides which action box the hangar shows for the item in view, and fills in its price or lock
 * level. ShowVehiclePrice picks a type through BoxFor, while other shops pass their own through
 * SetActionBoxType; both end in ShowBox, which turns on the matching box and turns off the rest.
 * Along the way SetCurrentBox records the last buying or renting box in CurrentActionBox, which
 * orders and price updates then use. The static entry points do nothing while there is no
 * MenuController.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

public sealed partial class MenuController
{
    // The shops' frame sets the boxes and the bars after the header has been built.
    public HangarBuyingBox buyingBox = null!;
    public HangarSaleBuyingBox saleBuyingBox = null!;
    public HangarRentBox rentBox = null!;
    public HangarSaleRentBox saleRentBox = null!;
    public HangarDeliverBox deliverBox = null!;
    public HangarRentingBox rentingBox = null!;
    public HangarRentedBox rentedBox = null!;
    public SceneObject installBox = null!;
    public SceneObject installedBox = null!;

    /// <summary>In the install box, for a vehicle that has just been bought.</summary>
    public SceneObject newVehicleNotice = null!;
    public SceneObject inaccessibleBox = null!;
    public SceneObject recieveFreeTankBox = null!;
    public SceneObject TankKitBox = null!;
    public SceneObject? comingSoonBox;

    /// <summary>Its parameter is the level that unlocks the item.</summary>
    public LabelLocalizationAgent inaccessibleBoxLabel = null!;
    public PriceRenderer inaccessibleBoxPrice = null!;
    public DeltaProgressBar armorBar = null!;
    public DeltaProgressBar attackBar = null!;
    public DeltaProgressBar rocketAttackBar = null!;
    public DeltaProgressBar speedBar = null!;
    public DeltaProgressBar rofBar = null!;
    public DeltaProgressBar ircmRofBar = null!;

    /// <summary>The buying or renting box that was shown last; it may be hidden by now.</summary>
    public static HangarBuyingBox? CurrentActionBox
    {
        get => Sole<HangarBuyingBox>.Instance;
        private set => Sole<HangarBuyingBox>.Instance = value;
    }

    public static void SetActionBoxType(ActionBoxType type) => Instance?.ShowBox(type);

    /// <summary>
    /// Hiding a box leaves CurrentActionBox alone, so the reference outlives the box's time on
    /// screen. ShowBox depends on this: it hides the boxes that do not match without losing the one
    /// it has just recorded.
    /// </summary>
    public static void SetCurrentBox(HangarBuyingBox box, bool activate)
    {
        if (activate)
            CurrentActionBox = box;
        box.SceneObject.IsActive = activate;
    }

    /// <summary>No order is taken while another is under way, whatever box the player has moved on to.</summary>
    public static void SetOrderButtonsActivated(bool activated)
    {
        if (Instance is not { } menu)
            return;
        // Hidden boxes are switched too, since ShowBox changes only which box is visible and not
        // whether its button works.
        foreach (
            var box in (HangarBuyingBox[])
                [menu.buyingBox, menu.saleBuyingBox, menu.rentBox, menu.saleRentBox, menu.deliverBox, menu.rentedBox]
        )
            box.SetButtonActivated(activated);
    }

    /// <summary>Shows what the player can do with the vehicle in view.</summary>
    public static void ShowVehiclePrice()
    {
        if (Instance == null || Shop.VehicleInView?.Info is not { } vehicle)
            return;
        var type = BoxFor(vehicle);
        SetActionBoxType(type);
        // The notice sits inside the install box, so even when active it is seen only while that
        // box is shown.
        Instance.newVehicleNotice.IsActive = VehicleShop.Instance is { IsUnusedPurchaseInView: true };
        if (type == ActionBoxType.Inaccessible)
            Instance.ShowLocked(vehicle.availabilityLevel, vehicle.price);
        // ShowBox has just recorded the box for these two types, so CurrentActionBox is the one on
        // screen: for Sale it is saleBuyingBox, for Buy it is buyingBox. For other types it may
        // still be an earlier, hidden box, which must not get this vehicle's price.
        if (type is ActionBoxType.Buy or ActionBoxType.Sale && CurrentActionBox is { } box)
        {
            box.Price = vehicle.price;
            box.IsProductVip = vehicle.isVip;
        }
    }

    /// <summary>Says from which level on the item can be had, and for how much.</summary>
    public void ShowLocked(int level, ProfileInfo.Price price)
    {
        // Shows the box itself, so a caller such as BodyKitShop need not choose the type first;
        // after ShowVehiclePrice the repeat changes nothing.
        ShowBox(ActionBoxType.Inaccessible);
        inaccessibleBoxLabel.Parameter = $"{level}";
        inaccessibleBoxPrice.Price = price;
    }

    static ActionBoxType BoxFor(VehicleInfo vehicle)
    {
        // Comparing with true makes a missing offers controller count as no sale.
        var onSale = VehicleOffersController.Instance?.CheckIfItemOnSale(vehicle.id) == true;
        // The flags are cleared from the current game before the lookup, because the table is
        // keyed by the bare game. A game without an entry has no free vehicle.
        var isFree =
            VehicleOffersController.FreeVehicleIds.TryGetValue(
                GameData.ClearGameFlags(GameData.CurrentGame),
                out var freeId
            )
            && vehicle.id == freeId;
        // The first match wins, so the order is the rule. An owned vehicle that is on sale still
        // gives Install, and the installed one gives Installed before ownership is checked. A
        // special vehicle is offered as a kit only while it has no sale of its own. A VIP vehicle
        // skips the level lock and falls through to Sale or Buy.
        return vehicle switch
        {
            { isComingSoon: true } => ActionBoxType.ComingSoon,
            _ when vehicle.id == Shop.CurrentVehicle?.Info.id => ActionBoxType.Installed,
            { IsPurchased: true } => ActionBoxType.Install,
            _ when isFree => ActionBoxType.FreeTank,
            { isSpecial: true } when !onSale => ActionBoxType.KitTank,
            { LockCondition: true, isVip: false } => ActionBoxType.Inaccessible,
            _ => onSale ? ActionBoxType.Sale : ActionBoxType.Buy,
        };
    }

    /// <summary>
    /// At most one box matches a type; None matches no box and so hides them all. Only the four
    /// boxes that go through SetCurrentBox can become CurrentActionBox, so showing Deliver or
    /// Rented, for example, leaves the earlier one recorded.
    /// </summary>
    void ShowBox(ActionBoxType type)
    {
        installBox.IsActive = type == ActionBoxType.Install;
        installedBox.IsActive = type == ActionBoxType.Installed;
        SetCurrentBox(saleBuyingBox, type == ActionBoxType.Sale);
        SetCurrentBox(buyingBox, type == ActionBoxType.Buy);
        SetCurrentBox(saleRentBox, type == ActionBoxType.RentSale);
        SetCurrentBox(rentBox, type == ActionBoxType.Rent);
        deliverBox.SceneObject.IsActive = type == ActionBoxType.Deliver;
        rentingBox.SceneObject.IsActive = type == ActionBoxType.Renting;
        rentedBox.SceneObject.IsActive = type == ActionBoxType.Rented;
        inaccessibleBox.IsActive = type == ActionBoxType.Inaccessible;
        comingSoonBox?.IsActive = type == ActionBoxType.ComingSoon;
        recieveFreeTankBox.IsActive = type == ActionBoxType.FreeTank;
        TankKitBox.IsActive = type == ActionBoxType.KitTank;
    }
}
