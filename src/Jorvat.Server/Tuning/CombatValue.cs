namespace Jorvat.Server.Tuning;

/// <summary>The values of a vehicle that modules and paint raise.</summary>
enum CombatValue
{
    None,
    Armor,
    Damage,
    Speed,
    RoF,
}
