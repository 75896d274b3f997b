/*
 * Opens the page that describes a kit and hands it the model. Base kits share one page, while a
 * newcomer's kit names its own and has its view chosen by product id. The pager is called first,
 * then the view is filled through the single instance, which registers itself on creation.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Opens the page that shows what a kit holds.</summary>
public sealed class KitsDetails : Component
{
    public required VipKitDetails vipKitOffer;
    public required GoldKitDetails goldKitOffer;
    public required VehicleKitDetails vehicleKitOffer;
    public required BaseKitInfoPage baseKitOffer;

    public static KitsDetails? Instance => Sole<KitsDetails>.Instance;

    public static void Show(BaseKitModel model)
    {
        GUIPager.SetActivePage(BaseKitInfoPage.PageName, true, true);
        Instance!.baseKitOffer.Initialize(model);
    }

    public static void Show(NewbieKitModel model)
    {
        GUIPager.SetActivePage(model.Page, true, true);
        // A product id without a view still opens its page, but nothing fills it.
        Instance!.ViewOf(model.ItemId)?.Show(model);
    }

    protected override void OnCreated() => Sole<KitsDetails>.Instance = this;

    NewbieKitsDetails? ViewOf(string productId) =>
        productId switch
        {
            ProductIds.VipKit => vipKitOffer,
            ProductIds.GoldKit => goldKitOffer,
            ProductIds.VehicleKit => vehicleKitOffer,
            _ => null,
        };
}
