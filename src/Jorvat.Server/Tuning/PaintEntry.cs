using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A camouflage or decal, rented for <paramref name="Lifetime"/> hours. Gains are shares of the base values.</summary>
sealed record PaintEntry(int Id, int AvailabilityLevel, double Lifetime, Money[] PricesToGroups)
{
    public bool Hidden { get; init; }
    public bool Vip { get; init; }
    public bool Special { get; init; }
    public float ArmorGain { get; init; }
    public float DamageGain { get; init; }
    public float SpeedGain { get; init; }
    public float RofGain { get; init; }

    public float Gain(CombatValue value) =>
        value switch
        {
            CombatValue.Armor => ArmorGain,
            CombatValue.Damage => DamageGain,
            CombatValue.Speed => SpeedGain,
            CombatValue.RoF => RofGain,
            _ => 0,
        };
}
