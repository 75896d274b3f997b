/*
 * Runs a page where bodykits are tried on the installed vehicle, with the parameter bars and
 * action box kept in step. Selecting a cell sets bodykitInViewId and calls ShowBodykit, which
 * paints the model, compares parameters and lets ShowPrice choose between an offer and a running
 * rent. While the page is enabled, Renew repeats the last two steps on each timer tick. Closing
 * the page puts the fitted bodykit back on the model. Subclasses supply the fitted id, the owned
 * copies, the parameters and the painting itself.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A page on which paint of one kind is tried on, rented and fitted again, for the installed vehicle.</summary>
public abstract partial class BodyKitShop : Shop<BodykitShopItemCell>
{
    /// <summary>
    /// Kept when the page closes, so that SelectInView can return to the same bodykit. OfferInView,
    /// the orders and the rent countdown go by this id, so it must be set before any of them is
    /// used.
    /// </summary>
    int bodykitInViewId;

    public int BodyKitInViewId => bodykitInViewId;
    public Bodykit? BodykitInView => Find(bodykitInViewId);

    /// <summary>
    /// Assumes that a vehicle is installed; members that use it must not run before there is one.
    /// </summary>
    protected static UserVehicle Vehicle => Shop.CurrentVehicle!;

    /// <summary>The id that is fitted on the vehicle, or 0.</summary>
    protected abstract int CurrentBodykitId { get; }
    protected abstract IEnumerable<PurchasedPattern> OwnedCopies { get; }
    protected abstract EventId FilledEvent { get; }

    /// <summary>The sale on the bodykit in view, while it runs.</summary>
    public abstract ShopOffer? OfferInView { get; }

    /// <summary>Fills the cells before the page was ever opened.</summary>
    public void ForcedFillPanel() => Fill(ShopItems.Where(item => !item.HideCondition), _ => shopItemCellTemplate);

    public override void OnCellToggled(Toggle toggle) => OnBodykitSelect(toggle);

    public void OnBodykitSelect(Toggle toggle)
    {
        SelectBodykit(toggle, immediately: false, playSound: true);
        Dispatcher.Send(EventId.BodyKitSelected, bodykitInViewId);
    }

    /// <summary>
    /// Selects from code by id; an id without a cell is ignored. Unlike OnBodykitSelect, it does
    /// not itself send BodyKitSelected.
    /// </summary>
    public void SelectBodyKit(int id)
    {
        if (Selectors.TryGetValue(id, out var cell))
            SelectBodykit(cell.toggle, immediately: false, playSound: true);
    }

    public void ShowBodykit(int id, bool playSound, bool showPrice)
    {
        // An id without a cell leaves model, bars and box as they are.
        if (!Selectors.ContainsKey(id))
            return;
        if (playSound)
            MenuController.DecalSelectSound();
        TryOnBodykit(Find(id));
        ShowParameters(id);
        if (showPrice)
            ShowPrice(id);
    }

    public void ShowPrice(int id)
    {
        if (Find(id) is not { } bodykit)
            return;
        // A copy whose rent has ended counts as not owned, so the box returns to the offer by
        // itself on the next tick.
        if (GetOwned(id) is null)
        {
            ShowOffer(bodykit);
            return;
        }

        var isFitted = id == CurrentBodykitId;
        // Renting means that the running copy is on the vehicle now; Rented means that it is paid
        // for but not fitted, so it can be fitted again.
        MenuController.SetActionBoxType(isFitted ? ActionBoxType.Renting : ActionBoxType.Rented);
        (isFitted ? Menu.rentingBox : Menu.rentedBox).SetBonusStatusText(bodykit);
        ShowRentingInfo();
    }

    protected abstract Dictionary<VehicleInfo.VehicleParameter, float> GetBodykitParameters(int id);

    /// <summary>Shows it on the model; none shows the bare vehicle.</summary>
    protected abstract void TryOnBodykit(Bodykit? bodykit);

    /// <summary>
    /// Only a copy that is still running counts, so null covers both never rented and expired.
    /// </summary>
    protected PurchasedPattern? GetOwned(int id) => OwnedCopies.FirstOrDefault(copy => copy.IsRunning(id));

    /// <summary>A prize or a kit may lend what the player's level does not let him rent yet.</summary>
    public override bool IsLocked(IShopItem item) => base.IsLocked(item) && GetOwned(item.Id) is null;

    /// <summary>
    /// A running copy is listed even if its item is hidden or special, as the player could not
    /// reach it otherwise.
    /// </summary>
    protected override bool IsListed(IShopItem item) =>
        GetOwned(item.Id) is not null || !(item.HideCondition || item.SpecialCondition);

    protected virtual void SelectBodykit(Toggle toggle, bool immediately, bool playSound)
    {
        SelectToggle(toggle, immediately, out var allowToPlaySound);
        // Must come before ShowBodykit, whose price and countdown steps read the bodykit in view
        // and would otherwise describe the previous one.
        bodykitInViewId = IdOf(toggle);
        ShowBodykit(bodykitInViewId, playSound && allowToPlaySound, showPrice: true);
    }

    protected override void FillPanel()
    {
        base.FillPanel();
        Dispatcher.Send(FilledEvent);
    }

    protected override void OnEnabled()
    {
        GUIController.ListenButtonClick("btnRent", OnRentClick);
        GUIController.ListenButtonClick("btnResumeRenting", OnResumeRentingClick);
        GUIController.ListenButtonClick("btnBaseKitDetails", OnBaseKitDetails);
        base.OnEnabled();
        // Handlers added here are taken off again in OnDisabled; a missing removal would make
        // clicks or ticks act twice after the page is reopened.
        HangarController.OnTimerTick += Renew;
        MenuController.ShowUserInfo();
    }

    protected override void SelectInView()
    {
        // Prefers the bodykit last viewed, then the fitted one, then the first cell. With no cells
        // at all, nothing is selected.
        var cell =
            Selectors.GetValueOrDefault(bodykitInViewId)
            ?? Selectors.GetValueOrDefault(CurrentBodykitId)
            ?? Selectors.Values.FirstOrDefault();
        if (cell is not null)
            SelectBodykit(cell.toggle, immediately: true, playSound: false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GUIController.RemoveButtonClickListener("btnRent", OnRentClick);
        GUIController.RemoveButtonClickListener("btnResumeRenting", OnResumeRentingClick);
        GUIController.RemoveButtonClickListener("btnBaseKitDetails", OnBaseKitDetails);
        HangarController.OnTimerTick -= Renew;
        // When the object is being destroyed, the model and the header are left alone.
        if (SceneObject.IsDoomed)
            return;
        // Takes off paint that was only tried on; if Find gives null, the bare vehicle is shown.
        TryOnBodykit(Find(CurrentBodykitId));
        MenuController.ShowUserInfo();
    }

    Bodykit? Find(int id) => (Bodykit?)ShopItems.FirstOrDefault(item => item.Id == id);

    // Sales and rents end, and modules arrive, while the page is open.
    void Renew(double timestamp)
    {
        ShowParameters(bodykitInViewId);
        ShowPrice(bodykitInViewId);
    }

    void ShowParameters(int id) =>
        HangarController.Instance!.FillParameterBars(
            Vehicle,
            GetBodykitParameters(CurrentBodykitId),
            GetBodykitParameters(id)
        );

    void ShowOffer(Bodykit bodykit)
    {
        // The level lock comes first, so a locked bodykit shows its level even during a sale. A
        // sale comes before a kit, and a plain rent is what remains.
        if (bodykit.LockCondition)
            Menu.ShowLocked(bodykit.availabilityLevel, bodykit.Price);
        else if (OfferInView is not null)
            ShowRentBox(ActionBoxType.RentSale, Menu.saleRentBox, bodykit);
        else if (KitWith(bodykit.id) is not null)
            MenuController.SetActionBoxType(ActionBoxType.KitTank);
        else
            ShowRentBox(ActionBoxType.Rent, Menu.rentBox, bodykit);
    }

    static void ShowRentBox(ActionBoxType type, HangarRentBox box, Bodykit bodykit)
    {
        MenuController.SetActionBoxType(type);
        box.Price = bodykit.Price;
        box.SetBonusStatusText(bodykit);
    }

    void ShowRentingInfo()
    {
        // The rent can end between choosing the box and this step; the old countdown is then left
        // until the next repaint.
        if (GetOwned(bodykitInViewId) is not { } copy)
            return;
        // Time left is in seconds and Lifetime in hours, hence the conversion below: with 6 hours
        // left of 24, Progress is 21600 / 86400 = 0.25, so it falls towards 0 as the rent runs
        // out.
        var remaining = copy.Deathtime - GameData.CurrentTimeStamp;
        // Both boxes get the same figures, so it does not matter which of them is visible.
        Menu.rentingBox.Remain = Menu.rentedBox.Remain = (long)remaining;
        Menu.rentingBox.Progress = Menu.rentedBox.Progress = (float)(remaining / (copy.Lifetime * Clock.HOUR_SECONDS));
    }
}
