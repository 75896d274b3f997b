/*
 * Builds the VIP shop page and the two VIP panels of the main menu. AddTo makes the strip of
 * cards, the timer and the list of benefits, then hands them to VipShopPage. Manager builds the
 * menu panels and links them, with the crown and the page's timer, to a VipManager on the same
 * page object. The cards themselves come from Offer, which is passed on as a build function.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The VIP shop, and what the main menu shows of VIP.</summary>
public static class VipPage
{
    const int Cards = 4;
    const float StatusWidth = 380;

    /// <summary>Under the main menu's four shop buttons.</summary>
    const float StatusTop = 596;

    public static void AddTo(HangarFrame frame)
    {
        // Four cards with a gap before, between and after them: 4 * 270 = 1080 plus five gaps.
        var strip = Strip("VipOffers", Theme.Gap + Cards * (CardWidth + Theme.Gap)).SceneObject;
        // Both components go on the strip. The inner Add runs first, so the scrolling behaviour is
        // already attached when the panel receives it.
        var cards = strip.Add(
            new SimpleItemsPanel
            {
                lotTemplate = new(Offer),
                ScrollableItemsBehaviour = strip.Add(
                    new HorizontalScrollableItemsBehaviour
                    {
                        LeftPadding = Theme.Gap,
                        HorizontalOffset = Theme.Gap,
                        TopPadding = CardHeight / 2,
                    }
                ),
            }
        );
        // One label serves three users: the window shows it, and both VipManager and VipShopPage
        // hold it.
        var timer = Kit.Text("lblVipTimer", "", Theme.Heading).Tinted(Theme.Gold);
        var window = Window(
            "lblVipTitle",
            timer,
            Kit.Row(Benefits(out var fuel), strip),
            Kit.Label("lblPlayMoneyNote", Theme.Caption)
        );
        window.SceneObject.Add<VipAccountShopWrapper>();
        // The window is lowered by half the top bar's height, which centres it in the space under
        // the bar. The menu's fuel bar manager must be set before AddTo runs, since a null would
        // be passed on unnoticed.
        frame
            .AddPage(VipShopPage.PageName, Kit.Dimmer(), window.At(0, -Theme.TopBarHeight / 2))
            .With(
                Manager(frame, timer),
                new VipShopPage
                {
                    vipsPanel = cards,
                    lblVipTimer = timer,
                    icoVipFuelBar = fuel,
                    icoVipUserLevel = frame.VipCrown,
                    fuelBarManagerFromTopPanel = frame.Menu.fuelBarManager!,
                }
            );
    }

    /// <summary>
    /// The buy button and the status panel are docked at the same spot, so the status starts hidden
    /// and the two should not show together.
    /// </summary>
    static VipManager Manager(HangarFrame frame, Label pageTimer)
    {
        var buy = Status("btnBuyVip", out var caption).Pressable().Reported();
        var status = Status("VipStatus", out var time).Hidden();
        frame.MainMenu.Holding(buy, status);
        // The crown is shared: it is listed here among the dimmed icons, and the page holds it as
        // well. The two time labels are the one in the menu and the one on the page.
        return new()
        {
            btnBuyVip = buy.SceneObject,
            lblBuyVip = caption,
            VipIcons = [status.SceneObject],
            VipDimmedIcons = [frame.VipCrown],
            TimeLabels = [time, pageTimer],
        };
    }

    /// <summary>
    /// The text gets 380 - 120 = 260. With the icon's 48 and the gap of 24 that makes 332, which
    /// leaves 48 of the width for the margins.
    /// </summary>
    static StackLayout Status(string name, out Label text) =>
        Kit.Row(
                Kit.Icon("vip", 48),
                text = Kit.Text("Caption", "", Theme.Strong)
                    .Tinted(Theme.Gold)
                    .Aligned(Anchor.MiddleLeft)
                    .Sized(StatusWidth - 120, 0)
            )
            .Named(name)
            .Gap(24)
            .Sized(StatusWidth, 76)
            .Backed("panel")
            .Dock(Anchor.UpperLeft, Theme.Margin, StatusTop);

    static SceneObject Benefits(out Sprite fuel)
    {
        var list = Kit.Column(
                Benefit(Kit.Icon("Experience", 52), Kit.Text("lblExpRate").As(out var experience)),
                Benefit(Kit.Icon("silver", 52), Kit.Text("lblSilverRate").As(out var silver)),
                Benefit(fuel = Kit.BlinkingIcon("fuel_vip", 52), Kit.Label("lblExtraFuel")),
                Benefit(Kit.Icon("vip", 52), Kit.Label("lblVipGoods")),
                Benefit(Kit.Icon("icon_home", 52).Tinted(Theme.Gold), Kit.Label("lblVipHangar"))
            )
            .Named("Benefits")
            .Gap(20)
            .Sized(0, CardHeight);
        // Only the two rate labels go to BigWindow, as their texts are filled in by code; the
        // others are fixed captions. With returns the scene object, where Add would return the
        // component.
        return list.SceneObject.With(new BigWindow { lblExpRate = experience, lblSilverRate = silver });

        // The fixed size of 320 by 72 keeps the rows equally high whether a text takes one line or
        // two.
        static StackLayout Benefit(Sprite icon, Label text) =>
            Kit.Row(icon, text.Aligned(Anchor.MiddleLeft).Wrapped(320, 72));
    }

    static SceneObject Offer()
    {
        var card = Card(
            "VipOffer",
            Theme.Gold,
            CardWidth,
            Kit.Icon("vip", 150).At(0, 100),
            Kit.Row(Kit.OldPrice().As(out var oldDays), Kit.Text("Days", "", Theme.Banner).As(out var days))
                .Gap(8)
                .At(0, -88),
            Kit.Label("lblDaysOfVip", Theme.Caption).At(0, -22),
            PriceButton("btnBuyVipOffer", out var price).AtFoot().As(out var buy)
        );
        // The struck-out number here is a count of days, so it is restyled to stand beside the
        // large new count.
        oldDays.oldPriceAmount.Styled(Theme.Title with { Color = Theme.Soft });
        return card.SceneObject.With(
            new VipOfferTemplate
            {
                bgSprite = card,
                btn = buy,
                expirationLable = days,
                localizedPrice = price,
                oldPriceRenderer = oldDays,
            }
        );
    }
}
