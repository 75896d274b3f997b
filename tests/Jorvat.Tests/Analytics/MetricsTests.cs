/*
 * Checks the report texts that the client's metrics write when signals are fired or the wrapper is
 * called directly. The broadest test fires the rows of Table() in turn and compares all collected
 * reports with the expected ones, once the player's level and unit are replaced by short marks.
 * The others cover a report folder that can't be used, failed server calls, and a newcomer's first
 * steps with his device id. Code that touches game state runs inside the client, through Do, Get
 * or ReportsOf.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Analytics;

/// <summary>The trees that the metrics make of signals. "L" stands for the level's leaf, "U" for the unit's.</summary>
public sealed class MetricsTests
{
    /// <summary>
    /// Each of these prefixes ends in a space because the tree follows it directly: Buy +
    /// "{Fuel:[L]}" is compared as "Buy In Game _ V 02 {Fuel:[L]}".
    /// </summary>
    const string Buy = "Buy In Game _ V 02 ";
    const string Completion = "Completion _ V 02 ";
    const string Reward = "Reward _ V 02 ";
    const string Battle = "Battle _ V 02 ";
    const string Other = "Other _ V 02 ";
    const string Technical = "Technical _ V 02 ";

    [Fact]
    public void Signals_become_trees_and_one_that_lacks_a_label_is_dropped()
    {
        using var rig = new HangarRig();
        // Table() is evaluated in full before its first row fires, so the map, the mode and the
        // player id in the rows are those from before the signals.
        var reports = rig.Client.ReportsOf("metrics", () => Array.ForEach(Table(), row => row.Fire()));

        // The table is built a second time, now for its texts, and inside the client because it
        // reads the current map and mode. The reports are compared as one flat sequence, so a
        // missing, surplus or misplaced one fails the test. The unit's pattern includes the
        // closing bracket: with unit 1, "Unit ID: 12]" stays whole, and so does "Unit ID: 9:{" of
        // a purchase.
        Assert.Equal(
            rig.Client.Get(() => Table().SelectMany(row => row.Reports).ToArray()),
            reports.Select(report =>
                report
                    .Replace($"Level: {rig.Player.Level}", "L")
                    .Replace($"Unit ID: {rig.Player.CurrentVehicle}]", "U]")
            )
        );
    }

    [Fact]
    public void A_folder_that_takes_no_reports_costs_only_the_reports()
    {
        using var rig = new HangarRig();
        var reports = Path.GetDirectoryName(rig.Client.ReportPath("metrics"))!;
        // The client has to be down before its folder is taken away, and the restart below then
        // meets the obstacle from the beginning.
        rig.Client.Quit();
        Directory.Delete(reports, recursive: true);
        // A plain file under the folder's name means that the folder can neither be used nor
        // created again.
        File.WriteAllText(reports, "in the way");
        // Declared before the restart, since the faults are expected while the client starts.
        rig.Client.ExpectedFaults.AddRange("StorageRefused", "Event not ready");
        rig.Client.Restart().Play(HangarRig.Start);

        // Play has reached the usual start by now, so the game runs on with the silent metrics in
        // place.
        Assert.True(rig.Client.Get(() => MetricsWrapper.Instance is SilentMetrics));
    }

    [Fact]
    public void A_failed_call_is_told_with_the_servers_code_and_cause()
    {
        using var rig = new HangarRig();
        rig.Client.ExpectedFaults.Add("Connection refused");
        // Loses just this path; the client's other requests go through.
        rig.Client.Web.LosesRequest = path => path == "/lost";
        rig.Client.Do(() =>
            Manager.StartAsyncRequest(
                Manager.Instance.CreateRequest("/lost"),
                _ => { },
                failure =>
                {
                    // One failure feeds three signals. The success callback above is empty, so a
                    // request that got through would fire none of them and fail the comparison.
                    SignalManager.Bus.Fire(new BattleStartFailedSignal(failure));
                    SignalManager.Bus.Fire(new BattleEndFailedSignal(failure));
                    SignalManager.Bus.Fire(new BuyInGameFailedSignal(failure));
                }
            )
        );

        // Reports from the client's start come earlier in the list, so the last three are taken. A
        // failed battle start carries the level as its leaf, the other two the profile id.
        Assert.Equal(
            [
                Failure("Battle Start", $"Level: {rig.Player.Level}"),
                Failure("Battle End", "Profile ID: 1"),
                Failure("Buy In Game", "Profile ID: 1"),
            ],
            rig.Client.Play("wait 0.5").Reports("metrics")[^3..]
        );

        // Concatenation keeps the braces literal. Failure("Battle End", "Profile ID: 1") gives the
        // Technical prefix and then "{Server:{Fail Battle End:{Server code: 0, cause: Connection
        // refused:[Profile ID: 1]}}}".
        static string Failure(string call, string leaf) =>
            Technical + "{Server:{Fail " + call + ":{Server code: 0, cause: Connection refused:[" + leaf + "]}}}";
    }

    [Fact]
    public void A_newcomers_first_steps_are_told_in_their_order_only_and_his_device_id_until_it_is_cleared()
    {
        using var bed = new Testbed();
        // The client stops at the choice of server, so the steps below are reported by the test's
        // own calls.
        var client = bed.Join(new() { Player = PlayerPreset.Newcomer, ChoosesServer = true });
        client.Play("until shown btnServer_Europe wait 0.5");

        // Four calls, but two steps told, each as a tree and an update: the server choice and the
        // repeated download report add nothing.
        Assert.Equal(
            [
                Completion + "{Downloaded Bundles:[]}",
                "update {20. Downloaded bundles:true}",
                Completion + "{Eula:[]}",
                "update {24. Eula:true}",
            ],
            client.ReportsOf(
                "metrics",
                () =>
                {
                    MetricsWrapper.ReportFirstDownloadOfBundles();
                    MetricsWrapper.ReportEula();
                    MetricsWrapper.ReportSelectedServer(WorldRegion.Asia);
                    MetricsWrapper.ReportFirstDownloadOfBundles();
                }
            )
        );
        // The same check runs on both sides of the clearing, so the second result can be put down
        // to ClearDeviceId alone.
        Assert.True(client.Get(CarriesDeviceId));
        client.Do(MetricsWrapper.ClearDeviceId);
        Assert.False(client.Get(CarriesDeviceId));

        // Builds a new request each time and looks for the id in its form; the request is not sent
        // here. It runs in the client, where the wrapper's state is.
        static bool CarriesDeviceId()
        {
            var request = Manager.Instance.CreateRequest("/player/save");
            MetricsWrapper.AddDeviceId(request);
            return request.Form.Body.Contains($"deviceId={LocalId.Of("MetricsDeviceId")}");
        }
    }

    /// <summary>
    /// Pairs a signal with the reports expected of it. Nothing is fired until the returned action
    /// is called, and a row without reports states that its signal must leave no trace.
    /// </summary>
    static (Action Fire, string[] Reports) Row<T>(T signal, params string[] reports)
        where T : notnull => (() => SignalManager.Bus.Fire(signal), reports);

    /// <summary>The rows are fired in this order, and some rely on those before them.</summary>
    static (Action Fire, string[] Reports)[] Table()
    {
        // Shared by the rows of battle signals; doubled braces stand for single ones in the text.
        var battle = $"{{BattleType, Map:[{GameData.Mode}{GameManager.CurrentMap}],Unit:[U],Level:[L]}}";
        // Appears in the reward rows as the node "Silver, 500".
        ProfileInfo.Price silver = new(500, ProfileInfo.PriceCurrency.Silver);
        // Repeats are deliberate. The second tutorial step 1 yields its update but no tree, and
        // the second joining yields nothing because the first battle's start is already told.
        // Leaving before any joining is silent, while the same signal after it is reported. The
        // first server choice is silent too, until the row between the two writes the setting.
        return
        [
            Row(new PageChangedSignal(null, "MainMenu")),
            Row(new HangarTutorialStepCompletedSignal(6)),
            Row(new BattleTutorialStepCompletedSignal(9)),
            Row(new FortuneWheelRolledSignal(0)),
            Row(new FortuneWheelRolledSignal(7)),
            Row(new HangarTutorialStepCompletedSignal(4), Completion + "{Tutorial:[350. buy Camouflage]}"),
            Row(
                new BattleTutorialStepCompletedSignal(1),
                Completion + "{Tutorial:[120. move]}",
                "update {26. Battle Lesson:move}"
            ),
            Row(new BattleTutorialStepCompletedSignal(1), "update {26. Battle Lesson:move}"),
            Row(
                new BattleTutorialSkippedSignal(),
                Completion + "{Skip Battle Lesson:[110. greetings]}",
                "update {28. Skip Battle Lesson:true}"
            ),
            Row(new ConsumableBoughtSignal(4), Buy + "{Consumable:{Consumable: 4:{Level:[L]}}}"),
            Row(new DecalBoughtSignal(17, 20), Buy + "{Sticker:{Sticker: 17:{Level:[L],Unit:[U],Sale:[Sale: 20%]}}}"),
            Row(new VehicleBoughtSignal(9, 0), Buy + "{Unit:{Unit ID: 9:{Level:[L],Sale:[Sale: 0%]}}}"),
            Row(
                new ModuleDeliveredSignal("Cannon", 2),
                Buy + "{Module Delivery:{Cannon:{Unit:[U],Upgrade:[level: 2],Level:[L]}}}"
            ),
            Row(new FuelBoughtSignal(), Buy + "{Fuel:[L]}"),
            Row(new GameProlongedSignal(), Buy + "{Game Prolongation:[L]}"),
            Row(new NickNameChangedSignal(), Buy + "{Nickname Changing:[L]}"),
            Row(new RespawnBonusBoughtSignal("Attack"), Buy + "{Respawn Bonus:{Attack:[L]}}"),
            Row(new RespawnHastenBoughtSignal(), Buy + "{Respawn Hasten:[L]}"),
            Row(
                new DailyBonusTakenSignal(silver, 3),
                Completion + "{Calendar:{Day 3:[L]}}",
                Reward + "{Daily Bonus:{Silver, 500:[L]}}"
            ),
            Row(new TournamentRewardTakenSignal("world", silver), Reward + "{Tournament:{world:{Silver, 500:[L]}}}"),
            Row(new BattleLeftSignal("Never joined", true)),
            Row(
                new BattleJoinedSignal(false),
                $"{Battle}{{Join Battle:{battle}}}",
                Completion + "{First Battle Start:[]}"
            ),
            Row(new BattleJoinedSignal(false)),
            Row(new ConsumableUsedSignal(BattleController.MyPlayerId + 1, 4)),
            Row(
                new ConsumableUsedSignal(BattleController.MyPlayerId, 4),
                Battle + "{Consumable Usage:{consumableId: 4:" + battle + "}}"
            ),
            Row(new BonusPickedUpSignal("Gold"), Battle + "{Picked Up Bonus:{Gold:" + battle + "}}"),
            Row(
                new BattleLeftSignal("Cut off", false),
                Battle + "{Leave Battle:{Error:" + battle + "}}",
                Completion + "{First Battle End:[Cut off]}",
                Technical + "{Common Net:{Leave Battle With Error:{Cut off:[Profile ID: 1]}}}"
            ),
            Row(new AfterBattleScreenShowedSignal(true)),
            Row(new RateGameClickedSignal(false), Other + "{Rate This Game:{False:[L]}}"),
            Row(new ServerChoosedSignal()),
            (() => SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Asia), []),
            Row(new ServerChoosedSignal(), Other + "{Choose Server:{Europe:[L]}}"),
            Row(new SocialPostSharedSignal("NewRecord"), Other + "{Social Post:{NewRecord:[L]}}"),
            Row(new AdvertisementResultSignal("Video", "Skipped"), Other + "{Ads Video:{Video:{result: Skipped:[L]}}}"),
            Row(new LevelUpSignal(7), Other + "{Level Up:[New Level: 7]}"),
            Row(new SquadCreatedSignal(42), Other + "{Platoon:{Create:[ID: 42]}}"),
            Row(new SquadJoinSignal(42), Other + "{Platoon:{Join:[ID: 42]}}"),
            Row(new SquadLeavingSignal(42), Other + "{Platoon:{Leave:[ID: 42]}}"),
            Row(new SquadDisbandmentSignal(42), Other + "{Platoon:{Disbandment:[ID: 42]}}"),
            Row(new RelayCreateRoomFailedSignal("Taken"), Technical + "{Relay:{Fail Room Creation:{Taken:[L]}}}"),
            Row(new RelayJoinRoomFailedSignal("Full"), Technical + "{Relay:{Fail Room Connection:{Full:[L]}}}"),
            (() => MetricsWrapper.ReportUserProfileNumber("Share", 0.5), ["update {Share:0.5}"]),
        ];
    }
}
