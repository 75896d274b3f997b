/*
 * Builds the boxes for buying, renting, delivery, installing and the special cases, and stores
 * each in its field of the MenuController as it is laid out. Every box goes through Box, which
 * leaves it hidden, so nothing shows until other code picks one through those fields. Renting
 * builds on Buying, and Buying, Rented and InstallBox build on Box, so a change to Box reaches
 * them all. The row is docked just above the shops' strip.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The boxes above the shops' strip, of which one at a time says what can be done with the selected item.</summary>
public static class ActionBoxes
{
    const float Height = 104;

    public static SceneEntity Build(MenuController menu)
    {
        // The label is made ahead of the list because it is needed twice: its agent goes to the
        // menu, the label itself into the inaccessible box.
        var needed = Kit.Label("lblAvailableFromLevel", Theme.Strong);
        menu.inaccessibleBoxLabel = needed.Agent();
        // Arguments are evaluated from left to right, so the initializer of a box has already
        // filled oldPrice, delivery or rent when the same call passes that piece on as content.
        // Moving the piece ahead of the box would not compile.
        SceneEntity[] boxes =
        [
            menu.buyingBox = Buying(new HangarBuyingBox(), "BuyingBox", "btnBuy"),
            menu.saleBuyingBox = Buying(
                new HangarSaleBuyingBox { oldPrice = Kit.OldPrice().As(out var oldPrice) },
                "SaleBuyingBox",
                "btnBuy",
                oldPrice
            ),
            menu.rentBox = Renting(new HangarRentBox { bonusStatsLabel = Bonuses() }, "RentBox"),
            menu.saleRentBox = Renting(
                new HangarSaleRentBox { bonusStatsLabel = Bonuses(), oldPrice = Kit.OldPrice().As(out var oldRent) },
                "SaleRentBox",
                oldRent
            ),
            menu.deliverBox = Buying(
                new HangarDeliverBox { timer = Timer("lblDelivery", out var delivery) },
                "DeliverBox",
                "btnDeliver",
                delivery
            ),
            menu.rentingBox = Rented(
                new HangarRentingBox { bonusStatsLabel = Bonuses(), timer = Timer("lblRentLeft", out var rent) },
                "RentingBox",
                rent,
                Fitted()
            ),
            menu.rentedBox = Rented(
                new HangarRentedBox { bonusStatsLabel = Bonuses(), timer = Timer("lblRentLeft", out var spare) },
                "RentedBox",
                spare,
                Kit.MainButton("btnResumeRenting").Reported().Activatable()
            ),
            menu.installBox = InstallBox(menu),
            menu.installedBox = Box("InstalledBox", Fitted()),
            menu.inaccessibleBox = Box(
                "InaccessibleBox",
                Kit.Icon("icon_lock").Tinted(Theme.Soft),
                needed,
                menu.inaccessibleBoxPrice = Kit.Price(Theme.Title)
            ),
            menu.comingSoonBox = Box("ComingSoonBox", Kit.Label("lblMapSoon", Theme.Strong)),
            menu.recieveFreeTankBox = Box(
                "FreeTankBox",
                Kit.Label("lblGiftVehicle"),
                Kit.MainButton("btnRecieveFreeTank", caption: "lblShopDetails").Reported()
            ),
            menu.TankKitBox = Box(
                "KitBox",
                Kit.Icon("crate", 56),
                Kit.Label("lblOnlyInKit"),
                Kit.MainButton("btnBaseKitDetails", caption: "lblShopDetails").Reported()
            ),
        ];
        // The offset from the lower edge is the strip's height of 236 plus one gap, so the boxes
        // follow if StripHeight changes.
        return Kit.Box("ActionBoxes", 0, Height, boxes).Dock(Anchor.LowerCenter, 0, ShopPages.StripHeight + Theme.Gap);
    }

    /// <summary>
    /// The notice is kept in the menu apart from its box, so it can be switched without touching
    /// the install button.
    /// </summary>
    static SceneObject InstallBox(MenuController menu)
    {
        var notice = Kit.Label("lblNewVehicleReady", Theme.Strong).Tinted(Theme.Gold);
        menu.newVehicleNotice = notice.SceneObject;
        return Box("InstallBox", notice, Kit.MainButton("btnInstall").Reported());
    }

    static SceneObject Box(string name, params SceneEntity[] content) =>
        Kit.Row(content)
            .Named(name)
            .Gap(Theme.Margin)
            .Pad(Theme.Margin, 8)
            .Sized(0, Height)
            .Backed("panel")
            .Blocking()
            .Hidden()
            .SceneObject;

    /// <summary>
    /// Fills the three fields that each buying box shares, then attaches the box to its row. The
    /// extra pieces go between the VIP icon and the price: the sale box reads icon, old price,
    /// price, button.
    /// </summary>
    static T Buying<T>(T box, string name, string button, params SceneEntity[] before)
        where T : HangarBuyingBox
    {
        box.sprVip = Kit.Icon("vip", 52).Hidden().SceneObject;
        box.priceRenderer = Kit.Price(Theme.Title);
        box.btnBuy = Kit.BuyButton(button).Reported().Activatable();
        return Box(name, [box.sprVip, .. before, box.priceRenderer, box.btnBuy]).Add(box);
    }

    /// <summary>
    /// The bonus label must be set in the box's initializer, since it is read here. A rent on sale
    /// reads VIP icon, bonuses, lifetime, old price, price, button.
    /// </summary>
    static T Renting<T>(T box, string name, params SceneEntity[] before)
        where T : HangarRentBox =>
        Buying(
            box,
            name,
            "btnRent",
            [box.bonusStatsLabel, box.lblBonusLifetime = Kit.Text("Lifetime", "", Theme.Caption), .. before]
        );

    static T Rented<T>(T box, string name, SceneEntity timer, Component last)
        where T : HangarRentingBox
    {
        // The cast gives null when the last piece is the "installed" row and not a button, so
        // RentingBox has no btnBuy while RentedBox gets its resume button.
        box.btnBuy = last as ActivatedUpDownButton;
        return Box(name, box.bonusStatsLabel, timer, last).Add(box);
    }

    static StackLayout Fitted() => Kit.Row(Kit.Icon("tick", 44), Kit.Label("lblInstalled", Theme.Heading)).Gap(8);

    /// <summary>
    /// Each call makes a new label and puts the component on the label's own object, so the rent
    /// boxes do not share one text.
    /// </summary>
    static BonusStatsLabel Bonuses()
    {
        var lines = Kit.Text("Bonuses", "", Theme.Caption).Tinted(Theme.Green);
        return lines.SceneObject.Add(new BonusStatsLabel { lblBonusStats = lines });
    }

    /// <summary>
    /// Two things come back: the TimerBar that drives the filler and the remaining time, and
    /// through piece the column that is seen. The caller has to lay out the piece, or the timer
    /// runs without a picture.
    /// </summary>
    static TimerBar Timer(string title, out StackLayout piece)
    {
        const float Width = 340;
        var bar = Kit.Bar("Progress", Width, Theme.Gold);
        piece = Kit.Column(
                Kit.Spread(
                    Width,
                    Kit.Label(title, Theme.Caption),
                    Kit.Text("Remaining", "", Theme.Strong).As(out var remaining)
                ),
                bar
            )
            .Gap(8);
        return new TimerBar(bar.Filler, remaining, minFillerLength: 8);
    }
}
