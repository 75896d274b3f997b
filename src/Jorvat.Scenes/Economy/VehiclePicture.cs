using Jorvat.Game.Hangar;

namespace Jorvat.Scenes.Economy;

/// <summary>Gives its sprite the picture of a vehicle, whose name only the showroom knows.</summary>
public sealed class VehiclePicture : Component
{
    public required int vehicleId;

    protected override void OnEnabled() =>
        SceneObject.Require<Sprite>().SpriteName =
            HangarVehiclesHolder.GetByIdOrDefault(vehicleId)?.TechnicalName ?? "";
}
