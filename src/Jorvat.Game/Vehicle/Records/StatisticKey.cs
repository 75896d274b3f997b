namespace Jorvat.Game.Vehicle;

/// <summary>The values of a vehicle that its owner publishes.</summary>
public enum StatisticKey
{
    Health,
    Score,
    Kills,
    Deaths,
    Existance,
    Attack,
    RoF,
    Speed,
    MaxArmor,
    Regen,
    Shield,
    DamageRatio,
}
