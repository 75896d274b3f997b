/*
 * Trigger contacts switch the own vehicle's visibility: entering hides it, leaving shows it.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Hud;

/// <summary>Hides the own vehicle while the camera touches its hull or its turret.</summary>
public sealed class VehicleCameraCollision : Component
{
    /// <summary>
    /// Null until MainTankAppeared arrives; contacts before that are ignored.
    /// </summary>
    VehicleController? myVehicle;

    protected override void OnCreated() =>
        this.Listen(EventId.MainTankAppeared, (_, _) => myVehicle = BattleController.MyVehicle);

    protected override void OnTriggerEntered(Collider other) => ShowIfOwn(other, false);

    protected override void OnTriggerExited(Collider other) => ShowIfOwn(other, true);

    void ShowIfOwn(Collider other, bool visible)
    {
        if (myVehicle == null || other == null)
            return;
        // The collider's direct parent must be the vehicle's root or its turret; colliders nested
        // deeper do not match.
        if (other.SceneObject.Parent == myVehicle.SceneObject || other.SceneObject.Parent == myVehicle.Turret)
            myVehicle.IsVisible = visible;
    }
}
