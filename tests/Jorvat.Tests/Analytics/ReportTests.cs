/*
 * Plays sessions and checks the reports that the client writes to three files in its data folder:
 * events, metrics and attribution. Most tests either play through the user interface and then read
 * a whole file, or run an action inside the client through ReportsOf, which returns only the lines
 * added by it. AssertInOrder then looks for text fragments in sequence. The last tests cover
 * failure: a lost request, unwritable files and a crash in a child process, each followed by
 * restarts, since what was kept on disk decides what the next start reports.
 */
using Jorvat.Desktop;
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Spares.Analytics;
using Jorvat.Tests.Desktop;
using Jorvat.Tests.Economy;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Onboarding;

namespace Jorvat.Tests.Analytics;

public sealed class ReportTests
{
    const string Conversion = "/attribution/conversion";

    /// <summary>
    /// The names without folder and extension; ReportPath adds both.
    /// </summary>
    static readonly string[] Files = ["events", "metrics", "attribution"];

    [Fact]
    public void A_first_visit_is_told_in_order_in_three_files_that_hold_no_secret()
    {
        using var bed = Rookie.Bed();
        var player = bed.Join(new() { Player = PlayerPreset.Newcomer, ChoosesServer = true });
        // The server has to be chosen first, because the reports expected below begin with a
        // player whose server and level are not known yet.
        player.Play("until shown btnServer_Europe wait 1 click btnServer_Europe follow Battle");
        player.Play("follow btnRent follow btnToBattle follow Battle follow Free|btnShopWindow");
        player.Play("click btnSilverBalance wait 1 click korvix.12000_silver/btnBuyLot click btnPay wait 2");
        // "go home" would obey the tutor and buy a second tank, after which the drawer stays away until a battle.
        player.Play("click btnClose wait 1 click btnPullPanel wait 1 click btnWheel wait 0.2");
        player.Play("click btnSpin until shown RewardPanel wait 1 click btnTakePrize wait 1");

        // Each fragment must be found in a later line than the one before it, with any number of
        // other lines between. After a match at index 4 the search goes on at 5, so two fragments
        // can't be met by the same line.
        player
            .Reports("metrics")
            .AssertInOrder(
                "resume",
                "Completion _ V 02 {First Start:[]}",
                "02. Server:No Data,03. Level:0",
                "{Selected Server:[Europe]}",
                "{Tutorial:[120. move]}",
                "{26. Battle Lesson:kill Enemies}",
                "{Enter Name:[False]}",
                "Battle _ V 02 {Join Battle:{BattleType, Map:[Deathmatchscnb_",
                "{First Battle Start:[]}",
                "{Leave Battle:{Battle End:{BattleType",
                "{First Battle End:[Battle End]}",
                "Technical _ V 02 {Correct Battle End:[True]}",
                "Buy In Game _ V 02 {Module:",
                "Buy In Game _ V 02 {Camouflage:",
                "Visit _ V 02 {Bank:[MainMenu]}",
                "korvix.12000_silver {price:",
                "Buy In App _ V 02 {korvix.12000_silver:{Level:[Level: ",
                "Reward _ V 02 {Fortune Wheel:"
            );
        // The same session as told to the second file. The tutorial battle ends as completed and
        // the first real battle as timed out, so the two Leave Battle lines also show which battle
        // is meant.
        player
            .Reports("events")
            .AssertInOrder(
                "Choose Server ,eventAction:Region Europe,eventLabel:Player Level 1,",
                "eventAction:Completed ,eventLabel:Battle Lesson pick Up Bonus",
                "Leave Battle ,eventAction:Left Battle Completed Tutorial ",
                "Tutorials ,eventAction:Completed ,eventLabel:Tutorial enter Name",
                "Tutorials ,eventAction:Completed ,eventLabel:Tutorial go To Battle",
                "Leave Battle ,eventAction:Left Battle Timeouted ",
                "Tutorials ,eventAction:Completed ,eventLabel:Tutorial vehicle Upgrade",
                "Tutorials ,eventAction:Completed ,eventLabel:Tutorial buy Camouflage",
                "LogItem"
            );
        // The tutorial flag of kx_went_to_battle changes from True to False between the two
        // battles, which ties each kx_battle_end to its own battle.
        player
            .Reports("attribution")
            .AssertInOrder(
                "organic",
                "kx_tutorial_done {}",
                "kx_went_to_battle {kx_battle_is_tutorial:True}",
                "kx_battle_lesson_accomplished {kx_content_id:kill Enemies}",
                "kx_battle_end {kx_cause:LeftBattleCompletedTutorial}",
                "kx_tutorial_done {kx_content_id:battle Tutorial}",
                "kx_player_nickname_changed_manualy",
                "kx_went_to_battle {kx_battle_is_tutorial:False}",
                "kx_battle_end {kx_cause:LeftBattleTimeouted}",
                "kx_tutorial_bought_module",
                "kx_tutorial_done {kx_content_id:buy Camouflage}",
                "kx_tutorial_bought_camouflage",
                "kx_purchase {kx_revenue:"
            );
        // The files are searched as raw text, so the token would be found in any field and not
        // just in those that Reports returns.
        var all = string.Concat(Files.Select(file => File.ReadAllText(player.ReportPath(file))));
        Assert.DoesNotContain(player.Get(() => Manager.SessionToken), all);
    }

    [Fact]
    public void A_start_tells_the_level_and_only_progress_counts_as_reaching_one()
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { ChoosesServer = true });
        client.Play($"until shown btnServer_Europe wait 1 click btnServer_Europe {HangarRig.Start}");
        var level = bed.Backend.Read(1).Level;
        client
            .Reports("events")
            .AssertInOrder($"Choose Server ,eventAction:Region Europe,eventLabel:Player Level {level},");

        // The start has reported the level as a label of the server choice, which must not count
        // as having reached it.
        Assert.Equal(0, LevelReports());
        // The experience is doubled on the backend, without the client's doing. Saving the profile
        // makes the client exchange data with the backend, and the wait leaves time for the
        // reports that follow.
        bed.Backend.Edit(1, player => player.Experience *= 2);
        client.Do(() => ProfileInfo.SaveToServer());
        client.Play("wait 0.3");
        // The count runs over two files together: one level gained is expected to give two reports
        // in all.
        Assert.Equal(2, LevelReports());

        int LevelReports() =>
            client
                .Reports("events")
                .Concat(client.Reports("attribution"))
                .Count(report => report.StartsWith("LevelUp {") || report.StartsWith("kx_level_reached"));
    }

    [Fact]
    public void An_unreadable_receipt_and_a_failing_handler_are_reported_and_stop_nothing()
    {
        using var rig = new HangarRig();
        // These faults are provoked on purpose, so the client is told to expect them.
        rig.Client.ExpectedFaults.AddRange("[ReportRevenue] Error!", "Broken");
        rig.Client.ReportsOf(
                "metrics",
                () =>
                {
                    // The handler has to be subscribed before the signal is fired. Its message
                    // holds a token, to show that secrets in exception texts are masked.
                    SignalManager.Bus.Subscribe<InAppPuchasedSignal>(() =>
                        throw new FormatException("Broken token=abc StackTrace cut")
                    );
                    // The purchase has an identifier but no receipt, which makes the revenue
                    // report fail while the purchase itself must still be reported.
                    SignalManager.Bus.Fire(
                        new InAppPuchasedSignal(new() { productID = "lot", transactionID = "bare" })
                    );
                }
            )
            .AssertInOrder(
                "[ReportRevenue] Error!",
                "receipt:null",
                "Buy In App _ V 02 {lot:",
                "FormatException: Broken token=***     at "
            );
    }

    /// <summary>
    /// The page is the one open when the chain starts. Going from MainMenu to Statistics keeps the
    /// chain alive, while leaving the Bank ends it before the purchase.
    /// </summary>
    [Theory]
    [InlineData("MainMenu", true), InlineData("Bank", false)]
    public void Vip_bought_for_a_consumable_is_told_as_such_unless_the_bank_was_left(string left, bool isTold)
    {
        using var rig = new HangarRig();
        var reports = rig.Client.ReportsOf(
            "events",
            () =>
            {
                const AnalyticsEnums.Category Chain = AnalyticsEnums.Category.VIPAccountBoughtAfterVIPConsumableClicked;
                GUIPager.SetActivePage(left);
                AnalyticsDispatcher.StartEventChain(Chain, 5);
                // A second start while the chain is open must not replace the first, so consumable
                // 9 may not turn up in a report.
                AnalyticsDispatcher.StartEventChain(Chain, 9);
                GUIPager.SetActivePage("Statistics");
                Dispatcher.Send(EventId.VipAccountPurchased, new EventInfo_SimpleEvent());
                // The second purchase shows that a chain is used up by the first: both are
                // reported as purchases, but at most one is linked to a consumable.
                Dispatcher.Send(EventId.VipAccountPurchased, new EventInfo_SimpleEvent());
            }
        );

        Assert.Equal(2, reports.Count(report => report.Contains("VIP Account Buying ,eventAction:Bought ")));
        Assert.Equal(isTold ? 1 : 0, reports.Count(report => report.Contains("Consumable ID")));
        Assert.DoesNotContain(reports, report => report.Contains("Consumable ID 9"));
    }

    [Fact]
    public void A_bought_supply_and_a_video_for_a_reward_are_reported()
    {
        using var rig = new HangarRig();
        rig.Play("click btnToBattle wait 1 click btnTakeMap wait 1 click Consumable_1/btnBuy wait 1 go home");
        // The free delivery is offered only while a purchase is on its way, hence the second click
        // on btnBuy and the wait for the button.
        rig.Play("click btnArmory click btnBuy wait 20 click btnBuy until shown btnDeliverFree click btnDeliverFree");
        rig.Client.Reports("events")
            .AssertInOrder(
                $"Consumable Buying ,eventAction:Consumable ID 1,eventLabel:Player Level {rig.Player.Level},eventValue:0",
                "Rewarded Video ,eventAction:Clicked ,eventLabel:State Delivery"
            );
    }

    [Fact]
    public void Events_that_this_edition_never_sends_are_reported_all_the_same()
    {
        using var rig = new HangarRig();
        rig.Client.ReportsOf(
                "events",
                () =>
                {
                    // Both methods are called directly, as no click leads to them. The extension
                    // method gets null as its receiver, so its report has to come about without an
                    // ads service.
                    AnalyticsDispatcher.OnDailyBonusTaken(3);
                    AdsServiceExtensions.ReportAnalyticsEvent(
                        null!,
                        AnalyticsEnums.Subject.EngineAds,
                        AnalyticsEnums.Action.Skipped,
                        AnalyticsEnums.Label.ForReward
                    );
                }
            )
            .AssertInOrder(
                "Daily Bonus ,eventAction:Taken ,eventLabel:Day 3",
                $"Advertisement Engine Ads,eventAction:Skipped ,eventLabel:For Reward ,eventValue:{rig.Player.Level}"
            );
    }

    [Fact]
    public void The_conversion_is_sent_until_the_backend_has_taken_it_and_then_never_again()
    {
        using var bed = new Testbed();
        var client = bed.Join();
        client.ExpectedFaults.AddRange("error while sending conversion data", "Connection refused");
        // Loses only the conversion request, so that the rest of the start can go on as usual.
        client.Web.LosesRequest = path => path == Conversion;
        client.Play(HangarRig.Start);
        client.Web.LosesRequest = _ => false;
        Assert.Equal("", bed.Backend.Read(1).Conversion);

        // The first restart delivers what was lost; the second shows that a delivered conversion
        // is not sent again.
        client.Restart().Play(HangarRig.Start).Restart().Play(HangarRig.Start);
        Assert.Contains("organic", bed.Backend.Read(1).Conversion);
        // Single fails on no call as well as on two.
        Assert.Single(client.Web.Calls, Conversion);
    }

    [Fact]
    public void Files_that_cannot_be_written_break_nothing_and_a_large_one_is_set_aside()
    {
        using var rig = new HangarRig();
        var client = rig.Client;
        // 5 << 20 is 5242880 bytes, all zero. They would not parse as a report, so reading exactly
        // one line afterwards proves that a new file was begun.
        File.WriteAllBytes(client.ReportPath("metrics"), new byte[5 << 20]);
        rig.Play("click btnBank wait 0.5");
        Assert.Equal(["Visit _ V 02 {Bank:[MainMenu]}"], client.Reports("metrics"));

        foreach (
            var path in Files
                .Select(client.ReportPath)
                .Append(Path.Combine(client.DataFolder, LocalPushPlugin.FileName))
        )
        {
            // A folder in the place of a file makes every attempt to open that path for writing
            // fail, whatever rights the test runs with.
            File.Delete(path);
            Directory.CreateDirectory(path);
        }
        // The purchase is reported to files that can't be written, yet the player must still get
        // the full 600 gold and lose no silver.
        Assert.Equal((0, 600), rig.Gain("click korvix.600_gold/btnBuyLot click btnPay wait 2"));
        // The next start meets the same blocked paths, including that of the reminder schedule,
        // and must still reach the end of the start script.
        client.Restart().Play(HangarRig.Start);
    }

    [Fact]
    public void A_crash_names_its_file_in_the_last_line_and_the_next_start_reports_it_once()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play(HangarRig.Start);
        // The client has to let go of its data folder before the child process runs on it.
        client.Quit();
        using var display = new VirtualDisplay();
        // The crash ends its process, so it happens in a child, whose exit code and error output
        // can be examined from here.
        using var crashing = ChildProgram.Method(Crash, client.DataFolder, display.Name);

        Assert.Equal(CrashWatch.ExitCode, crashing.WaitForExit());
        Assert.EndsWith(CrashReport.KeptIn(client.DataFolder).Single().FilePath, crashing.Errors.TrimEnd());

        // Two starts, so that Single below fails if the second one reports the crash again.
        client.Restart().Play("wait 0.1").Restart().Play("wait 0.1");
        var report = Assert.Single(
            client.Reports("metrics"),
            line => line.StartsWith("Crash Time: ", StringComparison.Ordinal)
        );
        Assert.Contains("Out of ideas, password=***", report);
    }

    /// <summary>
    /// Runs in the child process. The second callback throws, with a password in the message to
    /// check that the report masks it.
    /// </summary>
    static void Crash(string folder) =>
        DesktopHost.Run(folder, (320, 200), () => { }, () => throw new FormatException("Out of ideas, password=abc"));
}
