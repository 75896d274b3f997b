/*
 * Builds the fuel gauge in the header and the window that refills it. The gauge holds strips of
 * tiled cans on one bar, which a FuelBarManager controls, and a press on it opens the window
 * through RefillGasTank. Window therefore runs first and returns that component. The gauge is
 * measured in cans, with its width and offsets taken from the fuel limits in GameData.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The cans in the header, and the window that fills them.</summary>
public static class FuelPage
{
    const float CanPicture = 48;
    static readonly Vector2 Can = new(27, 32);

    public static void AddTo(HangarFrame frame)
    {
        var refill = Window(frame);
        // Empty and common cans start at the left end; the extra ones start after the standard
        // cans, so the gauge reads as one row.
        var (empty, common, extra) = (
            Strip("fuel_empty", 0),
            Strip("fuel_filled", 0),
            Strip("fuel_vip", GameData.STANDART_FUEL_CAN_AMOUNT)
        );
        var vipOnly = Kit.Sprite("well", GameData.EXTRA_FUEL_CAN_AMOUNT * Can.X, Can.Y + 8)
            .Holding(Kit.Icon("vip", 28))
            .Dock(Anchor.MiddleRight, -2);
        var bar = Kit.Box(
                "btnFuel",
                GameData.MAX_GAME_FUEL_AMOUNT * Can.X,
                Theme.ControlHeight,
                empty,
                common,
                extra,
                vipOnly
            )
            .Pressable(refill.ShowRefillGasTankWindow);
        frame.FuelSlot.Holding(bar);
        // The manager gets the size of the picture, 48, not the size on screen, because the strips
        // are scaled: three cans make a width of 144, which is shown as 81.
        frame.Menu.fuelBarManager = bar.SceneObject.Add(
            new FuelBarManager
            {
                emptyFuelCan = empty,
                commonFuelCan = common,
                vipFuelCan = extra,
                vipOnlyMark = vipOnly.SceneObject,
                fuelCanWidth = CanPicture,
                fuelCanHeight = CanPicture,
            }
        );
    }

    /// <summary>
    /// Places a strip by its first can, counted from the bar's centre. With a maximum of 10, the
    /// bar is 270 wide, can 0 starts at -135 and can 5 at 0. The scale squeezes a picture of 48 by
    /// 48 to 27 by 32.
    /// </summary>
    static Sprite Strip(string picture, int firstCan) =>
        Kit.Sprite(picture)
            .Adjust(strip =>
            {
                strip.Tiled = true;
                strip.Scale = Can / CanPicture;
            })
            .Aligned(Anchor.MiddleLeft)
            .At((firstCan - GameData.MAX_GAME_FUEL_AMOUNT / 2) * Can.X, 0);

    static RefillGasTank Window(HangarFrame frame)
    {
        var timer = Kit.Text("Timer", "", Theme.Big).Tinted(Theme.Gold);
        var buy = Kit.ButtonOf(
            "btnRefill",
            "button_buy",
            null,
            Kit.Text("Price", "", Theme.Strong).Shadowed().As(out var price),
            Kit.Icon("gold")
        );
        var bonus = Kit.Badge("InviteBonus", out var bonusValue);
        var invite = Kit.Button("btnInviteForFuel").Holding(bonus);
        var cancel = Kit.Button("btnCancel", caption: "lblKeepWaiting");
        var dialog = Kit.Dialog(
                "Refill",
                "lblRefuelling",
                Kit.Icon("fuel", 140),
                Kit.Paragraph("lblRefuellingHint", 620),
                Kit.Row(Kit.Label("lblNextCan", Theme.Heading), timer),
                Kit.Row(cancel, invite, buy)
            )
            .SceneObject.Add<StateEventSender>();
        var page = frame
            .AddWindow(RefillGasTank.PageName, dialog)
            .Add(
                new RefillGasTank
                {
                    wrapper = dialog,
                    timer = timer,
                    lblRefillAllGas = [price],
                    inviteButton = invite.SceneObject,
                    inviteBonus = bonus.SceneObject,
                    inviteBonusValue = bonusValue,
                }
            );
        // The handlers are methods of the page, so they can be attached only now that the
        // component exists.
        buy.Clicked += page.BuyFuel;
        invite.Clicked += page.InviteFriends;
        cancel.Clicked += page.Cancel;
        return page;
    }
}
