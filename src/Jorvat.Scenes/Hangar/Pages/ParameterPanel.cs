/*
 * Builds the panel at the upper right with the vehicle's name, kind, note and parameter bars. Each
 * bar is stored in the MenuController while it is laid out, and VehiclePlate then gets the same
 * instances keyed by parameter. Menu and plate thus work on the same bars, and what one writes to
 * them is seen through the other.
 */
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Ui;
using VehicleParameter = Jorvat.Game.Data.VehicleInfo.VehicleParameter;

namespace Jorvat.Scenes.Hangar;

/// <summary>The name and the parameter bars of the vehicle on display.</summary>
public static class ParameterPanel
{
    const float Width = 380;

    public static SceneEntity Build(MenuController menu)
    {
        var name = Kit.Text("Name", "", Theme.Title).Sized(Width, 0).Aligned(Anchor.MiddleLeft);
        var kind = Kit.Text("Kind", "", Theme.Caption).Sized(Width, 0).Aligned(Anchor.MiddleLeft);
        var note = Kit.Text("Note", "", Theme.Tiny).Tinted(Theme.Soft).Wrapped(Width).Aligned(Anchor.UpperLeft);
        // The assignments inside the argument list both place a bar and fill the menu's field. The
        // rocket and counter-measure bars are made too, though hidden, so that their fields are
        // not left null.
        var panel = Kit.Panel(
            "Parameters",
            Kit.Column(name, kind).Gap(4),
            menu.armorBar = Bar("ArmorBar", "lblArmorParameter"),
            menu.attackBar = Bar("AttackBar", "lblDamageParameter"),
            menu.rofBar = Bar("ROFBar", "lblRofParameter", decimals: 1),
            menu.speedBar = Bar("SpeedBar", "lblSpeedParameter"),
            // No tank carries rockets or counter-measures.
            menu.rocketAttackBar = Bar("RocketAttackBar", "lblDamageParameter").Hidden(),
            menu.ircmRofBar = Bar("IRCMROFBar", "lblRofParameter").Hidden(),
            note
        );
        // This reads the menu's bar fields and has to stay below the panel that sets them. The two
        // hidden bars have no entry here, so a new visible bar must be added in both places.
        panel.SceneObject.Add(
            new VehiclePlate
            {
                Name = name,
                Kind = kind,
                Note = note,
                Bars = new()
                {
                    [VehicleParameter.Armor] = menu.armorBar,
                    [VehicleParameter.Damage] = menu.attackBar,
                    [VehicleParameter.RoF] = menu.rofBar,
                    [VehicleParameter.Speed] = menu.speedBar,
                },
            }
        );
        return panel.Gap(20).Blocking().Dock(Anchor.UpperRight, Theme.Margin, Theme.TopBarHeight + Theme.Margin);
    }

    /// <summary>
    /// Makes one bar with its title, value and change. Only the rate of fire asks for a decimal
    /// digit; the others use the default of 0.
    /// </summary>
    static DeltaProgressBar Bar(string name, string title, int decimals = 0)
    {
        var gauge = Kit.Bar("Bar", Width, Theme.Blue);
        // A mark starts with no width and with the filler's height, hidden, and is aligned to its
        // right edge. DeltaProgressBar gets one for a gain and one for a loss.
        Sprite Mark(Color color) =>
            Kit.Sprite("bar_fill", 0, gauge.Filler.Height).Tinted(color).Aligned(Anchor.MiddleRight).Hidden();
        gauge.Holding(Mark(Theme.Green).As(out var gain), Mark(Theme.Red).As(out var loss));

        var numbers = Kit.Row(
                Kit.Text("Delta", "", Theme.Tiny).As(out var delta),
                Kit.Text("Value", "", Theme.Strong).As(out var value)
            )
            .Gap(12);
        // fullSize is read from the filler while that still has its full width. Reading it after a
        // value has been shown would make a shortened bar count as full.
        return Kit.Column(Kit.Spread(Width, Kit.Label(title, Theme.Caption).As(out var caption), numbers), gauge)
            .Named(name)
            .Gap(6)
            .SceneObject.Add(
                new DeltaProgressBar
                {
                    bg = gauge.Back,
                    fillerSliced = gauge.Filler,
                    fullSize = gauge.Filler.Width,
                    deltaSpritePos = gain,
                    deltaSpriteNeg = loss,
                    minDeltaSpriteLength = 4,
                    titleLabel = caption,
                    valueLabel = value,
                    deltaLabel = delta,
                    positiveColor = Theme.Green,
                    negativeColor = Theme.Red,
                    decimalDigits = decimals,
                    showDeltaSign = true,
                    addArrowSymbolToDeltaLabel = false,
                }
            );
    }
}
