using Jorvat.Game.Hud;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Vehicle;

/// <summary>A player's turret. He turns it; the shell finds the height of whatever is in the sights.</summary>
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

    /// <summary>At the very point under the sight: the middle of a tank that only peers over a crest is out of reach.</summary>
    Quaternion AdditionShellRotation(SceneObject shotPoint) =>
        TargetAimed ? Rotations.Look(vehicle.aimingController.TargetPosition - shotPoint.Position) : shotPoint.Rotation;
}
