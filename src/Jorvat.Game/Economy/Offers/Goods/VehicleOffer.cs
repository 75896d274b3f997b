/*
 * Supplies ShopOffer with a vehicle's price, name, picture and shop cell, looked up by Id on each
 * use. The Id must therefore be known to both VehiclePool and HangarVehiclesHolder.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>A discount on a vehicle.</summary>
public sealed class VehicleOffer : ShopOffer
{
    public override bool IsOwned => ProfileInfo.vehicleUpgrades.ContainsKey(Id);

    protected override ProfileInfo.Price FullPrice => VehicleShopItem.price;
    protected override EventId ShopFilledEvent => EventId.VehicleShopFilled;
    protected override ShopItemCell? Cell => VehicleShop.Selectors.GetValueOrDefault(Id);

    VehicleInfo VehicleShopItem => VehiclePool.Instance!.GetItemById(Id)!;

    /// <summary>
    /// Computed in double, and the cast drops the fraction: 999 at 25 per cent is 749.25, charged
    /// as 749.
    /// </summary>
    protected override int Discounted(int amount) => (int)(amount * (1 + Discount * -0.01));

    protected override void ResetItem()
    {
        // The price box is refreshed just when the shop is open on this vehicle, so another
        // vehicle's price isn't disturbed.
        if (VehicleShop.Instance is { IsInShop: true } shop && Shop.VehicleInView?.Info.id == Id)
            shop.ShowVehiclePrice();
    }

    protected override void OnBuyClick(UiItem button) => SpecialOffersPage.VehicleOffersBtnClickHandler(button);

    protected override void SetSprite() =>
        OfferFrame.sprProduct.SpriteName = HangarVehiclesHolder.GetByIdOrDefault(Id)!.TechnicalName;

    protected override void SetInfo() => OfferFrame.info.Text = VehicleShopItem.vehicleName.Replace('_', ' ');
}
