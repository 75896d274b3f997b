/*
 * Redraws the glow and the icon from the current press and reload state in Refresh, which runs on
 * press, on release and on a weapon's reload event.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>A fire button that glows while it is held and dims its icon while the gun reloads.</summary>
public sealed class FireButtonKQ : FireButtonBase
{
    public required Sprite sprIcon;
    public required Sprite sprGlow;
    public required Color sprIconNormalColor;
    public required Color sprIconReloadingColor;

    readonly ControlMode mode = new();

    public override Rect Coord() => sprFireButton.ScreenRect;

    public override void SetMaintenanceMode(Mode next) => mode.Switch(next, sprFireButton);

    protected override void FireButton_Down() => Refresh();

    protected override void FireButton_Up() => Refresh();

    protected override void OnReloaded(ShellType reloaded)
    {
        // The base clears IsReloading, which Refresh reads, so it must run first or the icon would
        // stay dim.
        base.OnReloaded(reloaded);
        Refresh();
    }

    void Refresh()
    {
        sprGlow.SceneObject.IsActive = fireButton.IsPressed;
        sprIcon.Color = IsReloading ? sprIconReloadingColor : sprIconNormalColor;
    }
}
