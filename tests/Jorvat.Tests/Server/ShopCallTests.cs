/*
 * Checks what purchases cost, when they are refused and how bought things change with time. Each
 * test builds a BackendRig, often with edited tuning so that prices are known, and sets the
 * player's money or level with rig.Edit. Gain makes a call and gives the change in silver and
 * gold, while Refused gives the error code. Deliveries, sales and paint depend on the rig's clock,
 * which the tests move with Wait.
 */
using System.Text.Json.Nodes;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Server;

public sealed class ShopCallTests
{
    [Theory]
    [InlineData("/shop/buyTank", "tankId=2", 10_000, 0)]
    [InlineData("/shop/buyTank", "tankId=14", 0, 450)]
    [InlineData("/shop/buyModule", "tankId=1 module=Cannon", 750, 0)]
    [InlineData("/shop/buyCamouflage", "tankId=1 camouflageId=1", 600, 0)]
    [InlineData("/shop/buyDecal", "tankId=1 decalId=7", 0, 5)]
    [InlineData("/shop/buyFullFuel", "", 0, 3)]
    public void A_purchase_needs_its_price_and_costs_it_once(string path, string text, int silver, int gold)
    {
        using var rig = new BackendRig(editTuning: BackendRig.NoSales);
        var fields = BackendRig.Fields(text);
        // The player is one coin short in the currency asked for, and Math.Max keeps the other at
        // 0 instead of -1. Tank 14, for example, meets 449 gold and no silver. The fuel is lowered
        // so that there is something to fill up.
        rig.Edit(player =>
        {
            player.Silver = Math.Max(0, silver - 1);
            player.Gold = Math.Max(0, gold - 1);
            player.Fuel = 2;
        });
        Assert.Equal(3000, rig.Refused(path, fields));

        rig.Edit(player => (player.Silver, player.Gold) = (silver, gold));
        Assert.Equal((-silver, -gold), rig.Gain(path, fields));
        var bought = rig.Snapshot();
        // The answer to the repeated call does not matter here, only that nothing in the snapshot
        // moves.
        rig.Call(path, fields);
        Assert.Equal(bought, rig.Snapshot());
    }

    [Theory]
    [InlineData("/shop/buyTank", "tankId=20", 1000), InlineData("/shop/buyTank", "tankId=21", 1000)]
    [InlineData("/shop/buyTank", "tankId=2", 1000)]
    [InlineData("/shop/installTank", "tankId=2", 12000), InlineData("/shop/buyModule", "tankId=2 module=Armor", 12000)]
    [InlineData("/shop/buyModule", "tankId=1 module=None", 1000)]
    [InlineData("/shop/buyCamouflage", "tankId=1 camouflageId=10", 1000)]
    [InlineData("/shop/buyCamouflage", "tankId=1 camouflageId=12", 1000)]
    [InlineData("/shop/installDecal", "tankId=1 decalId=1", 1000)]
    [
        InlineData("/shop/buyConsumable", "consumableId=7", 1000),
        InlineData("/shop/buyConsumable", "consumableId=99", 12001)
    ]
    public void Money_buys_nothing_that_is_locked_unknown_or_not_owned(string path, string fields, int error)
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        // With a million of each, lack of money cannot be the reason, so every refusal comes from
        // the goods themselves.
        rig.Edit(player => player.Silver = player.Gold = 1_000_000);
        Assert.Equal(error, rig.Refused(path, BackendRig.Fields(fields)));
    }

    [Fact]
    public void Modules_arrive_one_at_a_time_up_to_the_last_level()
    {
        using var rig = new BackendRig();
        var armour = BackendRig.Fields("tankId=1 module=Armor");
        // Index pairs each waiting time with the level held before it. The first step takes 0.2
        // minutes, that is 12 seconds: after 11 the armour is still at level 0, and one second
        // later it is delivered. Five steps lead to level 5, after which another purchase is
        // refused.
        foreach (var (level, minutes) in new[] { 0.2, 2, 5, 15, 45 }.Index())
        {
            rig.Call("/shop/buyModule", armour);
            Assert.Equal(1000, rig.Refused("/shop/buyModule", ("tankId", 1), ("module", "Engine")));
            rig.Wait(minutes * 60 - 1);
            Assert.Equal(level, (int)rig.Client.LoadProfile()["Veriz"]!["1"]!["moduleLevels"]!["Armor"]!);
            rig.Wait(1);
        }
        Assert.Equal(1000, rig.Refused("/shop/buyModule", armour));
    }

    /// <summary>
    /// The rows fit a rate taken from the shortest listed time that covers what is left: 5 gold for
    /// 10 minutes, 20 for 60, 60 for 240, rounded up. So 590 seconds cost 4.92, hence 5; 660 cost
    /// 3.67, hence 4; 3660 cost 15.25, hence 16. At 599 the rate has just risen, but the player may
    /// still see the 4 of a moment ago and pays no more. At -1 the module is already done.
    /// </summary>
    [Theory]
    [
        InlineData(30, 1),
        InlineData(590, 5),
        InlineData(599, 4),
        InlineData(660, 4),
        InlineData(3660, 16),
        InlineData(-1, 0)
    ]
    public void Hurrying_costs_by_the_time_left_and_never_more_than_was_shown(int secondsLeft, int gold)
    {
        using var rig = new BackendRig(editTuning: tuning =>
        {
            var workshop = tuning["catalogue"]!["modules"]![0]!;
            workshop["inventionTime"] = JsonNode.Parse("[10, 60, 240, 240, 240, 240]");
            workshop["speedupPrices"] = JsonNode.Parse("[5, 20, 60, 60, 60, 60]");
        });
        // Level 2 makes the third entry count, 240 minutes, from which the waiting time below is
        // worked out.
        rig.Edit(player => player.Vehicles[1].ModuleLevels[ModuleKind.Engine] = 2);
        rig.Call("/shop/buyModule", ("tankId", 1), ("module", "Engine"));
        rig.Wait(240 * 60 - secondsLeft);

        Assert.Equal((0, -gold), rig.Gain("/shop/deliverModule", ("tankId", 1)));
        // A second delivery is free and changes nothing: the level stays 3.
        Assert.Equal((0, 0), rig.Gain("/shop/deliverModule", ("tankId", 1)));
        Assert.Equal(3, rig.Player.Vehicles[1].ModuleLevels[ModuleKind.Engine]);
    }

    [Theory]
    [InlineData("tanks", "TankOffers", "/shop/buyTank", "tankId", 649)]
    [InlineData("patterns", "PatternOffers", "/shop/buyCamouflage", "camouflageId", 650)]
    [InlineData("decals", "DecalOffers", "/shop/buyDecal", "decalId", 650)]
    public void A_sale_is_rounded_as_the_client_does_and_ends_at_midnight(
        string list,
        string offers,
        string path,
        string field,
        int price
    )
    {
        // Each price needs a rig of its own, as a purchase changes the player. The argument counts
        // from the end of the offer: at -1 the sale still holds, at 0 the full 1000 is due.
        int Paid(int secondsAfterEnd)
        {
            using var rig = new BackendRig(editTuning: tuning =>
            {
                tuning["store"]!["offers"]!["vehicleDiscount"] = 35;
                tuning["store"]!["offers"]!["paintDiscount"] = 35;
                foreach (var item in tuning["catalogue"]![list]!.AsArray())
                {
                    // Some goods have one price and others a list by player group, of which the
                    // first is set.
                    var cost = item!["price"] ?? item["pricesToGroups"]![0]!;
                    cost["currency"] = "Silver";
                    cost["value"] = 1000;
                }
            });
            rig.Edit(player => player.VipUntil = int.MaxValue);
            var offer = rig.Options["DiscountOfferItems"]![offers]![0]!;
            rig.Wait((long)offer["endTime"]! - rig.Now + secondsAfterEnd);
            // For a tank this sends tankId twice; the offered one comes first and must be the one
            // that counts.
            return -rig.Gain(path, (field, offer["id"]!), ("tankId", 1)).Silver;
        }

        Assert.Equal((price, 1000), (Paid(-1), Paid(0)));
    }

    [Fact]
    public void Paint_runs_out_and_the_next_is_fitted()
    {
        using var rig = new BackendRig();
        rig.Call("/shop/buyCamouflage", ("tankId", 1), ("camouflageId", 5));
        rig.Call("/shop/buyCamouflage", ("tankId", 1), ("camouflageId", 1));
        int FittedAfter(int hours)
        {
            rig.Wait(hours * 3600 + 1);
            return (int)rig.Client.LoadProfile()["Veriz"]!["1"]!["camouflageId"]!;
        }
        // The waits add up to 23, 24 and 48 hours and a few seconds. Paint 1, bought last, is worn
        // first; paint 5 takes over when it ends and is gone a day later, which leaves 0, no
        // paint.
        Assert.Equal((1, 5, 0), (FittedAfter(23), FittedAfter(1), FittedAfter(24)));
    }

    [Fact]
    public void Consumables_come_in_packs_at_the_price_of_the_players_group()
    {
        // The 1200 is the price with the multiplier 2, which starts at 100 experience. The first
        // group, far out of reach, would make it 3000, so being listed first must not be enough.
        using var rig = new BackendRig(editTuning: tuning =>
            tuning["options"]!["GameData"]!["PricesMultipliers"] = JsonNode.Parse(
                """{"isEnabled": true, "groups": [{"multiplier": 5, "minExperience": 9000000}, {"multiplier": 2, "minExperience": 100}]}"""
            )
        );
        Assert.Equal((-1200, 0), rig.Gain("/shop/buyConsumable", ("consumableId", 1)));
        Assert.Equal(5, (int)rig.Client.LoadProfile()["Consumables"]!["1"]!["count"]!);
    }

    [Fact]
    public void A_duel_between_equals_takes_four_to_eight_hits()
    {
        using var rig = new BackendRig();
        var ratio = (double)rig.Options["GameData"]!["normDamageRatio"]!;
        var vehicles = rig.Options["TanksData"]!["tanks"]!.AsArray();
        // All 20 vehicles must be there first, or one that is missing would go unchecked below.
        Assert.Equal(Enumerable.Range(1, 20), vehicles.Select(vehicle => (int)vehicle!["id"]!).Order());
        Assert.All(
            vehicles,
            vehicle =>
                Assert.InRange(Math.Ceiling((int)vehicle!["baseArmor"]! / ((int)vehicle["baseDamage"]! * ratio)), 4, 8)
        );
    }
}
