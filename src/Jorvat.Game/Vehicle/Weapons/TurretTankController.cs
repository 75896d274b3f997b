namespace Jorvat.Game.Vehicle;

/// <summary>A turret on a tank's hull, whose sound controller plays its motor.</summary>
public abstract class TurretTankController(VehicleController vehicle, ClipPlayer? shootAnimation)
    : TurretController(vehicle, shootAnimation)
{
    protected readonly TankController? tank = vehicle as TankController;

    public override void SetTurretAudio() { }
}
