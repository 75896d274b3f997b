/*
 * Checks the talk between the client's Manager and the backend: how forms are escaped, which
 * common fields go out, which answers may touch the profile, and how refusals, silence and
 * idleness end. Most tests run inside ScriptedBackend.Run, build a rig there, script an answer
 * before making the call that fetches it, and then let time run with Tick or Pass. Results are
 * read from static state such as ProfileInfo, App and the message box, so the order of rig,
 * script, call and wait matters.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Server;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Backend;

public class RequestTests
{
    /// <summary>
    /// The rig signs its scripted answers with this same key by default, so a row that uses it gets
    /// a signature the client accepts.
    /// </summary>
    const string Key = ServerSettings.DefaultSigningKey;
    /// <summary>
    /// Answer turns the single quotes into double ones before signing. The 9 gold mark an accepted
    /// answer, as a refused one leaves the gold at 0.
    /// </summary>
    const string Gift = "{'status':1,'profileChanges':{'Gold':9}}";

    /// <summary>
    /// A space becomes %20 and not a plus, hex digits are in lower case, and other alphabets go out
    /// as UTF-8 bytes, so "я" gives %d1%8f. The expected body also shows that a repeated name is
    /// appended, not replaced, and that 1.5 keeps its point.
    /// </summary>
    [Theory]
    [InlineData("a b+c", "a%20b%2bc"), InlineData("1/2&x=[]", "1%2f2%26x%3d%5b%5d")]
    [InlineData("-_.~*()", "-_.~*()"), InlineData("я\n", "%d1%8f%0a")]
    public void Form_values_are_escaped(string value, string sent) =>
        Assert.Equal($"a={sent}&a=1.5", new RequestForm().Add("a", value).Add("a", 1.5).Body);

    [Fact]
    public void Common_fields_follow_the_callers() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            // AllKeys keeps the order in which the names were sent, so this compares the order as
            // well as the set. The options request carries no token, unlike the save below.
            Assert.Equal(
                "SystemInfo application version device platform market requestNum",
                string.Join(' ', rig.Calls("/options/load")[0].AllKeys)
            );
            var save = rig.Calls("/player/save")[0];
            Assert.Equal(
                "data timestamp lastTimestamp application version device platform market token requestNum",
                string.Join(' ', save.AllKeys)
            );
            Assert.Equal(("2", SettingsStore.GetText("GUID_Europe")), (save["requestNum"], save["device"]));
        });

    /// <summary>
    /// A null error stands for success and is expected as (true, code, 9); any text, even an empty
    /// one, stands for a refusal and is expected as (false, code, 0). Code 0 alone therefore proves
    /// nothing, as a plain status of 0 has it too. The last two rows differ only in the message:
    /// with it an unsigned 503 keeps its own 1503, without it the code becomes 1002.
    /// </summary>
    [Theory]
    [InlineData(Gift, 200, Key, 0, null)]
    [InlineData("{'status':'1','profileChanges':{'Gold':9}}", 200, Key, 0, null)]
    [InlineData(Gift, 200, "another key", 1002, "Wrong check answer signature")]
    [InlineData(Gift, 200, null, 1002, "Request doesn't contain header 'X-SIGNATURE'")]
    [InlineData(Gift, 404, Key, 1002, "HTTP 404")]
    [InlineData("{'status':", 200, Key, 1002, "JSON parse error: ")]
    [InlineData("[1]", 200, Key, 1002, "JSON parse result is NULL, text: [1]")]
    [InlineData("{}", 200, Key, 1002, "JSON result doesn't contain key 'status'")]
    [InlineData("{'status':'x'}", 200, Key, 1002, "")]
    [InlineData("{'status':0}", 200, Key, 0, "JSON result 'status' equals to 0")]
    [InlineData("{'status':0,'error':3000}", 200, Key, 3000, "error: 3000 (SHOP_NOT_ENOUGH_MONEY)")]
    [InlineData("{'status':0,'error':1503,'message':'Soon'}", 503, null, 1503, "HTTP 503")]
    [InlineData("{'status':0,'error':1503}", 503, null, 1002, "HTTP 503")]
    public void Only_a_signed_success_changes_the_profile(
        string body,
        int status,
        string? key,
        int code,
        string? error
    ) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            // Subscribed before the request, so that the count below covers its whole course.
            var heard = ScriptedBackend.Hear(EventId.ServerResponse);
            rig.Answer("/player/rejectNickName", body, status, key);
            (bool, int, int) outcome = default;
            // If the callback never ran, outcome would stay (false, 0, 0), which is just what the
            // row with status 0 and code 0 expects. The text would stay empty too, and the check
            // for the error's words would then fail.
            var text = "";
            Manager.RejectNickName(
                (ok, answer) =>
                {
                    outcome = (ok, (int)answer.ServerError, ProfileInfo.Gold);
                    text = answer.error;
                }
            );
            Tick(3);
            Assert.Equal((error == null, code, error == null ? 9 : 0), outcome);
            Assert.Contains(error ?? "", text);
            // Accepted or refused, one request sends one ServerResponse event.
            Assert.Single(heard);
            TakeErrors();
        });

    /// <summary>
    /// The fragment is set into an answer with status 0. The second row quits although banned is 0,
    /// so a zero there doesn't let the player go on.
    /// </summary>
    [Theory]
    [InlineData("'error':4001", true), InlineData("'error':1000,'banned':0", true), InlineData("'error':4003", false)]
    public void A_lost_session_or_a_ban_ends_the_game(string refusal, bool quits) =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            rig.Answer("/player/rejectNickName", $"{{'status':0,{refusal}}}");
            // Without a callback, the quitting has to come from the hub itself and not from the
            // caller.
            Manager.RejectNickName(null);
            Pass(1.5);
            Assert.Equal(quits, App.HasQuit);
            TakeErrors();
        });

    [Fact]
    public void A_silent_server_ends_as_a_network_error() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            // The task behind this path never completes, so only the client's own time limit can
            // end the request. The two waits place that limit between 59 and 61 seconds.
            rig.KeepSilent("/player/rateGame");
            Response? failure = null;
            Manager.RateThisGame(null, answer => failure = answer);
            Pass(59);
            Assert.Null(failure);
            Pass(2);
            Assert.True(failure?.IsNetworkError);
        });

    [Fact]
    public void Debug_output_holds_no_secret() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            var log = "";
            // Listening starts before the sign-in, so that its requests are searched for secrets
            // too.
            Log.Written += entry => log += entry.Text;
            Manager.UseDebugOutput = true;
            rig.SignIn();
            // The password holds characters that get escaped. Looking for "words" and "tail" apart
            // finds it in the raw form as well as in "two%20words%26tail".
            Manager.Login("ann@example.org", "two words&tail", null);
            Manager.OpenURL(Manager.ROUTE_PROFILE);
            Tick(3);
            // Shows that requests do reach the log; with an empty log the checks for absence would
            // pass for nothing.
            Assert.Contains("email=ann@example.org", log);
            Assert.DoesNotContain("/public/profile/?", log);
            Assert.All(
                [Manager.SessionToken, ProfileInfo.AppGuid, "words", "tail"],
                secret => Assert.DoesNotContain(secret, log)
            );
        });

    [Fact]
    public void The_watchdog_asks_once_after_ten_silent_minutes_without_a_player() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend();
            SceneObject.Create("Watchdog").Add<TokenExpireResponse>();
            // The response at 590 seconds restarts the count, so no box is up at 1180. The wheel
            // restarts it again: 590 and 30 more seconds make 620, past the limit of 600, but by
            // then "Another" is the older box and has to be answered first.
            Dispatcher.Send(EventId.ServerResponse);
            Pass(590);
            Dispatcher.Send(EventId.ServerResponse);
            Pass(590);
            Assert.Equal("", ScriptedBackend.TakeBox());
            InputQueue.TurnWheel(1);
            Pass(590);
            MessageBox.Show(MessageBox.Type.Info, "Another");
            Pass(30);
            Assert.Equal("Info: Another", ScriptedBackend.TakeBox());
            Pass(2);
            Assert.Equal($"Info: {Localizer.GetText("lblAFK")}", ScriptedBackend.TakeBox());
            Pass(1.5);
            Assert.True(App.HasQuit);
        });

    [Fact]
    public void The_settings_decide_the_key_and_the_regions_on_offer() =>
        ScriptedBackend.Run(() =>
        {
            var file = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, ClientSettings.FileName));
            // Set before the rig is made, because the rig's constructor creates the hub and the
            // game data that work from these settings.
            var settings = ClientSettings.Current = ClientSettings.Parse(file, signingKey: "from outside");
            settings.Servers[WorldRegion.Asia] = new("https", "asia.example.org");
            // The Debug region gets a server as well, yet it must not appear among those on offer.
            settings.Servers[WorldRegion.Debug] = new("http", "old.example.org");
            using var rig = new ScriptedBackend();
            Assert.Equal("from outside", GameData.instance!.AuthenticationKey);
            Assert.Equal(
                [WorldRegion.Europe, WorldRegion.Asia],
                Manager.Instance.GetAvailableServers().Select(server => server.region)
            );
            // Changing the region moves the address, the relay postfix and the key of the device
            // GUID together.
            Manager.Instance.Region = WorldRegion.Asia;
            Assert.Equal(
                ("https://asia.example.org", "a", "GUID_Asia"),
                (Manager.CurrentServer, Manager.RelayPostfix, ProfileInfo.DeviceGuidKey)
            );
        });
}
