using Jorvat.Server.Battles;
using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>What a battle starts with and what it pays. A day's quests are one from each list of <paramref name="Quests"/>.</summary>
sealed record BattleRules(
    JsonElement Options,
    BattleRules.BotName[] BotNames,
    BattleRules.Wages Pay,
    BattleRules.Limits MostPerMinute,
    QuestGoal[][] Quests
)
{
    public sealed record BotName(string Name, string CountryCode = "xx");

    /// <summary>Amounts for a vehicle of group 1; <paramref name="GroupScale"/> multiplies them for each group.</summary>
    public sealed record Wages(
        int SilverForFinishing,
        int ExperienceForFinishing,
        int SilverPerKill,
        int[] SilverByPlace,
        int SilverForTeamWin,
        double[] GroupScale
    )
    {
        public double ScaleOf(BattleRecord battle) => GroupScale[battle.VehicleGroup - 1];
    }

    /// <summary>Silver and experience are for group 1 too, and before a VIP's bonus.</summary>
    public sealed record Limits(int Kills, int Silver, int Experience, int Gold, int Fuel);

    public double MostOf(Ration ration, int vehicleGroup) =>
        ration switch
        {
            Ration.Kills => MostPerMinute.Kills,
            Ration.Silver => MostPerMinute.Silver * Pay.GroupScale[vehicleGroup - 1],
            Ration.Experience => MostPerMinute.Experience * Pay.GroupScale[vehicleGroup - 1],
            Ration.Gold => MostPerMinute.Gold,
            Ration.Fuel => MostPerMinute.Fuel,
            _ => throw new ArgumentOutOfRangeException(nameof(ration)),
        };
}
