namespace Jorvat.Game.Vehicle;

/// <summary>The kinds of projectile; a turret has one weapon for each.</summary>
public enum ShellType
{
    Usual,
    Missile_Med,
    Missile_SACLOS,
    IRCM,
    Landmine,
}
