/*
 * Checks the exchange at start-up that loads the server's options, sets the clock and fills
 * GameData. ScriptedBackend answers normally unless a test replaces, withholds or edits its answer
 * before LoadOptions is called. Results are read from GameData, from the message box taken with
 * TakeBox, and from the requests and errors recorded. The last test skips the network on its
 * second pass, editing a served document and handing it to LoadServerOptions directly.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Tests.Backend;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Data;

public class StartUpTests
{
    const string Options = "/options/load";

    [Fact]
    public void The_exchange_runs_once_at_a_time_and_sets_the_clock() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            var heard = ScriptedBackend.Hear(EventId.ServerDataReceived);
            Dispatcher.Send(EventId.ProfileServerChoosed);
            // The event and this call both ask for the exchange, yet one request and one
            // announcement must come of it.
            rig.LoadOptions();
            Pass(5);
            Assert.Single(heard);
            Assert.Single(rig.Calls(Options));
            Assert.Equal(GameData.DateTimeToUnixTimeStamp(Time.UtcNow), GameData.CorrectedCurrentTimeStamp, 1.0);
            // The backend's clock is 365 × 86,400 seconds ahead of the local one, so a correction
            // that was not applied cannot go unnoticed.
            Assert.Equal(31_536_000, GameData.CorrectedCurrentTimeStamp - GameData.CurrentTimeStamp, 1.0);
            Assert.NotEmpty(GameData.consumableInfos);

            // With the first exchange over, a new call is no longer swallowed and announces the
            // data a second time.
            rig.LoadOptions();
            Assert.Equal((2, 1), (heard.Count, ProfileInfo.profileId));
        });

    /// <summary>
    /// Expected texts with a space are compared as they stand; the others are keys for Localizer. A
    /// 503 shows the server's own message if it has one, and otherwise the general one.
    /// </summary>
    [Theory]
    [InlineData(502, "", "ServerUnavailable"), InlineData(503, "{}", "ServerUnavailable")]
    [InlineData(503, "{'status':0,'error':1503,'message':'Back at noon'}", "Back at noon")]
    [InlineData(200, "{'status':0,'error':4000}", "lblBannedMsg"), InlineData(500, "", "NTPConnectionError")]
    [InlineData(200, "{'status':1,'version':{},'time':1,'token':'secret'}", "Server data error")]
    public void A_bad_answer_ends_in_a_critical_box(int status, string body, string text) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            // Stored beforehand so that the check below can show that a bad answer makes the game
            // forget the chosen server.
            SettingsStore.SetInt("CurrentServer", 0);
            rig.Answer(Options, body, status);
            rig.LoadOptions();
            Assert.Equal(
                $"Critical: {(text.Contains(' ') ? text : Localizer.GetText(text))}",
                ScriptedBackend.TakeBox()
            );
            Assert.False(GameData.ServerDataReceived || SettingsStore.Has("CurrentServer"));
            // The last case carries a token, which must not reach the logged errors when its
            // answer is rejected.
            Assert.DoesNotContain("secret", string.Concat(TakeErrors()));
        });

    [Fact]
    public void A_banned_player_has_time_to_read_why_the_game_ends() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            rig.Server.Edit(1, player => player.IsBanned = true);
            rig.LoadOptions();
            Pass(3);
            // Three seconds after the news the box is up and the game still runs.
            Assert.Equal(
                ($"Critical: {Localizer.GetText("lblBannedMsg")}", false),
                (ScriptedBackend.TakeBox(), App.HasQuit)
            );

            // The player is banned, so this save is refused too; the game must have ended three
            // seconds after it.
            ProfileInfo.SaveToServer();
            Pass(3);
            Assert.True(App.HasQuit);
            TakeErrors();
        });

    [Fact]
    public void A_failure_while_reading_is_reported_and_stops_the_start() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            // An exception in a subscriber counts as a failure of the reading: it is caught, sent
            // to the log and shown as a critical box.
            GameData.OnOptionsLoad += _ => throw new FormatException("Unreadable");
            rig.LoadOptions();
            Assert.Equal(
                ("Critical: Server data error", false),
                (ScriptedBackend.TakeBox(), GameData.ServerDataReceived)
            );
            Assert.Equal("Unreadable", rig.Calls("/player/log").Single()["Message"]);
            TakeErrors();
        });

    [Fact]
    public void An_important_update_ends_the_exchange_after_the_version() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            rig.Answer(Options, "{'status':1,'version':{'version':'0','important':1}}");
            rig.LoadOptions();
            // The data counts as received, but the steps after the version, the clock and the
            // profile among them, must not have run.
            Assert.Equal((true, false, null), (GameData.ServerDataReceived, GameData.TimeLoaded, ProfileInfo.Version));
        });

    [Theory]
    [InlineData(MessageBox.Answer.Yes), InlineData(MessageBox.Answer.No)]
    public void An_unreachable_server_brings_the_retry_question(MessageBox.Answer answer) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            rig.KeepSilent(Options);
            rig.LoadOptions();
            // Just over ten seconds without an answer is enough for the question to appear.
            Pass(10.5);
            Assert.Equal($"Question: {Localizer.GetText("RetryConnectQuestion")}", ScriptedBackend.TakeBox(answer));
            Pass(2);
            // Data arrives after either answer; No differs only in that the game also quits.
            Assert.Equal((true, answer == MessageBox.Answer.No), (GameData.ServerDataReceived, App.HasQuit));
        });

    [Fact]
    public void A_bad_element_costs_only_itself_and_a_missing_section_stops_the_reading() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            JsonNode served = null!;
            // Parsing the text again gives a separate copy of a complete, valid document, so each
            // replacement below spoils one section only.
            GameData.OnOptionsLoad += options => served = JsonNode.Parse(options.ToJsonString())!;
            rig.LoadOptions();
            const string Kit =
                "'name':'Kit','position':1,'availabilityLevel':1,'isHidden':false,'isVip':false,'item':{}";
            // The repeated id and the bare number are dropped, while the entry after them is still
            // read.
            Replace("DonateCatalog", "[{'id':'a'},{'id':'a'},3,{'id':'b'}]");
            // The first two entries name no delta and so both stand for 0; the first of them, 2,
            // wins over 3.
            Replace(
                "BonusesData",
                "{'amountDividers':[{'silverBot':2},{'silverBot':3},{'tankGroupDelta':1,'silverBot':4}]}"
            );
            // The first consumable has no price and is left out, so only the one costing 15
            // remains.
            Replace("TanksData", $"{{'consumables':[{{'id':1,{Kit}}},{{'id':2,{Kit},'price':{{'value':15}}}}]}}");
            // None of these entries yields a mode of its own, and the list ends up with Deathmatch
            // alone.
            Replace("GameData", "{'gameModes':{'team':true,'Unknown':true,'Team':false}}");
            Assert.True(GameData.LoadServerOptions(new JsonPrefs(served.ToJsonString())));
            Assert.Equal(["a", "b"], GameData.productCatalog.Keys);
            Assert.Equal([2f, 4f], [Divider(0), Divider(1)]);
            Assert.Equal(15, GameData.consumableInfos.Single().Value.Price.value);
            Assert.Equal([GameData.GameMode.Deathmatch], GameData.gameModes);

            // A whole section missing is treated more strictly than a bad element: loading returns
            // false and the error names the section.
            served.AsObject().Remove("Chat");
            Assert.False(GameData.LoadServerOptions(new JsonPrefs(served.ToJsonString())));
            Assert.Contains("There is no 'Chat' section", TakeErrors()[^1]);

            void Replace(string key, string json) => served[key] = JsonNode.Parse(json.Replace('\'', '"'));
            static float Divider(int delta) =>
                GameData.BonusAmountsData.GetDividerValue(delta, BonusType.Silver, true, false);
        });
}
