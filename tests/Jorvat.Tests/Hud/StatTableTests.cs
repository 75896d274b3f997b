/*
 * Checks the battle's statistics table and the panels around it: seating, the wait after a death,
 * bonuses, leaving, prolonging and the final result. The seating rule is tested as a plain
 * function; the other tests run whole clients in a BattleRig. They set the rules in the rig's
 * constructor, before anyone enters, then alternate scripted key presses and clicks with reads of
 * what the screen shows. Many expected figures follow from the times set there, so changing a
 * duration or a wait in a script changes them too.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Hud;

public sealed class StatTableTests
{
    // Players are written score/kills/deaths and numbered from 0; seats are player:rank.
    [Theory]
    [InlineData("5/0/0 9/0/0 7/0/0", 0, 5, "1:1 2:2 0:3")]
    [InlineData("5/1/0 5/2/3 5/2/1 5/1/0", 0, 5, "2:1 1:2 0:3 3:4")]
    [InlineData("9/0/0 8/0/0 7/0/0 6/0/0 5/0/0", 4, 3, "0:1 1:2 4:5")]
    [InlineData("9/0/0 8/0/0 7/0/0 6/0/0", 2, 3, "0:1 1:2 2:3")]
    [InlineData("9/0/0 8/0/0 7/0/0", -1, 2, "0:1 1:2")]
    public void The_best_are_seated_and_the_own_player_always_has_a_row(
        string figures,
        int ownId,
        int slots,
        string expected
    )
    {
        // A player's id is his place in the text. In the second case the scores tie at 5, so kills
        // put 1 and 2 ahead; of these, 2 has fewer deaths and leads. Players 0 and 3 are equal
        // throughout and stay in order of id.
        var players = figures
            .Split(' ')
            .Select(text => text.Split('/').Select(int.Parse).ToArray())
            .Select(
                (row, id) =>
                    new PlayerStat
                    {
                        playerId = id,
                        score = row[0],
                        kills = row[1],
                        deaths = row[2],
                    }
            );

        // With three slots and own player 4, the last seat goes to him with his true rank, 5, in
        // place of player 2. An id of -1 matches nobody, so the best simply fill the slots.
        var seats = TableSeat.Assign(players, ownId, slots);

        Assert.Equal(expected, string.Join(' ', seats.Select(seat => $"{seat.Player.playerId}:{seat.Rank}")));
        // Slots run on from 0 without a gap even where the ranks skip.
        Assert.Equal(Enumerable.Range(0, seats.Count), seats.Select(seat => seat.Slot));
    }

    /// <summary>
    /// The bonuses cost 1 and then 2 gold. Hastening costs 1 more outside the sandbox and nothing
    /// inside it, which makes 4 or 3.
    /// </summary>
    [Theory]
    [InlineData(false, 4), InlineData(true, 3)]
    public void Bonuses_double_in_price_and_only_the_sandbox_hastens_a_penniless_player(bool sandbox, int cost)
    {
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["respawnTime"] = 30;
            Rules(tuning)["playerSandboxLevel"] = sandbox ? 999 : 0;
        });
        var (me, foe) = rig.Duel();
        var gold = me.Get(() => ProfileInfo.Gold);

        Hit(foe, 1, 100_000);
        me.Play("until shown btnHasten wait 0.5 click btnBuyBonusReload");
        Assert.False(me.CanPress("btnBuyBonusReload"));
        Assert.Equal(
            ("Faster reload|1", "More damage|2"),
            (me.Reads("btnBuyBonusReload"), me.Reads("btnBuyBonusAttack"))
        );

        // Leaves exactly 2 gold, the doubled price, so that the next purchase empties the purse
        // and the hasten button shows whether a penniless player may use it.
        me.Do(() => ProfileInfo.WriteoffBalance(new(ProfileInfo.Gold - 2, ProfileInfo.PriceCurrency.Gold)));
        me.Play("click btnBuyBonusAttack");
        Assert.Equal(sandbox, me.CanPress("btnHasten"));

        me.Do(() =>
        {
            ProfileInfo.ReplenishBalance(new(1, ProfileInfo.PriceCurrency.Gold));
            StatTable.Instance!.IsMyVehicleDeadInRelay = true;
        });
        me.Play("hold Enter 0.1 wait 3");
        Assert.True(me.Get(() => Own.IsAvailable && !StatTable.OnScreen));
        // One effect for each of the two bonuses bought during the wait.
        Assert.Equal(2, me.Get(() => ScreenReport.Named("Effect(Clone)").Count));

        me.Play("hold Escape 0.1 click btnExitToHangar until scene Hangar");
        // The gold may be read only once the hangar is initialised. The balance then shows just
        // the real purchases; the sums written off and added by hand above have left no trace.
        me.Until(() => HangarController.Instance is { IsInitialized: true });
        Assert.Equal(gold - cost, me.Get(() => ProfileInfo.Gold));
    }

    [Fact]
    public void Leaving_can_be_called_off_when_dead_and_stays_on_screen_through_a_respawn()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["respawnTime"] = 8);
        var (me, foe) = rig.Duel();

        // The first press opens the table and the second closes it again.
        me.Play("hold Escape 0.1 hold Escape 0.1");
        Assert.False(me.Sees("StatTable"));

        me.Play("hold Escape 0.1 click btnExitToHangar");
        Hit(foe, 1, 100_000);
        // The pending exit keeps the death panel away, but the wait for the respawn runs on behind
        // it: 8 - 3.2 leaves 4.8 seconds, shown as 5 after the cancel.
        me.Play("wait 3.2");
        Assert.False(me.Sees("AfterDeath"));
        me.Play("click btnQuitCancel");
        Assert.Equal("5", me.Reads("Seconds"));

        me.Do(() => StatTable.Instance!.OnExitToHangarClick());
        // The exit is now asked for while dead, and the respawn that follows must not close its
        // panel. Left alone, it runs out and ends the battle early for this player.
        me.Until(() => Own.IsAvailable);
        rig.Bed.Pass(0.5);
        Assert.True(me.CanPress("btnQuitCancel"));

        me.Play("until page AfterBattleScreen");
        Assert.Equal("The battle was cut short", me.Reads("lblBattleResult"));
    }

    [Fact]
    public void No_boosts_are_sold_for_a_life_that_the_battles_end_forestalls()
    {
        // Both times are 20 seconds and the battle's clock is already running at the death, so the
        // respawn would fall after the end.
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["battleDuration"] = 20;
            Rules(tuning)["respawnTime"] = 20;
        });
        var (me, foe) = rig.Duel();
        Hit(foe, 1, 100_000);
        // Waiting for the hasten button proves that the death panel is up, so missing bonus
        // buttons are not just late.
        me.Play("until shown btnHasten wait 0.2");
        Assert.False(me.Sees("btnBuyBonusAttack") || me.Sees("btnBuyBonusReload"));
    }

    [Fact]
    public void The_end_of_the_battle_overtakes_an_exit_and_shows_the_result()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["battleDuration"] = 20);
        var (me, _) = rig.Duel();
        me.Play("hold Escape 0.1 click btnExitToHangar");
        // Shows the end of the battle by hand while the exit is still pending, rather than waiting
        // for the clock.
        me.Do(() =>
            StatTable.Show(BattleController.GameStat, BattleController.MyPlayerId, StatTable.TableState.BattleEnd)
        );
        Assert.True(me.CanPress("btnEnd"));
        // A further second proves that the exit panel does not come back over the result.
        Assert.False(me.Play("wait 1").Sees("btnQuitCancel"));
    }

    [Fact]
    public void An_exit_called_off_alive_leaves_the_next_wait_whole_and_a_respawn_shows_in_the_open_table()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["respawnTime"] = 8);
        var (me, foe) = rig.Duel();
        // Looks from the foe's client: a name that is not white marks a player who is out of
        // action.
        bool IsAnyoneGreyed() =>
            foe.Get(() =>
                StatTable
                    .Instance!.SceneObject.GetAllBelow<StatTableRow>()
                    .Any(row => row.lblPlayerName.Color != Color.White)
            );

        // The 3.2 seconds spent on this exit pass while alive, so the later death must still start
        // from the full 8.
        me.Play("hold Escape 0.1 click btnExitToHangar wait 3.2 click btnQuitCancel");
        Hit(foe, 1, 100_000);
        me.Play("until shown AfterDeath");
        Assert.Equal("8", me.Reads("Seconds"));
        Assert.Equal(2, me.Get(() => Stage.FindAll<StatTableRow>().Count()));
        // The list is open after a death, so the first Tab hides it and the second brings it back.
        Assert.False(me.Play("hold Tab 0.1").Sees("List"));
        Assert.True(me.Play("hold Tab 0.1").Sees("List"));
        Assert.Equal($"Destroyed by {foe.Get(() => ProfileInfo.PlayerName)}", me.Reads("Killer").Split('|')[^1]);
        Assert.False(me.Sees("lblHeader"));

        foe.Play("wait 1 hold Tab 0.1");
        Assert.True(IsAnyoneGreyed());
        me.Until(() => Own.IsAvailable);
        rig.Bed.Pass(1);
        Assert.False(IsAnyoneGreyed());
    }

    [Fact]
    public void A_bot_can_be_asked_for_its_friendship_too_and_the_backend_hears_nothing_of_it()
    {
        using var rig = new BattleRig(tuning =>
        {
            var bots = tuning["options"]!["BotSettings"]!;
            bots["isBotsEnabled"] = true;
            // Equal bounds of 1 ask for exactly one bot to join the only human player.
            bots["minBotCount"] = 1;
            bots["maxBotCount"] = 1;
            Rules(tuning)["battleDuration"] = 20;
        });
        var me = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        me.Play("until shown btnEnd wait 0.5 click btnAddToFriends until MessageBox.IsShown click btnOk wait 0.5");
        Assert.False(me.CanPress("btnAddToFriends"));
        Assert.DoesNotContain("/player/addFriend", me.Web.Calls);
    }

    [Fact]
    public void A_prolonged_battle_ends_with_the_backends_figures()
    {
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["battleDuration"] = 35;
            Rules(tuning)["prolongTimeAddition"] = 60;
        });
        var me = rig.InHangar();
        // Cleared before the battle, so that no doubled reward gets into the income compared
        // below.
        me.Do(() => ProfileInfo.doubleExpVehicles.Clear());
        var foe = rig.Enter(GameData.GameMode.Team, me, rig.InHangar())[1];
        var gold = me.Get(() => ProfileInfo.Gold);
        rig.Kill(me, foe);

        me.Until(() => TopPanelValues.CriticalTime);
        Assert.Equal("Extend the battle by 1 min|4|Hold Ctrl to free the cursor", me.Reads("btnProlongGame"));
        me.Play("hold Escape 0.1 click btnProlongGame click btnBackToGame");
        Assert.False(me.Sees("btnProlongGame"));
        // The offer comes shortly before the end, and 60 seconds are added to what is left: 15
        // seconds, for example, become 01:15.
        Assert.StartsWith("01:1", me.Reads("Timer"));

        rig.PlayOut(me);
        me.Play("until shown btnEnd");
        Assert.Equal("Victory!", me.Reads("Verdict"));
        me.Play("click btnEnd until page AfterBattleScreen wait 3");
        // The figures are taken from the battle server's result, so the labels are compared with
        // what it reported and not with fixed numbers.
        var (silver, experience) = me.Get(() =>
            (Manager.BattleServer.result.silverBase, Manager.BattleServer.result.experienceBase)
        );
        Assert.Equal("Victory!", me.Reads("lblBattleResult"));
        Assert.True(silver > 0);
        Assert.Contains($"|{experience:N0}|for the battle|{silver:N0}|for the battle", me.Reads("lblIncomePlain"));
        Assert.Equal("Kills|1", me.Reads("lblFragsInBattle"));
        Assert.Equal(gold - 4, me.Get(() => ProfileInfo.Gold));
        me.Play("click btnAfterBattleOk");
        Assert.False(me.Sees("btnAfterBattleOk"));
    }

    [Fact]
    public void The_offer_of_a_longer_battle_makes_way_for_the_panel_about_a_death()
    {
        using var rig = new BattleRig(tuning =>
        {
            Rules(tuning)["battleDuration"] = 25;
            Rules(tuning)["respawnTime"] = 3;
        });
        var me = rig.InHangar();
        me.Do(() => ProfileInfo.doubleExpVehicles.Clear());
        var foe = rig.Enter(GameData.GameMode.Team, me, rig.InHangar())[1];
        me.Until(() => TopPanelValues.CriticalTime);
        // Remembers where the offer stands while alive, as it must return to exactly this height
        // after the respawn.
        var place = me.Get(TopOfOffer);

        Hit(foe, IdOf(me), 100_000);
        me.Until(() => StatTable.OnScreen);
        // Y grows upwards: the top edge of the offer may not rise above the bottom edge of the
        // death panel. The short wait comes first, so both are measured after the move.
        Assert.InRange(me.Play("wait 0.2").Get(TopOfOffer), 0, me.Get(() => Place("AfterDeath").Min.Y));
        me.Until(() => Own.IsAvailable);
        Assert.Equal(place, me.Play("wait 0.2").Get(TopOfOffer));

        static Rect Place(string name) => ScreenReport.Named(name)[0].Require<Widget>().ScreenRect;
        static float TopOfOffer() => Place("btnProlongGame").Max.Y;
    }
}
