using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using static Jorvat.Game.Vehicle.VehicleEffect;

namespace Jorvat.Game.Battle;

/// <summary>The timed effects of the bonuses that strengthen a vehicle, whether found on the map or bought.</summary>
public static class Boosters
{
    /// <returns>Null for a bonus that is no booster.</returns>
    public static VehicleEffect? EffectOf(BonusType bonus, float duration)
    {
        return bonus switch
        {
            BonusType.Reload => Multiplying(ParameterType.RoF, 2, IECell.IEIcon.Bonus_ROF),
            BonusType.Attack => Multiplying(ParameterType.Attack, 1.5f, IECell.IEIcon.Bonus_Attack),
            BonusType.Boost => Multiplying(ParameterType.Speed, 1.35f, IECell.IEIcon.Boost),
            _ => null,
        };

        VehicleEffect Multiplying(ParameterType parameter, float factor, IECell.IEIcon icon) =>
            new(-1, parameter, ModifierType.Product, factor, duration, Multiplayer.Time, bonus, icon, -1);
    }
}
