// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>A sale on one item of a hangar shop.</summary>
public class ShopOffer : Component
{
    public required ProfileInfo.Price discountPrice;
    public int discount;

    public long Remain { get; set; }
}
