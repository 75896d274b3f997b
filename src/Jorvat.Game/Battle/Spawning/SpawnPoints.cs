// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle.Spawning;

/// <summary>The places where vehicles enter the map.</summary>
public sealed class SpawnPoints : Component
{
    public static Vector3 GetCorrectPosition(VehicleController vehicle) => vehicle.SceneObject.Position;

    public static Vector3 GetRandomPoint(VehicleController vehicle, int teamId, bool forcedRespawn) =>
        GetCorrectPosition(vehicle);
}
