/*
 * Plays the hangar through passing days and through clocks that disagree, and checks that money,
 * upgrades, kits and VIP follow real time. Bed.Skip moves the time that the whole test bed lives
 * in, while ServerClock.Ahead and Client.Clock.Ahead shift one side against it. Tests drive the
 * client with Play scripts, change the profile with Edit, and read client state through
 * Client.Get. An offset has to be set before the step that should meet it, since the client keeps
 * running between steps.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Economy;

/// <summary>The economy as days pass, and as they only seem to.</summary>
public sealed class CalendarTests
{
    const string OpenWheel = "click btnPullPanel wait 1 click btnWheel wait 0.2";
    const string Spin = "click btnSpin until shown RewardPanel wait 1 click btnTakePrize";
    const string TakeBonus = "click btnTakeBonus wait 1";

    [Fact]
    public void Three_days_of_buying_and_collecting_leave_client_and_backend_agreed()
    {
        // The discount puts vehicles on sale, which gives OnSale something to compare from day to
        // day.
        using var rig = new HangarRig(tuning => tuning["store"]!["offers"]!["vehicleDiscount"] = 20);
        int[] OnSale() => rig.Client.Get(() => VehicleOffersController.Instance!.Offers.Keys.Order().ToArray());
        string Hangar() => rig.Client.Get(() => Stage.SceneName);

        var firstSale = OnSale();
        // Gain tells silver first and gold second, the other way round from PurchaseTests.Money:
        // the pack of 600 gold reads (0, 600).
        Assert.Equal((0, 600), rig.Gain("click btnBank wait 0.5 click korvix.600_gold/btnBuyLot click btnPay wait 2"));
        Assert.Equal((0, 100), rig.Gain($"click btnKitsMode wait 0.5 click {ProductIds.GoldKit} click btnPay wait 3"));
        rig.Gain($"{OpenWheel} {Spin} click btnCloseWheel wait 1");

        rig.ComeBackAfter(1, LevelUpAward.PageName);
        Assert.Equal((0, 10), rig.Gain("click btnAwardOk until page DailyBonus wait 1"));
        Assert.Equal((0, 3), rig.Gain(TakeBonus));
        Assert.Empty(OnSale().Intersect(firstSale));
        // A VIP purchase reloads the hangar as the premium scene, so the start script has to be
        // played again before the armory can be used.
        rig.Play("click btnVipShop wait 0.5 click korvix.1_vip/btnBuyVipOffer click btnPay");
        rig.Play($"until scene Hangar_Jorvat_Premium {HangarRig.Start}");
        Assert.Equal((-750, 0), rig.Gain("click btnArmory click btnBuy wait 1"));

        // Long enough for the day of VIP to be over, and for the module to have come.
        rig.Bed.Skip(TimeSpan.FromMinutes(1));
        rig.ComeBackAfter(1, LevelUpAward.PageName);
        Assert.Equal(("Hangar_Jorvat_Standart", false), (Hangar(), rig.Client.Get(() => ProfileInfo.IsPlayerVip)));
        // Award and bonus are taken in one script here, so their gains come as one sum.
        Assert.Equal((2500, 10), rig.Gain($"click btnAwardOk until page DailyBonus wait 1 {TakeBonus}"));
        Assert.Equal((-1750, 0), rig.Gain("click btnArmory click btnBuy until shown btnDeliverFree"));
        Assert.Equal((0, 0), rig.Gain("click btnDeliverFree wait 17"));
        // Level 2 needs both purchases to have arrived: the first over the day that passed, the
        // second through btnDeliverFree.
        Assert.Equal(2, rig.Player.Vehicles[1].ModuleLevels[Jorvat.Server.Players.ModuleKind.Cannon]);
    }

    [Fact]
    public void When_the_servers_clock_is_set_right_a_running_game_waits_no_longer_for_an_upgrade_and_can_buy_the_next()
    {
        using var rig = new HangarRig();
        // The first upgrade is bought while the server is three days ahead, so a finish time taken
        // from that clock lies three days too late once the clock is set right.
        rig.ServerClock.Ahead = TimeSpan.FromDays(3);
        rig.Client.Restart().Play("go home wait 15 click btnArmory click btnBuy wait 1");

        rig.ServerClock.Ahead = TimeSpan.Zero;
        rig.Play("wait 15 click btnBuy until shown btnDeliver wait 15");
        // Of the upgrades bought here, the last is still under way at the end; the two before it
        // make up level 2.
        rig.Play("click btnBuy until shown btnDeliver wait 123 click btnBuy until shown btnDeliver");
        Assert.Equal(2, rig.Player.Vehicles[1].ModuleLevels[Jorvat.Server.Players.ModuleKind.Cannon]);
    }

    [Fact]
    public void A_running_game_does_not_follow_a_server_whose_clock_is_not_set_and_goes_on_saving_with_it()
    {
        using var rig = new HangarRig();
        // The difference makes the server read one hour past the start of 1970, whatever the test
        // bed's own time is.
        rig.ServerClock.Ahead = DateTimeOffset.UnixEpoch.AddHours(1) - rig.Bed.Clock.GetUtcNow();
        rig.Client.Do(() => ProfileInfo.SaveToServer());
        rig.Play("wait 1");

        rig.ServerClock.Ahead = TimeSpan.Zero;
        // Gold changed on the backend has to show on the client at once, which proves that
        // profiles still pass between them after the bad clock.
        rig.Edit(player => player.Gold = 7);
        Assert.Equal(7, rig.Client.Get(() => ProfileInfo.Gold));
    }

    [Fact]
    public void Solo_play_goes_on_where_a_clock_without_a_battery_starts_in_1970()
    {
        // The test bed itself begins five minutes into 1970, so client and backend agree on the
        // odd time.
        using var bed = new Testbed(start: DateTimeOffset.UnixEpoch.AddMinutes(5));
        var client = bed.Join().Play("until page MainMenu battle 701 Team wait 1 go home");
        bed.Backend.Edit(1, player => player.Fuel = 2);
        bed.Skip(TimeSpan.FromHours(1));
        client.Restart().Play("go home");
        // At least one unit must have come back to the 2 left in the tank during the hour, and 10
        // is the tank of a player without VIP or the free vehicle.
        Assert.InRange(client.Get(() => ProfileInfo.Fuel), 3, 10);
    }

    [Theory]
    [InlineData(30), InlineData(-30)]
    public void A_day_that_begins_sooner_or_later_on_the_server_brings_its_kit(int secondsAhead)
    {
        using var rig = new HangarRig();
        var untilMidnight = rig.Bed.Clock.GetUtcNow().Date.AddDays(1) - rig.Bed.Clock.GetUtcNow().UtcDateTime;
        // Twenty seconds before midnight, a server 30 seconds ahead is already 10 seconds into the
        // new day, and one 30 seconds behind still has 50 seconds to go.
        rig.Bed.Skip(untilMidnight - TimeSpan.FromSeconds(20));
        rig.ServerClock.Ahead = TimeSpan.FromSeconds(secondsAhead);
        rig.Client.Do(() => Manager.StartAsyncRequest(Manager.Instance.CreateRequest("/player/getDailyBonus")));
        // The wait is 30 seconds for a server ahead and 30 + 30 = 60 for one behind, so that both
        // clocks end at least 10 seconds past midnight.
        rig.Play($"wait {30 - Math.Min(secondsAhead, 0)}");
        Assert.Single(rig.Client.Get(() => KitsManager.Instance!.BaseKits.ConvertAll(kit => kit.ItemId)));
    }

    [Fact]
    public void A_profile_that_comes_as_the_computer_wakes_up_leaves_the_kit_on_offer_until_midnight()
    {
        using var rig = new HangarRig();
        // Taken before the skip, so it means the midnight of the day on which the client started;
        // the ten hours must not cross it.
        var midnight = new DateTimeOffset(rig.Bed.Clock.GetUtcNow().Date.AddDays(1), TimeSpan.Zero).ToUnixTimeSeconds();
        rig.Bed.Skip(TimeSpan.FromHours(10));
        rig.Edit(_ => { });
        rig.Play("wait 2");
        // Two seconds allow for rounding and the short wait. An end reckoned from a time ten hours
        // stale would miss by 36,000.
        Assert.InRange(
            rig.Client.Get(() => KitsManager.Instance!.BaseKits.Single().AvailableTo),
            midnight - 2,
            midnight + 2
        );
    }

    [Fact]
    public void A_clock_set_forward_on_the_players_machine_brings_nothing_sooner()
    {
        using var rig = new HangarRig(tuning =>
        {
            // The upgrade and the wheel's pause must outlast the few seconds the test really
            // takes, or Holdings would change without any fault of the clock.
            tuning["catalogue"]!["modules"]![0]!["inventionTime"]![0] = 60;
            tuning["options"]!["WheelOfFortune"]!["pauseSeconds"] = 3600;
        });
        rig.Edit(player =>
        {
            // A tank that is not full and days still owed by the gold kit give a falsely passed
            // day something to add.
            player.Fuel = 2;
            player.GoldKitDaysLeft = 5;
        });
        rig.Play($"click btnArmory click btnBuy wait 1 click btnBack {OpenWheel} {Spin} click btnCloseWheel wait 1");
        var before = (rig.Purse(), Holdings());

        rig.Client.Clock.Ahead = TimeSpan.FromDays(3);
        // An edit that changes nothing still sends the profile anew, so the client handles it
        // under its wrong clock.
        rig.Edit(_ => { });
        rig.Play("wait 3");
        Assert.Equal(before, (rig.Purse(), Holdings()));

        // Starting up under the wrong clock is checked apart from meeting it in a running game.
        rig.Client.Restart().Play($"{HangarRig.Start} wait 3");
        Assert.Equal(before, (rig.Purse(), Holdings()));
        // Shows that the client's clock really was three days off, without which the equalities
        // above would prove nothing.
        Assert.Equal(3, (rig.Client.Get(() => Time.UtcNow) - rig.Bed.Clock.GetUtcNow().UtcDateTime).TotalDays);

        // Fuel is cut to whole units, as the fraction grows while seconds pass. Single also fails
        // the test if the day's kit is missing or doubled.
        string Holdings() =>
            rig.Client.Get(() =>
                $"{GUIPager.ActivePageName}, fuel {(int)ProfileInfo.Fuel}, {Shop.CurrentVehicle!.Upgrades.awaitedModule}, "
                + $"{ProfileInfo.roulettParams!["attempts"]} spins, {KitsManager.Instance!.BaseKits.Single().ItemId}"
            );
    }
}
