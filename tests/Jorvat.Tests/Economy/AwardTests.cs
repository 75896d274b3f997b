/*
 * Tests the rewards for daily visits, new levels and quests, and that the server pays each one
 * just once. The client is played through the screens, and the rigs compare its money before and
 * after. Time is moved by skipping days, and lost requests are staged by a filter on the client's
 * web calls. The faults these cause must be announced beforehand. The last test reads quests from
 * text alone, without a rig.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Economy;

public sealed class AwardTests
{
    const string TakeBonus = "click btnTakeBonus until page MainMenu wait 2";

    [Fact]
    public void Each_day_pays_its_bonus_once_and_a_missed_day_starts_the_cycle_again()
    {
        using var rig = new HangarRig();
        rig.ComeBackAfter(1, DailyBonus.PageName);
        // Subscribes before the bonus is taken, since the signal is sent at the taking and would
        // otherwise be missed.
        rig.Client.Do(() =>
            SignalManager.Bus.Subscribe<DailyBonusTakenSignal>(claim =>
                SettingsStore.SetText("claim", $"{claim.Day}: {claim.Price.value}")
            )
        );
        // Gain gives silver and gold: the second day pays 3 gold and no silver.
        Assert.Equal((0, 3), rig.Gain(TakeBonus));
        Assert.Equal("2: 3", rig.Client.Get(() => SettingsStore.GetText("claim")));

        // Only the client believes that the next day has come.
        rig.Client.Do(() => ProfileInfo.nextDayServerTime -= Clock.DAY_SECONDS);
        Assert.Equal((0, 0), rig.Gain("wait 2"));
        // Makes the client offer the bonus again on the same day. The page closes as usual, but
        // the server pays nothing.
        rig.Client.Do(() => ProfileInfo.dailyBonusIsObtained = false);
        Assert.Equal((0, 0), rig.Gain($"until page DailyBonus {TakeBonus}"));
        Assert.Equal("MainMenu", rig.Page);

        // Midnight passes with the game running.
        rig.Bed.Skip(TimeSpan.FromDays(1));
        rig.Play("until page DailyBonus wait 1");
        // The names of the days count from 0, so day_02 is the third day, and the cycle goes on
        // without a restart.
        Assert.Equal((2500, 0), rig.Gain("click day_02/btnTakeBonus until page MainMenu"));

        // Two days on means that one was missed, so day_00 is on offer again and not the fourth
        // day.
        rig.ComeBackAfter(2, DailyBonus.PageName);
        rig.Client.ExpectedFaults.AddRange(["Failed to obtain daily bonus", "/player/getDailyBonus"]);
        rig.Client.Web.LosesRequest = path => path == "/player/getDailyBonus";
        Assert.Equal((0, 0), rig.Gain("click day_00/btnTakeBonus wait 1"));
        Assert.True(rig.Client.Get(() => MessageBox.Instance!.data!.text == Localizer.GetText("GiftUnanswered")));
        rig.Play("click MessageBox/btnOk");
        rig.Client.Web.LosesRequest = _ => false;
        // The lost request must not have used up the bonus: the first day's 1000 silver is paid on
        // the second try.
        Assert.Equal((1000, 0), rig.Gain(TakeBonus));
    }

    [Fact]
    public void Waiting_gold_and_then_each_new_level_are_collected_and_a_failure_keeps_the_screen()
    {
        // The space at the end lets the steps be strung together, as in Ok + Ok + Ok below.
        const string Ok = "click btnAwardOk wait 0.5 ";
        using var rig = new HangarRig();
        rig.Edit(player =>
        {
            // Two levels behind, so the awards for Level - 1 and Level are both due, one after the
            // other.
            player.LastLevelUpAward = player.Level - 2;
            player.GoldKitWaiting = 40;
            player.Fuel = 1;
        });
        rig.ComeBackAfter(0, LevelUpAward.PageName);

        rig.Client.ExpectedFaults.Add("/player/getNewbieGoldKitReward");
        rig.Client.Web.LosesRequest = path => path == "/player/getNewbieGoldKitReward";
        // The request is lost: nothing is paid, and the screen still shows the 40 gold for another
        // try.
        Assert.Equal(((0, 0), "40"), (rig.Gain(Ok), rig.Text("Value")));
        rig.Client.Web.LosesRequest = _ => false;
        Assert.Equal((0, 40), rig.Gain(Ok));

        foreach (var level in (int[])[rig.Player.Level - 1, rig.Player.Level])
        {
            Assert.Equal($"{level}", rig.Text("Value"));
            // Each level takes three clicks and pays 200 silver and 1 gold per level: level 5
            // gives 1000 silver and 5 gold.
            Assert.Equal((200 * level, level), rig.Gain(Ok + Ok + Ok));
        }
        // The tank was set to 1 above, so a full one shows that the awards filled it.
        Assert.Equal(("MainMenu", true), (rig.Page, rig.Client.Get(() => ProfileInfo.IsFullTank)));

        // An award that is left half taken waits for the next start.
        var experience = rig.Client.Get(() => ProfileInfo.NextExperience + 1);
        rig.Edit(player => player.Experience = experience);
        rig.ComeBackAfter(0, LevelUpAward.PageName);
        // One click of the three, then Escape: the rest of the award stays open.
        rig.Play($"{Ok} hold Escape 0.1 wait 1.5");
        Assert.Equal("MainMenu", rig.Page);
        rig.Client.Restart().Play($"until page {LevelUpAward.PageName}");
    }

    [Fact]
    public void Three_battles_complete_three_quests_and_the_next_day_brings_new_ones()
    {
        using var rig = new BattleRig(tuning =>
        {
            BattleRig.Rules(tuning)["battleDuration"] = 25;
            // One list for each quest with a single entry in it, so that each step has a known
            // goal and the deeds below can follow in the same order.
            tuning["battles"]!["quests"] = JsonNode.Parse(
                $"[[{Goal("Mileage", "Mileage", 5)}], [{Goal("Collect", "Frags", 1)}], [{Goal("Revenge", "Revenge", 1)}]]"
            );
        });
        var (player, foe) = (rig.InHangar(), rig.InHangar());
        Action[] deeds =
        [
            () => player.Play("hold W 3"),
            () => rig.Kill(player, foe),
            () =>
            {
                // Revenge needs a killer first: the foe has to kill the player before the player's
                // kill can count.
                rig.Kill(foe, player);
                rig.Kill(player, foe);
            },
        ];

        foreach (var (done, deed) in deeds.Index())
        {
            // Closing the page does not accept the quest, so the next click on btnToBattle must
            // show it again.
            player.Play("until page MainMenu click btnToBattle until page Quests click btnCloseQuests wait 0.5");
            Assert.Equal(done, player.Get(() => QuestsInfo.CurrentQuestIndex));
            player.Play("click btnToBattle until page Quests click btnQuestsOk until page MapSelection go home");
            // Read before the battle, to tell the reward from the gold already there. Account 1 is
            // the player's, as the first to join.
            var gold = rig.Bed.Backend.Read(1).Gold;
            rig.Enter(GameData.GameMode.Deathmatch, player, foe);
            deed();
            Assert.True(player.Get(() => Manager.BattleServer.quest!.CheckQuestComplete()));
            foreach (var fighter in new[] { player, foe })
            {
                // The foe leaves the battle and its result page as well, so both start the next
                // round from the hangar.
                rig.PlayOut(fighter);
                fighter.Do(() => BattleController.ExitToHangar(true, "no cause"));
                fighter.Play("until page AfterBattleScreen click btnAfterBattleOk");
            }

            var account = rig.Bed.Backend.Read(1);
            // Each quest pays the 100 gold of the plain reward, not the 200 of rewardVip; the
            // third adds 3 more.
            Assert.Equal(gold + 100 + (done == 2 ? 3 : 0), account.Gold);
            Assert.Equal((account.Silver, account.Gold), player.Get(() => (ProfileInfo.Silver, ProfileInfo.Gold)));
        }

        // With all three done, the way to the maps no longer stops at the quests.
        player.Play("go home click btnToBattle until page MapSelection");
        rig.Bed.Skip(TimeSpan.FromDays(1));
        Assert.Equal(0, player.Play("wait 3").Get(() => QuestsInfo.CurrentQuestIndex));
    }

    [Fact]
    public void A_faulty_quest_is_skipped() =>
        Isolated.Run(() =>
        {
            // An unknown type and an entry without its fields are each reported and skipped. The
            // third is kept although its type is in capitals, which leaves one quest and two
            // errors.
            var list =
                $$$"""{"Quests": [{"quest": {{{Goal("Dance", "Frags", 1)}}}}, {"quest": {"type": "Collect"}}, {"quest": {{{Goal("COLLECT", "Hits", 7)}}}}]}""";
            QuestsInfo.FromDictionary(new JsonPrefs(list).ValueObjectList("Quests"));

            Assert.Equal(("Hits 7", 2), (Assert.Single(QuestsInfo.Quests).ToString(), Isolated.TakeErrors().Length));
        });

    /// <summary>
    /// Writes one quest as JSON. The texts go in unescaped, so they must hold no quotes. The space
    /// between the last two braces is needed, as two in a row would be read as the end of an
    /// inserted value.
    /// </summary>
    static string Goal(string type, string name, int amount) =>
        $$"""
            {"type": "{{type}}", "name": "{{name}}", "amount": {{amount}},
             "reward": {"currency": "Gold", "value": 100}, "rewardVip": {"currency": "Gold", "value": 200} }
            """;
}
