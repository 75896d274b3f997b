/*
 * Plays battles against a scripted backend and checks how the client reports them: events are
 * numbered, gathered into batches, sent again after a loss, and closed by an end that is reported
 * once. Each test signs in through a ScriptedBackend, which can drop, replace or withhold answers,
 * and then calls Start to enter an offline room and open the battle. Time moves only through Pass
 * and Tick, so the waits decide which batch has gone out. Batches turns the recorded requests into
 * short texts to compare.
 */
using System.Text.Json;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Relay.Rooms;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Backend;

public class BattleServerTests
{
    const string Events = "/battle/events";

    static BattleServer Battle => Manager.BattleServer;

    [Fact]
    public void A_battle_is_reported_in_batches_and_brings_its_result() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            var fuel = ProfileInfo.Fuel;
            var experience = ProfileInfo.Experience;
            Assert.True(Start());
            Assert.Equal(fuel - 1, ProfileInfo.Fuel, 0.1);
            Assert.NotEmpty(Battle.botNames.names);

            Battle.StartTimer(0);
            Battle.StartTimer(1);
            // Nothing may go out in the first 19 seconds. The first batch follows within the next
            // 2 and is dropped, so it has to be sent again.
            Pass(19);
            Assert.Empty(rig.Calls(Events));
            rig.Drop(Events);
            Pass(2);
            Battle.Kill(victimId: 900, experience: 50);
            Pass(2);
            List<bool> ends = [];
            Battle.EndBattle("NormalDisconnectForUserRequest", ends.Add);
            // The battle is already ending, so neither this call nor the one after the end may
            // report anything; the list stays at a single true.
            Battle.EndBattle("FailureDisconnect", ends.Add);
            Assert.True(Battle.IsWaitingForBattleEnd);
            Tick(5);
            Battle.EndBattle("FailureDisconnect", ends.Add);

            // The lost batch comes back with its event still numbered 0 and the kill added behind
            // it. Numbering goes on across batches, so the end is 2.
            Assert.Equal(["0 begin", "0 begin, 1 kill", "2 end"], Batches(rig));
            Assert.Equal([true], ends);
            Assert.Equal((false, false, 1), (Battle.IsWaitingForBattleEnd, GameData.InBattle, Battle.result.frags));
            Assert.True(ProfileInfo.Experience > experience);
        });

    [Theory]
    [InlineData(3, true), InlineData(4, false)]
    public void The_end_is_tried_four_times_two_seconds_apart(int failures, bool delivered) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            Start();
            rig.Drop(Events, failures);
            // Starts as null so that a callback that never comes differs from one that says false.
            bool? outcome = null;
            Battle.EndBattle("FailureDisconnect", ok => outcome = ok);
            // Five seconds cover the attempts at 0, 2 and 4 seconds. The fourth falls into the
            // next ten, and there is no fifth.
            Pass(5);
            Assert.Equal((3, true), (rig.Calls(Events).Length, Battle.IsWaitingForBattleEnd));
            Pass(10);
            // Only when all four attempts fail does a question come up. It is answered with No,
            // after which the battle counts as over even though its end was not delivered.
            Assert.Equal(!delivered, ScriptedBackend.TakeBox(MessageBox.Answer.No).StartsWith("Question"));
            Assert.Equal(4, rig.Calls(Events).Length);
            Assert.Equal(delivered, outcome);
            Assert.False(Battle.IsWaitingForBattleEnd);
            Assert.False(GameData.InBattle);
            Assert.Equal(delivered ? 0 : 1, TakeErrors().Length);
        });

    /// <summary>
    /// The first two cases refuse the start or give no usable battle id; the other two accept it
    /// and turn down the events. Only the latter announce a closed battle and log an error.
    /// </summary>
    [Theory]
    [InlineData("/battle/start", "{'status':0,'error':1000}"), InlineData("/battle/start", "{'status':1,'battleId':0}")]
    [InlineData(Events, "{'status':0,'error':6001}"), InlineData(Events, "{'status':0,'error':6004}")]
    public void A_battle_the_backend_does_not_hold_blocks_nothing(string path, string answer) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            var closed = false;
            SignalManager.Bus.Subscribe<SignalResponseBattleClosed>(() => closed = true);
            rig.Answer(path, answer);
            Start();
            Battle.EndBattle("FailureDisconnect");
            Tick(5);
            Assert.Equal((false, false, path == Events), (Battle.IsWaitingForBattleEnd, GameData.InBattle, closed));
            Assert.Equal(
                closed ? 1 : 0,
                TakeErrors().Count(error => error.Contains("Battle ended. Server error: BATTLE_"))
            );

            // This death falls between two battles. The last batch being "0 end" shows that it was
            // not kept and that numbering starts again with the new battle.
            Battle.Death(killerId: 900);
            Start();
            Battle.EndBattle("FailureDisconnect");
            Tick(5);
            Assert.Equal("0 end", Batches(rig)[^1]);
        });

    /// <summary>
    /// The first case has no progress to tell, and a Mileage quest is left alone by the answer even
    /// when it is complete. The other two move on, and completion is announced after the update.
    /// </summary>
    [Theory]
    [InlineData("Collect", 0, false, ""), InlineData("Mileage", 9, true, "")]
    [InlineData("Collect", 1, false, "BattleQuestUpdated")]
    [InlineData("Collect", 9, true, "BattleQuestUpdated QuestCompleted")]
    public void A_batch_answer_moves_the_quest_on(string type, int progress, bool isComplete, string events) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            Start();
            // Takes the goal the server gave player 1 and changes only its type, so the rest of
            // the answer stays realistic.
            var goal = rig.Server.Read(1).Battle!.Quest!.Quest with { Type = type };
            var current = new Jorvat.Server.Battles.DailyQuest(1, goal)
            {
                Progress = progress,
                IsComplete = isComplete,
            };
            var json = JsonSerializer.Serialize(current, JsonSerializerOptions.Web);
            var heard = ScriptedBackend.Hear(EventId.BattleQuestUpdated, EventId.QuestCompleted);
            rig.Answer(Events, $"{{'status':1,'quest':{{'current':{json}}}}}");
            // Gives the batch something to carry; 21 seconds are enough for it to be sent and its
            // scripted answer to be read.
            Battle.Death(killerId: 900);
            Pass(21);
            Assert.Equal(events, string.Join(' ', heard));
        });

    [Fact]
    public void An_unanswered_start_is_waited_for_until_its_time_is_up() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            rig.KeepSilent("/battle/start");
            Start();
            Assert.True(Battle.IsWaitingForBattleStart);
            // One second past the limit of the web request. Start returned false before that,
            // because its callback had not come.
            Pass(EngineWebRequestWrapper.TimeLimit + 1);
            Assert.False(Battle.IsWaitingForBattleStart || GameData.InBattle);
        });

    [Fact]
    public void Controller_shares_ignore_the_screen_controls_under_the_mouse()
    {
        var shares = new ControllerShares();
        // The keyboard counts from 10 to 11 and the mouse from 11 to 14, as the custom controller
        // at 12 does not interrupt it. That makes 1 and 3 out of 4.
        shares.Start(ControllerKind.Keyboard, 10);
        shares.Use(ControllerKind.Mouse, 11);
        shares.Use(ControllerKind.Custom, 12);
        Assert.Equal(new Dictionary<string, float> { ["Keyboard"] = 0.25f, ["Mouse"] = 0.75f }, shares.Stop(14));
    }

    /// <summary>
    /// Enters an offline room if there is none, so a second call in the same test starts another
    /// battle in the same room. Returns what the callback reported within three ticks, which is
    /// false when no answer has come by then. Each start costs 1 fuel.
    /// </summary>
    static bool Start()
    {
        if (!Multiplayer.InRoom)
        {
            Multiplayer.IsOffline = true;
            Tick(5);
            Multiplayer.CreateRoom(
                new RoomSetup
                {
                    Capacity = 10,
                    Properties = new()
                    {
                        ["mp"] = 701,
                        ["lv"] = 1,
                        ["gm"] = 1,
                    },
                }
            );
            Tick(5);
        }
        var started = false;
        ProfileInfo.FuelRequired = 1;
        Battle.PrepareToBattle();
        Battle.StartBattle(
            Multiplayer.Room!,
            ProfileInfo.vehicleUpgrades[ProfileInfo.CurrentVehicle],
            [],
            new Dictionary<int, int>(),
            true,
            false,
            ok => started = ok
        );
        Tick(3);
        return started;
    }

    /// <summary>
    /// Gives one text per request, including those that were dropped. An event is shown as its
    /// number and the last part of its path, so a kill with number 1 reads "1 kill".
    /// </summary>
    static string[] Batches(ScriptedBackend rig) =>
        [
            .. rig.Calls(Events)
                .Select(batch =>
                    string.Join(
                        ", ",
                        batch
                            .GetValues("events[]")!
                            .Select(json => new JsonPrefs(json))
                            .Select(sent => $"{sent.ValueInt("eventId")} {Path.GetFileName(sent.ValueString("path"))}")
                    )
                ),
        ];
}
