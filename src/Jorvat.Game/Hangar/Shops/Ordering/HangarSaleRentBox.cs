using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Hangar;

/// <summary>The box of a bodykit on sale. It is given the full price, strikes it out, and holds the price to pay.</summary>
public sealed class HangarSaleRentBox : HangarRentBox
{
    public required OldPriceRenderer oldPrice;

    public override ProfileInfo.Price? Price
    {
        get => base.Price;
        set
        {
            if (value is not null)
                oldPrice.OldPrice = value;
            base.Price = (OfferIn(PatternShop.Instance) ?? OfferIn(DecalShop.Instance))?.DiscountPrice ?? value;
        }
    }

    static ShopOffer? OfferIn(BodyKitShop? shop) =>
        shop?.SceneObject.IsActiveInHierarchy == true ? shop.OfferInView : null;
}
