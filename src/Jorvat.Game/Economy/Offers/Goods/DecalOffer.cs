/*
 * Turns a camouflage offer into a decal offer by replacing the ownership test, event, pool, shop
 * and buy handler. The price formula, picture and bonuses are inherited.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>A discount on a decal.</summary>
public sealed class DecalOffer : PatternOffer
{
    /// <summary>
    /// With no current vehicle the comparison is null == true, so the decal counts as not owned.
    /// </summary>
    public override bool IsOwned =>
        Shop.CurrentVehicle?.Upgrades.OwnedDecals.Exists(copy => copy.IsRunning(Id)) == true;

    protected override EventId ShopFilledEvent => EventId.DecalShopFilled;
    protected override Bodykit Bodykit => DecalPool.Instance!.GetItemById(Id)!;
    protected override BodyKitShop? Seller => DecalShop.Instance;

    protected override void OnBuyClick(UiItem button) => SpecialOffersPage.DecalOffersBtnClickHandler(button);
}
