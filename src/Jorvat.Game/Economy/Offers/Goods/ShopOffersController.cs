/*
 * Turns the server's entries into offers for one hangar shop and answers questions about them by
 * item id. ParseOffer filters entries through Find and CanBeOffered, which subclasses adapt, then
 * adds and initializes the offer. The sale checks read Offers, while the VIP and lock checks read
 * the item, so those also work for items without an offer.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>The discounts of one hangar shop, by item id.</summary>
public abstract class ShopOffersController<T> : SpecialOffersController<T>
    where T : ShopOffer, new()
{
    public Dictionary<int, T> Offers { get; } = [];

    public override bool AnyItemIsOnSale => Offers.Keys.Any(CheckIfItemOnSale);

    protected override IEnumerable<T> AllOffers => Offers.Values;
    protected abstract Template<SpecialOfferTemplate> FrameTemplate { get; }

    /// <summary>
    /// An id without an offer gives null, which fails the pattern.
    /// </summary>
    public bool CheckIfItemOnSale(int itemId) => Offers.GetValueOrDefault(itemId) is { Remain: > 0, IsOwned: false };

    public bool IsVipOffer(int id) => Find(id) is { VipCondition: true };

    public bool IsOfferedItemIsLocked(int id) => Find(id) is { LockCondition: true };

    protected abstract IShopItem? Find(int id);

    protected virtual bool CanBeOffered(int id) => !IsOfferedItemIsLocked(id);

    protected override void ForgetOffers() => Offers.Clear();

    /// <summary>The first entry of an id holds.</summary>
    protected override void ParseOffer(JsonPrefs entry, double endTime)
    {
        var id = entry.ValueInt("id", -1);
        // Checked before AddOffer, so a rejected entry creates no offer.
        if (Find(id) is null || Offers.ContainsKey(id) || !CanBeOffered(id))
            return;
        var offer = Offers[id] = AddOffer(FrameTemplate);
        // A missing discount is read as -1, which Initialize clamps to 0, leaving the full price.
        offer.Initialize(id, entry.ValueInt("discount", -1), endTime);
        offer.OfferFrame.vipLabel?.SceneObject.IsActive = IsVipOffer(id);
    }
}
