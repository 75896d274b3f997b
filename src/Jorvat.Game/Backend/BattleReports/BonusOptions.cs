namespace Jorvat.Game.Backend;

/// <summary>How many bonuses lie on the map, how often they are topped up (seconds), and the weight of each kind.</summary>
public sealed class BonusOptions(Dictionary<string, object?> data)
{
    public readonly int bonusesInRoom = data.ExtractOrDefault("bonusesInRoom", 4);
    public readonly float bonusRefreshInterval = data.ExtractOrDefault("bonusRefreshInterval", 60f);
    public readonly int healthBonusChance = data.ExtractOrDefault("healthBonusChance", 10);
    public readonly int fuelBonusChance = data.ExtractOrDefault("fuelBonusChance", 10);
    public readonly int attackBonusChance = data.ExtractOrDefault("attackBonusChance", 0);
    public readonly int reloadBonusChance = data.ExtractOrDefault("reloadBonusChance", 0);
    public readonly int speedupBonusChance = data.ExtractOrDefault("speedupBonusChance", 0);
    public readonly int landmineBonusChance = data.ExtractOrDefault("landmineBonusChance", 0);
    public readonly int missileBonusChance = data.ExtractOrDefault("missileBonusChance", 0);
}
