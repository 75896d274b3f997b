namespace Jorvat.Game.Vehicle;

/// <summary>Leaves the turret to the player.</summary>
public sealed class WithoutAutoAimingState(TurretController turret) : AutoAimingState(turret);
