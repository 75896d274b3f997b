/*
 * Plays the game's economy through its HTTP calls: bonuses, level awards, the wheel, purchases
 * with receipts, kits, VIP and adverts. Each test builds its own BackendRig, whose clock moves
 * only by Wait here, so days pass without delay. Gain gives the silver and gold that a call
 * brought, and Refused gives the error code of a call that has to fail. A purchase takes two
 * steps: CheckOut fetches a receipt, and /billing/purchase redeems it; Buy does both at once.
 */
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Server;

public sealed class EconomyCallTests
{
    const int Day = 86_400;

    [Fact]
    public void The_daily_bonus_is_paid_once_a_day_and_starts_over_after_a_gap()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        (int Silver, int Gold) ClaimAfter(int days)
        {
            rig.Wait(days * Day);
            return rig.Gain("/player/getDailyBonus");
        }
        // Select is lazy, so the claims run one after another as the lists are compared. The waits
        // 0, 0, 1, 1, 2 give the first day's 1000 silver, nothing for a second claim that day, 3
        // gold on day two, 2500 silver on day three and, after a skipped day, 1000 silver again.
        Assert.Equal([(1000, 0), (0, 0), (0, 3), (2500, 0), (1000, 0)], new[] { 0, 0, 1, 1, 2 }.Select(ClaimAfter));
    }

    [Theory]
    [InlineData(400), InlineData(1)]
    public void A_clock_that_ran_ahead_keeps_nobody_waiting_once_it_is_right(int daysAhead)
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        rig.Gain("/player/getDailyBonus");
        // Everything up to the next Wait happens in the wrong future, so that each timed limit
        // gets a stamp that lies ahead once the clock is right.
        rig.Wait(daysAhead * Day);
        rig.Gain("/player/getDailyBonus");
        rig.Call("/shop/buyModule", ("tankId", 1), ("module", "Cannon"), ("level", 1));
        rig.Call("/gamble/wheel/roll");
        // Sends messages until one is refused, which uses up the chat's allowance at the future
        // time.
        while ((int)rig.Client.Call("/chat/setMessage", ("room", "country"), ("message", "Hi"))["status"]! == 1) { }
        // Leaves no play money and marks today, still the future day, as the day it was last
        // counted.
        rig.Edit(player => (player.PlayMoney, player.PlayMoneyDay) = (0, player.Today.Number));

        rig.Wait(-daysAhead * Day);
        rig.Call("/gamble/wheel/reward");
        var now = new Jorvat.Server.Wire.Moment(DateTimeOffset.FromUnixTimeSeconds(rig.Now)).Stamp;
        // The delivery was begun up to 400 days ahead, yet it must be due within an hour of the
        // corrected time, not 400 days later.
        Assert.InRange(rig.Player.Vehicles[1].ModuleReadyTime - now, 1, 3600);
        Assert.True(rig.Player.Today.NextSpin - now < Day);
        // A single day ahead passes by itself.
        Assert.Equal(daysAhead > 1, rig.Gain("/player/getDailyBonus") != (0, 0));
        rig.Wait(2 * Day);
        Assert.NotEqual((0, 0), rig.Gain("/player/getDailyBonus"));
        Assert.Equal(1, rig.Player.Vehicles[1].ModuleLevels[ModuleKind.Cannon]);
        // The last two calls need the chat allowance and the play money that were used up in the
        // future.
        rig.Call("/chat/setMessage", ("room", "country"), ("message", "Hi again"));
        rig.Call("/billing/checkout", ("productId", "korvix.25_gold"));
    }

    [Fact]
    public void Each_level_is_awarded_once()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        rig.Edit(player =>
        {
            // 1499 experience has two level awards outstanding: the first call pays 400 silver and
            // 2 gold, the second 600 and 3, the third nothing. Fuel starts empty so that the
            // refill to 10 can be seen.
            player.Experience = 1499;
            player.Fuel = 0;
        });
        Assert.Equal(
            [(400, 2), (600, 3), (0, 0)],
            Enumerable.Range(0, 3).Select(_ => rig.Gain("/player/getLevelUpAward"))
        );
        Assert.Equal(10, rig.Player.Fuel);
    }

    [Fact]
    public void An_invitation_earns_fuel_once_a_day_when_the_tank_has_room()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        double InviteWith(double cans)
        {
            rig.Edit(player => player.Fuel = cans);
            rig.Call("/shop/fuelForInvite");
            return rig.Player.Fuel;
        }
        // The first invitation finds a full tank and must not use up the day's reward, since the
        // second still lifts 0 to 10. The third comes on the same day and leaves the tank at 0.
        Assert.Equal([10, 10, 0], new[] { 10.0, 0, 0 }.Select(InviteWith));
    }

    [Theory]
    [
        InlineData(1, 750, 0, 0, 0, 0),
        InlineData(2, 0, 0, 3, 0, 0),
        InlineData(3, 0, 5, 0, 0, 0),
        InlineData(4, 0, 0, 0, 5, 0),
        InlineData(6, 0, 0, 0, 0, 7)
    ]
    public void The_wheel_keeps_its_sector_until_it_is_paid_once(
        int sector,
        int silver,
        int gold,
        int kits,
        int camouflage,
        int decal
    )
    {
        // A weight of a billion makes the wanted sector as good as certain. Sectors count from 1
        // but the array from 0, hence the minus one.
        using var rig = new BackendRig(editTuning: tuning =>
            tuning["options"]!["WheelOfFortune"]!["sectors"]![sector - 1]!["weight"] = 1_000_000_000
        );
        // The second roll comes before the reward is fetched, so it must repeat the sector and
        // leave attempts at 2 instead of spending another spin.
        for (var roll = 0; roll < 2; roll++)
        {
            var wheel = rig.Call("/gamble/wheel/roll")["profileChanges"]!["WheelOfFortune"]!;
            Assert.Equal((sector, 2), ((int)wheel["sector"]!, (int)wheel["attempts"]!));
        }
        // The tuple evaluates its calls from left to right: the first reward pays, the second
        // finds nothing left.
        Assert.Equal(((silver, gold), (0, 0)), (rig.Gain("/gamble/wheel/reward"), rig.Gain("/gamble/wheel/reward")));
        var player = rig.Player;
        // Gain reports only silver and gold, so prizes of other kinds are read from the player.
        Assert.Equal(
            (kits, camouflage, decal),
            (player.Consumables.GetValueOrDefault(1), player.Vehicles[1].CamouflageId, player.Vehicles[1].DecalId)
        );
    }

    [Fact]
    public void The_wheel_rests_between_spins_and_after_the_last_of_the_day()
    {
        using var rig = new BackendRig();
        for (var spin = 0; spin < 3; spin++)
        {
            rig.Call("/gamble/wheel/roll");
            rig.Call("/gamble/wheel/reward");
            // Right after a reward the wheel still rests; a minute later the next spin is allowed.
            rig.Refused("/gamble/wheel/roll");
            rig.Wait(60);
        }
        // The minute has passed here too, so this refusal comes from the day's limit of three
        // spins.
        rig.Refused("/gamble/wheel/roll");
        rig.Wait(Day);
        rig.Call("/gamble/wheel/roll");
    }

    [Fact]
    public void A_receipt_is_honoured_once_for_its_own_product_and_player_even_much_later()
    {
        using var rig = new BackendRig(editTuning: BackendRig.NoSales);
        var hoarded = CheckOut(rig, "korvix.250_gold");
        var receipt = CheckOut(rig, "korvix.250_gold");
        // A second player on the same server, who presents a receipt that was issued to the first.
        var thief = new WireClient(rig.Http);
        thief.LoadOptions();
        Assert.Equal(7000, (int)thief.Call("/billing/purchase", receipt)["error"]!);
        // Receipt and product are swapped out in turn: a forged receipt for the right product,
        // then a real receipt for another product. Neither attempt may use up the real receipt,
        // which is redeemed below.
        Assert.Equal(7000, rig.Refused("/billing/purchase", receipt[0], ("receipt", "forged")));
        Assert.Equal(7000, rig.Refused("/billing/purchase", ("productId", "korvix.1300_gold"), receipt[1]));

        rig.Wait(40 * Day);
        rig.Client.LoadOptions();
        // These 49 checkouts and the one for receipt make 50, so hoarded is the 51st from the end
        // and is no longer known, while receipt still is.
        for (var other = 1; other < 50; other++)
            CheckOut(rig, "korvix.120_gold");
        Assert.Equal(7000, rig.Refused("/billing/purchase", hoarded));
        Assert.Equal((0, 250), rig.Gain("/billing/purchase", receipt));
        // A spent receipt answers 7001, unlike the 7000 of one that is unknown or does not fit.
        Assert.Equal(7001, rig.Refused("/billing/purchase", receipt));
        var profile = rig.Client.LoadProfile();
        Assert.Equal((11, 12), ((int)profile["Veriz"]!["6"]!["camouflageId"]!, (int)profile["MaxFuel"]!));
    }

    [Fact]
    public void Play_money_comes_by_the_day_and_is_saved_up_and_receipts_neither_stretch_it_nor_outlive_the_desk()
    {
        // The tuning lambda captures this variable and not its value, so setting it to false later
        // changes what the next Open builds.
        var deskIsOpen = true;
        using var folder = new ScratchFolder();
        BackendRig Open() =>
            new(
                PlayerPreset.Newcomer,
                tuning =>
                {
                    BackendRig.NoSales(tuning);
                    tuning["store"]!["playMoneyPerDay"] = 4;
                    tuning["store"]!["firstPlayMoney"] = 0;
                    tuning["store"]!["cashDeskIsOpen"] = deskIsOpen;
                },
                folder.Path
            );
        (string, object)[][] hoard;
        string device;
        using (var rig = Open())
        {
            device = rig.Client.Device;
            // All four checkouts succeed although the day's money covers only one of them: a
            // checkout sets no money aside, and the purchase has to check again.
            hoard = [.. Enumerable.Range(0, 4).Select(_ => CheckOut(rig, "korvix.120_gold"))];
            Assert.Equal((0, 120), rig.Gain("/billing/purchase", hoard[0]));
            Assert.Equal(3000, rig.Refused("/billing/purchase", hoard[1]));
            Assert.Equal(3000, rig.Refused("/billing/checkout", ("productId", "korvix.25_gold")));
            // One more day brings enough for the second receipt, which was refused above but not
            // spoilt by that.
            rig.Wait(Day);
            rig.Client.LoadOptions();
            Assert.Equal((0, 120), rig.Gain("/billing/purchase", hoard[1]));

            rig.Wait(30 * Day);
            rig.Client.LoadOptions();
            // Thirty days of saving pay for a pack that one day's money could not; afterwards even
            // an old receipt finds too little left.
            Assert.Equal((0, 1300), Buy(rig, "korvix.1300_gold"));
            Assert.Equal(3000, rig.Refused("/billing/purchase", hoard[2]));
        }

        deskIsOpen = false;
        using var closed = Open();
        // Same folder and same device make this the same player, so the receipt is refused because
        // of the closed desk and not because of its owner.
        closed.Client.Device = device;
        closed.Client.LoadOptions();
        Assert.Equal(7000, closed.Refused("/billing/purchase", hoard[3]));
    }

    [Theory]
    [InlineData("korvix.gold_kit"), InlineData("korvix.vip_kit"), InlineData("korvix.vehicle_kit")]
    public void A_newcomer_can_pay_for_any_one_starter_kit_on_his_first_day(string kit)
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        Buy(rig, kit);
        Assert.Contains(kit, rig.Player.BoughtStarterKits);
        // The kit has taken so much of the first day's money that the 120 gold pack is out of
        // reach.
        Assert.Equal(3000, rig.Refused("/billing/checkout", ("productId", "korvix.120_gold")));
    }

    [Fact]
    public void The_days_kit_is_one_that_a_newcomer_can_pay_for_and_later_takes_its_turn_at_any_price()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        string KitOf(WireClient client) => (string)client.LoadProfile()["Kits"]!["Base"]![0]!["itemId"]!;
        HashSet<string> seen = [];
        for (var day = 0; day < 6; day++, rig.Wait(Day))
        {
            // Somebody joins afresh each day and must be able to check out the kit he is shown,
            // while the rig's own player, older by then, is shown the kits in turn: three
            // different ones within six days.
            var newcomer = rig.Join();
            Assert.Equal(1, (int)newcomer.Call("/billing/checkout", ("productId", KitOf(newcomer)))["status"]!);
            seen.Add(KitOf(rig.Client));
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void A_bank_offer_gives_what_it_announces_until_its_limit()
    {
        using var rig = new BackendRig();
        var offer = rig.Options["DiscountOfferItems"]!["BankOffers"]![0]!;
        var id = (string)offer["id"]!;
        var raised = (int)offer["price"]!["value"]!;
        var normal = (int)
            rig.Options["DonateCatalog"]!.AsArray().Single(product => (string)product!["id"]! == id)!["price"]![
                "value"
            ]!;

        Assert.True(raised > normal);
        // The offer holds for two purchases; the third pays the catalogue's normal amount.
        Assert.Equal([raised, raised, normal], Enumerable.Range(0, 3).Select(_ => Buy(rig, id).Gold));
        Assert.True((bool)rig.Client.LoadProfile()["IsGoldDiscountLimitReached"]!);
    }

    [Fact]
    public void An_offer_stays_with_its_receipt_overnight_but_hoarded_receipts_get_it_no_more_often()
    {
        using var rig = new BackendRig();
        var offer = rig.Options["DiscountOfferItems"]!["BankOffers"]![0]!;
        var receipts = Enumerable.Range(0, 5).Select(_ => CheckOut(rig, (string)offer["id"]!)).ToList();

        rig.Wait(Day);
        rig.Client.LoadOptions();
        // Five receipts were made while the offer ran, but only two of them bring the raised
        // amount the next day.
        Assert.Equal(
            2,
            receipts.Count(receipt => rig.Gain("/billing/purchase", receipt).Gold == (int)offer["price"]!["value"]!)
        );
        // Yesterday's receipts have not used up the limit of the new day.
        Assert.False((bool)rig.Client.LoadProfile()["IsGoldDiscountLimitReached"]!);
    }

    [Theory]
    [InlineData("korvix.gold_kit", 1), InlineData("korvix.supply_kit", 3)]
    public void Hoarded_receipts_bring_no_more_kits_than_are_for_sale(string kit, int limit)
    {
        using var rig = new BackendRig();
        // Waits for the day on which the supply kit is for sale, as the base kit changes daily.
        while ((string)rig.Client.LoadProfile()["Kits"]!["Base"]![0]!["itemId"]! != "korvix.supply_kit")
            rig.Wait(Day);
        var receipts = Enumerable.Range(0, 50).Select(_ => CheckOut(rig, kit)).ToList();
        // The newest receipts are the ones that count: with a limit of 3, the first 47 answer 7001
        // and the last three succeed. The new int[limit] stands for their zeros, which is what a
        // missing error becomes.
        Assert.Equal(
            [.. Enumerable.Repeat(7001, 50 - limit), .. new int[limit]],
            receipts.Select(receipt => (int?)rig.Client.Call("/billing/purchase", receipt)["error"] ?? 0)
        );
    }

    [Fact]
    public void Vip_is_renewed_with_extra_days_and_takes_its_fuel_cans_when_it_ends()
    {
        using var rig = new BackendRig(editTuning: BackendRig.NoSales);
        Buy(rig, "korvix.3_vip");
        Buy(rig, "korvix.3_vip");
        // The first purchase gives 3 days and the renewal 4, counted from the end of the first, so
        // VIP lasts 7 days from now.
        Assert.Equal((rig.Now + (3 + 4) * Day, 12), (rig.Player.VipUntil, rig.Player.Fuel));
        // The clock now stands exactly at VipUntil, and that moment already counts as ended: the
        // two extra cans are gone.
        rig.Wait(7 * Day);
        Assert.Equal(10, (double)rig.Client.LoadProfile()["Fuel"]!);
    }

    [Fact]
    public void The_gold_kit_is_sold_once_and_pays_each_day()
    {
        using var rig = new BackendRig();
        Assert.Equal((0, 100), Buy(rig, "korvix.gold_kit"));
        Assert.Equal(7000, rig.Refused("/billing/checkout", ("productId", "korvix.gold_kit")));
        Assert.False((bool)rig.Client.LoadProfile()["Kits"]!["Newbie"]!["korvix.gold_kit"]!["needToShow"]!);

        var paid = 0;
        for (var day = 0; day < 35; day++, rig.Wait(Day))
            paid += rig.Gain("/player/getNewbieGoldKitReward").Gold + rig.Gain("/player/getNewbieGoldKitReward").Gold;
        Assert.Equal(300, paid);
    }

    [Fact]
    public void Every_day_has_sales_and_a_kit_that_holds_what_it_shows()
    {
        using var rig = new BackendRig();
        for (var day = 0; day < 3; day++, rig.Wait(Day))
        {
            var sales = rig.Client.LoadOptions()["DiscountOfferItems"]!
                .AsObject()
                .Select(list => list.Value)
                .OfType<JsonArray>()
                .ToList();
            // Lists whose first entry has already ended do not count, so each day needs five sales
            // that are still running.
            Assert.Equal(5, sales.Count(list => (long)list[0]!["endTime"]! > rig.Now));
            var kit = rig.Client.LoadProfile()["Kits"]!["Base"]![0]!;
            Assert.Equal(((int)kit["silver"]!, (int)kit["gold"]!), Buy(rig, (string)kit["itemId"]!));
            // A kit without a tank has a tankId below 1; Max then turns the check to tank 1, which
            // the player has anyway.
            Assert.Contains(Math.Max(1, (int)kit["tankId"]!), rig.Player.Vehicles.Keys);
        }
    }

    [Fact]
    public void An_advert_hurries_only_a_delivery_that_is_near()
    {
        using var rig = new BackendRig();
        rig.Edit(player => player.Vehicles[1].ModuleLevels[ModuleKind.Cannon] = 4);
        rig.Call("/shop/buyModule", ("tankId", 1), ("module", "Cannon"));
        // The delivery has only just begun and is too far off for an advert; after half an hour
        // the same call completes it and the cannon reaches level 5.
        Assert.Equal(9003, rig.Refused("/ads/watching/finished", ("screen", "delivery")));
        rig.Wait(30 * 60);
        Assert.Equal(
            5,
            (int)
                rig.Call("/ads/watching/finished", ("screen", "delivery"))["profileChanges"]!["Veriz"]!["1"]![
                    "moduleLevels"
                ]!["Cannon"]!
        );
    }

    /// <summary>
    /// Gives the two arguments of /billing/purchase in a fixed order, product first and receipt
    /// second, as some tests replace one of them by its index.
    /// </summary>
    static (string, object)[] CheckOut(BackendRig rig, string product) =>
        [
            ("productId", product),
            ("receipt", (string)rig.Call("/billing/checkout", ("productId", product))["receipt"]!),
        ];

    static (int Silver, int Gold) Buy(BackendRig rig, string product) =>
        rig.Gain("/billing/purchase", CheckOut(rig, product));
}
