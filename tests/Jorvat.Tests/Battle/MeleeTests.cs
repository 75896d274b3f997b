/*
 * Lets three scripted players and the bots fight over a slow network that loses messages, and
 * checks that the clients agree on every tank. FightAndCompare allows fire, runs the fight, stops
 * the fire and compares the Standings of all clients. It is run once with the first master, and
 * again after he is killed, when another client has to take over the bots.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class MeleeTests
{
    [Fact]
    public void Players_and_bots_who_really_shoot_agree_on_a_bad_line_and_after_the_master_is_killed()
    {
        using var rig = new BattleRig(tuning =>
        {
            var bots = tuning["options"]!["BotSettings"]!;
            bots["isBotsEnabled"] = true;
            bots["minBotEngageDelay"] = 1;
            bots["maxBotEngageDelay"] = 1;
            MapBonuses(tuning)["bonusesInRoom"] = 8;
        });
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(200);
        rig.Bed.Network.Loss = 0.05;
        var all = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar(), rig.InHangar(), rig.InHangar());

        FightAndCompare(all, 25);
        // The next master has seen his shells strike these bots, which stirs even the minds of his copies.
        all[1]
            .Do(() =>
            {
                foreach (var vehicle in BattleController.allVehicles.Values)
                    vehicle.BotAI?.CurrentBehaviour.OnCritHit(Own);
            });
        all[0].Kill();
        // The range leaves out the killed client, which can no longer be asked.
        FightAndCompare(all[1..], 40);

        // Makes sure that the fight was real, since idle clients would agree as well.
        Assert.NotEqual(0, all[2].Get(() => BattleController.GameStat!.Values.Sum(row => row.kills)));

        // Standings are compared up to 30 times, half a second apart, so clients have 15 seconds
        // to settle. The last assertion then fails with the differing text if they have not.
        void FightAndCompare(GameClient[] players, int seconds)
        {
            Array.ForEach(players, player => player.Do(() => AllowFire(true)));
            Array.ForEach(players, player => player.Begin($"fight {seconds}"));
            rig.Bed.Pass(seconds);
            Array.ForEach(players, player => player.Do(() => AllowFire(false)));
            // A bot may be taking a bonus or respawning at any one moment.
            for (var look = 0; look < 30 && players.DistinctBy(player => player.Get(Standings)).Count() > 1; look++)
                rig.Bed.Pass(0.5);
            AssertAllSee(players, players[0].Get(Standings), Standings);
        }
    }

    /// <summary>
    /// Each client has its own copy of every vehicle, so the flag must be set on each client for
    /// all of them.
    /// </summary>
    static void AllowFire(bool isOn)
    {
        foreach (var vehicle in BattleController.allVehicles.Values)
            vehicle.PrimaryFireIsOn = isOn;
    }

    /// <summary>
    /// Sorted by player id, since the order of a dictionary could differ between clients whose
    /// tanks are the same.
    /// </summary>
    static string Standings() =>
        string.Join(
            '\n',
            BattleController
                .allVehicles.Values.OrderBy(tank => tank.data.playerId)
                .Select(tank =>
                    $"{tank.data.playerId}: {(tank.IsAvailable, tank.Armor, tank.Attack, tank.ROF, tank.Speed)}"
                    + $" {(tank.statistics.kills, tank.statistics.deaths, tank.statistics.score)}"
                )
        );
}
