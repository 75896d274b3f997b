namespace Jorvat.Game.Hangar;

/// <summary>What the hangar camera needs to know of a showroom object.</summary>
public sealed class HangarVehicleCamParams : Component
{
    public float MinDistanceToVehicle { get; set; }

    public CameraLookPoints? CameraLookPoints => SceneObject.Child("CamLookPoints")?.Get<CameraLookPoints>();
}
