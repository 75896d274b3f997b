/*
 * Supplies ShopOffer with the price, ownership, shop cell and picture of a camouflage, looked up
 * by the offer's Id. Bodykit and Seller are virtual so that DecalOffer can reuse the rest.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>A discount on a camouflage. Price and ownership are those on the installed vehicle.</summary>
public class PatternOffer : ShopOffer
{
    public override bool IsOwned =>
        Shop.CurrentVehicle?.Upgrades.OwnedCamouflages.Exists(copy => copy.IsRunning(Id)) == true;

    protected override ProfileInfo.Price FullPrice => Bodykit.Price;
    protected override EventId ShopFilledEvent => EventId.PatternShopFilled;
    protected override ShopItemCell? Cell => BodyKitShop.Selectors.GetValueOrDefault(Id);
    /// <summary>
    /// The Id must be in the pool; the controller makes offers just for ids that it finds there.
    /// </summary>
    protected virtual Bodykit Bodykit => PatternPool.Instance!.GetItemById(Id)!;
    protected virtual BodyKitShop? Seller => PatternShop.Instance;

    /// <summary>
    /// The cast drops the fraction: 99 at 25 per cent is 74.25, charged as 74. VehicleOffer
    /// computes in double, which can round differently, so the two aren't interchangeable.
    /// </summary>
    protected override int Discounted(int amount) => (int)(amount * (1 + Discount * -0.01f));

    protected override void ResetItem()
    {
        if (Seller is { IsInShop: true } shop && shop.BodyKitInViewId == Id)
            shop.ShowPrice(Id);
    }

    protected override void OnBuyClick(UiItem button) => SpecialOffersPage.PatternOffersBtnClickHandler(button);

    protected override void SetSprite() =>
        (OfferFrame.sprProduct.Atlas, OfferFrame.sprProduct.SpriteName) = Bodykit.IconSprite;

    protected override void SetInfo() => SceneObject.Require<BonusStatsLabel>().Show(Bodykit);
}
