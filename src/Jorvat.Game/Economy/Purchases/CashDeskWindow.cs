/*
 * Puts one question to the player, whether to pay for an item, and hands the answer to the
 * caller's callback. Ask stores the callback and fills the window; Pay, Cancel, the back button,
 * the end of the scene or the end of a kit leads to Close, which answers. While the question is
 * open, each hangar tick fills the window again, so that price, name and missing money follow
 * running sales.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Asks the player whether to pay for an item with play money.</summary>
public sealed class CashDeskWindow : Component
{
    public required SceneObject wrapper;
    public required Sprite picture;
    public required Label lblTitle;
    public required Label lblPrice;
    public required Label lblMissing;
    public required Label lblPlayMoney;
    public required ActivatedUpDownButton btnPay;

    /// <summary>
    /// Not null exactly while a question waits for its answer; IsOpen relies on that.
    /// </summary>
    Action<bool>? answered;
    StoreItem? item;

    public static CashDeskWindow? Instance => Sole<CashDeskWindow>.Instance;
    public static bool IsOpen => Instance?.answered is not null;

    public void Ask(StoreItem item, Action<bool> answer)
    {
        answered = answer;
        this.item = item;
        Show(item);
        wrapper.IsActive = true;
    }

    public void Pay() => Close(agreed: true);

    public void Cancel() => Close(agreed: false);

    protected override void OnCreated()
    {
        Sole<CashDeskWindow>.Instance = this;
        Stage.Unloading += OnSceneEnds;
        this.Listen(EventId.HangarTimerTick, Renew);
    }

    // Late, so that the hangar still finds the window open and leaves this press alone.
    protected override void OnLateFrame()
    {
        // An open message box that takes the back button goes first, so one press does not close
        // both.
        if (IsOpen && Input.GetButtonDown(ActionNames.Back) && !MessageBox.TakesBack)
            Cancel();
    }

    /// <summary>
    /// The event belongs to Stage, which would otherwise keep calling a destroyed window.
    /// </summary>
    protected override void OnDestroyed() => Stage.Unloading -= OnSceneEnds;

    static string NameOf(KorvixProduct product) =>
        product.Type switch
        {
            KorvixProduct.ProductType.Kit => NameOfKit(product.ID),
            KorvixProduct.ProductType.Vip => Localizer.GetText(
                "lblProductVip",
                Clock.GetTimerString(VipSecondsOf(product), trimmedResult: true)
            ),
            _ => Localizer.GetText($"lblProduct{product.Type}", AmountOf(product)?.LocalizedValue),
        };

    /// <summary>
    /// Both kinds of kit are searched by item id, and each has its own way to a title. With no
    /// manager or no match the general kit name is used.
    /// </summary>
    static string NameOfKit(string id) =>
        KitsManager.Instance?.AllKits.FirstOrDefault(kit => kit.ItemId == id) switch
        {
            BaseKitModel kit => kit.GetCurrentLocalizedTitle,
            NewbieKitModel kit => Localizer.GetText($"lblKit_{kit.TemplateName}"),
            _ => Localizer.GetText("lblProductKit"),
        };

    /// <summary>
    /// A VIP offer that is found sets the length: 3 days give 3 * DAY_SECONDS. A missing manager or
    /// offer makes the whole product null, and the catalogue's seconds apply.
    /// </summary>
    static int VipSecondsOf(KorvixProduct product) =>
        VipManager.Instance?.vipOffers.GetValueOrDefault(product.ID)?.DaysNow * Clock.DAY_SECONDS ?? product.VIPSeconds;

    /// <summary>
    /// The sale's amount counts while the currency's limit is not reached and the sale has time
    /// left; otherwise the pack's normal amount is shown, which may be null.
    /// </summary>
    static ProfileInfo.Price? AmountOf(KorvixProduct pack) =>
        pack.Price is { currency: var currency }
        && !BankOffer.IsLimitReached(currency)
        && BankOffersController.GetBankOffersByCurrency(currency).GetValueOrDefault(pack.ID) is { Remain: > 0 } sale
            ? sale.Price
            : pack.Price;

    void Show(StoreItem item)
    {
        var product = GameData.productCatalog.GetValueOrDefault(item.Id);
        var vehicle = KitsManager.Instance?.NewbieKits.GetValueOrDefault(item.Id)?.Vehicle;
        // A newbie kit shows its vehicle; other items show the product's sprite, or a crate if
        // there is none.
        picture.SpriteName = vehicle?.TechnicalName ?? product?.SpriteName ?? "crate";
        lblTitle.Text = product is null ? item.Title : NameOf(product);
        lblPrice.Text = PriceLocalizationAgent.GetLocalizedString(item.Id, lblPrice);
        Bank.ShowPlayMoney(lblPlayMoney);
        // At a price of 5, play money of 3 leaves 2 missing and blocks the button, while 5 or more
        // leaves nothing missing. A negative balance counts as no shortage, so the button stays
        // active.
        var missing = ProfileInfo.PlayMoney < 0 ? 0 : item.Price - (decimal)ProfileInfo.PlayMoney;
        lblMissing.SceneObject.IsActive = missing > 0;
        lblMissing.Text = Localizer.GetText("lblMoneyMissing", missing.FormatCurrency(item.Currency));
        btnPay.Activated = missing <= 0;
    }

    // A sale, VIP or a kit may end while the player makes up his mind.
    void Renew()
    {
        if (!IsOpen || item is null)
            return;
        // A kit that has ended closes the window as a refusal; other items are drawn again with
        // their current terms.
        if (IsKitGone(item.Id))
            Cancel();
        else
            Show(item);
    }

    /// <summary>
    /// Comparing with false means that a missing KitsManager does not count as a kit that has
    /// ended.
    /// </summary>
    static bool IsKitGone(string id) =>
        GameData.productCatalog.GetValueOrDefault(id) is { Type: KorvixProduct.ProductType.Kit }
        && KitsManager.Instance?.AllKits.Any(kit => kit.ItemId == id && kit.NeedToShow) == false;

    void OnSceneEnds(string scene) => Cancel();

    void Close(bool agreed)
    {
        // The callback is cleared before it is called, so that it finds the window closed and may
        // ask anew. A second Close finds null and answers nothing.
        var answer = answered;
        answered = null;
        wrapper.IsActive = false;
        answer?.Invoke(agreed);
    }
}
