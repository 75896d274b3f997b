/*
 * Fills the gold and silver rows with cards for the packs in BankData, switches between the tabs
 * and keeps the money labels current. OnCreated subscribes to the events that drive the rest:
 * AfterHangarInit starts BuildLots, which adds the cards over several frames and then sends
 * BankInitialized for the steps that need finished cards. Each pack keeps a link to its card in
 * bankLot, so a refresh of the cards goes through BankData and not through the rows. The price the
 * player cannot yet pay is held in one field, and ShowMoney compares it with the balance at each
 * change of money, page or language.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Economy;

/// <summary>The page on which gold, silver and kits are sold.</summary>
public sealed partial class Bank : Component
{
    public const string PageName = "Bank";

    public enum Tab
    {
        Silver,
        Gold,
        Vip,
        Kits,
    }

    public required LotRow goldRow;
    public required LotRow silverRow;
    public required SceneObject goldPage;
    public required SceneObject silverPage;
    public required Label lblAdsFree;
    public required Label lblMissing;
    public required Label lblPlayMoney;

    /// <summary>In the order of <see cref="Tab"/>.</summary>
    public required ToggleGroup tabsGroup;
    public required Template<BankLotBase> freeTankOfferTemplate;
    public required Template<BankLot> bankLotTemplate;

    public static Bank? Instance => Sole<Bank>.Instance;

    /// <summary>
    /// Set by ShowMissing and dropped once another page is active; null means that no shortage is
    /// shown.
    /// </summary>
    Price? wanted;

    public SceneObject? FreeTankGold { get; private set; }
    public SceneObject? FreeTankSilver { get; private set; }
    public bool IsInitialized { get; private set; }

    /// <summary>A press that drags a row is no click.</summary>
    public bool IsSwiped => goldRow.Area.IsDragged || silverRow.Area.IsDragged || kitsRow.Area.IsDragged;

    public static Tab CurrencyToTab(PriceCurrency currency)
    {
        // An undefined value is only logged. It then counts as not silver and leads to the gold
        // tab.
        if (!Enum.IsDefined(currency))
            Log.Error("Unknown currency!");
        return currency == PriceCurrency.Silver ? Tab.Silver : Tab.Gold;
    }

    /// <summary>
    /// Runs Init again on the cards of one currency, after a change of language or when an offer is
    /// updated. Packs whose card is not built yet have a null bankLot and are passed over.
    /// </summary>
    public static void SetBankLotsOfGivenCurrency(PriceCurrency currency)
    {
        foreach (var pack in BankData.pricesSortedByCurrency[currency])
            pack.bankLot?.Init();
    }

    /// <summary>
    /// The cast works only while the toggles stand in the order of the enum: Kits, for example,
    /// selects index 3.
    /// </summary>
    public void OpenBankCustom(Tab page) => tabsGroup.SelectedIndex = (int)page;

    /// <summary>Tells the player what he lacks for this price, until he has it or leaves.</summary>
    public void ShowMissing(Price price)
    {
        wanted = price;
        ShowMoney();
    }

    /// <summary>
    /// Opens the tab, then scrolls to the card by its name, which AddLot has set to the pack's id.
    /// An id without a card leaves the row where it is.
    /// </summary>
    public void SetNeededBankLot(PriceCurrency currency, string billingId)
    {
        OpenBankCustom(CurrencyToTab(currency));
        RowOf(currency).ScrollTo(billingId);
    }

    public void OnBankModeChanged(ToggleGroup buttonGroup)
    {
        var tab = (Tab)buttonGroup.SelectedIndex;
        silverPage.IsActive = tab == Tab.Silver;
        goldPage.IsActive = tab == Tab.Gold;
        kitsPage.IsActive = tab == Tab.Kits;
        // Vip has no page among these three: all of them are hidden and the player is sent on to
        // the VIP shop.
        if (tab == Tab.Vip)
            HangarController.Instance!.NavigateToVipShop(showMessageBox: false);
    }

    protected override void OnCreated()
    {
        Sole<Bank>.Instance = this;
        this.Listen(EventId.AfterHangarInit, BankInit);
        this.Listen(EventId.OnLanguageChange, OnLanguageChange);
        this.Listen(EventId.ProfileInfoLoadedFromServer, CheckFlashSale);
        this.Listen(EventId.BankInitialized, OnBankInitialized);
        this.Listen(EventId.BaseKitBought, OnBuyKit);
        this.Listen(EventId.ProfileMoneyChange, ShowMoney);
        this.Listen(EventId.PageChanged, OnPageChanged);
        tabsGroup.Changed += OnBankModeChanged;
        // Called once by hand, because a tab selected before the handler was attached has not
        // reached it, and the pages must match that tab from the start.
        OnBankModeChanged(tabsGroup);
        KitsManager.Instance?.OnModelDelete += OnDeleteModel;
        KitsManager.Instance?.OnModelUpdate += DeleteAllBaseKits;
    }

    /// <summary>
    /// KitsManager would otherwise go on holding, and calling, the handlers of a page that is gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        KitsManager.Instance?.OnModelDelete -= OnDeleteModel;
        KitsManager.Instance?.OnModelUpdate -= DeleteAllBaseKits;
        // The packs live in a static dictionary and outlast this page. With the links left in
        // place, SetBankLotsOfGivenCurrency would call Init on destroyed cards.
        foreach (var pack in BankData.prices.Values)
            pack.bankLot = null;
    }

    LotRow RowOf(PriceCurrency currency) => currency == PriceCurrency.Silver ? silverRow : goldRow;

    void BankInit()
    {
        ShowAdsFreeNotice();
        // Once the cards stand, a further AfterHangarInit only refreshes the notice, so the rows
        // are not filled twice.
        if (!IsInitialized)
            StartRoutine(BuildLots());
    }

    /// <summary>One lot a frame, so that the hangar keeps drawing.</summary>
    IEnumerator BuildLots()
    {
        yield return Wait.Until(IapManager.IsInitialized);
        if (!VehicleOffersController.IsOwnFreeVehicle)
        {
            FreeTankGold = AddFreeVehicle(goldRow);
            FreeTankSilver = AddFreeVehicle(silverRow);
        }
        // The copy fixes the pairs of currency and list for the whole routine, which pauses
        // between cards while BankData.Init may put new lists in place.
        foreach (var (currency, packs) in BankData.pricesSortedByCurrency.ToArray())
        {
            // The lists run from small to large and Add appends, so the reversal puts the largest
            // pack first: 100, 500 and 1000 stand as 1000, 500, 100, behind the free vehicle's
            // card if there is one.
            foreach (var pack in Enumerable.Reverse(packs))
            {
                yield return Wait.NextFrame;
                pack.bankLot = AddLot(bankLotTemplate, pack);
            }
            // Add does not place a card, so the row is laid out once, when its last card is in.
            RowOf(currency).FramesReposition();
        }
        OnHangarTimerTick();
        IsInitialized = true;
        this.Listen(EventId.HangarTimerTick, OnHangarTimerTick);
        // Sent last, with IsInitialized already true, because OnBankInitialized and the bank
        // offers start from this event and rely on the cards.
        Dispatcher.Send(EventId.BankInitialized, new EventInfo_SimpleEvent());
    }

    SceneObject AddFreeVehicle(LotRow row)
    {
        var card = row.Add(freeTankOfferTemplate, "btnFreeTankDetails");
        card.SetBtnAction(VehicleOffersController.ShowFreeVehicleDetails);
        return card.SceneObject;
    }

    BankLot AddLot(Template<BankLot> template, BankItemPrice pack)
    {
        var lot = RowOf(pack.currency).Add(template, pack.korvixId);
        // The id must be set before Init and ActivateEffects, since both use it to find the pack
        // and its adornment.
        lot.BillingItemId = pack.korvixId;
        lot.SetBtnAction(lot.OnClick);
        lot.Init();
        lot.ActivateEffects();
        return lot;
    }

    void OnBankInitialized()
    {
        GUIPager.EnqueueAction(ShowKitsIfDue);
        CheckFlashSale();
    }

    void OnPageChanged()
    {
        // Leaving the bank forgets the price, so a later visit does not begin with an old
        // shortage.
        if (GUIPager.ActivePageName != PageName)
            wanted = null;
        ShowMoney();
    }

    void OnLanguageChange()
    {
        ShowAdsFreeNotice();
        ShowMoney();
        SetBankLotsOfGivenCurrency(PriceCurrency.Silver);
        SetBankLotsOfGivenCurrency(PriceCurrency.Gold);
    }

    void ShowMoney()
    {
        // With a price of 500 gold and 320 in hand, 180 are reported missing. With 500 or more the
        // result is zero or negative and the label is hidden, but the price is kept, so spending
        // on this page brings the label back.
        var missing = wanted is null
            ? 0
            : wanted.value - (wanted.currency == PriceCurrency.Gold ? ProfileInfo.Gold : ProfileInfo.Silver);
        lblMissing.SceneObject.IsActive = missing > 0;
        if (missing > 0)
            lblMissing.Text = Localizer.GetText(
                "lblMoneyMissing",
                Localizer.GetText($"lblProduct{wanted!.currency}", MiscTools.GetCultureSpecificFormatOfNumber(missing))
            );

        ShowPlayMoney(lblPlayMoney);
    }

    /// <summary>Nothing where play money has no limit.</summary>
    public static void ShowPlayMoney(Label label)
    {
        // A negative amount stands for no limit and hides the label; zero is still shown. The
        // currency is that of the first product in the catalogue, or an empty text if there is
        // none.
        label.SceneObject.IsActive = ProfileInfo.PlayMoney >= 0;
        var currency = GameData.productCatalog.Values.FirstOrDefault()?.Currency ?? "";
        label.Text = Localizer.GetText("lblPlayMoneyLeft", ((decimal)ProfileInfo.PlayMoney).FormatCurrency(currency));
    }

    void ShowAdsFreeNotice()
    {
        lblAdsFree.SceneObject.IsActive = !GameData.adsFree && GameData.adsFreeDaysQuantity != 0;
        lblAdsFree.Text = Localizer.GetText("lblAdsFree", GameData.adsFreeDaysQuantity);
    }
}
