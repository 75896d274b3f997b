/*
 * Turns the general bodykit shop into the one for decals by overriding where its items, owned
 * copies, backend paths and analytics labels come from. The inherited page code reads ShopItems
 * and IdInKit to fill the strip, and ComparingMode when the page is enabled. HangarSaleRentBox
 * asks OfferInView for the reduced price.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hangar;

/// <summary>The decal shop.</summary>
public sealed class DecalShop : BodyKitShop
{
    public const string PageName = "DecalShop";

    public static DecalShop? Instance => ShopManager.Instance?.decalShop;

    public override string GuiPageName => PageName;

    /// <summary>
    /// Null without a controller or an offer on this decal, and the box then keeps the full price.
    /// </summary>
    public override ShopOffer? OfferInView =>
        DecalOffersController.Instance is { } offers && offers.CheckIfItemOnSale(BodyKitInViewId)
            ? offers.Offers[BodyKitInViewId]
            : null;

    /// <summary>
    /// The flags add up to 1 + 2 + 8 = 11, which leaves Pattern out.
    /// </summary>
    protected override Shop.ItemType ComparingMode =>
        Shop.ItemType.Vehicle | Shop.ItemType.Module | Shop.ItemType.Decal;
    protected override IEnumerable<IShopItem> ShopItems => DecalPool.Instance!.Items;
    protected override int CurrentBodykitId => Vehicle.Upgrades.DecalId;
    protected override IEnumerable<PurchasedPattern> OwnedCopies => Vehicle.Upgrades.OwnedDecals;
    protected override EventId FilledEvent => EventId.DecalShopFilled;
    protected override (string, string, string) Calls => ("/shop/buyDecal", "/shop/installDecal", "decalId");
    protected override (AnalyticsEnums.Category, AnalyticsEnums.Subject) Reporting =>
        (AnalyticsEnums.Category.StickerBuying, AnalyticsEnums.Subject.StickerID);

    protected override int IdInKit(BaseKitModel kit) => kit.DecalId;

    protected override Dictionary<VehicleInfo.VehicleParameter, float> GetBodykitParameters(int id) =>
        Vehicle.GetParametersWith<Decal>(id);

    protected override void TryOnBodykit(Bodykit? bodykit) => Vehicle.TryOnDecal((Decal?)bodykit);

    protected override void AnnouncePurchase(int id, int discount)
    {
        SignalManager.Bus.Fire(new DecalBoughtSignal(id, discount));
        Dispatcher.Send(EventId.DecalBought, id);
    }
}
