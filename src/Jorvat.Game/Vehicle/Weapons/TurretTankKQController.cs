namespace Jorvat.Game.Vehicle.Weapons;

/// <summary>A player's turret. He gives a shell its heading; its pitch follows the target.</summary>
public class TurretTankKQController(VehicleController vehicle, ClipPlayer? shootAnimation)
    : TurretTankController(vehicle, shootAnimation)
{
    const float ShotVolume = 1.1f;

    /// <summary>How the next shell leaves the barrel.</summary>
    protected virtual Quaternion Rotation => AdditionShellRotation(vehicle.ShotPoint);

    public override bool PrimaryFire()
    {
        if (!BasePrimaryFire())
            return false;
        if (vehicle.IsMain)
            BattleGUI.FireButtonSimulateReloading(DefaultShellType);

        var shell = GetShell(vehicle.ShotPoint, Rotation, vehicle.CannonEnd, MathF.Abs(tank?.curMaxSpeed ?? 0));
        vehicle.SetContiniousFire(false);
        shell?.Activate(vehicle, vehicle.Attack, vehicle.HitMask, Shell.NoVictim, ShellType.Usual);
        AudioDispatcher.PlayClipAtPosition(vehicle.shotSound, vehicle.ShotPoint.Position, ShotVolume);
        return true;
    }

    Quaternion AdditionShellRotation(SceneObject shotPoint)
    {
        if (!TargetAimed)
            return shotPoint.Rotation;

        // The heading is scaled to the way to the target, so that the pitch holds on a slope too.
        var way = vehicle.ViewPoint - shotPoint.Position;
        var heading = (shotPoint.Forward with { Y = 0 }).Normalized() * way.XZ().Length();
        return Rotations.Look(heading with { Y = way.Y });
    }
}
