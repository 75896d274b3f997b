/*
 * Sets the visibility of the followed vehicle as its colliders enter and leave the camera's
 * trigger, passing over those tagged CritZone and those of other objects.
 */
namespace Jorvat.Game.Hud;

/// <summary>Hides the vehicle in view while the camera is inside it.</summary>
public sealed class CameraTriggerHandler : Component
{
    public required BattleCamera battleCamera;

    protected override void OnTriggerEntered(Collider other) => ShowIfTouched(other, false);

    protected override void OnTriggerExited(Collider other)
    {
        // ZoomIn has hidden the vehicle on purpose, so leaving it while zoomed must not show it;
        // ZoomOut does that.
        if (!battleCamera.IsZoomed)
            ShowIfTouched(other, true);
    }

    void ShowIfTouched(Collider other, bool visible)
    {
        var vehicle = battleCamera.VehicleInView;
        if (vehicle == null || other == null || other.SceneObject.CompareTag(Tag.Key.CritZone))
            return;
        if (other.SceneObject.IsWithin(vehicle.SceneObject))
            vehicle.IsVisible = visible;
    }
}
