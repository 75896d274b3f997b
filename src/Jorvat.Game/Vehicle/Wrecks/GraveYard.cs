namespace Jorvat.Game.Vehicle;

/// <summary>The burnt model of a vehicle and the scorched ground under it.</summary>
public sealed class GraveYard : PlayerBoundObject
{
    /// <summary>After the grave, into which it sinks.</summary>
    const int WreckDrawOrder = 3002;

    public required SceneObject crashedVehicle;
    public required SceneObject grave;
    public SceneObject? turret;

    public override void Init(VehicleController vehicle)
    {
        MakeInvisibleInGrave();
        base.Init(vehicle);
    }

    public void SetVisible(bool isVisible) => crashedVehicle.IsActive = grave.IsActive = isVisible;

    void MakeInvisibleInGrave()
    {
        foreach (var renderer in crashedVehicle.GetAllBelow<MeshRenderer>(includeInactive: true))
            renderer.Material?.DrawOrder = WreckDrawOrder;
    }
}
