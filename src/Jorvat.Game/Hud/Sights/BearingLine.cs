using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>
/// The static sight stands where the barrel's line meets the horizon, and a shell gets there only if nothing is in its
/// way. This draws that way, from the sight down to the muzzle, and marks where it ends.
/// </summary>
public sealed class BearingLine : Component
{
    /// <summary>Spread evenly over the way.</summary>
    public required SceneObject[] dots;
    public required SceneObject impact;

    protected override void OnLateFrame()
    {
        if (
            BattleController.MyVehicle is not { } own
            || Camera.Main is not { } eye
            || BattleGUI.Instance is not { } hud
        )
            return;
        var barrel = new Ray(own.ShotPoint.Position, own.ShotPoint.Forward);
        var range = Casts.Ray(barrel, out var hit, own.MaxAimDistance, own.HitMask, triggers: false)
            ? hit.Distance
            : own.MaxAimDistance;

        // Measured from the sight, which the vehicle has yet to move in this frame.
        var sight = OnScreen(eye.SceneObject.Position + barrel.Direction);
        impact.LocalPosition = OnScreen(barrel.Origin + barrel.Direction * range) - sight;
        var way = OnScreen(own.CannonEnd.Position) - sight;
        var isZoomed = BattleCamera.Instance is { IsZoomed: true };
        for (var i = 0; i < dots.Length; i++)
        {
            dots[i].IsActive = !isZoomed;
            dots[i].LocalPosition = way * (i + 1) / (dots.Length + 1);
        }

        Vector3 OnScreen(Vector3 point) => hud.GuiCamera.ViewportToWorld(eye.WorldToViewport(point).XY());
    }
}
