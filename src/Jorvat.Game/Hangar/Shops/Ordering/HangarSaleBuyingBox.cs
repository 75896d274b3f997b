using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Hangar;

/// <summary>The box of a vehicle on sale. It is given the catalogue price, strikes it out, and holds the price to pay.</summary>
public sealed class HangarSaleBuyingBox : HangarBuyingBox
{
    public required OldPriceRenderer oldPrice;

    public override ProfileInfo.Price? Price
    {
        get => base.Price;
        set
        {
            var id = Shop.VehicleInView?.Info.id ?? 0;
            if (value is null || VehicleOffersController.Instance is not { } offers || !offers.CheckIfItemOnSale(id))
                return;
            oldPrice.OldPrice = value;
            base.Price = offers.Offers[id].DiscountPrice;
        }
    }
}
