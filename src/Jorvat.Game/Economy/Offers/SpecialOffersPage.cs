/*
 * Keeps the cards of all offers in one row and the sale mark of the button that leads to them. The
 * offer controllers add cards through Add, and a card that goes on or off calls FramesReposition.
 * Init runs after the hangar is ready and again once the controllers are initialised, then a
 * repeating call and the hangar's timer keep the mark and the remaining time current. The static
 * click handlers go from a buy button to its offer and open the matching shop or bank page.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The page on which all offers stand side by side, and the main menu's button that opens it.</summary>
public sealed class SpecialOffersPage : Component
{
    public const string PageName = "SpecialOffersPage";

    public required LotRow row;
    public required SaleSticker saleSticker;
    public required SceneObject sprBlackFriday;
    public required Template<SpecialOfferTemplate> bankOfferTemplate;
    public required Template<SpecialOfferTemplate> decalOfferTemplate;
    public required Template<SpecialOfferTemplate> patternOfferTemplate;
    public required Template<SpecialOfferTemplate> vipOfferTemplate;
    public required Template<SpecialOfferTemplate> vehicleOfferTemplate;
    public Label? lblTimeLimitedSales;
    public Label? lblRemains;
    public SceneObject? remainsLayout;

    /// <summary>Seconds.</summary>
    public int saleStickerUpdateInterval = 2;
    public Color saleWordCustomColor = Color.White;
    public Color percentCustomColor = Color.White;
    public Color percentSymbolCustomColor = Color.White;

    public static SpecialOffersPage? Instance => Sole<SpecialOffersPage>.Instance;

    /// <summary>
    /// Built anew on each read, so it shows which controllers exist at that moment. An entry may be
    /// null, and the property patterns that test the entries then simply fail.
    /// </summary>
    public static IOffersController?[] Controllers =>
        [
            VehicleOffersController.Instance,
            VipOffersController.Instance,
            DecalOffersController.Instance,
            PatternOffersController.Instance,
            BankOffersController.Instance,
        ];

    public static bool IsSaleGoing => Controllers.Any(controller => controller is { AnyItemIsOnSale: true });

    public static void OpenSpecialOffersPage()
    {
        // Comparing with true lets the page open when there is no RightPanel, too; a swipe in
        // progress blocks it.
        if (RightPanel.Instance?.IsSwipeScrollingInProgress != true)
            GUIPager.SetActivePage(PageName, true, true, (int)VoiceEventKey.OffersEnter);
    }

    public static void VehicleOffersBtnClickHandler(UiItem button) =>
        ShowInShop<VehicleShopItemCell>(VehicleShop.PageName, button);

    public static void PatternOffersBtnClickHandler(UiItem button) =>
        ShowInShop<BodykitShopItemCell>(PatternShop.PageName, button);

    public static void DecalOffersBtnClickHandler(UiItem button) =>
        ShowInShop<BodykitShopItemCell>(DecalShop.PageName, button);

    public static void VipOffersBtnClickHandler(UiItem button) => GUIPager.SetActivePage(VipShopPage.PageName);

    public static void BankOffersBtnClickHandler(UiItem button)
    {
        // The offer is fetched before the page changes; the bank is then pointed at the lot with
        // that currency and key.
        var offer = OfferOf<BankOffer>(button);
        GUIPager.SetActivePage(Bank.PageName, true, true);
        Bank.Instance!.SetNeededBankLot(offer.Price.currency, offer.KorvixKey);
    }

    /// <summary>
    /// With 30 and the Jorvat interface this reads "SALE 30% ", with a colour code before the word,
    /// the number and the percent sign. Other interfaces get a line break in place of the first
    /// space.
    /// </summary>
    public string GetSaleStickerText(int maxDiscount) =>
        $"{saleWordCustomColor.ToUIColorFormatString()}SALE{(GameData.CurInterface == Interface.Jorvat ? ' ' : '\n')}"
        + $"{percentCustomColor.ToUIColorFormatString()}{maxDiscount}{percentSymbolCustomColor.ToUIColorFormatString()}% ";

    /// <summary>Adds a card, with an offer of that kind on it.</summary>
    public T Add<T>(Template<SpecialOfferTemplate> template)
        where T : SpecialOffer, new() => row.Add(new Template<T>(() => template.Draft().SceneObject.Add(new T())));

    /// <summary>Brings all cards into a new order, so that none always stands last.</summary>
    public void Shuffle()
    {
        MiscTools.Shuffle(row.Frames);
        FramesReposition();
    }

    public void FramesReposition()
    {
        // When the last card goes off, the player is sent back, but not if another page is the
        // active one.
        if (row.HasActiveFrames)
            row.FramesReposition();
        else if (GUIPager.ActivePageName == PageName)
            GUIPager.Back();
    }

    protected override void OnCreated()
    {
        Sole<SpecialOffersPage>.Instance = this;
        // Both events lead to Init, so whatever it starts must bear being started twice.
        this.Listen(EventId.AfterHangarInit, Init, priority: 4);
        this.Listen(EventId.SpecialOffersInitialized, Init);
    }

    /// <summary>
    /// The button holds a link to its card, and the offer is a component on the card's own object.
    /// </summary>
    static T OfferOf<T>(UiItem button)
        where T : SpecialOffer => button.SceneObject.Require<SpecialOfferBtnBuy>().frame.SceneObject.Require<T>();

    static void ShowInShop<TCell>(string page, UiItem button)
        where TCell : ShopItemCell
    {
        GUIPager.SetActivePage(page);
        // Selectors are looked up by the offer's Id. Without a match the shop stays open and
        // nothing is clicked.
        Shop<TCell>.Selectors.GetValueOrDefault(OfferOf<ShopOffer>(button).Id)?.toggle.Item.SimulateClick();
    }

    void Init()
    {
        Shuffle();
        // Cancelling the call here, and unsubscribing the timer below, keeps a second Init from
        // doubling either.
        CancelCall(SetSaleSticker);
        CallRepeating(0, saleStickerUpdateInterval, SetSaleSticker);
        remainsLayout?.IsActive = !GameData.isBlackFriday;
        HangarController.OnTimerTick -= UpdateTimer;
        HangarController.OnTimerTick += UpdateTimer;
        // Fills the label at once instead of at the next tick; the argument is not read.
        UpdateTimer(0);
    }

    void SetSaleSticker()
    {
        // A sale may have time left while its card is off, for instance when the offer is limited,
        // so both conditions are needed.
        saleSticker.SetActive(IsSaleGoing && row.HasActiveFrames);
        sprBlackFriday.IsActive = GameData.isBlackFriday;
        lblTimeLimitedSales?.SceneObject.IsActive = !GameData.isBlackFriday;
    }

    void UpdateTimer(double timeStamp)
    {
        // The list is not sorted here, so the time shown is that of the first running offer in
        // list order.
        if (GameData.allOffersList.Find(offer => offer.Remain > 0) is { } first)
            lblRemains?.Text = Clock.GetTimerString(first.Remain);
    }
}
