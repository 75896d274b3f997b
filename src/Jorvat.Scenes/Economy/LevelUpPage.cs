/*
 * Builds the window that shows an award and hands its pieces to a LevelUpAward component. The
 * texts and icons are made first, then the same instances are given to that component. Rays is
 * public because the prize panel of the wheel draws it too.
 */
using Jorvat.Game.Economy;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The window that presents an award on turning rays.</summary>
public static class LevelUpPage
{
    public static void AddTo(HangarFrame frame)
    {
        // The coins and the fuel icon share the middle of the box, so the fuel starts hidden to
        // keep them from overlapping.
        var window = Kit.Window(
            "Window",
            Kit.Title("lblLevelUp").As(out var header),
            Kit.Text("Step", "", Theme.Caption).As(out var step),
            Kit.Box(
                "Award",
                600,
                340,
                Rays(400),
                Kit.Picture("gold_2", 150, 130).As(out var money),
                Kit.Icon("fuel", 220).Hidden().As(out var fuel)
            ),
            Kit.Text("Value", "", Theme.Banner).Tinted(Theme.Gold).As(out var value),
            Kit.MainButton("btnAwardOk", caption: "lblTakeBonus").As(out var ok)
        );
        frame
            .AddWindow(LevelUpAward.PageName, window)
            .Add(
                new LevelUpAward
                {
                    sprCurrency = money,
                    sprFuel = fuel,
                    levelUpAwardValue = value,
                    lblHeader = header.Agent(),
                    lblStep = step,
                    okBtn = ok,
                }
            );
    }

    /// <summary>
    /// Only the rays carry SlowTurn, so the glow stays still; at 12 degrees a second they come
    /// round in 30 seconds.
    /// </summary>
    public static SceneObject Rays(float size) =>
        Kit.Group(
            "Shine",
            Kit.Icon("glow", size).Tinted(Theme.Gold with { A = 0.3f }),
            Kit.Icon("rays", size).Tinted(Theme.Gold).SceneObject.With(new SlowTurn())
        );
}
