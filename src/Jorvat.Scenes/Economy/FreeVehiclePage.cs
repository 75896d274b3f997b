/*
 * Builds two views of the same offer: a details window, registered with the hangar's frame, and a
 * card for the bank. Both take their picture from Picture, which ties it to
 * VehicleOffersController.FreeVehicleId, so the two name one vehicle. The texts that depend on the
 * offer are left as labels: AddTo gives them to its caller as out values, while Card puts them
 * into its component.
 */
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Economy.StoreParts;

namespace Jorvat.Scenes.Economy;

/// <summary>The vehicle that comes free with a pack of gold: its card in the bank and its page.</summary>
public static class FreeVehiclePage
{
    public static void AddTo(HangarFrame frame, out Label details, out Label camouflage) =>
        frame.AddWindow(
            VehicleOffersController.DetailsPageName,
            Kit.Window(
                "Window",
                Kit.Title("lblFreeTank"),
                Kit.Box("Picture", 460, 260, Rays(340), Picture(400)),
                details = Kit.Text("lblFreeTankDetails").Wrapped(640),
                Kit.Column(
                        Feature(Kit.Icon("icon_brush").Tinted(Theme.Gold), out camouflage),
                        Kit.Row(Kit.Icon("fuel_vip"), Kit.Label("lblExtraFuel", Theme.Strong)).Gap(12)
                    )
                    .Aligned(Anchor.MiddleLeft),
                Kit.Row(
                    Kit.Button("btnCancel", VehicleOffersController.OnCancelRecieveFreeVehicleClick, "lblNotNow"),
                    Kit.MainButton("btnRecieveFreeTank").Reported()
                )
            )
        );

    /// <summary>
    /// The class name is needed in this call: a bare Card would find this method, which takes no
    /// arguments, before the imported one.
    /// </summary>
    public static BankLotBase Card()
    {
        var card = StoreParts.Card(
            "FreeVehicle",
            Theme.Green,
            CardWidth,
            Rays(CardWidth - 20).At(0, 60),
            Picture(250).At(0, 60),
            Kit.Label("lblFreeTank", Theme.Strong).Tinted(Theme.Gold).Sized(CardWidth - 30, 0).AtHead(),
            Kit.Text("Pack", "", Theme.Caption)
                .Tinted(Theme.Ink)
                .Sized(CardWidth - 30, 0)
                .Dock(Anchor.UpperCenter, 0, 50)
                .As(out var pack),
            Kit.Row(
                    Kit.Text("Gain", "", Theme.Strong).Tinted(Theme.Green).As(out var gain),
                    Kit.Label("lblFreeTankDamage", Theme.Caption)
                )
                .Gap(8)
                .At(0, -76),
            Kit.Row(Kit.Icon("fuel_vip", 28), Kit.Label("lblExtraFuel", Theme.Caption)).Gap(8).At(0, -118),
            Kit.Sprite("button_main", CardWidth - 2 * Theme.Gap, Theme.ControlHeight)
                .Holding(Kit.Label("lblShopDetails", Theme.Strong).Shadowed())
                .AtFoot()
        );
        // The whole card is what the player presses; the button drawn at its foot is just a sprite
        // with a label.
        return card.SceneObject.Add(
            new FreeVehicleDetailsTemplate
            {
                bgSprite = card,
                btn = card.Pressable(),
                lblGain = gain,
                lblPack = pack,
            }
        );
    }

    /// <summary>
    /// Height is 0.6 of the width: the window's 400 gives 240, which fits its box of 260, and the
    /// card's 250 gives 150.
    /// </summary>
    static Sprite Picture(float width)
    {
        var picture = Kit.Picture("", width, width * 0.6f, atlas: "vehicles");
        picture.SceneObject.Add(new VehiclePicture { vehicleId = VehicleOffersController.FreeVehicleId });
        return picture;
    }
}
