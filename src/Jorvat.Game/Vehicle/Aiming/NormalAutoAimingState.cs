namespace Jorvat.Game.Vehicle;

/// <summary>Pulls toward whatever is in the sights.</summary>
public sealed class NormalAutoAimingState(TurretController turret) : AutoAimingState(turret)
{
    public override void AutoAim() => turretController.DefaultAutoAim();
}
