namespace Jorvat.Game.Vehicle;

/// <summary>One way of pulling the local player's turret toward an enemy.</summary>
public abstract class AutoAimingState(TurretController turretController)
{
    protected readonly TurretController turretController = turretController;

    public virtual void AutoAim() { }
}
