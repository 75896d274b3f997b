/*
 * Builds the details windows of the base kit and the three newcomers' kits and gathers their
 * components in one KitsDetails. The base kit has a layout of its own. The methods for the other
 * three make just their own content and view; NewbiePage then adds the description and the buy
 * button, registers the window and returns the view. Showcase, Features and Icon are shared pieces
 * of layout.
 */
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The four pages that describe kits.</summary>
public static class KitPages
{
    const float TextWidth = 660;

    /// <summary>
    /// The base kit's window is added first and carries KitsDetails; the other three windows are
    /// added while its fields are filled, since GoldKit, VipKit and VehicleKit register theirs with
    /// the frame.
    /// </summary>
    public static void AddTo(HangarFrame frame)
    {
        var baseKit = BaseKit();
        frame
            .AddWindow(BaseKitInfoPage.PageName, baseKit)
            .Add(
                new KitsDetails
                {
                    baseKitOffer = baseKit,
                    goldKitOffer = GoldKit(frame),
                    vipKitOffer = VipKit(frame),
                    vehicleKitOffer = VehicleKit(frame),
                }
            );
    }

    /// <summary>
    /// Leaves the window unregistered, because AddTo needs the component both as that window and as
    /// a field of KitsDetails.
    /// </summary>
    static BaseKitInfoPage BaseKit()
    {
        var window = Kit.Window(
            "Window",
            Kit.Text("Header", "", Theme.Title).As(out var header),
            Showcase(
                Kit.Picture("", 400, 240, atlas: "vehicles").As(out var contents),
                KitCards.Backdrop(TextWidth, 260).As(out var backdrop),
                Plate("Profit", Theme.Red, Kit.Text("Sale", "", Theme.Heading).As(out var profit))
                    .Dock(Anchor.UpperRight)
            ),
            Kit.Text("Body").Wrapped(TextWidth).As(out var body),
            KitCards.Awards(Theme.Title, out var gold, out var silver, out var vip),
            Kit.Row(
                    Kit.Text("Timer", "", Theme.Caption).As(out var timer),
                    Kit.Text("Count", "", Theme.Caption).As(out var count)
                )
                .Gap(40),
            Kit.Row(Kit.OldPrice().As(out var oldPrice), PriceButton("btnBuyKit", out var price).As(out var buy)),
            Kit.CloseButton("btnClose", null).As(out var exit)
        );
        // Require looks for the Sprite on the window's own object, as bgSprite needs the sprite
        // and not the layout around it.
        return window.SceneObject.Add(
            new BaseKitInfoPage
            {
                bgSprite = window.SceneObject.Require<Sprite>(),
                btn = buy,
                btnExit = exit,
                lblHeader = header,
                lblTimeRemains = timer,
                spriteFromUrl = backdrop,
                sprContents = contents,
                lblGoldAward = gold,
                lblSilverAward = silver,
                lblVipAward = vip,
                lblMainText = body,
                oldPrice = oldPrice,
                lblNewPriceValue = price,
                lblPurchaseCount = count,
                lblProfit = profit,
            }
        );
    }

    static GoldKitDetails GoldKit(HangarFrame frame)
    {
        // The content is built ahead of the view, because its out values are the labels that the
        // view takes.
        SceneEntity[] content =
        [
            Showcase(Kit.Icon("gold_4", 260)),
            Kit.Amount("gold", out _, out var total, Theme.Big),
            Features("icon_bolt", out var atOnce, "icon_calendar", out var daily),
        ];
        var view = new GoldKitDetails
        {
            lblGoldKitFullAwardAmount = total,
            lblDescriptionGoldOfferDetails1 = atOnce,
            lblDescriptionGoldOfferDetails2 = daily,
        };
        return NewbiePage(frame, ProductIds.GoldKit, view, content);
    }

    static VipKitDetails VipKit(HangarFrame frame)
    {
        var features = Features("Experience", out var experience, "silver", out var silver);
        var view = new VipKitDetails
        {
            lblDescriptionVipOfferDetails1 = experience,
            lblDescriptionVipOfferDetails2 = silver,
        };
        return NewbiePage(frame, ProductIds.VipKit, view, Showcase(Kit.Icon("vip", 180)), features);
    }

    static VehicleKitDetails VehicleKit(HangarFrame frame)
    {
        var parts = Kit.Row(
            Part(
                Kit.Picture("", 320, 190, atlas: "vehicles").As(out var vehicle),
                Kit.Text("Name", "", Theme.Heading).As(out var name)
            ),
            Part(Kit.Icon("", 150).As(out var pattern), Gains().As(out var patternGains)),
            Part(Kit.Icon("", 150).As(out var decal), Gains().As(out var decalGains))
        );
        var view = new VehicleKitDetails
        {
            kitVehicleImage = vehicle,
            vehicleName = name,
            kitPatternImage = pattern,
            kitPatternStats = patternGains,
            kitDecalImage = decal,
            kitDecalStats = decalGains,
        };
        return NewbiePage(frame, ProductIds.VehicleKit, view, parts);

        // One column of the row, 260 by 300 whatever it holds, so the vehicle, the pattern and the
        // decal take equal room.
        static StackLayout Part(Sprite picture, Label text) =>
            Kit.Slot("Part", picture, text).Gap(Theme.Gap).Sized(260, 300);

        static Label Gains() => Kit.Text("Gains", "", Theme.Caption).Tinted(Theme.Green);
    }

    /// <summary>
    /// Fills the fields that newcomers' kits have in common, so the caller sets just its own. The
    /// description must be assigned before the window is made, as it goes into the window between
    /// the content and the button. The generic type gives each caller back its own kind of view,
    /// and the page name comes from NewbieKitModel for the same product.
    /// </summary>
    static T NewbiePage<T>(HangarFrame frame, string productId, T view, params SceneEntity[] content)
        where T : NewbieKitsDetails
    {
        view.lblDescription = Kit.Text("Description").Wrapped(TextWidth);
        var buy = KitCards.BuyButton(productId, out var price, Theme.ButtonWidth);
        view.kitPriceLabels = [price];
        var window = Window(KitCards.TitleOf(productId), [.. content, view.lblDescription, buy]);
        return frame.AddWindow(new NewbieKitModel(productId).Page, window).Add(view);
    }

    /// <summary>
    /// The rays come first in the box, ahead of the content, to serve as its backdrop.
    /// </summary>
    static UiLayout Showcase(params SceneEntity[] content) =>
        Kit.Box("Showcase", TextWidth, 260, [Rays(320), .. content]);

    static StackLayout Features(string firstIcon, out Label first, string secondIcon, out Label second) =>
        Kit.Column(Feature(Icon(firstIcon), out first), Feature(Icon(secondIcon), out second))
            .Aligned(Anchor.MiddleLeft);

    /// <summary>
    /// Names that start with icon_ are tinted gold; others get white, which leaves a picture in its
    /// own colours. So icon_bolt turns gold and silver stays as drawn. The comparison is ordinal,
    /// so case counts and the culture does not.
    /// </summary>
    static Sprite Icon(string name) =>
        Kit.Icon(name).Tinted(name.StartsWith("icon_", StringComparison.Ordinal) ? Theme.Gold : Color.White);
}
