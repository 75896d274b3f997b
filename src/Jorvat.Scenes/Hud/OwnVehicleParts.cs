/*
 * Builds the own vehicle's panel, with name, speed, armour and reload, and the separate strip of
 * active effects. Panel lays out the texts and two bars made by BarLine, then attaches the
 * components that work on them. Effects makes an empty strip and gives IEPanel the method
 * EffectCell as the template for its cells.
 */
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The own vehicle's panel and the strip of its effects.</summary>
static class OwnVehicleParts
{
    public const float PanelHeight = 160;
    /// <summary>
    /// Chosen to fill the line: icon 28, gap 12, bar 290, gap 12 and figure 78 make 420, the width
    /// of the spread above the bars. Change one and the edges no longer line up.
    /// </summary>
    const float BarWidth = 290;

    public static StackLayout Panel()
    {
        var panel = Kit.Panel(
                "OwnVehicle",
                Kit.Spread(
                    420,
                    Kit.PlayerText("VehicleName", 290, Theme.Heading).As(out var name),
                    Kit.Row(
                            Kit.Text("Speed", style: Theme.Caption).As(out var speed),
                            Kit.Label("lblKilometresPerHour", Theme.Caption)
                        )
                        .Gap(6)
                ),
                BarLine("icon_shield", Theme.Green, "Armor", 10, out var armor, out var armorText),
                BarLine("icon_shell", Theme.Gold, "Reload", 1, out var reload, out var reloadText)
            )
            .Gap(10)
            .Pad(24, 14)
            .Sized(0, PanelHeight);
        // Two components share the armour bar: SelfTankProgressBars holds it beside the reload
        // bar, and ArmourColours holds it with the three colours for its condition.
        panel.SceneObject.With(
            new SelfTankProgressBars { armorProgressBar = armor, weaponReloadProgressBar = reload },
            new OwnVehicleFigures
            {
                lblName = name,
                lblSpeed = speed,
                lblArmor = armorText,
                lblReload = reloadText,
            },
            new ArmourColours
            {
                bar = armor,
                sound = Theme.Green,
                battered = Theme.Gold,
                critical = Theme.Red,
            }
        );
        return panel;
    }

    public static UiLayout Effects()
    {
        var cells = Kit.Group("Cells");
        // The 176 is PanelHeight plus 16 but is written out, so a new panel height does not move
        // the strip. The box has no size of its own, as the cells come later.
        var strip = Kit.Box("Effects", 0, 0, cells).Dock(Anchor.LowerCenter, 0, 176);
        strip.SceneObject.Add(
            new IEPanel
            {
                ieCellTemplate = new(EffectCell),
                cellsWrapper = cells,
                cellWidth = 74,
            }
        );
        return strip;
    }

    /// <summary>
    /// The name serves as a prefix: "Armor" gives the objects ArmorBar and ArmorFigure. The figure
    /// has a fixed width and is aligned right, so the bar keeps its place as the digits change.
    /// </summary>
    static StackLayout BarLine(
        string icon,
        Color color,
        string name,
        int segments,
        out ProgressBar bar,
        out Label figure
    ) =>
        Kit.Row(
                Kit.Icon(icon, 28),
                bar = Kit.Progress($"{name}Bar", BarWidth, color, 26, segments),
                figure = Kit.Text($"{name}Figure", style: Theme.Strong).Sized(78, 0).Aligned(Anchor.MiddleRight)
            )
            .Gap(12);

    static IECell EffectCell()
    {
        var icon = Kit.Icon("consumable_ammo_square", 32);
        var (timer, count) = (Number("Timer"), Number("Count"));
        return Kit.Group("Effect", icon, timer, count)
            .Add(
                new IECell
                {
                    sprite = icon,
                    timerTextMesh = timer,
                    countTextMesh = count,
                    bonusesData =
                    [
                        EffectIcon(IECell.IEIcon.Bonus_Attack, "ammo"),
                        EffectIcon(IECell.IEIcon.Bonus_ROF, "loader"),
                        EffectIcon(IECell.IEIcon.Boost, "nitro"),
                        EffectIcon(IECell.IEIcon.Landmine, "mine"),
                        EffectIcon(IECell.IEIcon.Missile, "missile"),
                    ],
                }
            );

        static Label Number(string name) => Kit.Text(name, style: Theme.Strong).Shadowed().At(0, 48);
    }

    /// <summary>
    /// The name is the enum member's own text, so renaming a member changes the data: Bonus_Attack
    /// with "ammo" gives "Bonus_Attack" and "consumable_ammo_square".
    /// </summary>
    static Notifier.BonusData EffectIcon(IECell.IEIcon icon, string picture) =>
        new() { name = $"{icon}", sprite = $"consumable_{picture}_square" };
}
