/*
 * Adds the pages of the four shops to the hangar frame, and one shared layer with the parameter
 * panel and the action boxes that is shown on all four. Vehicles, camouflages and decals each get
 * a strip of cells, while the modules come from ArmoryPage. The shops are built first because
 * ShopManager, which sits on the vehicle page, holds all of them.
 */
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The four shops: vehicles, modules, camouflages and decals.</summary>
public static class ShopPages
{
    /// <summary>
    /// ActionBoxes and SuppliesPage also place their content by this height.
    /// </summary>
    public const float StripHeight = 236;

    static readonly string[] Names =
    [
        VehicleShop.PageName,
        ModuleShop.PageName,
        PatternShop.PageName,
        DecalShop.PageName,
    ];

    public static void AddTo(HangarFrame frame)
    {
        var vehicles = Strip()
            .Add(
                new VehicleShop
                {
                    shopItemCellTemplate = new(() => ShopCells.Vehicle(inKit: false)),
                    kitItemCellTemplate = new(() => ShopCells.Vehicle(inKit: true)),
                }
            );
        // Camouflages and decals share these two templates, so a change to the bodykit cell shows
        // in both shops.
        Template<BodykitShopItemCell> plain = new(() => ShopCells.Bodykit(inKit: false)),
            boxed = new(() => ShopCells.Bodykit(inKit: true));
        var patterns = Strip().Add(new PatternShop { shopItemCellTemplate = plain, kitItemCellTemplate = boxed });
        var decals = Strip().Add(new DecalShop { shopItemCellTemplate = plain, kitItemCellTemplate = boxed });
        var modules = ArmoryPage.Build(frame);

        frame
            .AddPage(VehicleShop.PageName, BottomPanel(vehicles))
            .Add(
                new ShopManager
                {
                    vehicleShop = vehicles,
                    moduleShop = modules,
                    patternShop = patterns,
                    decalShop = decals,
                }
            );
        // ArmoryPage has already set its buttons in a bottom panel, so this page goes in without
        // another one.
        frame.AddPage(ModuleShop.PageName, modules);
        frame.AddPage(PatternShop.PageName, BottomPanel(patterns));
        frame.AddPage(DecalShop.PageName, BottomPanel(decals));
        frame.ShowOn(Kit.Page("ShopFrame", ParameterPanel.Build(frame.Menu), ActionBoxes.Build(frame.Menu)), Names);
    }

    /// <summary>A dark band along the lower edge, through the margins of a wide window too.</summary>
    public static UiLayout BottomPanel(params SceneEntity[] content)
    {
        const float Beyond = 8000;
        // The line lies at 236 / 2 = 118 above the middle, on the band's upper edge. Both pieces
        // go ahead of the content, and at 8000 they reach far beyond the box itself.
        SceneEntity[] back =
        [
            Kit.Fill(Theme.Shade, Beyond, StripHeight).Blocking(),
            Kit.Fill(Theme.Blue with { A = 0.4f }, Beyond, 2).At(0, StripHeight / 2),
        ];
        return Kit.Box("BottomPanel", UiCamera.NativeSize.X, StripHeight, [.. back, .. content])
            .Dock(Anchor.LowerCenter);
    }

    static SceneObject Strip() => Kit.PageStrip("Strip", StripHeight, Kit.Group("Cells")).SceneObject;
}
