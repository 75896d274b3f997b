using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>The sales on decals.</summary>
public sealed class DecalOffersController : ShopOffersController<DecalOffer>
{
    public static DecalOffersController? Instance
    {
        get => Sole<DecalOffersController>.Instance;
        private set => Sole<DecalOffersController>.Instance = value;
    }

    protected override List<object?>? ServerList => GameData.decalOffersList;
    protected override Template<SpecialOfferTemplate> FrameTemplate => SpecialOffersPage.Instance!.decalOfferTemplate;

    protected override IShopItem? Find(int id) =>
        DecalPool.Instance!.GetItemById(id) is { HideCondition: false } decal ? decal : null;

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }
}
