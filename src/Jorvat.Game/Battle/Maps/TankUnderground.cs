using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>A trigger below the map that sends a vehicle which fell through the ground back to a spawn point.</summary>
public sealed class TankUnderground : Component
{
    protected override void OnTriggerEntered(Collider other)
    {
        // Each of a vehicle's colliders enters, but the first has already sent it back.
        if (other.SceneObject.GetAbove<VehicleController>() is { IsMine: true, IsJustRespawned: false } vehicle)
            vehicle.MakeRespawn(forced: true, restoreLife: false, firstTime: false);
    }
}
