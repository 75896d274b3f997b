using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A module: one price for each level, and the share of a vehicle's base values that each level adds.</summary>
sealed record ModuleEntry(
    ModuleKind Type,
    CombatValue PrimaryParameter,
    float PrimaryShare,
    CombatValue SecondaryParameter,
    float SecondaryShare,
    float PriceRatio,
    float[] Prices
)
{
    /// <summary>The whole gain at that level.</summary>
    public Gains GainsOf(VehicleEntry vehicle, int level) =>
        new(
            Gain(vehicle, PrimaryParameter, PrimaryShare * level),
            Gain(vehicle, SecondaryParameter, SecondaryShare * level)
        );

    static float Gain(VehicleEntry vehicle, CombatValue value, float share) =>
        MathF.Round(vehicle.Base(value) * share, value is CombatValue.Armor or CombatValue.Damage ? 0 : 1);

    public sealed record Gains(float PrimaryGain, float SecondaryGain);
}
