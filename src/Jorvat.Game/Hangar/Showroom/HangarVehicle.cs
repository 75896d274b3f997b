// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Showroom;

/// <summary>One vehicle model of the showroom.</summary>
public sealed class HangarVehicle : Component
{
    public VehicleInfo info = new();

    public int IdFromObjectName => int.Parse(SceneObject.Name.Split('_')[0]);
}
