namespace Jorvat.Game.Vehicle;

/// <summary>Follows the enemy that the player has tapped for as long as he is seen.</summary>
public sealed class FullAutoAimingState(TurretController turret) : AutoAimingState(turret)
{
    public override void AutoAim() => turretController.FullAutoAim();
}
