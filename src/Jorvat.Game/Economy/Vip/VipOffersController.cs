/*
 * Turns the server's list of VIP sales into VipSpecialOffer objects that VipOfferTemplate looks up
 * by product id. It names VipOffersInstantiated as its start event, which VipShopPage sends once
 * the cells exist that ParseOffer needs.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>The sales on VIP, by product id.</summary>
public sealed class VipOffersController : SpecialOffersController<VipSpecialOffer>
{
    public readonly Dictionary<string, VipSpecialOffer> vipSpecialOffers = [];

    public static VipOffersController? Instance => Sole<VipOffersController>.Instance;

    protected override IEnumerable<VipSpecialOffer> AllOffers => vipSpecialOffers.Values;
    protected override EventId StartEvent => EventId.VipOffersInstantiated;
    protected override List<object?>? ServerList => GameData.vipsOffersList;

    protected override void ForgetOffers() => vipSpecialOffers.Clear();

    protected override void ParseOffer(JsonPrefs entry, double endTime)
    {
        var id = entry.ValueString("id");
        // A sale without a shop cell is skipped, since VipSpecialOffer.Initialize would fail on
        // the lookup. Of two entries for one product, the first stays.
        if (!VipManager.Instance!.vipOffers.ContainsKey(id) || vipSpecialOffers.ContainsKey(id))
            return;
        var offer = AddOffer(SpecialOffersPage.Instance!.vipOfferTemplate);
        offer.Initialize(id, entry.ValueInt("durationDiff"), endTime);
        vipSpecialOffers[id] = offer;
    }

    protected override void OnCreated()
    {
        Sole<VipOffersController>.Instance = this;
        base.OnCreated();
    }
}
