/*
 * Gives ShopOffersController the server's list, the frame template and the lookup for decals; the
 * base class parses the entries and keeps the offers.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>The sales on decals.</summary>
public sealed class DecalOffersController : ShopOffersController<DecalOffer>
{
    public static DecalOffersController? Instance => Sole<DecalOffersController>.Instance;

    protected override List<object?>? ServerList => GameData.decalOffersList;
    protected override Template<SpecialOfferTemplate> FrameTemplate => SpecialOffersPage.Instance!.decalOfferTemplate;

    /// <summary>
    /// A hidden decal counts as unknown, so ParseOffer makes no offer of it.
    /// </summary>
    protected override IShopItem? Find(int id) =>
        DecalPool.Instance!.GetItemById(id) is { HideCondition: false } decal ? decal : null;

    protected override void OnCreated()
    {
        Sole<DecalOffersController>.Instance = this;
        base.OnCreated();
    }
}
