/*
 * Lets time run past the end of rents, deliveries, kits, refuelling and battles, and checks what
 * the player then finds. The tests shorten lifetimes through the tuning or move the clock, with
 * the client running, asleep or shut down. Scripted waits and sleep pass with the client there,
 * while Quit, Skip and Restart model a player who was away. Announcements are counted in
 * SettingsStore, because those counts outlive a restart of the client.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Hangar;

/// <summary>What runs out or arrives is gone or there, also for a player who is looking at it, or away.</summary>
public sealed class PassingTimeTests
{
    [Theory]
    [InlineData("closed"), InlineData("in battle")]
    public void What_ended_out_of_sight_is_announced_once_in_the_hangar(string meanwhile)
    {
        // Lifetimes are in hours, so 60.0 / 3600 is a rent of one minute.
        using var rig = new HangarRig(tuning => tuning["catalogue"]!["patterns"]![0]!["lifetime"] = 60.0 / 3600);
        rig.Play("click btnPattern click btnBodykit_1 click btnRent wait 1 click btnBack");
        rig.Play("click btnArmory click btnBuy wait 1 click btnBack");
        // Subscribed only after the purchases, so that the counters cover just what happens out of
        // sight.
        Listen();
        if (meanwhile == "closed")
        {
            rig.Client.Quit();
            rig.Bed.Skip(TimeSpan.FromDays(20));
            rig.Client.Restart();
            // The restarted client has lost its subscriptions; they are renewed before the hangar
            // loads, or the announcement would be missed.
            Listen();
            rig.Play("until scene Hangar wait 5");
        }
        else
            rig.Play("battle 701 Team wait 70 go home wait 3");
        Assert.Equal((1, 1, 1, 0), State());

        rig.Client.Restart();
        Listen();
        rig.Play("until scene Hangar wait 5");
        // The counters were kept over the restart, so a repeated announcement would show as 2
        // here.
        Assert.Equal((1, 1, 1, 0), State());

        // Adds one to a stored counter, named after the event, each time the client announces an
        // arrival or an ending.
        void Listen() =>
            rig.Client.Do(() =>
            {
                foreach (var news in (EventId[])[EventId.ModuleReceived, EventId.PatternExpired])
                    Dispatcher.Subscribe(
                        news,
                        (id, _) => SettingsStore.SetInt($"{id}", SettingsStore.GetInt($"{id}") + 1)
                    );
            });

        (int Arrivals, int Endings, int Level, int Paint) State() =>
            rig.Client.Get(() =>
                (
                    SettingsStore.GetInt($"{EventId.ModuleReceived}"),
                    SettingsStore.GetInt($"{EventId.PatternExpired}"),
                    Shop.CurrentVehicle!.GetModuleLevel(TankModuleInfos.ModuleType.Cannon),
                    Shop.CurrentVehicle.Upgrades.CamouflageId
                )
            );
    }

    [Fact]
    public void Paint_that_another_computer_has_fitted_outlasts_a_rent_that_ended_on_this_one()
    {
        using var rig = new HangarRig(tuning => tuning["catalogue"]!["patterns"]![0]!["lifetime"] = 60.0 / 3600);
        rig.Play("click btnPattern click btnBodykit_1 click btnRent wait 1 click btnBack");
        rig.Client.Quit();
        rig.Bed.Skip(TimeSpan.FromMinutes(2));
        // Edits the backend directly, because HangarRig.Edit would also ask the client to save,
        // and the client is shut down.
        rig.Bed.Backend.Edit(
            1,
            player =>
            {
                player.Vehicles[1].OwnedCamouflages.AddRange([new(2, 24, 4e9), new(3, 24, 4e9)]);
                player.Vehicles[1].CamouflageId = 3;
            }
        );
        rig.Client.Restart().Play("until scene Hangar wait 5");
        // The minute's rent of paint 1 has run out by now. Clearing it away must not touch paint
        // 3, which was fitted meanwhile.
        Assert.Equal(3, rig.Client.Get(() => Shop.CurrentVehicle!.Upgrades.CamouflageId));
    }

    [Fact]
    public void In_the_paint_shop_a_spare_rent_ends_and_the_bars_show_a_module_that_arrives()
    {
        // Only the first pattern is cut to 20 seconds; the second keeps its usual lifetime and is
        // still rented when the first ends.
        using var rig = new HangarRig(tuning => tuning["catalogue"]!["patterns"]![0]!["lifetime"] = 20.0 / 3600);
        float Damage() => rig.Client.Get(() => MenuController.Instance!.attackBar!.PrimaryValue);
        rig.Play("click btnArmory click btnBuy wait 1 click btnBack");
        rig.Play("click btnPattern click btnBodykit_1 click btnRent wait 1 click btnBodykit_2 click btnRent wait 1");
        var before = Damage();

        // 70 seconds cover both the end of the short rent and the arrival of the module, without
        // leaving the paint shop.
        rig.Play("click btnBodykit_1 wait 70");

        Assert.True(Damage() > before);
        // The ended paint is offered for rent again, although it is not the one fitted last.
        Assert.Equal((true, false), (rig.Shows("RentBox"), rig.Shows("RentedBox")));
        var silver = rig.Player.Silver;
        rig.Play("click btnRent wait 1");
        // Renting again costs silver again, so the old rent has really ended on the backend too.
        Assert.True(rig.Player.Silver < silver);
    }

    [Fact]
    public void A_night_with_the_lid_closed_fills_the_tank_and_brings_the_new_day()
    {
        using var rig = new HangarRig();
        rig.Edit(player => player.Fuel = 0.5);
        // 50000 seconds are almost 14 hours, enough to fill the tank from 0.5 and to deliver the
        // module.
        rig.Play("click btnArmory click btnBuy wait 1 sleep 50000 wait 3");
        // The new day does not pull the player out of the shop; the bonus page waits until he goes
        // back.
        Assert.Equal(
            (ModuleShop.PageName, 10, 1),
            (
                rig.Page,
                rig.Client.Get(() => (int)ProfileInfo.Fuel),
                rig.Client.Get(() => Shop.CurrentVehicle!.GetModuleLevel(TankModuleInfos.ModuleType.Cannon))
            )
        );
        rig.Play("click btnBack until page DailyBonus wait 1 click btnTakeBonus wait 1 battle 701 Team");
    }

    [Fact]
    public void A_battle_that_was_slept_through_ends_with_its_result()
    {
        using var rig = new HangarRig();
        // Eight hours asleep, far beyond the battle's end; the client has to find the result on
        // waking.
        rig.Play("battle 701 Team wait 2 sleep 28800 until shown btnEnd");
        Assert.Equal("The battle is over", rig.Client.Reads("Verdict"));
        Assert.True(rig.Shows("lblScoresAtLeaving"));
        rig.Play("click btnEnd until scene Hangar wait 2 go home battle 701 Team");
        // A new battle must not inherit the finished state of the one slept through.
        Assert.False(rig.Client.Get(() => BattleController.IsBattleFinished));
    }

    [Fact]
    public void The_page_that_sells_fuel_stays_when_the_tank_is_full()
    {
        using var rig = new HangarRig();
        // A tenth of a unit short, so that the tank fills while the page is open.
        rig.Edit(player => player.Fuel = 9.9);
        rig.Client.Do(() => RefillGasTank.instance!.ShowRefillGasTankWindow());
        rig.Client.Until(() => ProfileInfo.IsFullTank, 120);
        rig.Play("wait 2");
        Assert.Equal(
            (RefillGasTank.PageName, "0:00"),
            (rig.Page, rig.Client.Get(() => RefillGasTank.instance!.timer.Text))
        );
    }

    [Fact]
    public void A_newcomers_kits_leave_the_bank_after_their_days()
    {
        using var rig = new HangarRig();
        var end = DateTimeOffset.FromUnixTimeSeconds(rig.Player.Joined).AddDays(7);
        // Stops 20 seconds before the kits end, which leaves time to open the details page while
        // they are still on sale.
        rig.Bed.Skip(end - rig.Bed.Clock.GetUtcNow() - TimeSpan.FromSeconds(20));
        rig.Play("wait 3 go home click btnBank click btnKitsMode wait 0.5 click gold_kit/btnKitDetails wait 0.5");
        Assert.Equal("gold_kit_details", rig.Page);
        rig.Play("wait 20");
        // The page of a kit that is gone closes by itself and gives way to the main menu.
        Assert.Equal(GUIPager.MainMenu, rig.Page);
        rig.Play("click btnBank click btnKitsMode wait 0.5");
        Assert.Equal((true, false), (rig.Shows("BaseKit"), rig.Shows("gold_kit")));
    }
}
