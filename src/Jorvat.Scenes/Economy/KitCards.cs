/*
 * Makes the cards that sell kits in the bank, and the pieces that the kit pages share with them.
 * Newcomers' kits go through Register, which files a build function under the template path of
 * each product, so NewbieKit runs when that function is called; the base kit has a public builder
 * of its own. On both cards the details button calls ShowDetails on the lot, while buying from a
 * newcomer's card goes through BuyButton to the Bank.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The cards of the bank's kits.</summary>
public static class KitCards
{
    const float Width = 400;
    /// <summary>
    /// Two buttons share the foot of a card, with a gap at both edges and one between them; with a
    /// gap of 20, each would be (400 - 60) / 2 = 170 wide.
    /// </summary>
    const float ButtonWidth = (Width - 3 * Theme.Gap) / 2;

    /// <summary>
    /// Call this before a newcomer's kit template is first needed. The path comes from
    /// NewbieKitModel, so it is the same one that the model itself gives for that product.
    /// </summary>
    public static void Register()
    {
        Register(ProductIds.GoldKit, () => NewbieKit(ProductIds.GoldKit, "gold_4", Theme.Gold));
        Register(ProductIds.VipKit, () => NewbieKit(ProductIds.VipKit, "vip", Theme.Orange, "lblVipKitDays"));
        Register(ProductIds.VehicleKit, () => NewbieKit(ProductIds.VehicleKit, "crate", Theme.Blue));

        static void Register(string id, Func<Component> build) =>
            Resources.RegisterTemplate(new NewbieKitModel(id).TemplatePath, build);
    }

    public static string TitleOf(string productId) => $"lblKit_{new NewbieKitModel(productId).TemplateName}";

    /// <summary>A button, named after its product, that buys a newcomer's kit.</summary>
    public static UiItem BuyButton(string productId, out Label price, float width)
    {
        var button = PriceButton(productId, out price, width);
        // Bank.Instance is read at the press and not now, so the button can be built before the
        // bank, but the bank must exist once it is pressed. The handler passes on the pressed
        // item, which was named after the product.
        button.ItemClicked += pressed => Bank.Instance!.OnItemPurchaseClick(pressed);
        return button;
    }

    /// <summary>
    /// The VIP amount is counted in days, so it carries a TimeDays label.
    /// </summary>
    public static StackLayout Awards(TextStyle style, out Label gold, out Label silver, out Label vip) =>
        Kit.Row(
                Kit.Amount("gold", out _, out gold, style),
                Kit.Amount("silver", out _, out silver, style),
                Kit.Amount("vip", out _, out vip, style).Holding(Kit.Label("TimeDays", style))
            )
            .Gap(20);

    public static SpriteFromUrl Backdrop(float width, float height) =>
        Kit.Picture("", width, height).Named("Backdrop").SceneObject.Add<SpriteFromUrl>();

    public static BaseKitPage BaseKit()
    {
        var card = Card(
            "BaseKit",
            Theme.Green,
            Width,
            Rays(280).At(0, 60),
            Kit.Picture("", 320, 200, atlas: "vehicles").At(0, 60).As(out var contents),
            Backdrop(Width - 2 * Theme.Gap, 220).At(0, 60).As(out var backdrop),
            Heading(Kit.Text("Header")).As(out var header),
            Awards(Theme.Strong, out var gold, out var silver, out var vip).At(0, -78),
            Timer().As(out var timer),
            Kit.MainButton("btnKitDetails", caption: "lblShopDetails")
                .Sized(Width - 2 * Theme.Gap, Theme.ControlHeight)
                .AtFoot()
                .As(out var details)
        );
        var lot = new BaseKitPage
        {
            bgSprite = card,
            btn = details,
            lblHeader = header,
            lblTimeRemains = timer,
            spriteFromUrl = backdrop,
            sprContents = contents,
            lblGoldAward = gold,
            lblSilverAward = silver,
            lblVipAward = vip,
        };
        details.Clicked += lot.ShowDetails;
        return card.SceneObject.Add(lot);
    }

    static GoodsKit NewbieKit(string productId, string picture, Color light, string? amountKey = null)
    {
        // Without a key the amount is a plain text; the VIP kit passes lblVipKitDays and gets a
        // caption instead. GoodsKit receives it as lblDisplayedAmount either way.
        var amount = amountKey is null ? Kit.Text("Amount", "", Theme.Title) : Kit.Label(amountKey, Theme.Title);
        var card = Card(
            "NewbieKit",
            light,
            Width,
            Kit.Picture(picture, 320, picture == "vip" ? 170 : 220, atlas: "vehicles").At(0, 60).As(out var contents),
            Heading(Kit.Label(TitleOf(productId))),
            amount.Tinted(Theme.Gold).At(0, -78),
            Timer().As(out var timer),
            Kit.Row(
                    Kit.Button("btnKitDetails", caption: "lblShopDetails")
                        .Sized(ButtonWidth, Theme.ControlHeight)
                        .As(out var details),
                    BuyButton(productId, out var price, ButtonWidth).As(out var buy)
                )
                .AtFoot()
        );
        var lot = new GoodsKit
        {
            bgSprite = card,
            btn = buy,
            lblTimeRemains = timer,
            lblPrice = price,
            lblDisplayedAmount = amount,
            sprVehicle = contents,
        };
        details.Clicked += lot.ShowDetails;
        return card.SceneObject.Add(lot);
    }

    static Label Heading(Label label) => label.Styled(Theme.Heading).Sized(Width - 2 * Theme.Gap, 0).AtHead();

    static Label Timer() => Kit.Text("Timer", "", Theme.Caption).At(0, -124);
}
