// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>The sales of one shop.</summary>
public abstract class SpecialOffersController<T> : Component
    where T : SpecialOffersController<T>
{
    public static T? Instance { get; set; }
    public Dictionary<int, ShopOffer> Offers { get; } = [];
    public bool AnyItemIsOnSale => Offers.Keys.Any(CheckIfItemOnSale);

    public bool CheckIfItemOnSale(int itemId) => Offers.GetValueOrDefault(itemId)?.Remain > 0;

    public void RefreshOffers() { }

    public void SubscribeOnTickSaleSticker() { }
}
