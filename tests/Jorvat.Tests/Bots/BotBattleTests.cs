/*
 * Lets bots fight around a player who does nothing, and asks for proof that they moved, fired,
 * destroyed each other and took bonuses. BotWatch starts its record inside the client after ten
 * seconds of play, and the test reads it after 300 more.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;
using Xunit.Abstractions;

namespace Jorvat.Tests.Bots;

/// <summary>Five minutes of bots on every map. There is a class for each mode, so that the two run side by side.</summary>
public abstract class BotBattleTests(GameData.GameMode mode, ITestOutputHelper output)
{
    public static TheoryData<int> Maps => [.. Enumerable.Range(701, 10)];

    [Theory, MemberData(nameof(Maps))]
    public void Bots_keep_a_lone_players_battle_going(int map)
    {
        using var bed = new Testbed(map, settings => settings with { EditTuning = LongBattle });
        var player = bed.Join().Play($"battle {map} {mode} wait 10");
        Assert.InRange(player.Get(() => BotWatch.Bots.Count()), 5, 9);

        player.Do(BotWatch.Start);
        bed.Pass(300);

        var (kills, bonuses, idle) = player.Get(() => (BotWatch.Kills, BotWatch.BonusesTaken, BotWatch.LongestIdle));
        output.WriteLine($"{mode} {map}: {kills} kills, {bonuses} bonuses, longest idle {idle}");
        Assert.Empty(player.Get(() => BotWatch.NeverMoved));
        Assert.Empty(player.Get(() => BotWatch.NeverFired));
        Assert.True(kills >= 10 && bonuses > 0 && idle.Seconds < 20, $"{kills} kills, {bonuses} bonuses, idle {idle}");
    }

    /// <summary>
    /// The battle lasts 400 seconds, longer than the 10 + 300 that the test plays. The limit on
    /// inactivity lies far above that, because the player gives no orders.
    /// </summary>
    static void LongBattle(JsonObject tuning)
    {
        BattleRig.Rules(tuning)["battleDuration"] = 400;
        BattleRig.Rules(tuning)["maxInactivityTime"] = 10_000;
    }

    public class Deathmatch(ITestOutputHelper output) : BotBattleTests(GameData.GameMode.Deathmatch, output);

    public class Team(ITestOutputHelper output) : BotBattleTests(GameData.GameMode.Team, output);
}
