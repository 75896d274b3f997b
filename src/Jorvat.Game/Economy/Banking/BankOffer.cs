using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Economy;

/// <summary>A pack of money that gives more for a while, at its usual price.</summary>
public sealed class BankOffer : SpecialOffer
{
    BankItemPrice pack = null!;

    /// <summary>The raised amount.</summary>
    public Price Price { get; private set; } = null!;
    public string KorvixKey => pack.korvixId;

    public override bool IsLimited => IsLimitReached(Price.currency);

    public static bool IsLimitReached(PriceCurrency currency) =>
        currency == PriceCurrency.Gold ? IsGoldDiscountLimitReached : IsSilverDiscountLimitReached;

    public void Initialize(string key, Price price, double endTime)
    {
        pack = BankData.prices[key];
        Price = price;
        EndTime = endTime;
        InitializeOfferFrame();
    }

    /// <summary>The stickers of the other packs depend on whether any sale runs.</summary>
    public override void UpdateItem()
    {
        Bank.SetBankLotsOfGivenCurrency(pack.currency);
        base.UpdateItem();
    }

    protected override void OnBuyClick(UiItem button) => SpecialOffersPage.BankOffersBtnClickHandler(button);

    protected override void SetBtn() =>
        OfferFrame.lblBuy.Text = PriceLocalizationAgent.GetLocalizedString(KorvixKey, OfferFrame.lblBuy);

    protected override void SetPrice()
    {
        OfferFrame.priceRenderer.Price = Price;
        OfferFrame.oldPriceRenderer.OldPrice = pack.FullPrice;
    }

    protected override void SetSprite() => OfferFrame.sprProduct.SpriteName = pack.SpriteName;
}
