/*
 * Works out what an effect makes of one vehicle parameter, writes it to the vehicle and later
 * takes it back. ApplyToVehicle gets the new value from GetAffectedValue or, for armour,
 * AffectedArmor, hands it to Change and then publishes the pair that Outcome names. The undo
 * relies on storedValue and changedValue, so the instance that was applied must also be the one
 * that is inverted.
 */
namespace Jorvat.Game.Vehicle;

public sealed partial class VehicleEffect
{
    /// <summary>The parameter's value before the change, and after it.</summary>
    float storedValue;
    /// <summary>
    /// NaN equals nothing, so until ApplyToVehicle has run, an inverted product is divided back
    /// instead of taken from storedValue.
    /// </summary>
    float changedValue = float.NaN;

    public float GetAffectedValue(float value, bool invertedEffect)
    {
        if (!invertedEffect)
        {
            // Overwritten by each forward call, so undo an effect before applying the same
            // instance again.
            storedValue = value;
            return ModType switch
            {
                ModifierType.Sum => value + ModValue,
                ModifierType.Product => value * ModValue,
                _ => ModValue,
            };
        }

        // Dividing back would lose what was cut off a whole number, a little with every bonus.
        return ModType switch
        {
            ModifierType.Sum => value - ModValue,
            ModifierType.Product when value != changedValue && ModValue != 0 => value / ModValue,
            _ => storedValue,
        };
    }

    /// <summary>The owner changes the value and publishes it; a copy waits for that, or it would change it twice.</summary>
    public void ApplyToVehicle(VehicleController vehicle, bool invertedEffect)
    {
        var value =
            Type == ParameterType.Armor
                ? AffectedArmor(vehicle, invertedEffect)
                : GetAffectedValue(vehicle.GetParameterForCalc(Type), invertedEffect);
        // The owner publishes no key for RocketAttack and IRCMRoF, so a copy must work them out
        // itself. It does the same for Regeneration without waiting.
        var reachesCopies =
            Type is not (ParameterType.Regeneration or ParameterType.IRCMRoF or ParameterType.RocketAttack);
        if (!vehicle.IsMine && reachesCopies)
            return;

        Change(vehicle, value);
        // Read back because Change may have cut the value. Attack 15 times 1.5 gives 22.5 and is
        // held as 22; if it is still 22 at the undo, storedValue restores 15, where 22 / 1.5 would
        // end as 14. If another effect has changed it meanwhile, the division keeps that effect's
        // share.
        changedValue = vehicle.GetParameterForCalc(Type);
        // A null Outcome does not match the pattern, so a parameter without a key is changed but
        // not sent.
        if (vehicle.IsMine && Outcome(vehicle) is var (key, held))
            vehicle.SetCustomProperties(key, held);
    }

    /// <summary>A product repairs a share of the full armour, and a repair is not taken back.</summary>
    float AffectedArmor(VehicleController vehicle, bool inverted) =>
        ModType != ModifierType.Product ? GetAffectedValue(vehicle.Armor, inverted)
        : inverted ? vehicle.Armor
        : vehicle.Armor + MathF.Truncate(vehicle.MaxArmor * ModValue);

    void Change(VehicleController vehicle, float value)
    {
        // Only the whole-number parameters take this; speed, rates of fire and the damage ratio
        // keep their fraction.
        var whole = Maths.Truncate(value);
        _ = Type switch
        {
            ParameterType.Armor => vehicle.Armor = whole,
            ParameterType.MaxArmor => vehicle.MaxArmor = whole,
            ParameterType.Attack => vehicle.Attack = whole,
            ParameterType.Speed => vehicle.Speed = value,
            ParameterType.RoF => vehicle.ROF = value,
            ParameterType.Regeneration => vehicle.Regeneration = whole,
            ParameterType.RocketAttack => vehicle.RocketAttack = whole,
            ParameterType.IRCMRoF => vehicle.IRCMROF = value,
            ParameterType.TakenDamageRatio => vehicle.TakenDamageRatio = value,
            ParameterType.Shield => vehicle.Shield = whole,
            _ => 0,
        };
    }

    (StatisticKey Key, object Value)? Outcome(VehicleController vehicle) =>
        Type switch
        {
            ParameterType.Armor => (StatisticKey.Health, vehicle.Armor),
            ParameterType.MaxArmor => (StatisticKey.MaxArmor, vehicle.MaxArmor),
            ParameterType.Attack => (StatisticKey.Attack, vehicle.Attack),
            ParameterType.Speed => (StatisticKey.Speed, vehicle.Speed),
            ParameterType.RoF => (StatisticKey.RoF, vehicle.ROF),
            ParameterType.Regeneration => (StatisticKey.Regen, vehicle.Regeneration),
            ParameterType.TakenDamageRatio => (StatisticKey.DamageRatio, vehicle.TakenDamageRatio),
            ParameterType.Shield => (StatisticKey.Shield, vehicle.Shield),
            _ => null,
        };
}
