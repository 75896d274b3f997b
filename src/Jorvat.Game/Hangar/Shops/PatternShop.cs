/*
 * Gives the inherited bodykit shop its camouflages, with their owned copies, backend paths and
 * analytics labels. Shop<T> fills the strip from ShopItems and uses IdInKit to find the items that
 * belong to a kit. A purchase is announced both on the signal bus, with its discount, and through
 * the dispatcher, with the id alone.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hangar;

/// <summary>The camouflage shop.</summary>
public sealed class PatternShop : BodyKitShop
{
    public const string PageName = "PatternShop";

    public static PatternShop? Instance => ShopManager.Instance?.patternShop;

    public override string GuiPageName => PageName;

    /// <summary>
    /// The lookup by id runs only after the sale check has passed; otherwise the result is null.
    /// </summary>
    public override ShopOffer? OfferInView =>
        PatternOffersController.Instance is { } offers && offers.CheckIfItemOnSale(BodyKitInViewId)
            ? offers.Offers[BodyKitInViewId]
            : null;

    /// <summary>
    /// The flags add up to 1 + 2 + 4 = 7, which leaves Decal out.
    /// </summary>
    protected override Shop.ItemType ComparingMode =>
        Shop.ItemType.Vehicle | Shop.ItemType.Module | Shop.ItemType.Pattern;
    protected override IEnumerable<IShopItem> ShopItems => PatternPool.Instance!.Items;
    protected override int CurrentBodykitId => Vehicle.Upgrades.CamouflageId;
    protected override IEnumerable<PurchasedPattern> OwnedCopies => Vehicle.Upgrades.OwnedCamouflages;
    protected override EventId FilledEvent => EventId.PatternShopFilled;
    protected override (string, string, string) Calls =>
        ("/shop/buyCamouflage", "/shop/installCamouflage", "camouflageId");
    protected override (AnalyticsEnums.Category, AnalyticsEnums.Subject) Reporting =>
        (AnalyticsEnums.Category.CamouflageBuying, AnalyticsEnums.Subject.CamouflageID);

    protected override int IdInKit(BaseKitModel kit) => kit.CamouflageId;

    protected override Dictionary<VehicleInfo.VehicleParameter, float> GetBodykitParameters(int id) =>
        Vehicle.GetParametersWith<Pattern>(id);

    protected override void TryOnBodykit(Bodykit? bodykit) => Vehicle.TryOnCamouflage((Pattern?)bodykit);

    protected override void SelectBodykit(Toggle toggle, bool immediately, bool playSound)
    {
        // The base goes first, and the id in view is read after it, so listeners hear of the
        // selection once it is done.
        base.SelectBodykit(toggle, immediately, playSound);
        Dispatcher.Send(EventId.PatternSelected, BodyKitInViewId);
    }

    protected override void AnnouncePurchase(int id, int discount)
    {
        SignalManager.Bus.Fire(new CamouflageBoughtSignal(id, discount));
        Dispatcher.Send(EventId.CamouflageBought, id);
    }
}
