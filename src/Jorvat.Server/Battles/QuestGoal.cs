using Jorvat.Server.Players;

namespace Jorvat.Server.Battles;

/// <summary>What a quest asks and pays. <paramref name="Name"/> is the battle statistic that must reach the amount.</summary>
public sealed record QuestGoal(string Type, string Name, int Amount, Money Reward, Money RewardVip)
{
    internal bool IsRevenge => Name == "Revenge";

    /// <summary>Null for a statistic that the server does not follow.</summary>
    internal int? Measure(BattleRecord battle) =>
        Name switch
        {
            "Frags" => battle.Frags,
            "Hits" => battle.Counters.Hits,
            "GivenDamage" => battle.Counters.GivenDamage,
            "Mileage" => (int)battle.Counters.Odometer,
            "EarnedHeals" => battle.Pickups.GetValueOrDefault("Health"),
            "MaxKillsInARowPerBattle" => battle.MaxKillsInARow,
            "Revenge" => battle.TookRevenge ? 1 : 0,
            _ => null,
        };
}
