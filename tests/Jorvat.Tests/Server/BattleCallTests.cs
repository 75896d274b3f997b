/*
 * Checks what the battle calls of the in-memory backend pay, charge and refuse. A test makes its
 * own BackendRig, mostly without quests so that the balances move by battle pay alone, obtains a
 * battle id from Start and reports events through Batch. Batch numbers events by their position,
 * so sending a longer list again repeats the earlier ids, which the server must not count twice.
 * Time moves only through rig.Wait, and another LoadOptions call begins a new session as a
 * restarted game would, leaving any open battle behind. Results are mostly read as differences in
 * the stored player's balances.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Server;

public sealed class BattleCallTests
{
    /// <summary>
    /// The event constants are the inside of a JSON object with single quotes. Batch adds the
    /// braces, the id and the double quotes, so a test can append further fields to a constant, as
    /// in End + ",'timeInBattle':0".
    /// </summary>
    const string Kill = "'path':'/battle/kill','victimId':-901,'experience':50";
    const string Death = "'path':'/battle/death','killerId':-901";
    const string End = "'path':'/battle/end','place':2,'isProperBattleEnd':1,'isEnoughPlayers':true";
    /// <summary>
    /// The price named here is not what is charged: three prolongations in a row cost 4, 8 and 16
    /// gold. The same holds for the bonus below, which names -50 but costs 1 and then 2.
    /// </summary>
    const string Prolong = "'path':'/battle/buyProlongation','price':{'currency':'Gold','value':'1'}";
    const string BuyBonus = "'path':'/battle/buyBonus','price':{'currency':'Gold','value':'-50'}";
    const string Item = "'path':'/battle/takeItem','item':";

    /// <summary>
    /// Without VIP the silver comes to 600 + 182 + 200 + 36 = 1018, and VIP raises it by a fifth to
    /// 1222. The experience is 2 * 245 = 490, where the 2 is the day's double experience, and VIP
    /// makes it 735.
    /// </summary>
    [Theory]
    [InlineData(false, 600 + 2 * 91 + 200 + 36, 2 * (120 + 100 + 25)), InlineData(true, 1222, 735)]
    public void A_battle_pays_once_however_often_it_is_reported(bool isVip, int silver, int experience)
    {
        using var rig = WithoutQuests();
        rig.Edit(player => player.VipUntil = isVip ? int.MaxValue : 0);
        var before = rig.Player;
        var battle = Start(rig);
        string[] events =
        [
            Kill,
            Item + "'Silver','amount':200",
            Kill,
            "'path':'/battle/assistKill','experience':50,'allHealth':1000,'givenAssistDamage':400",
            End,
        ];

        // Reports events 0 and 1 first, then all five. Only 2, 3 and 4 are new in the second call,
        // so the frags must come to 2 and not 3. The third call brings nothing new and must pay
        // nothing.
        rig.Call("/battle/events", Batch(battle, events[..2]));
        var answer = rig.Call("/battle/events", Batch(battle, events));
        var again = rig.Call("/battle/events", Batch(battle, events));
        Assert.True((long)again["profileChanges"]!["Revision"]! > (long)answer["profileChanges"]!["Revision"]!);
        // The revision grows even when a call changes nothing. The two revision fields are
        // levelled here so that the comparison covers the rest of the answer.
        again["profileChanges"]!["Revision"] = (long)answer["profileChanges"]!["Revision"]!;
        again["lastChange"] = (long)answer["lastChange"]!;
        Assert.Equal(answer.ToJsonString(), again.ToJsonString());

        var (stats, changes) = (answer["stats"]!, answer["profileChanges"]!);
        Assert.Equal(2, (int)stats["frags"]!);
        Assert.Equal((1018, 1222), ((int)stats["silverBase"]!, (int)stats["silverVIP"]!));
        Assert.Equal(300, (int)answer["result"]!["award"]!["value"]!);
        // The award of 300 comes on top of the battle's silver. VIP does not raise it, and the
        // video below pays the silver again without it.
        Assert.Equal(
            (before.Silver + silver + 300, before.Experience + experience),
            ((int)changes["Silver"]!, (int)changes["Experience"]!)
        );
        Assert.Empty(changes["DoubleExpTanks"]!.AsArray());

        Assert.Equal((silver, 0), rig.Gain("/ads/watching/finished", ("screen", "afterBattle")));
        Assert.Equal(9000, rig.Refused("/ads/watching/finished", ("screen", "afterBattle")));
        // After the video, a lone kill for this battle is refused with 6004. The next id has not
        // been given out yet, since ids rise by one, and gets 6001.
        Assert.Equal(6004, rig.Refused("/battle/events", Batch(battle, Kill)));
        Assert.Equal(6001, rig.Refused("/battle/events", Batch(battle + 1, Kill)));
    }

    /// <summary>
    /// Each Play has a fresh backend with the same seed and starting time, so whole balances can be
    /// compared. One kill is reported before the restart and the rest after it; the second round
    /// sends the same batch again and must add nothing.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_end_that_comes_after_a_restart_pays_the_rest_and_only_once(bool isVip)
    {
        (int Silver, int Experience) Play(bool restarts)
        {
            using var rig = WithoutQuests();
            rig.Edit(player => player.VipUntil = isVip ? int.MaxValue : 0);
            var battle = Start(rig);
            rig.Call("/battle/events", Batch(battle, Kill));
            for (var run = 0; run < 2; run++)
            {
                if (restarts)
                    rig.Client.LoadOptions();
                rig.Call("/battle/events", Batch(battle, Kill, Kill, End));
            }
            return (rig.Player.Silver, rig.Player.Experience);
        }

        Assert.Equal(Play(restarts: false), Play(restarts: true));
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void Battles_on_two_computers_at_once_pay_what_they_do_one_after_the_other(int reportedBefore)
    {
        (int Silver, int Gold, int Experience) Play(bool atOnce)
        {
            using var rig = WithOneQuest();
            string[] events = [Kill, Kill, End];
            var first = Start(rig);
            // With 0 reported before, this is a batch without events, which must still succeed.
            // With 1, the first battle already has a kill to its name when the second one starts.
            rig.Call("/battle/events", Batch(first, events[..reportedBefore]));
            if (!atOnce)
                rig.Call("/battle/events", Batch(first, events));

            var second = Start(rig);
            rig.Call("/battle/events", Batch(second, events[..1]));
            if (atOnce)
            {
                // The older battle goes on reporting while the newer one is open, and its end
                // arrives only after a restart. Quest gold and double experience may still be paid
                // once in total, just as when the first battle ends before the second starts.
                rig.Call("/battle/events", Batch(first, events[..2]));
                rig.Client.LoadOptions();
                rig.Call("/battle/events", Batch(first, events));
            }
            rig.Call("/battle/events", Batch(second, events));
            return (rig.Player.Silver, rig.Player.Gold, rig.Player.Experience);
        }

        Assert.Equal(Play(atOnce: false), Play(atOnce: true));
    }

    [Fact]
    public void Battles_at_once_over_midnight_earn_one_quest_and_one_double_experience_a_day()
    {
        using var rig = WithOneQuest();
        int GoldFor(int battle) => rig.Gain(() => rig.Call("/battle/events", Batch(battle, Kill, Kill))).Gold;
        var (first, second) = (Start(rig), Start(rig));
        // Both battles are open and each reports the two kills that the quest wants. The older one
        // earns no gold for them; the newer one does, although its report comes a day later.
        Assert.Equal(0, GoldFor(first));
        rig.Wait(86_400);
        Assert.Equal(10, GoldFor(second));

        var idle = Start(rig);
        Assert.True(
            (bool)rig.Call("/battle/events", Batch(second, Kill, Kill, End))["quest"]!["current"]!["isComplete"]!
        );
        // The idle battle belongs to the day before. When it comes to nothing, it must not give
        // back the double experience that today's battle has used up, so the list of vehicles that
        // still have it stays empty.
        rig.Wait(86_400);
        rig.Call("/battle/events", Batch(Start(rig), Kill, End));
        rig.Call("/battle/events", Batch(idle, Death));
        rig.Client.LoadOptions();
        Assert.Empty(rig.Player.Today.DoubleExperience);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Coming_back_to_a_running_battle_costs_no_fuel_and_keeps_its_count(bool startsElsewhere)
    {
        using var rig = WithoutQuests();
        var battle = Start(rig);
        rig.Call("/battle/events", Batch(battle, Kill));
        var fuel = rig.Player.Fuel;
        if (startsElsewhere)
            rig.Client.LoadOptions();

        // Naming the running battle's id continues it: same id, same fuel and the one frag kept,
        // also from a new session. Once the battle has ended, the same request starts a new one
        // and burns fuel.
        var answer = rig.Call("/battle/start", Request(1, 1, 1), ("battleId", battle));
        Assert.Equal((battle, fuel, 1), ((int)answer["battleId"]!, rig.Player.Fuel, rig.Player.Battle!.Frags));

        rig.Call("/battle/events", Batch(battle, Kill, End));
        answer = rig.Call("/battle/start", Request(1, 1, 1), ("battleId", battle));
        Assert.Equal((battle + 1, fuel - 1), ((int)answer["battleId"]!, rig.Player.Fuel));
    }

    [Fact]
    public void The_next_battle_takes_back_the_offer_to_double_the_last_but_a_video_seen_before_still_pays()
    {
        using var rig = WithoutQuests();
        bool IsOffered(JsonNode answer) => (bool)answer["profileChanges"]!["Ads"]!["afterBattleScreen"]!["show"]!;

        var last = rig.Call("/battle/events", Batch(Start(rig), Kill, End));
        Assert.True(IsOffered(last));
        // Starting the next battle withdraws the offer. The finished video must still pay the
        // silver of the last battle, since it may have been watched before the start, and it pays
        // only once.
        Assert.False(IsOffered(rig.Call("/battle/start", Request())));
        Assert.Equal(
            ((int)last["stats"]!["silverBase"]!, 0),
            rig.Gain("/ads/watching/finished", ("screen", "afterBattle"))
        );
        Assert.Equal(9000, rig.Refused("/ads/watching/finished", ("screen", "afterBattle")));
    }

    /// <summary>
    /// A battle without kills or a proper end keeps the day's double experience, and it gets its
    /// fuel back only if it also took no time. A kill or a proper end makes it count even at time
    /// 0, so then both are used up.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "'path':'/battle/end','timeInBattle':0")]
    [InlineData(0, 1, "'path':'/battle/end','timeInBattle':9")]
    [InlineData(0, 0, Kill, "'path':'/battle/end','timeInBattle':0")]
    [InlineData(0, 0, End + ",'timeInBattle':0")]
    public void A_battle_that_came_to_nothing_leaves_the_day_its_double_experience_and_the_fuel_if_nobody_appeared(
        int fuel,
        int doubled,
        params string[] events
    )
    {
        using var rig = WithoutQuests();
        foreach (var isLate in (bool[])[false, true])
        {
            // A new day for each round makes the double experience available again. The tank is
            // set to 5 and the start burns 1, so 4 is left, or 5 if the fuel comes back.
            rig.Wait(86_400);
            rig.Edit(player => player.Fuel = 5);
            var battle = Start(rig);
            if (isLate)
                rig.Client.LoadOptions();
            var changes = rig.Call("/battle/events", Batch(battle, events))["profileChanges"]!;
            Assert.Equal(4 + fuel, (double)changes["Fuel"]!, 1);
            Assert.Equal(doubled, changes["DoubleExpTanks"]!.AsArray().Count);
        }

        // Started yesterday and reported today after a restart: whatever the events were, today's
        // double experience must remain.
        rig.Wait(86_400);
        var yesterday = Start(rig);
        rig.Wait(86_400);
        rig.Client.LoadOptions();
        rig.Call("/battle/events", Batch(yesterday, events));
        Assert.Single(rig.Player.Today.DoubleExperience);
    }

    /// <summary>
    /// Found gold is capped at 150 and silver at 45,000 for the battle; two reports of
    /// 2,000,000,000 together would not fit an int. Negative amounts and unknown events move
    /// nothing. For the gold rush the latest amount counts and not the sum, so 4 and then 12 give
    /// 12; it is capped at 90 and lost by a death. The 900 silver is 600 for the battle and the
    /// award of 300.
    /// </summary>
    [Theory]
    [InlineData(0, 1, Item + "'Gold','amount':1")]
    [InlineData(0, 150, Item + "'Gold','amount':2000000000")]
    [InlineData(0, 0, Item + "'Gold','amount':-5")]
    [InlineData(45_000, 0, Item + "'Silver','amount':2000000000", Item + "'Silver','amount':2000000000")]
    [InlineData(0, -4 - 8 - 16, Prolong, Prolong, Prolong)]
    [InlineData(0, -1 - 2, BuyBonus, BuyBonus)]
    [InlineData(0, -1, "'path':'/battle/buyHastenRespawn'")]
    [InlineData(
        0,
        0,
        "'path':'/battle/unheardOf'",
        "'path':'/battle/end','place':1,'isProperBattleEnd':0,'isEnoughPlayers':true"
    )]
    [InlineData(900, 12, Item + "'GoldRush','amount':4", Item + "'GoldRush','amount':12", End)]
    [InlineData(900, 90, Item + "'GoldRush','amount':140", End)]
    [InlineData(900, 0, Item + "'GoldRush','amount':12", Death, End)]
    public void Reports_move_money_within_limits_also_when_the_battle_is_abandoned(
        int silver,
        int gold,
        params string[] events
    )
    {
        using var rig = WithoutQuests();
        Assert.Equal(
            (silver, gold),
            rig.Gain(() =>
            {
                rig.Call("/battle/events", Batch(Start(rig), events));
                // The new session leaves the battle behind, and doing so within the measured
                // action shows that abandoning it neither pays again nor refunds what was bought.
                rig.Client.LoadOptions();
            })
        );
    }

    [Fact]
    public void Instant_battles_pay_what_the_clock_allows_and_run_out_of_fuel()
    {
        using var rig = WithoutQuests();
        string[] loot =
        [
            .. ((string[])["Silver", "Experience", "Gold", "Fuel"]).Select(item => $"{Item}'{item}','amount':900"),
            Kill,
            End,
        ];
        (int Battles, int Silver, int Gold, int Experience) Farm()
        {
            var before = rig.Player;
            var battles = 0;
            // Runs until a start is refused, which shows as a missing battleId. Client.Call is
            // used because rig.Call would fail the test on a refusal. The bound of 200 ends the
            // loop should the fuel never run out.
            for (
                ;
                battles < 200 && (int?)rig.Client.Call("/battle/start", Request())["battleId"] is { } battle;
                battles++
            )
            {
                rig.Call("/battle/events", Batch(battle, loot));
                rig.Client.Call("/ads/watching/finished", ("screen", "afterBattle"));
            }
            var after = rig.Player;
            return (
                battles,
                after.Silver - before.Silver,
                after.Gold - before.Gold,
                after.Experience - before.Experience
            );
        }

        // Each minute allows 3000 silver, 10 gold, 1000 experience and one found fuel, and 15
        // minutes' worth is there at the start. That makes 10 battles from the tank and 15 from
        // found fuel. Seven minutes later it is 7 of everything, plus one battle from fuel that
        // has come back.
        Assert.Equal((10 + 15, 15 * 3000, 15 * 10, 15 * 1000), Farm());
        rig.Wait(7 * 60);
        Assert.Equal((1 + 7, 7 * 3000, 7 * 10, 7 * 1000), Farm());
    }

    [Fact]
    public void A_first_battle_pays_a_newcomer_only_what_his_time_allows()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        void Claim() => rig.Call("/battle/events", Batch(Start(rig), "'path':'/battle/kill','experience':90000", End));

        Claim();
        // The claim of 90,000 is cut to 2000, and one more minute allows 1000 more.
        Assert.Equal(2000, rig.Player.Experience);
        rig.Wait(60);
        Claim();
        Assert.Equal(3000, rig.Player.Experience);
    }

    /// <summary>
    /// Guards the limits from the other side: a very good player must not run into them. For the
    /// strong vehicle a kill brings 4000 / 14 = 285 experience and 800 silver, 35 times in each
    /// battle of eight minutes.
    /// </summary>
    [Theory]
    [InlineData(1, 800), InlineData(20, 4000)]
    public void The_best_of_players_is_paid_in_full_for_hours_of_prolonged_and_doubled_battles(
        int vehicle,
        int enemyArmour
    )
    {
        using var rig = WithoutQuests();
        rig.Edit(player =>
        {
            player.VipUntil = int.MaxValue;
            player.CurrentVehicle = player.GiveVehicle(vehicle).TankId;
        });
        string[] kill =
        [
            $"'path':'/battle/kill','experience':{enemyArmour / 14}",
            $"{Item}'Silver','amount':{enemyArmour / 5}",
        ];
        string[] events =
        [
            .. Enumerable.Repeat(kill, 35).SelectMany(pair => pair),
            Item + "'GoldRush','amount':60",
            End,
        ];
        (int Silver, int Gold, int Frags) Play(int number)
        {
            var before = rig.Player;
            var battle = Start(rig, vehicle);
            rig.Wait(8 * 60);
            rig.Call("/battle/events", Batch(battle, events));
            rig.Call("/ads/watching/finished", ("screen", "afterBattle"));
            return (rig.Player.Silver - before.Silver, rig.Player.Gold - before.Gold, rig.Player.Battle!.Frags);
        }

        // Twenty battles in a row, 160 minutes in all, must pay exactly the same; a limit that
        // began to bite would make a later result differ. Experience is left out of the comparison
        // because the day's first battle doubles it.
        Assert.Single(Enumerable.Range(0, 20).Select(Play).Distinct());
    }

    [Theory]
    [InlineData(1, "'place':5"), InlineData(1, "'place':1"), InlineData(2, "'myTeamScore':1")]
    public void Eleven_kills_pay_twice_what_none_do(int mode, string outcome)
    {
        using var rig = WithoutQuests();
        var end = End.Replace("'place':2", outcome);
        int PayFor(int kills) =>
            rig.Gain(() =>
                rig.Call("/battle/events", Batch(Start(rig, mode: mode), [.. Enumerable.Repeat(Kill, kills), end]))
            ).Silver;
        // The award for the outcome is part of both sums, so kills must outweigh it even for the
        // winner.
        Assert.True(PayFor(11) >= 2 * PayFor(0));
    }

    [Fact]
    public void A_map_opens_at_its_level()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        // The level follows from the experience: the newcomer is refused map 703 with code 1000
        // and gets in once he has 500.
        Assert.Equal(1000, rig.Refused("/battle/start", Request(map: 703)));
        rig.Edit(player => player.Experience = 500);
        rig.Call("/battle/start", Request(map: 703));
    }

    /// <summary>
    /// A draw is no win and gives 0. The second place that End also names earns nothing in this
    /// mode.
    /// </summary>
    [Theory]
    [InlineData(5, 4, 400), InlineData(4, 4, 0)]
    public void Only_the_winning_team_gets_an_award(int own, int enemy, int award)
    {
        using var rig = new BackendRig();
        var answer = rig.Call(
            "/battle/events",
            Batch(Start(rig, mode: 2), $"{End},'myTeamScore':{own},'enemyTeamScore':{enemy}")
        );
        Assert.Equal(award, (int)answer["result"]!["award"]!["value"]!);
    }

    [Fact]
    public void A_battle_burns_fuel_that_time_brings_back()
    {
        using var rig = new BackendRig();
        rig.Edit(player => player.Fuel = 1);
        // The request claims to need no fuel, yet the last unit is burnt, as the refusal with 3000
        // shows. After one refuelling time there is enough for exactly one battle, which leaves 0.
        Start(rig, fuel: 0);
        Assert.Equal(3000, rig.Refused("/battle/start", Request()));
        rig.Wait((int)rig.Options["HangarController"]!["refuellingTime"]!);
        Assert.Equal(0, (double)rig.Call("/battle/start", Request())["profileChanges"]!["Fuel"]!, 3);
    }

    [Fact]
    public void The_tutorial_is_free_lends_its_vehicle_and_pays_once()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        void Play() =>
            rig.Call("/battle/events", Batch(Start(rig, vehicle: 9, fuel: 0), Item + "'Gold','amount':1", Kill, End));
        // The tuple is evaluated from left to right, so the first play earns 900 silver and the
        // second nothing. The gold picked up is not paid either time.
        Assert.Equal(((900, 0), (0, 0)), (rig.Gain(Play), rig.Gain(Play)));
        Assert.Equal(10, rig.Player.Fuel);
        // The same vehicle with the default fuel of 1 is an ordinary start, and the player does
        // not own it. It is lent only to the start that asks for no fuel.
        Assert.Equal(12000, rig.Refused("/battle/start", Request(vehicle: 9)));
    }

    [Fact]
    public void The_vehicle_fights_with_its_modules_and_paint()
    {
        using var rig = new BackendRig();
        rig.Edit(player =>
        {
            player.Vehicles[1].ModuleLevels[ModuleKind.Armor] = 2;
            player.Vehicles[1].ModuleLevels[ModuleKind.Tracks] = 1;
        });
        rig.Call("/shop/buyCamouflage", ("tankId", 1), ("camouflageId", 1));
        var tank = rig.Call("/battle/start", Request())["tank"]!;

        // The base armour is 800, and 64 is what the second armour upgrade adds. The options are
        // checked for the same 64 at index 1, since levels count from 1, so client and server
        // agree.
        Assert.Equal(
            (800 + 64 + 8 + 24, 121, 26),
            (
                (float)tank["parameters"]!["Armor"]!,
                (float)tank["parameters"]!["Damage"]!,
                (float)tank["parameters"]!["RoF"]!
            )
        );
        Assert.Equal(64, (float)rig.Options["TanksData"]!["tanks"]![0]!["armorUpgrades"]![1]!["primaryGain"]!);
        Assert.Equal((1, 2), ((int)tank["info"]!["camouflageId"]!, (int)tank["info"]!["moduleLevels"]!["Armor"]!));
    }

    [Fact]
    public void Quests_are_done_in_order_within_one_battle_each_for_its_fuel_and_renew_next_day()
    {
        var (silver, gold) = (new { currency = "Silver", value = 1 }, new { currency = "Gold", value = 10 });
        object[] Goal(string type, string name, int amount) =>
            [
                new
                {
                    type,
                    name,
                    amount,
                    reward = gold,
                    rewardVip = silver,
                },
            ];
        // Each list holds a single goal, which fixes the day's first, second and third quest and
        // leaves nothing to chance.
        using var rig = new BackendRig(editTuning: tuning =>
            tuning["battles"]!["quests"] = JsonSerializer.SerializeToNode(
                new[]
                {
                    Goal("MaxKillsInARowPerBattle", "MaxKillsInARowPerBattle", 2),
                    Goal("Mileage", "Mileage", 600),
                    Goal("Revenge", "Revenge", 1),
                }
            )
        );
        int GoldFor(params string[] events) =>
            rig.Gain(() => rig.Call("/battle/events", Batch(Start(rig), events))).Gold;

        // The death breaks the row of kills, so two kills are not enough here, while the next
        // battle has three without a break. Every battle works only on the quest whose turn it is.
        Assert.Equal(0, GoldFor(Kill, Death, Kill, End));
        Assert.Equal(10, GoldFor(Kill, Kill, Kill, End));
        Assert.Equal(10, GoldFor(End + ",'stats':{'odometer':600.5}"));
        // Revenge needs a kill after a death, so this order earns nothing and the reverse does.
        // The further 3 gold come with the day's third quest, after which none is left until
        // tomorrow.
        Assert.Equal(0, GoldFor(Kill, Death, End));
        Assert.Equal(10 + 3, GoldFor(Death, Kill, End));
        Assert.Equal(0, GoldFor(Kill, Kill, End));
        rig.Wait(86_400);
        Assert.Equal(10, GoldFor(Kill, Kill, End));
        // Exactly 600 is enough. A battle of no time would otherwise get its fuel back, but this
        // one has completed a quest and pays for it: two battles since the tank was full leave 8.
        Assert.Equal(10, GoldFor("'path':'/battle/end','timeInBattle':0,'stats':{'odometer':600}"));
        Assert.Equal(8, rig.Player.Fuel);
    }

    [Fact]
    public void Revenge_is_asked_only_of_players_who_are_destroyed_now_and_then()
    {
        using var rig = new BackendRig();
        Assert.Equal((false, true), (IsEverAsked(deaths: 0), IsEverAsked(deaths: 3)));

        // Quests are drawn anew each day, so 40 days are tried for one that contains Revenge. The
        // last battle is overwritten before each new day because its deaths decide whether the
        // quest may be drawn. The rig's fixed seed makes the outcome repeatable.
        bool IsEverAsked(int deaths) =>
            Enumerable
                .Range(0, 40)
                .Any(_ =>
                {
                    rig.Edit(player =>
                        player.Battle = new()
                        {
                            Id = 1,
                            Started = 1,
                            Deaths = deaths,
                        }
                    );
                    rig.Wait(86_400);
                    rig.Client.LoadProfile();
                    return rig.Player.Today.Quests.Any(daily => daily.Quest.Name == "Revenge");
                });
    }

    [Fact]
    public void Quests_pay_a_VIP_the_extra_silver_that_his_status_promises()
    {
        JsonNode? quests = null;
        // The callback changes nothing; it only keeps hold of the quest list that the backend is
        // built with. It runs inside the constructor, so the list is set by the time it is read
        // below.
        using var rig = new BackendRig(editTuning: tuning => quests = tuning["battles"]!["quests"]);
        var rate = (double)rig.Options["ProfileInfo"]!["vipSilverRate"]!;
        Assert.All(
            quests!.AsArray().SelectMany(day => day!.AsArray()).Where(IsPaidInSilver),
            goal => Assert.Equal(rate, (double)goal!["rewardVip"]!["value"]! / (double)goal["reward"]!["value"]!)
        );

        static bool IsPaidInSilver(JsonNode? goal) => (string)goal!["reward"]!["currency"]! == "Silver";
    }

    /// <summary>
    /// Two frags in one battle earn 10 gold, with or without VIP, so the gold balance alone tells
    /// how often the quest was paid.
    /// </summary>
    static BackendRig WithOneQuest() =>
        new(editTuning: tuning =>
            tuning["battles"]!["quests"] = JsonNode.Parse(
                """
                [[{"type": "Destroy", "name": "Frags", "amount": 2,
                   "reward": {"currency": "Gold", "value": 10}, "rewardVip": {"currency": "Gold", "value": 10}}]]
                """
            )
        );

    static BackendRig WithoutQuests() => new(editTuning: tuning => tuning["battles"]!["quests"] = new JsonArray());

    /// <summary>
    /// The defaults describe a start that a player with vehicle 1 and some fuel is granted. The
    /// whole request travels as one field named "json".
    /// </summary>
    static (string, object) Request(int vehicle = 1, int fuel = 1, int mode = 1, int map = 701) =>
        (
            "json",
            new
            {
                tank = new { tankId = vehicle },
                mapId = map,
                fuel,
                mode,
            }
        );

    static int Start(BackendRig rig, int vehicle = 1, int fuel = 1, int mode = 1) =>
        (int)rig.Call("/battle/start", Request(vehicle, fuel, mode))["battleId"]!;

    /// <summary>
    /// The id is the event's index in this call, so a test that reports in steps must keep each
    /// event at the same position; otherwise the server would take a new event for one it has
    /// already counted. The quotes are replaced last, over the finished text.
    /// </summary>
    static (string, object)[] Batch(int battle, params string[] events) =>
        [
            ("battleId", battle),
            .. events.Select((fields, id) => ("events[]", (object)$"{{{fields},'eventId':{id}}}".Replace('\'', '"'))),
        ];
}
