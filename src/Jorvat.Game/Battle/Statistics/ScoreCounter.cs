// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Statistics;

/// <summary>The scores of the two teams.</summary>
public sealed class ScoreCounter : Component
{
    public static float FriendTeamScore { get; set; }
    public static float EnemyTeamScore { get; set; }

    public static void ScoreInto(VehicleController attacker, float amount) => attacker.statistics.score += (int)amount;
}
