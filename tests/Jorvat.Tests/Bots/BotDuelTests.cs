/*
 * Plays ten fights, two at a time, and judges the balance by how many of them brought a kill or a
 * death, so one very good or bad fight weighs no more than another.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using Xunit.Abstractions;

namespace Jorvat.Tests.Bots;

public class BotDuelTests(ITestOutputHelper output)
{
    [Fact]
    public void The_starting_vehicle_both_beats_the_bots_and_is_beaten()
    {
        var scores = Enumerable.Range(1, 10).AsParallel().WithDegreeOfParallelism(2).Select(Fight).ToList();
        output.WriteLine($"Kills and deaths: {string.Join(' ', scores)}");
        Assert.InRange(scores.Count(score => score.Kills > 0), 7, 10);
        Assert.InRange(scores.Count(score => score.Deaths > 0), 3, 10);
    }

    static (int Kills, int Deaths) Fight(int seed)
    {
        using var bed = new Testbed(seed);
        // Seeds 1 to 5 are deathmatches and 6 to 10 team games, on map 702 for odd seeds and 701
        // for even ones.
        var player = bed.Join().Play($"battle {701 + seed % 2} {(seed <= 5 ? "Deathmatch" : "Team")} fight 120");
        Assert.Equal(1, player.Get(() => ProfileInfo.CurrentVehicle));
        return player.Get(() =>
            (BattleController.MyVehicle!.statistics.kills, BattleController.MyVehicle.statistics.deaths)
        );
    }
}
