/*
 * Plays whole sessions of the game client to check what the player is reminded of and what is sent
 * to a push service. The reminder tests flip toggles inside the running client, let a quit or a
 * pause write the schedule, and look at the schedule file or at the Reminder window after a
 * restart. The push test forges the web answers and records the requests, so no real host is
 * needed.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Tests.Economy;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Scenes;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.Analytics;

public sealed class ReminderTests
{
    const string QuitByMenu = "hold Escape 0.1 wait 0.1 click btnYes wait 5";

    /// <summary>
    /// The upgrade is ready 600 seconds after the setup. So 0.1 hours (360 seconds) leave nothing
    /// due, 2 hours cover the upgrade and the fuel, and 25 hours also pass the 86400 seconds of the
    /// daily bonus.
    /// </summary>
    [Theory]
    [InlineData(true, 0.1, ""), InlineData(true, 2, "Your upgrade has arrived.\nYour fuel is topped up.")]
    [InlineData(false, 25, "Your upgrade has arrived.\nYour fuel is topped up.\nA new day, a new bonus.")]
    public void The_next_start_shows_once_what_fell_due_since_quitting(bool byMenu, double hours, string line)
    {
        using var rig = new HangarRig();
        rig.Edit(player => player.Fuel = 0);
        rig.Client.Do(() =>
        {
            var settings = Settings.Instance!;
            settings.pushForFuel.IsOn = settings.pushForUpgrade.IsOn = settings.pushForDailyBonus.IsOn = true;
            var vehicle = ProfileInfo.vehicleUpgrades.Values.First();
            vehicle.awaitedModule = TankModuleInfos.ModuleType.Cannon;
            vehicle.moduleReadyTime = GameData.CurrentTimeStamp + 600;
        });
        if (byMenu)
            Assert.True(rig.Client.Play(QuitByMenu).Get(() => App.HasQuit));
        rig.Client.Quit();

        // The clock moves while the client is down, so the reminders fall due between quitting and
        // the next start.
        rig.Bed.Skip(TimeSpan.FromHours(hours));
        rig.Client.Restart().Play("until scene Hangar wait 2 go home wait 1");
        Assert.Equal(line, rig.Shows("Reminder") ? rig.Text("lblReminders") : "");
        Assert.Empty(ScreenChecks.AtEverySize(rig.Client));
        // Starting again must also clear the schedule, or the same reminders would still be
        // pending.
        Assert.Empty(Scheduled(rig));
        rig.Play("wait 8");
        Assert.False(rig.Shows("Reminder"));
    }

    [Fact]
    public void A_pause_sets_only_the_wanted_reminders_and_the_game_still_quits_after_it()
    {
        using var rig = new HangarRig();
        rig.Edit(player => player.Fuel = 0);
        rig.Client.Do(() =>
        {
            var settings = Settings.Instance!;
            settings.pushForFuel.IsOn = false;
            settings.pushForDailyBonus.IsOn = true;
            App.AnnouncePause(true);
        });
        // Single throws on a second line, so this also proves that no fuel reminder was set,
        // although the tank is empty.
        Assert.Equal(
            $"{rig.Bed.Clock.GetUtcNow().ToUnixTimeSeconds() + 86400} A new day, a new bonus.",
            Scheduled(rig).Single()
        );

        // The pause is never announced as over, so the client has to quit out of the paused state.
        Assert.True(rig.Client.Play(QuitByMenu).Get(() => App.HasQuit));
    }

    [Fact]
    public void The_push_service_is_called_only_at_a_named_host_and_its_token_stays_out_of_the_log()
    {
        using var bed = new Testbed();
        List<string> log = [],
            calls = [];
        var client = bed.Join(new() { Verbose = true, Print = log.Add });
        // Records the push calls without their quotation marks and echoes the body as the answer,
        // but only for the named host.
        client.Web.Forges = (address, body) =>
        {
            if (address.AbsolutePath.StartsWith("/json/", StringComparison.Ordinal))
                calls.Add($"{address} {body.Replace("\"", "")}");
            return address.Host == "push.example" ? body : null;
        };
        client.Play(HangarRig.Start);
        // Up to here no host has been named, so a normal start must have called nothing.
        Assert.Equal((0, false), (calls.Count, client.Get(() => PushServiceRequestManager.TagsSetWP8)));

        client.Do(() =>
        {
            ClientSettings.Current.PushServiceHost = "push.example";
            (GameData.pushServiceAppCode, GameData.pushServiceApiToken) = ("APP", "s3cret");
            var api = PushServiceRequestManager.Instance!;
            api.StartRoutine(api.SetTags("HW"));
            api.StartRoutine(api.CreateMessage([]));
            api.StartRoutine(api.DeleteMessageApiRequest("M1"));
        });
        client.Until(() => PushServiceRequestManager.TagsSetWP8);
        // The flag speaks for setTags alone; the wait gives the other two routines time to finish.
        client.Play("wait 0.2");

        var level = bed.Backend.Read(1).Level;
        // Only createMessage and deleteMessage carry the token. In the interpolated part six
        // closing braces stand for three, which close the tags, the request and the whole body.
        Assert.Equal(
            [
                "https://push.example/json/1.3/setTags {request:{application:APP,hwid:HW,tags:"
                    + $"{{playerId:1,playerLevel:{level},region:Europe}}}}}}",
                "https://push.example/json/1.3/createMessage {request:{application:APP,auth:s3cret,notifications:[]}}",
                "https://push.example/json/1.3/deleteMessage {request:{auth:s3cret,message:M1}}",
            ],
            calls
        );
        // Answers echo their requests and only createMessage mentions notifications, so its answer
        // is the one kept.
        Assert.Contains(
            "notifications",
            client.Get(() => SettingsStore.GetText(PushServiceRequestManager.LastAnswerKey))
        );
        // Shows that request bodies do reach the log; without it the next check would pass on an
        // empty log.
        Assert.Contains(log, line => line.Contains($"\"playerId\":\"1\",\"playerLevel\":{level},"));
        Assert.DoesNotContain(log, line => line.Contains("s3cret"));
    }

    [Fact]
    public void A_server_refuses_to_hand_the_push_token_to_its_players() =>
        Assert.Throws<ServerStartException>(() =>
            new BackendRig(editTuning: tuning => tuning.SetOption("PushServiceSettings", """{"authToken": "x"}"""))
        );

    /// <summary>
    /// A missing file counts as an empty schedule.
    /// </summary>
    static string[] Scheduled(HangarRig rig) =>
        Path.Combine(rig.Client.DataFolder, LocalPushPlugin.FileName) is var file && File.Exists(file)
            ? File.ReadAllLines(file)
            : [];
}
