/*
 * Makes the cells for the strips of vehicles, camouflages and decals. Vehicle and Bodykit first
 * lay out their own pieces, then call Cell for the parts in common: slot, highlight, padlock, VIP
 * icon, sale sticker and toggle. Cell hands these back as a tuple, and the caller stores them in
 * the fields of the cell component, which it attaches to the toggle's object.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The cells of the shops' strips.</summary>
public static class ShopCells
{
    const float Width = 256;
    const float Height = 188;

    /// <summary>
    /// Numerals and colours belong together by index: "III" at index 2 is blue. Both arrays must
    /// grow together, since a numeral without a colour throws an IndexOutOfRangeException in
    /// Vehicle.
    /// </summary>
    static readonly string[] GroupNumerals = ["I", "II", "III", "IV", "V"];
    static readonly Color[] GroupColours = [Theme.Soft, Theme.Green, Theme.Blue, Theme.Orange, Theme.Gold];

    public static VehicleShopItemCell Vehicle(bool inKit)
    {
        var picture = Kit.Picture("", 232, 136, atlas: "vehicles").At(0, 14);
        // The name gets 256 - 76 = 180 of the cell's width, which leaves room for the marks in the
        // lower corners.
        var name = Kit.Text("Name", "", Theme.Strong).Sized(Width - 76, 0).At(0, -68);
        var type = Kit.Icon("vehicleTypeIcon_light", 28).Dock(Anchor.UpperLeft, 12, 12);
        // All the numerals lie on one spot, so they would overlap if more than one were shown. The
        // cell gets them in the order of the groups.
        var groups = GroupNumerals
            .Select(
                (numeral, i) =>
                    Kit.Text("Group", numeral, Theme.Tiny)
                        .Tinted(GroupColours[i])
                        .Dock(Anchor.UpperLeft, 46, 15)
                        .SceneObject
            )
            .ToArray();
        var doubled = DoubleExperienceMark();
        // The tick and the house share a corner: offset plus half the size puts their centres at
        // 25, 26 and 24, 26. The tick comes later in the list of details.
        var inUse = Kit.Icon("tick", 30).Dock(Anchor.LowerLeft, 10, 11);
        var owned = Kit.Icon("icon_home", 24).Tinted(Theme.Soft).Dock(Anchor.LowerLeft, 12, 14);
        var cell = Cell(picture, inKit, [name, type, .. groups, doubled, owned, inUse]);
        // The timer is the one extra piece of a kit cell. It is hung on the toggle by Adjust
        // within the initializer, so Cell must already have run.
        VehicleShopItemCell shown = inKit
            ? new BaseKitShopItemCell
            {
                toggle = cell.Toggle,
                lockScript = cell.Lock,
                icoVipObject = cell.Vip,
                sprImage = picture,
                sprDoubleExp = doubled,
                lblTimeRemains = Kit.Text("Timer", "", Theme.Tiny)
                    .Tinted(Theme.Gold)
                    .Dock(Anchor.UpperRight, 12, 12)
                    .Adjust(timer => cell.Toggle.Holding(timer)),
            }
            : new VehicleShopItemCell
            {
                toggle = cell.Toggle,
                lockScript = cell.Lock,
                icoVipObject = cell.Vip,
                sprImage = picture,
                sprDoubleExp = doubled,
            };
        // What both kinds of cell have in common is set once from here on, through the base type.
        shown.lblLockedUntilLevel = cell.Level;
        shown.saleSticker = cell.Sticker;
        shown.descriptionLabels = [name];
        shown.ownedMark = owned.SceneObject;
        shown.inUseMark = inUse.SceneObject;
        shown.objectsForTankGroups = groups;
        // This passes the shared static array itself, so a cell that wrote to it would recolour
        // the others.
        shown.colorsForGroups = GroupColours;
        shown.vehicleTypeSprites = [type];
        shown.useColoringForVehicleTypeIcons = true;
        return cell.Toggle.SceneObject.Add(shown);
    }

    /// <summary>
    /// Serves camouflages and decals alike. Here inKit only adds the crate in Cell; the component
    /// is of the same type either way.
    /// </summary>
    public static BodykitShopItemCell Bodykit(bool inKit)
    {
        var picture = Kit.Picture("", 88, 88).At(0, 41);
        var bonuses = Kit.Text("Bonuses", "", Theme.Caption).Tinted(Theme.Green).Wrapped(Width - 56, 84).At(0, -46);
        var cell = Cell(picture, inKit, [bonuses]);
        return cell.Toggle.SceneObject.Add(
            new BodykitShopItemCell
            {
                toggle = cell.Toggle,
                lockScript = cell.Lock,
                lblLockedUntilLevel = cell.Level,
                icoVipObject = cell.Vip,
                sprImage = picture,
                lblBonuses = bonuses,
                saleSticker = cell.Sticker,
            }
        );
    }

    /// <summary>
    /// The default offset suits a shop cell; the main menu's button asks for 22 instead.
    /// </summary>
    public static SceneObject DoubleExperienceMark(float top = 12) =>
        Kit.Row(Kit.Label("lblDoubleExperienceMark", Theme.Tiny).Tinted(Theme.Night))
            .Named("DoubleExperienceMark")
            .Pad(8, 2)
            .Backed("plate", Theme.Gold)
            .Dock(Anchor.UpperRight, 12, top)
            .SceneObject;

    /// <summary>A locked cell can still be selected, to look at what is coming.</summary>
    static (Toggle Toggle, ActivatedUpDownButton Lock, Label Level, SceneObject Vip, SaleSticker Sticker) Cell(
        Sprite picture,
        bool inKit,
        SceneEntity[] details
    )
    {
        var lit = Kit.Sprite("slot_selected").Stretch();
        // The padlock takes its height from the picture: y is 14 on a vehicle and 41 on a bodykit.
        // The picture must therefore be placed before Cell is called.
        var padlock = Kit.Row(Kit.Icon("icon_lock", 24), Kit.Text("Level", "", Theme.Strong).As(out var level))
            .Named("Lock")
            .Gap(8)
            .Pad(14, 6)
            .Backed("plate", Theme.Shade)
            .At(0, picture.SceneObject.LocalPosition.Y);
        var vip = Kit.Icon("vip", 34).Dock(Anchor.LowerRight, 8, 9);
        var sticker = StoreParts.Sticker().Dock(Anchor.UpperRight, 8, 8);
        // The highlight comes first and the details follow the picture; padlock, VIP icon and
        // sticker come after whatever details the caller passes.
        var slot = Kit.Sprite("slot", Width, Height).Holding([lit, picture, .. details, padlock, vip, sticker]);
        if (inKit)
            slot.Holding(Kit.Icon("crate", 44).Dock(Anchor.MiddleRight, 8));

        var toggle = Kit.Switchable(slot, lit.SceneObject, null, null);
        var lockScript = toggle.Item.Activatable();
        lockScript.alwaysActiveUIItem = true;
        lockScript.disactivatedGO = padlock.SceneObject;
        // Only the picture is listed, so the name, the marks and the bonuses are not part of the
        // change of alpha.
        lockScript.objectsToChangeAlpha = [picture.SceneObject];
        return (toggle, lockScript, level, vip.SceneObject, sticker);
    }
}
