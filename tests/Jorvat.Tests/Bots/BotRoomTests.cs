/*
 * Checks how the number of bots in a room of ten follows the players who come, go or fail to
 * appear. The rig is tuned so that bots arrive quickly, and the tests mostly wait for a count
 * inside a client instead of for a fixed time. Two of them end the first client, which is the
 * master, so that the second has to take over the bots.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;

namespace Jorvat.Tests.Bots;

public class BotRoomTests
{
    [Theory]
    [InlineData(GameData.GameMode.Deathmatch), InlineData(GameData.GameMode.Team)]
    public void Bots_make_room_for_a_player_and_fight_on_under_him_as_master(GameData.GameMode mode)
    {
        using var rig = new BattleRig(FullOfBots);
        GameClient first = rig.InHangar(),
            second = rig.InHangar();
        rig.Enter(mode, first);
        first.Until(() => BattleController.allVehicles.Count == 10);

        rig.Enter(mode, second);
        // The second player takes the place of one bot: there are still 10 vehicles, with 8 bots
        // among them instead of 9.
        BattleRig.AssertAllSee(
            [first, second],
            (10, 8),
            () => (BattleController.allVehicles.Count, BotWatch.Bots.Count())
        );

        first.Kill();
        second.Until(() => Multiplayer.IsMaster);
        // The record starts only now, so it covers just what the bots do under the new master.
        second.Do(BotWatch.Start);
        second.Until(() => BotWatch.Kills >= 2 && BotWatch.NeverMoved.Length == 0, limitSeconds: 150);
    }

    [Fact]
    public void Reserved_places_cost_as_many_bots_and_bots_need_neither_names_nor_paths()
    {
        using var rig = new BattleRig(FullOfBots);
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        player.Do(() =>
        {
            Manager.BattleServer.botNames.names.Clear();
            Stage.Find<NavigationSurface>()!.Enabled = false;
        });
        player.Until(() => BattleController.allVehicles.Count == 10);
        // The list of names was emptied before the bots arrived, yet no two of the nine may share
        // a name.
        Assert.Equal(9, player.Get(() => BotWatch.Bots.DistinctBy(bot => bot.PlayerName).Count()));

        player.Do(() =>
        {
            Multiplayer.Room!.SetProperty(RoomKeys.ReservedPlaces, 3);
            Dispatcher.Send(EventId.RoomBusyListTrimmed, new EventInfo_SimpleEvent());
        });
        rig.Bed.Pass(0.5);
        // Ten places less the player and the three reserved ones leave 6. The number that
        // matchmaking works with must agree with the bots on the map.
        Assert.Equal((6, 6), player.Get(() => (BotWatch.Bots.Count(), MatchMaker.TotalBotsInThisRoom())));

        player.Do(() =>
        {
            Stage.Find<NavigationSurface>()!.Enabled = true;
            BotWatch.Start();
        });
        // A fighter with a good field of fire may hold his place for a minute.
        player.Until(() => Time.SinceSceneLoaded > 30 && BotWatch.NeverMoved.Length == 0, limitSeconds: 180);
    }

    [Fact]
    public void The_place_kept_for_a_player_who_never_appears_goes_back_to_a_bot()
    {
        using var rig = new BattleRig(FullOfBots);
        GameClient first = rig.InHangar(),
            second = rig.InHangar();
        rig.Enter(GameData.GameMode.Deathmatch, first);
        first.Until(() => BattleController.allVehicles.Count == 10);
        // No bot drops in by itself any more, so only the check for the minimum can fill the place.
        first.Do(() => (GameData.minBotCount, GameData.maxBotCount) = (9, 0));

        // This only sets the entry going. The second player is ended after a bot has left for him
        // and before his vehicle appears.
        BattleRig.SetOff(second);
        first.Until(() => BotWatch.Bots.Count() == 8, limitSeconds: 30);
        second.Kill();
        // One player and eight bots: the place is still held, with nobody in it.
        Assert.Equal(9, first.Get(() => BattleController.allVehicles.Count));

        first.Until(() => BotWatch.Bots.Count() == 9, limitSeconds: 90);
    }

    [Fact]
    public void Bots_start_on_the_map_under_a_master_whose_own_vehicle_appears_late()
    {
        using var rig = new BattleRig(FullOfBots);
        GameClient first = rig.InHangar(),
            second = rig.InHangar();
        rig.Enter(GameData.GameMode.Deathmatch, first);
        first.Until(() => BattleController.allVehicles.Count == 10);

        // Priority 1 puts HoldBack ahead of the listeners that come after it, and cancelling keeps
        // the event from them, so this player gets no vehicle for now.
        second.Do(() => Dispatcher.Subscribe(EventId.RelayJoinedRoom, HoldBack, priority: 1));
        BattleRig.SetOff(second);
        second.Until(() => BotWatch.Bots.Any());
        first.Kill();
        second.Until(() => Multiplayer.IsMaster);
        rig.Bed.Pass(3);
        Assert.True(second.Get(() => BattleController.MyVehicle == null));

        second.Do(() =>
        {
            // HoldBack has to go first, or it would also stop the event that is sent again on the
            // next line.
            Dispatcher.Unsubscribe(EventId.RelayJoinedRoom, HoldBack);
            Dispatcher.Send(EventId.RelayJoinedRoom, new EventInfo_SimpleEvent());
        });
        second.Until(() => BattleController.PlayerInBattle, limitSeconds: 30);

        // At once, for a bot that was never started still wakes up in the end, when it finds itself stuck.
        rig.Bed.Pass(0.1);
        Assert.Equal(
            9,
            second.Get(() => BotWatch.Bots.Count(bot => bot.BotAI!.UpdatingRoutine is { IsRunning: true }))
        );
        // A bot more than 200 away from the origin would not have been put on the map.
        Assert.Equal(0, second.Get(() => BotWatch.Bots.Count(bot => bot.SceneObject.Position.Length() > 200)));

        static void HoldBack(EventId id, EventInfo? info) => info!.CancelForNextPriority();
    }

    static void FullOfBots(JsonObject tuning)
    {
        var bots = tuning["options"]!["BotSettings"]!;
        bots["isBotsEnabled"] = true;
        // Equal lower and upper bounds take chance out of the delay.
        bots["minBotEngageDelay"] = 2;
        bots["maxBotEngageDelay"] = 2;
    }
}
