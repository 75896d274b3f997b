/*
 * Follows the player from the hangar into battle: fuel, the choice of map, the first battle and
 * the meeting of two players in one room. Most tests script a client through HangarRig, or several
 * through BattleRig, with step strings, then compare what the client shows with what the backend
 * holds. The later tests cover what time does in the hangar: refuelling, the daily double
 * experience and the clock that stops on leaving.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Hangar;

public sealed class BattleEntryTests
{
    [Fact]
    public void An_empty_tank_leads_to_the_refill_and_a_full_one_into_the_battle()
    {
        using var rig = new HangarRig();
        rig.Edit(player => player.Fuel = 0.5);
        var gold = rig.Player.Gold;

        // Half a unit is too little for a battle, so the second press of the button opens the
        // refill page instead of starting one.
        rig.Play("click btnToBattle wait 1 click btnTakeMap click btnToBattle until page RefillGasTank");
        Assert.False(rig.Shows("btnInviteForFuel"));
        rig.Play(
            "click btnRefill until page ConsumablesPage click btnToBattle until BattleController.MyVehicle wait 2"
        );

        Assert.True(rig.Client.Get(() => GameData.IsMode(GameData.GameMode.Deathmatch)));
        // The refill costs 3 gold, and the battle then takes fuel from the full tank. The cast
        // drops the fraction, so small gains over time do not matter.
        Assert.Equal((gold - 3, 9), (rig.Player.Gold, (int)rig.Player.Fuel));
    }

    [Fact]
    public void The_first_battle_starts_at_once_but_not_without_an_open_map()
    {
        using var open = new HangarRig();
        // Without this key the client takes the battle for the player's first and skips the map
        // page.
        open.Client.Do(() => SettingsStore.Delete(HangarController.FirstBattleKey));
        open.Play("click btnToBattle until scene scnb_Jorvat_1");

        using var closed = new HangarRig();
        closed.Client.Do(() =>
        {
            SettingsStore.Delete(HangarController.FirstBattleKey);
            // The maps are closed in the client's loaded list, not in the tuning, so the hangar
            // has to be reloaded afterwards for the change to be acted on.
            foreach (var map in GameData.mapsList.Cast<Dictionary<string, object?>>())
                map["isEnabled"] = false;
            Stage.Load(Stage.SceneName);
            HangarController.IsHangarReloadRequired = true;
        });
        closed.Play("wait 3 click btnToBattle wait 1 click btnTakeMap");

        // With no map to start, the button falls back to the map page, and taking a map there
        // leads nowhere.
        Assert.Equal("MapSelection", closed.Page);
        // The key is still missing, so the first battle remains to be fought, and the draw gives
        // null instead of a closed map.
        Assert.Equal(
            (false, true),
            closed.Client.Get(() =>
                (SettingsStore.Has(HangarController.FirstBattleKey), MapFramesCreator.GetMapForBattle(1000) is null)
            )
        );
    }

    [Fact]
    public void Only_open_maps_are_taken_or_drawn()
    {
        using var rig = new HangarRig(tuning =>
        {
            // Index 1 is map 702, now beyond the player's level, and index 2 is map 703, now
            // disabled.
            var maps = tuning["options"]!["Maps"]!;
            maps[1]!["mapLevel"] = 40;
            maps[2]!["isEnabled"] = false;
        });
        // 1000 asks for a random map. Eight maps remain, 701 and 704 to 710; in 200 even draws the
        // chance that one of them never comes up is far below one in a billion.
        Assert.Equal(
            [701, .. Enumerable.Range(704, 7)],
            rig.Client.Get(() =>
                Enumerable
                    .Range(0, 200)
                    .Select(_ => (int)MapFramesCreator.GetMapForBattle(1000)!)
                    .Distinct()
                    .Order()
                    .ToArray()
            )
        );

        rig.Play("click btnToBattle wait 1");
        Assert.DoesNotContain(
            "scnb_Jorvat_2",
            rig.Client.Get(() => ScreenReport.Pressables().Select(item => item.SceneObject.Name).ToArray())
        );
        // The first click only selects the random map and the page stays; the second click takes
        // it.
        rig.Play("scroll random_map wait 1 click random_map wait 2");
        Assert.Equal("MapSelection", rig.Page);
        rig.Play("click random_map");
        // The choice is remembered as 1000, not as the map that a draw would give.
        Assert.Equal(("ConsumablesPage", 1000), (rig.Page, rig.Client.Get(() => ProfileInfo.lastMapId)));
    }

    [Fact]
    public void The_map_page_counts_the_players_on_each_map_and_gives_way_after_forty_seconds()
    {
        using var rig = new BattleRig(NoQuests);
        var (host, guest) = (rig.InHangar(), rig.InHangar());
        guest.Play("until page MainMenu click btnToBattle wait 1");
        string CountOn(GameManager.MapId map) =>
            guest.Get(() => MapFramesCreator.GetMapItemById(map)!.lblPlayersCount.Text);
        // Read before the host enters, so that the "1" below can only come from the host.
        Assert.Equal("0", CountOn(GameManager.MapId.scnb_Jorvat_1));

        // The host enters in the guest's own mode, so that both look at the same kind of battle.
        rig.Enter(guest.Get(() => GameData.Mode), host);
        Assert.Equal(("1", "0"), (CountOn(GameManager.MapId.scnb_Jorvat_1), CountOn(GameManager.MapId.scnb_Jorvat_2)));

        Assert.True(guest.Sees("lblMapsCloseIn"));
        guest.Until(() => GUIPager.ActivePageName == GUIPager.MainMenu, 40);
        // A countdown at 0 or 1 shows that the page closed because its time ran out, not for
        // another reason.
        Assert.InRange(guest.Get(() => MapFramesCreator.Instance!.timeLeft!.CurrentCount), 0, 1);
    }

    [Fact]
    public void Two_who_leave_the_hangar_a_second_apart_meet_though_neither_saw_a_room()
    {
        using var rig = new BattleRig(NoQuests);
        GameClient[] friends = [rig.InHangar(), rig.InHangar()];
        // Both pass the map page before either starts, so neither can have seen a room to join.
        foreach (var friend in friends)
            friend.Play("until page MainMenu click btnToBattle wait 1 click btnTakeMap");

        // Each start is followed by a second of waiting, which puts the second player one second
        // behind the first.
        foreach (var friend in friends)
            friend.Play("click btnToBattle wait 1");

        foreach (var friend in friends)
            friend.Until(() => BattleController.PlayerInBattle);
        Assert.Equal(1, rig.Bed.Network.RoomCount);
    }

    /// <summary>
    /// One unit takes the period in seconds: 1500 / 600 = 2.5 on top of 3 gives 5.5. The sum stops
    /// at the maximum of 10, and negative time takes nothing away. With a period of 0, any positive
    /// time fills the tank, while no time adds nothing.
    /// </summary>
    [Theory]
    [
        InlineData(600, 1500, 5.5),
        InlineData(600, 1e6, 10),
        InlineData(600, -900, 3),
        InlineData(0, 1, 10),
        InlineData(0, 0, 3)
    ]
    public void Time_becomes_fuel(int period, double seconds, double fuel) =>
        Isolated.Run(() =>
        {
            GameData.refuellingTime = period;
            ProfileInfo.MaxFuel = 10;
            ProfileInfo.Fuel = 3;
            Refuelling.Credit(seconds);
            Assert.Equal(fuel, ProfileInfo.Fuel);
        });

    [Fact]
    public void Fuel_keeps_in_step_with_the_backend_through_saves_and_a_restart()
    {
        using var rig = new HangarRig(tuning => tuning["options"]!["HangarController"]!["refuellingTime"] = 20);
        rig.Edit(player => player.Fuel = 1);
        var start = rig.Bed.Clock.GetUtcNow();
        rig.Play("wait 20");
        // The empty change is there for its side effect: Edit makes the client save to the server
        // midway.
        rig.Edit(_ => { });
        rig.Client.Quit();
        rig.Bed.Skip(TimeSpan.FromSeconds(60));
        rig.Client.Restart().Play(HangarRig.Start);

        // One unit takes 20 seconds, so after about 80 seconds roughly 5 is expected. The
        // tolerance of 0.2 stands for 4 seconds of drift; losing or doubling the minute offline
        // would be an error of 3.
        Assert.Equal(
            1 + (rig.Bed.Clock.GetUtcNow() - start).TotalSeconds / 20,
            rig.Client.Get(() => ProfileInfo.Fuel),
            0.2
        );
    }

    [Fact]
    public void Double_experience_comes_back_once_a_day()
    {
        using var rig = new HangarRig();
        // Takes the bonus away, sets the next day that many seconds from now and counts the
        // doubled vehicles after two seconds. An argument of 0 leaves the next day as it is.
        int DoubledAfter(double untilNextDay)
        {
            rig.Client.Do(() =>
            {
                ProfileInfo.doubleExpVehicles.Clear();
                ProfileInfo.dailyBonusIsObtained = false;
                if (untilNextDay != 0)
                    ProfileInfo.nextDayServerTime = GameData.CorrectedCurrentTimeStamp + untilNextDay;
            });
            rig.Play("wait 2");
            return rig.Client.Get(() => ProfileInfo.doubleExpVehicles.Count);
        }

        // The calls run from left to right and the third depends on the second: once the new day
        // has come, its time must have moved on, so clearing the list again brings nothing back.
        Assert.Equal((0, 1, 0), (DoubledAfter(100), DoubledAfter(-1), DoubledAfter(0)));
    }

    [Fact]
    public void Leaving_without_server_time_still_stops_the_hangars_clock()
    {
        using var rig = new HangarRig();
        rig.Client.Do(() =>
        {
            // The value is written by reflection, so the test does not depend on the setter being
            // accessible.
            typeof(GameData).GetProperty(nameof(GameData.timeGettingError))!.SetValue(null, true);
            // 5 is a marker: without server time the visit must not be stamped, so it has to be
            // unchanged at the end.
            ProfileInfo.lastVisit = 5;
            Stage.Register(Loading.SceneName, () => []);
            Loading.gotoLoadingScene();
        });
        rig.Bed.Tick();
        Assert.Equal((true, 5), rig.Client.Get(() => (HangarController.Instance is null, ProfileInfo.lastVisit)));
    }

    /// <summary>
    /// An empty list keeps quests from adding to what the tests measure.
    /// </summary>
    static void NoQuests(JsonObject tuning) => tuning["battles"]!["quests"] = new JsonArray();
}
