/*
 * Maps a StatisticKey to the PlayerKeys constant that stands for it, through one table that is
 * filled when the class is initialised.
 */
using Jorvat.Game.Battle;

namespace Jorvat.Game.Vehicle;

/// <summary>The short names under which a vehicle's values travel.</summary>
public static class StatisticType
{
    /// <summary>
    /// A new member of StatisticKey needs an entry here too: the indexer in GetKey throws
    /// KeyNotFoundException for a missing one.
    /// </summary>
    static readonly Dictionary<StatisticKey, string> typeToKey = new()
    {
        [StatisticKey.Health] = PlayerKeys.Health,
        [StatisticKey.Score] = PlayerKeys.Score,
        [StatisticKey.Kills] = PlayerKeys.Kills,
        [StatisticKey.Deaths] = PlayerKeys.Deaths,
        [StatisticKey.Existance] = PlayerKeys.Existence,
        [StatisticKey.Attack] = PlayerKeys.Attack,
        [StatisticKey.RoF] = PlayerKeys.RateOfFire,
        [StatisticKey.Speed] = PlayerKeys.Speed,
        [StatisticKey.MaxArmor] = PlayerKeys.MaxArmour,
        [StatisticKey.Regen] = PlayerKeys.Regeneration,
        [StatisticKey.Shield] = PlayerKeys.Shield,
        [StatisticKey.DamageRatio] = PlayerKeys.DamageRatio,
    };

    public static string GetKey(StatisticKey key) => typeToKey[key];
}
