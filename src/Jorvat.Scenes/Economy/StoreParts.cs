/*
 * Holds the sizes and the small builders from which the store pages make their cards, strips,
 * stickers and windows. The pages import it statically and chain the results. Where a page must
 * later change a text, the label comes back through an out parameter.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The pieces that the pages of the store share.</summary>
public static class StoreParts
{
    public const float CardWidth = 270;
    public const float CardHeight = 470;
    public const float RowWidth = 1732;

    /// <summary>
    /// Added to the card height, this makes a strip 470 + 28 = 498 high, so that the scrollbar has
    /// room beside the cards.
    /// </summary>
    const float ScrollbarRoom = 28;

    /// <summary>
    /// The second argument is half the card height, -235, so it follows CardHeight if that changes.
    /// </summary>
    public static LotRow Row(string name) => new(Strip(name, RowWidth), -CardHeight / 2, Theme.Gap);

    public static ScrollArea Strip(string name, float width) =>
        Kit.Scroller(name, width, CardHeight + ScrollbarRoom, Axis.Horizontal, Kit.Group("Cards"));

    /// <summary>A card with a coloured light behind its picture.</summary>
    public static Sprite Card(string name, Color light, float width, params SceneEntity[] content) =>
        Kit.Sprite("slot", width, CardHeight).Named(name).Holding([Light(light, CardWidth).At(0, 60), .. content]);

    /// <summary>
    /// Only the alpha of the given colour is replaced. Card puts this light first among its
    /// children, and always at CardWidth, so a wider card does not get a wider light.
    /// </summary>
    public static Sprite Light(Color colour, float size) =>
        Kit.Sprite("glow", size, size).Tinted(colour with { A = 0.35f });

    /// <summary>
    /// These rays stand still, unlike those of LevelUpPage, which carry SlowTurn.
    /// </summary>
    public static Sprite Rays(float size) => Kit.Sprite("rays", size, size).Tinted(Theme.Gold with { A = 0.4f });

    /// <summary>A green button whose caption the code fills in.</summary>
    public static UiItem PriceButton(string name, out Label price, float width = CardWidth - 2 * Theme.Gap) =>
        Kit.ButtonOf(name, "button_buy", null, price = Kit.Text("Cost", "", Theme.Heading).Shadowed())
            .Sized(width, Theme.ControlHeight);

    /// <summary>
    /// Returning T rather than SceneEntity keeps the type through the chain, so a price button is
    /// still a UiItem when it is stored.
    /// </summary>
    public static T AtFoot<T>(this T piece)
        where T : SceneEntity => piece.Dock(Anchor.LowerCenter, 0, Theme.Gap);

    public static T AtHead<T>(this T piece)
        where T : SceneEntity => piece.Dock(Anchor.UpperCenter, 0, Theme.Gap);

    public static StackLayout Plate(string name, Color colour, params SceneEntity[] content) =>
        Kit.Row(content).Named(name).Gap(8).Pad(12, 4).Backed("plate", colour);

    public static StackLayout Countdown(out Label time) =>
        Kit.Row(
                Kit.Icon("icon_clock", 22).Tinted(Theme.Gold),
                time = Kit.Text("Timer", "", Theme.Caption).Tinted(Theme.Ink)
            )
            .Gap(8);

    /// <summary>Hidden until a sale starts, when its text is also scaled down.</summary>
    public static SaleSticker Sticker() => Sticker(Theme.Heading, Theme.Red);

    public static SaleSticker Sticker(TextStyle style, Color colour)
    {
        var plate = Plate("SaleSticker", colour, Kit.Text("Sale", "", style).Tinted(Color.White).As(out var text))
            .Hidden()
            .SceneObject;
        // The component sits on the plate that it also holds as its sprite, so the returned
        // sticker can be docked, hidden or placed as one piece.
        return plate.Add(new SaleSticker { sprSaleSticker = plate, lblSaleText = text });
    }

    /// <summary>A window with a cross that does what the Back key does.</summary>
    public static StackLayout Window(string title, params SceneEntity[] content) =>
        Kit.Window("Window", Kit.Title(title), content)
            .Holding(Kit.CloseButton("btnClose", () => HangarController.Instance!.OnBackClick()));

    public static StackLayout Feature(Sprite icon, out Label text) =>
        Kit.Row(icon, text = Kit.Text("Feature", "", Theme.Strong)).Gap(12);
}
