/*
 * Recolours the fire button's sprite on press, on release and at the end of a reload, going by
 * whether the button is held and whether a reload is running.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Controls;

/// <summary>A fire button that shows pressing and reloading by its colour.</summary>
public abstract class TintedFireButton : FireButtonBase
{
    public required Color normalColor;
    public required Color reloadingColor;
    public required Color reloadingPushedColor;

    protected virtual Color PushedColor => reloadingPushedColor;

    protected virtual void SetColor(Color color) => sprFireButton.Color = color;

    protected override void FireButton_Down() => SetColor(PushedColor);

    protected override void FireButton_Up() => SetColor(IsReloading ? reloadingColor : normalColor);

    protected override void OnReloaded(ShellType reloaded)
    {
        base.OnReloaded(reloaded);
        // A button still held keeps its pushed colour; FireButton_Up picks the next one when it is
        // let go.
        if (!fireButton.IsPressed)
            SetColor(normalColor);
    }
}
