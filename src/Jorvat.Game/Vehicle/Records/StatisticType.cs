namespace Jorvat.Game.Vehicle;

/// <summary>The short names under which a vehicle's values travel.</summary>
public static class StatisticType
{
    static readonly Dictionary<StatisticKey, string> typeToKey = new()
    {
        [StatisticKey.Health] = "hl",
        [StatisticKey.Score] = "sc",
        [StatisticKey.Kills] = "kl",
        [StatisticKey.Deaths] = "dt",
        [StatisticKey.Existance] = "ex",
        [StatisticKey.Attack] = "at",
        [StatisticKey.RoF] = "rf",
        [StatisticKey.Speed] = "sp",
        [StatisticKey.MaxArmor] = "mar",
        [StatisticKey.Regen] = "rg",
        [StatisticKey.Shield] = "sh",
        [StatisticKey.DamageRatio] = "tdr",
    };

    public static string GetKey(StatisticKey key) => typeToKey[key];
}
