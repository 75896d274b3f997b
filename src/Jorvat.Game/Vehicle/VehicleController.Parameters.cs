/*
 * Gives the combat numbers in data their rules for reading and writing, so a caller that wrote to
 * data directly would skip them. The setters clamp or make positive what must not go below zero,
 * and two do more: a new speed also recalculates maxSpeed, and a new regeneration restarts its
 * routine. GetParameterForCalc and GetROF look up the same properties by parameter or shell type.
 */
namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>Guided missiles a minute.</summary>
    public const float DEFAULT_ROCKET_FIRE_RATE = 6;

    public int Armor
    {
        get => data.armor;
        // The ceiling is the present MaxArmor, so raise that first: with a maximum of 100, setting
        // 150 stores 100.
        set => data.armor = Maths.Clamp(value, 0, MaxArmor);
    }

    public int MaxArmor
    {
        get => data.maxArmor;
        set
        {
            // The lower bound is needed because Math.Abs throws on int.MinValue. A negative value
            // loses its sign: -300 becomes 300.
            data.maxArmor = Math.Abs(Math.Max(value, -int.MaxValue));
            // A smaller maximum pulls the armour down with it; a larger one leaves it as it was.
            data.armor = Math.Min(data.armor, data.maxArmor);
        }
    }

    public int Attack
    {
        get => data.attack;
        set => data.attack = value;
    }

    public int RocketAttack
    {
        get => data.rocketAttack;
        set => data.rocketAttack = value;
    }

    public float Speed
    {
        get => data.speed;
        set
        {
            data.speed = MathF.Abs(value);
            CalculateMaxSpeed();
        }
    }

    /// <summary>Shots a minute.</summary>
    public float ROF
    {
        get => data.rof;
        set => data.rof = Maths.Clamp(value, 0, float.MaxValue);
    }

    public float IRCMROF
    {
        get => data.ircmRof;
        set => data.ircmRof = Maths.Clamp(value, 0, float.MaxValue);
    }

    /// <summary>Armour points a second.</summary>
    public int Regeneration
    {
        get => data.regeneration;
        set
        {
            // The echo of a published value must not buy an extra tick.
            if (value == data.regeneration && regenerating is { IsRunning: true })
                return;
            data.regeneration = value;
            RestartRegeneration();
        }
    }

    public int Shield
    {
        get => data.shield;
        set => data.shield = value;
    }

    public float TakenDamageRatio
    {
        get => data.takenDamageRatio;
        set => data.takenDamageRatio = value;
    }

    /// <summary>The speed parameter that makes one unit a second.</summary>
    protected abstract float SpeedRatio { get; }

    public void CalculateMaxSpeed() => maxSpeed = Speed / SpeedRatio;

    /// <summary>
    /// Both armour parameters give the maximum, so a vehicle at 40 of 100 yields 100. A parameter
    /// without an entry yields 0.
    /// </summary>
    public float GetParameterForCalc(VehicleEffect.ParameterType parameter) =>
        parameter switch
        {
            VehicleEffect.ParameterType.Armor or VehicleEffect.ParameterType.MaxArmor => MaxArmor,
            VehicleEffect.ParameterType.Attack => Attack,
            VehicleEffect.ParameterType.Speed => Speed,
            VehicleEffect.ParameterType.RoF => ROF,
            VehicleEffect.ParameterType.Regeneration => Regeneration,
            VehicleEffect.ParameterType.RocketAttack => RocketAttack,
            VehicleEffect.ParameterType.IRCMRoF => IRCMROF,
            VehicleEffect.ParameterType.TakenDamageRatio => TakenDamageRatio,
            VehicleEffect.ParameterType.Shield => Shield,
            _ => 0,
        };

    /// <summary>
    /// The guided missile's rate is fixed, whatever data holds. A type without a rate throws, where
    /// GetParameterForCalc would fall back to 0.
    /// </summary>
    public float GetROF(ShellType shellType) =>
        shellType switch
        {
            ShellType.Usual => ROF,
            ShellType.Missile_SACLOS => DEFAULT_ROCKET_FIRE_RATE,
            ShellType.IRCM => IRCMROF,
            _ => throw new ArgumentOutOfRangeException(nameof(shellType)),
        };

    public virtual float GetHeating(ShellType shellType) => 0;

    public virtual float GetCooling(ShellType shellType) => 0;
}
