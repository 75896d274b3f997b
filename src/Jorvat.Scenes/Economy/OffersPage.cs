/*
 * Builds the window of special offers, the sale button in the drawer, and the stickers on the shop
 * buttons. AddTo makes the shared pieces first, because the page and the controllers take them as
 * they are created. The cards are not built here: the page gets one build function for each kind
 * of offer. Four of the kinds start from the common Offer card and alter it, and the vehicle kind
 * uses it as it is.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The page of the day's sales, its button on the main menu, and the controllers of the five kinds.</summary>
public static class OffersPage
{
    public static void AddTo(HangarFrame frame)
    {
        var row = Row("Offers");
        var button = Button(out var heading, out var blackFriday, out var countdown, out var remains).SceneObject;
        // The same object is the drawer's btnSale and, further down, the sprite of its own
        // SaleSticker. That sticker is given no text label, unlike those that Mark makes.
        frame.Drawer.btnSale = frame.Drawer.SceneObject.AddChild(button);
        // This has to come before the controllers, since VehicleOffersController and
        // PatternOffersController are given the two labels that it returns.
        FreeVehiclePage.AddTo(frame, out var freeVehicle, out var freeCamouflage);
        var shops = frame.MainMenuButtons;
        frame
            .AddWindow(SpecialOffersPage.PageName, Window("lblSpecialOffers", row.Area))
            .With(
                new SpecialOffersPage
                {
                    row = row,
                    saleSticker = button.Add(new SaleSticker { sprSaleSticker = button }),
                    sprBlackFriday = blackFriday.SceneObject,
                    lblTimeLimitedSales = heading,
                    remainsLayout = countdown.SceneObject,
                    lblRemains = remains,
                    vehicleOfferTemplate = new(() => Offer(Theme.Blue, Kit.Picture("", 250, 150, atlas: "vehicles"))),
                    patternOfferTemplate = new(() => PaintOffer("lblMenuPatterns")),
                    decalOfferTemplate = new(() => PaintOffer("lblOfferDecal")),
                    bankOfferTemplate = new(BankOffer),
                    vipOfferTemplate = new(VipOffer),
                },
                new VehicleOffersController
                {
                    lblFreeTankDetails = freeVehicle,
                    saleSticker = Mark(shops.VehicleShopBtn),
                },
                new PatternOffersController { lblFreeCamo = freeCamouflage, saleSticker = Mark(shops.PatternShopBtn) },
                new DecalOffersController { saleSticker = Mark(shops.DecalShopBtn) },
                new BankOffersController(),
                new VipOffersController()
            );
    }

    /// <summary>
    /// The sticker starts hidden. The shop button holds it, while the returned component goes to
    /// the controller of that kind of offer.
    /// </summary>
    static SaleSticker Mark(SceneObject shopButton)
    {
        var sticker = Sticker().Dock(Anchor.UpperRight, 64, -10);
        shopButton.Holding(sticker);
        return sticker;
    }

    /// <summary>
    /// Both headings take the same column, so the Black Friday one starts hidden and only one line
    /// shows. The button itself is hidden as well until other code shows it.
    /// </summary>
    static UiItem Button(out Label heading, out Label blackFriday, out StackLayout countdown, out Label remains)
    {
        const float TextWidth = 196;
        return Kit.Row(
                Kit.Icon("icon_percent", 44).Tinted(Theme.Gold),
                Kit.Column(
                        heading = Kit.Label("lblTimeLimitedSales", Theme.Strong).Sized(TextWidth, 0),
                        blackFriday = Kit.Label("lblBlackFriday", Theme.Strong).Sized(TextWidth, 0).Hidden(),
                        countdown = Countdown(out remains)
                    )
                    .Gap(0)
            )
            .Named("btnSale")
            .Sized(300, 98)
            .Backed("button_danger")
            .At(0, -55)
            .Hidden()
            .Pressable(SpecialOffersPage.OpenSpecialOffersPage);
    }

    /// <summary>
    /// Patterns and decals differ only in their title.
    /// </summary>
    static SpecialOfferTemplate PaintOffer(string title)
    {
        var offer = Offer(Theme.Green, Kit.Icon("", 130), title);
        offer.info.Styled(Theme.Caption).Tinted(Theme.Green);
        // BonusStatsLabel writes to the very label that the template holds as info, so the two
        // share one line of the card.
        offer.SceneObject.Add(new BonusStatsLabel { lblBonusStats = offer.info });
        return offer;
    }

    static SpecialOfferTemplate BankOffer() => Offer(Theme.Gold, Kit.Icon("", 210), "lblMoreForTheSame");

    /// <summary>Here it is the days that are struck out, and the price has no coin.</summary>
    static SpecialOfferTemplate VipOffer()
    {
        var offer = Offer(Theme.Gold, Kit.Icon("vip", 130), "lblVipTitle");
        // This relies on Kit.Price giving its renderer a coin sprite; the field may be null by its
        // type, and the mark only silences the compiler.
        offer.priceRenderer.sprCoins!.Hidden();
        // These are the objects that Offer made, not copies, so the template's references still
        // reach them. The info label loses its fixed size of 240 by 60, which would push the row
        // apart.
        offer.Holding(
            Kit.Row(
                    offer.oldPriceRenderer,
                    offer.info.Styled(Theme.Title).Sized(0, 0),
                    Kit.Label("lblVipDays", Theme.Caption)
                )
                .Gap(8)
                .At(0, -30)
        );
        return offer;
    }

    /// <summary>
    /// Positions count from the middle of a card 270 wide and 470 high, so its edges lie at 135 and
    /// 235. The price at -86 and the old price at -128 sit between the info line and the button at
    /// the foot.
    /// </summary>
    static SpecialOfferTemplate Offer(Color light, Sprite picture, string title = "lblOfferVehicle")
    {
        var card = Card(
            "Offer",
            light,
            CardWidth,
            picture.At(0, 76),
            Kit.Column(Kit.Label(title, Theme.Strong).Sized(CardWidth - 30, 0), Countdown(out var timer))
                .Gap(0)
                .AtHead(),
            Kit.Icon("vip", 40).At(100, 120).Hidden().As(out var vip),
            Kit.Text("Info", "", Theme.Heading).Sized(CardWidth - 30, 60).At(0, -30).As(out var info),
            Kit.Price(Theme.Title).At(0, -86).As(out var price),
            Kit.OldPrice().At(0, -128).As(out var oldPrice),
            PriceButton("btnTakeOffer", out var caption).AtFoot().As(out var buy)
        );
        var offer = new SpecialOfferTemplate
        {
            sprProduct = picture,
            timer = timer,
            vipLabel = vip,
            info = info,
            priceRenderer = price,
            oldPriceRenderer = oldPrice,
            lblBuy = caption,
            btnBuy = buy,
        };
        // The buy button needs a way back to its offer, so this can only follow the creation of
        // the template.
        buy.SceneObject.Add(new SpecialOfferBtnBuy { frame = offer });
        // Add returns the component, now attached to the card, and PaintOffer and VipOffer go on
        // to use it to reach the card.
        return card.SceneObject.Add(offer);
    }
}
