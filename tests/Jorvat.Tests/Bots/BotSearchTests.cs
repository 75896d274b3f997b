/*
 * Checks what a bot chooses as its next bonus or enemy. Each test enters a battle with a set
 * number of bots, arranges the scene or the bot's settings inside the client, and then either asks
 * the bot's mind directly or waits for what it does.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Tests.Battle;

namespace Jorvat.Tests.Bots;

public class BotSearchTests
{
    /// <summary>
    /// The bot is looked up at each use, and the lookup throws while there is none, so this belongs
    /// in code that runs inside a client after a bot has appeared.
    /// </summary>
    static BotAI Mind => BotWatch.Bots.First().BotAI!;

    [Fact]
    public void A_bot_gives_up_a_bonus_that_it_cannot_reach_and_drives_on()
    {
        using var rig = new BattleRig(tuning => WithBots(tuning, 1));
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        player.Do(() =>
        {
            BonusDispatcher.GetAdditionalBonusNearPoint(1, Vector3.Zero);
            Stage.Find<BonusItem>()!.SceneObject.Position = Stage.Find("MapCornerTR")!.Position;
            // With this radius even a bonus in the corner of the map counts as near, so the bot
            // sets out for it.
            Mind.BotSettings.bonusSeekingRadius = new(1000, 1000);
        });

        player.Until(() => Mind.inaccessibleBonuses.Count == 1, limitSeconds: 60);
        // Giving up takes both: the bot has left the state of taking a bonus, and the search no
        // longer offers it that one.
        Assert.True(player.Get(() => Mind.CurrentState != Mind.TakingBonusState && Mind.GetClosestBonus() is null));
        player.Do(BotWatch.Start);
        player.Until(() => Time.SinceSceneLoaded > 20 && BotWatch.NeverMoved.Length == 0, limitSeconds: 60);

        player.Do(() => Stage.Find<BonusItem>()!.View.Destroy());
        player.Until(() => Mind.inaccessibleBonuses.Count == 0, limitSeconds: 1);
    }

    [Fact]
    public void Water_is_no_bonus_and_a_nearer_friend_hides_no_enemy()
    {
        using var rig = new BattleRig(tuning => WithBots(tuning, 5));
        var player = rig.Enter(GameData.GameMode.Team, rig.InHangar())[0];
        player.Do(() => BonusDispatcher.GetAdditionalBonusNearPoint(1, new(1000, 0, 1000)));
        player.Do(() =>
        {
            foreach (var mind in BotWatch.Bots.Select(bot => bot.BotAI!))
            {
                Assert.NotNull(mind.GetClosestEnemyVehicle());
                // This makes sure that the case is the hard one: the nearest vehicle is a friend,
                // and an enemy was found nevertheless.
                Assert.True(StaticContainer.AreFriends(mind.ThisVehicle, mind.ClosestVehicle));
            }
            // The bonus was placed far off at (1000, 0, 1000), so a find within 5 of the water's
            // centre would be the water itself.
            Mind.ThisVehicle.SceneObject.Position = Stage.Find("Water")!.Require<BoxCollider>().Center;
            Mind.BotSettings.bonusSeekingRadius = new(5, 5);
            Assert.Null(Mind.GetClosestBonus());
        });
    }

    [Fact]
    public void An_aggressor_takes_the_nearest_enemy_and_stays_on_him()
    {
        using var rig = new BattleRig(tuning =>
        {
            WithBots(tuning, 3);
            // Each rule is changed for both kinds of room, so the bots turn out aggressors
            // whichever rule applies.
            foreach (var rule in tuning["options"]!["MatchmakerSettings"]!["rules"]!.AsArray())
            foreach (var room in (string[])["Normal", "BeforeLast"])
            foreach (var kind in (string[])["target", "fighter", "agressor"])
                rule![$"{kind}Bot{room}RoomChance"] = kind == "agressor" ? 100 : 0;
        });
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        player.Until(() => BotWatch.Bots.Count() == 3 && Mind.Target != null, limitSeconds: 60);
        player.Do(() =>
        {
            var aggressor = Assert.IsType<AgressorBehaviour>(Mind.CurrentBehaviour);
            var nearest = Mind.GetClosestEnemyVehicle();
            // This needs the third bot: without the one that is thinking and the one nearest to
            // it, at least one must be left.
            var other = BotWatch.Bots.First(bot => bot != nearest && bot != Mind.ThisVehicle);
            Mind.Target = other;
            aggressor.FindTarget();
            Assert.Same(other, Mind.Target);

            Mind.Target = null;
            aggressor.FindTarget();
            Assert.NotNull(nearest);
            Assert.Same(nearest, Mind.Target);
        });
    }

    static void WithBots(JsonObject tuning, int count)
    {
        var bots = tuning["options"]!["BotSettings"]!;
        bots["isBotsEnabled"] = true;
        bots["minBotCount"] = count;
        bots["maxBotCount"] = count;
    }
}
