/*
 * Ties a sale to the shop card of the same product. VipOffersController initializes it, and each
 * UpdateItem also refreshes that card, so both show the same days.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>Extra days on a VIP product, for a while.</summary>
public sealed class VipSpecialOffer : SpecialOffer
{
    VipOfferTemplate vipOfferFrame = null!;
    int diffDurationDays;

    /// <summary>
    /// Starts from the card's usual days, not from DaysNow, which asks this property in turn and
    /// would recurse. With 7 days and a difference of 3 it gives 10.
    /// </summary>
    public int Days => vipOfferFrame.VipDurationDays + diffDurationDays;
    public bool IsOfferActive => !IsLimited && Remain > 0;

    public override bool IsLimited => ProfileInfo.IsVipDiscountLimitReached;

    public void Initialize(string productId, int diffDurationDays, double endTime)
    {
        this.diffDurationDays = diffDurationDays;
        EndTime = endTime;
        // Fetched before the frame is set up, because SetPrice and SetInfo read it.
        vipOfferFrame = VipManager.Instance!.vipOffers[productId];
        InitializeOfferFrame();
    }

    public override void UpdateItem()
    {
        base.UpdateItem();
        SetInfo();
    }

    protected override void OnBuyClick(UiItem button) => SpecialOffersPage.VipOffersBtnClickHandler(button);

    protected override void SetPrice() => OfferFrame.priceRenderer.Amount.Text = vipOfferFrame.localizedPrice.Text;

    protected override void SetInfo()
    {
        vipOfferFrame.CheckRenewal();
        OfferFrame.oldPriceRenderer.OldPriceAmount = vipOfferFrame.NormalDurationText;
        OfferFrame.info.Text = $"{Days}";
    }
}
