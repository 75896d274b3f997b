/*
 * Builds the bank window and the cards of its lots. AddTo puts three rows into a single box, sets
 * the tabs, the purse and the notes around them, and gives the Bank component the rows, their
 * pages and the labels. No card is laid out there: Bank gets build functions for ordinary lots,
 * flash sales, the free vehicle and the base kit. Lot serves the first two, and its BankLot ties
 * the parts of a card together.
 */
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The bank, with its rows of silver, gold and kits.</summary>
public static class BankPage
{
    public static void AddTo(HangarFrame frame)
    {
        var (silver, gold, kits) = (Row("SilverLots"), Row("GoldLots"), Row("KitLots"));
        // Three tabs go through Tab, which marks them as Reported; the VIP tab comes straight from
        // Kit and has no row in the box below.
        var tabs = Kit.Tabs(
            "Tabs",
            null,
            Tab("btnSilverMode"),
            Tab("btnGoldMode"),
            Kit.Tab("btnVipMode"),
            Tab("btnKitsMode")
        );
        var missing = Kit.Text("Missing", "", Theme.Strong).Tinted(Theme.Gold).Hidden();
        var playMoney = Kit.Text("PlayMoneyLeft", "", Theme.Caption).Tinted(Theme.Green);
        var adsFree = Kit.Text("lblAdsFree", "", Theme.Caption).Tinted(Theme.Gold);
        // The box takes its height from the gold row, so the silver and kit rows must fit into
        // that height too. The head line is two gaps narrower than the rows, which leaves one gap
        // at either side when it is centred.
        var window = Window(
            "lblBank",
            Kit.Spread(RowWidth - 2 * Theme.Gap, tabs, Kit.Row(missing, Money()).Gap(Theme.Margin)),
            Kit.Box("Lots", RowWidth, gold.Area.Item.Height, silver.Area, gold.Area, kits.Area),
            adsFree,
            Kit.Row(Kit.Label("lblPlayMoneyNote", Theme.Caption), playMoney).Gap(Theme.Gap)
        );
        frame.Menu.bankCurrencyToggle = tabs;
        frame.Drawer.btnBaseKit = frame.AddSideButton("btnBaseKit", "crate", "lblKitsMode", priority: 30).SceneObject;
        frame
            .AddWindow(Bank.PageName, window)
            .Add(
                new Bank
                {
                    silverRow = silver,
                    goldRow = gold,
                    kitsRow = kits,
                    silverPage = silver.Area.SceneObject,
                    goldPage = gold.Area.SceneObject,
                    kitsPage = kits.Area.SceneObject,
                    tabsGroup = tabs,
                    lblAdsFree = adsFree,
                    lblMissing = missing,
                    lblPlayMoney = playMoney,
                    bankLotTemplate = new(() => Lot(isFlashSale: false)),
                    bankLotFlashSaleTemplate = new(() => Lot(isFlashSale: true)),
                    freeTankOfferTemplate = new(FreeVehiclePage.Card),
                    baseKitOfferTemplate = new(KitCards.BaseKit),
                }
            );
    }

    static Toggle Tab(string name) => Kit.Tab(name).Adjust(tab => tab.Item.Reported());

    /// <summary>
    /// Returns the Purse component instead of the row, so the labels travel with it as fields.
    /// </summary>
    static Purse Money() =>
        Kit.Row(
                Kit.Amount("silver", out _, out var silver, Theme.Heading),
                Kit.Amount("gold", out _, out var gold, Theme.Heading)
            )
            .Gap(Theme.Margin)
            .SceneObject.Add(new Purse { lblSilver = silver, lblGold = gold });

    /// <summary>
    /// Makes a new card on each call. The two lights lie at the same spot and go into separate
    /// lists for gold and silver, so one card can serve either currency.
    /// </summary>
    static BankLot Lot(bool isFlashSale)
    {
        var goldLight = Light(Theme.Gold, CardWidth).At(0, 60);
        var silverLight = Light(Theme.Blue, CardWidth).At(0, 60);
        var picture = Kit.Picture("gold_0", 230, 230).At(0, 70);
        var sticker = Sticker(Theme.Strong, Theme.Red).AtHead();
        // Under the usual format rules this swaps the first two values: 5, 100 and x would read as
        // 100+5 x.
        sticker.formatString = "{1}+{0} {2}";
        var gift = Plate(
                "Gift",
                Theme.Shade,
                Kit.Icon("icon_gift", 22).Tinted(Theme.Gold),
                Kit.Label("lblWithGift", Theme.Tiny).Tinted(Theme.Gold)
            )
            .At(0, -28)
            .Hidden();
        var card = Kit.Sprite("slot", CardWidth, CardHeight)
            .Holding(goldLight, silverLight, picture, sticker, gift)
            .Holding(
                Kit.Price(Theme.Title).At(0, -80).As(out var amount),
                Kit.OldPrice().At(0, -124).As(out var oldAmount),
                PriceButton("btnBuyLot", out var cost).AtFoot().As(out var buy)
            );
        // Stays null on an ordinary lot, so BankLot.timer has no label there; a flash sale gets a
        // gold frame and a plate whose countdown supplies it.
        Label? timer = null;
        if (isFlashSale)
            card.Holding(
                Kit.Sprite("frame").Tinted(Theme.Gold).Stretch(),
                Plate(
                        "FlashSale",
                        Theme.Shade,
                        Kit.Label("lblFeatured", Theme.Tiny).Tinted(Theme.Gold),
                        Countdown(out timer)
                    )
                    .At(0, 152)
            );
        return card.SceneObject.Add(
            new BankLot
            {
                bgSprite = card,
                btn = buy,
                mainSprite = picture,
                priceRenderer = amount,
                oldPriceRenderer = oldAmount,
                localizedPrice = cost,
                saleSticker = sticker,
                timer = timer,
                objectsActivatedForGold = [goldLight.SceneObject],
                objectsActivatedForSilver = [silverLight.SceneObject],
                effects = new() { [ProductIds.FreeVehiclePack] = gift.SceneObject },
            }
        );
    }
}
