using Jorvat.Server.Battles;

namespace Jorvat.Server.Tuning;

/// <summary>What a battle starts with and what it pays. A day's quests are one from each list of <paramref name="Quests"/>.</summary>
sealed record BattleRules(
    JsonElement Options,
    JsonElement BotNames,
    BattleRules.Wages Pay,
    BattleRules.Limits MostPerMinute,
    QuestGoal[][] Quests
)
{
    /// <summary>Amounts for a vehicle of group 1; <paramref name="GroupScale"/> multiplies them for each group.</summary>
    public sealed record Wages(
        int SilverForFinishing,
        int ExperienceForFinishing,
        int SilverPerKill,
        int[] SilverByPlace,
        int SilverForTeamWin,
        double[] GroupScale
    );

    public sealed record Limits(int Kills, int Silver, int Experience, int Gold, int Fuel);
}
