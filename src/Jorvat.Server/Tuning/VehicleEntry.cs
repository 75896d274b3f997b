/*
 * Describes one vehicle for sale and for battle, with its price, flags and the base values that
 * Base looks up by CombatValue.
 */
using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A vehicle of the catalogue. The client reads its flags as numbers.</summary>
sealed record VehicleEntry(
    int Id,
    string TankName,
    int TankGroup,
    int AvailabilityLevel,
    Money Price,
    int BaseArmor,
    int BaseDamage,
    float BaseSpeed,
    float BaseRof
)
{
    public int Hidden { get; init; }
    public int Vip { get; init; }
    public int Special { get; init; }
    public int ComingSoon { get; init; }

    /// <summary>
    /// The sum is 0 when none of the three flags is set. Special is left out of it, so a special
    /// vehicle can still go on sale.
    /// </summary>
    public bool CanGoOnSale =>
        Id is not (Catalogue.StarterVehicle or Catalogue.ExtraFuelVehicle) && Hidden + Vip + ComingSoon == 0;

    public float Base(CombatValue value) =>
        value switch
        {
            CombatValue.Armor => BaseArmor,
            CombatValue.Damage => BaseDamage,
            CombatValue.Speed => BaseSpeed,
            CombatValue.RoF => BaseRof,
            _ => 0,
        };
}
