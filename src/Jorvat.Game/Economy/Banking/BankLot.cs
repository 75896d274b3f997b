/*
 * Shows one pack with its amount, localized price, sale sticker and adornment, and starts the
 * purchase at a click. BillingItemId has to be set first; Init then looks up the pack, dresses the
 * card and starts a repeating refresh. Each refresh asks BankOffersController whether a running
 * offer raises the amount, so the card follows the beginning and end of a sale. Copy takes over
 * the look of another card without needing a pack.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Economy;

/// <summary>The card of a pack of gold or silver.</summary>
public sealed class BankLot : BankLotBase
{
    const float RefreshInterval = 2;

    public required PriceRenderer priceRenderer;
    public required Label localizedPrice;
    public required Sprite mainSprite;
    public OldPriceRenderer? oldPriceRenderer;
    public SaleSticker? saleSticker;
    public Label? timer;
    public Color extraFreeCustomColor = Color.White;
    public SceneObject[] objectsActivatedForGold = [];
    public SceneObject[] objectsActivatedForSilver = [];

    /// <summary>Adornments by the id of the product that gets them.</summary>
    public Dictionary<string, SceneObject>? effects;

    public string BillingItemId { get; set; } = "";
    public string? IapId { get; set; }

    /// <summary>
    /// Looked up at each use, so the card follows a rebuilt BankData. It is null for an id without
    /// a pack, and Init then leaves the card as it is.
    /// </summary>
    BankItemPrice? Pack => BankData.prices.GetValueOrDefault(BillingItemId);

    /// <summary>The effect of the free vehicle's pack advertises that vehicle.</summary>
    bool IsGiftTaken => BillingItemId == ProductIds.FreeVehiclePack && VehicleOffersController.IsOwnFreeVehicle;

    public void Init()
    {
        if (Pack is not { } pack)
            return;
        mainSprite.SpriteName = pack.SpriteName;
        localizedPrice.Text = PriceLocalizationAgent.GetLocalizedString(BillingItemId, localizedPrice);
        DressFor(pack.currency);
        RefreshAmount();
        // Init runs again at a change of language and at offer updates; the check keeps these
        // calls from stacking up further repeats.
        if (!IsCallPending(RefreshAmount))
            CallRepeating(RefreshInterval, RefreshInterval, RefreshAmount);
    }

    public void OnClick(UiItem button)
    {
        // A drag along the row that ends on the button must not start a purchase.
        if (Bank.Instance!.IsSwiped)
            return;
        KorvixSplashScreen.SetActiveWaitingIndicator(true, button.SceneObject, Vector3.Zero);
        IapManager.BuyProductId(BillingItemId, MenuController.BuyingSound);
    }

    public void ActivateEffects()
    {
        if (effects is null)
            Log.Info($"Эффект не найден: ID({BillingItemId})");
        else
            effects.GetValueOrDefault(BillingItemId)?.IsActive = !IsGiftTaken;
    }

    public void Copy(BankLot source)
    {
        localizedPrice.Text = source.localizedPrice.Text;
        priceRenderer.Price = source.priceRenderer.Price;
        // The currency comes from the price just copied, so this works on a card that has no
        // BillingItemId.
        DressFor(source.priceRenderer.Price.currency);
    }

    public void SetTimerValue(string text) => timer?.Text = text;

    public bool IsLimitIsReached() => Pack is { } pack && BankOffer.IsLimitReached(pack.currency);

    /// <summary>
    /// Take a pack of 1000 with 200 shown as free. Without a sale it shows 1000 and a sticker of
    /// 200. An offer of 1500 shows 1500, the old amount 1000 and a sticker of 500. If only another
    /// pack of that currency is on sale, it shows 1000 and no sticker. An offer that has run out,
    /// or a reached limit, counts as no offer for this pack.
    /// </summary>
    public void CorrectionPrice(BankItemPrice lot, bool isLimitReached)
    {
        var offers = BankOffersController.GetBankOffersByCurrency(lot.currency);
        var offer = !isLimitReached && offers.GetValueOrDefault(lot.korvixId) is { Remain: > 0 } found ? found : null;
        // While a currency is on sale, only the raised packs wear a sticker.
        var extra =
            offer is not null ? offer.Price.value - lot.FullPriceValue
            : BankOffersController.AnyItemOfGivenBankOffersOnSale(offers) ? 0
            : lot.ExtraFreeValue;

        priceRenderer.Price = offer?.Price ?? lot.FullPrice;
        oldPriceRenderer?.SetActive(offer is not null);
        oldPriceRenderer?.OldPrice = lot.FullPrice;
        saleSticker?.SetActive(extra > 0);
        SetSaleStickerText(saleSticker?.lblSaleText, extra);
    }

    public void SetSaleStickerText(Label? label, int value) =>
        saleSticker?.SetTextWithFormatString(
            MiscTools.GetCultureSpecificFormatOfNumber(value),
            label is { InlineStyling: true } ? extraFreeCustomColor.ToUIColorFormatString() : "",
            Localizer.GetText("lblFree")
        );

    void RefreshAmount()
    {
        if (Pack is { } pack)
            CorrectionPrice(pack, IsLimitIsReached());
        // The player may gain the vehicle while the card is on view, so each refresh checks again
        // and hides the effect.
        if (IsGiftTaken)
            ActivateEffects();
    }

    void DressFor(PriceCurrency currency)
    {
        MiscTools.SetObjectsActivity(objectsActivatedForGold, currency == PriceCurrency.Gold);
        MiscTools.SetObjectsActivity(objectsActivatedForSilver, currency == PriceCurrency.Silver);
    }
}
