/*
 * Tests when adverts are offered and shown, and what a player gets or keeps by watching them. Most
 * tests play a client through HangarRig, with its scripted clicks, and then compare the client's
 * state, the server's account and the calls made to the server. The last two run without a rig
 * under Isolated.Run, where they set up the advert service or manager directly. Server settings
 * are changed through the rig's constructor, before the client plays.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Economy;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Economy;

public sealed class AdvertTests
{
    /// <summary>
    /// Paths that the client calls on the server; the test counts the calls to learn how a video
    /// ended.
    /// </summary>
    const string Finished = "/ads/watching/finished";
    const string Canceled = "/ads/watching/canceled";

    [Fact]
    public void A_video_watched_to_its_end_delivers_the_module_that_was_under_way()
    {
        using var rig = new HangarRig();
        // The first level arrives sooner than a video ends.
        rig.Play("click btnArmory click btnBuy wait 20 click btnBuy until shown btnDeliverFree");
        // Notes the kind of each module delivered by advert in the settings, where the test can
        // read it later.
        rig.Client.Do(() =>
        {
            var offers = Stage.Find("RewardedVideo")!;
            offers.IsActive = false;
            offers.IsActive = true;
            Dispatcher.Subscribe(
                EventId.DeliveryForADS,
                (_, info) =>
                    SettingsStore.SetText("delivered", $"{(TankModuleInfos.ModuleType)((EventInfo_II)info!).int1}")
            );
        });
        const string Watch = "until shown btnDeliverFree click btnDeliverFree until shown Advert";

        // A message that comes meanwhile waits under the advert.
        rig.Play($"{Watch} wait 2");
        rig.Client.Do(() => MessageBox.Show(MessageBox.Type.Info, "Under the advert"));
        // Escape does not end the video at once but brings up a choice, where btnStopAdvert gives
        // it up.
        rig.Play("wait 0.2 hold Escape 0.1 wait 1 click btnStopAdvert wait 1");
        Assert.True(rig.Client.Get(() => MessageBox.IsShown));
        // This second Escape closes the message alone; the shop beneath must stay open.
        rig.Play("hold Escape 0.1 wait 1");
        Assert.Equal((false, ModuleShop.PageName), (rig.Shows("Advert"), rig.Page));
        // Giving up is reported as canceled, and the module stays under way, so the offer can be
        // taken again.
        Assert.Equal((0, 1, true), (rig.CallsTo(Finished), rig.CallsTo(Canceled), IsAwaiting()));

        rig.Play(Watch);
        // Picks another module while the video runs. The delivery must still go to the cannon that
        // was bought, not to the engine now selected.
        rig.Client.Do(() => ModuleShop.Instance!.ModuleClick("btnEngine", clickSimulate: true));
        // Neither silver nor gold may change: the delivery is paid for by watching.
        Assert.Equal((0, 0), rig.Gain("wait 16"));
        // The second video adds one call on each path: finished goes from 0 to 1 and canceled from
        // 1 to 2.
        Assert.Equal((1, 2, false), (rig.CallsTo(Finished), rig.CallsTo(Canceled), IsAwaiting()));
        Assert.Equal("Cannon", rig.Client.Get(() => SettingsStore.GetText("delivered")));

        bool IsAwaiting() => rig.Client.Get(() => Shop.CurrentVehicle!.Upgrades.IsAwaitingModule);
    }

    [Fact]
    public void No_video_is_offered_for_a_delivery_that_comes_sooner()
    {
        using var rig = new HangarRig();
        rig.Play("click btnArmory click btnEngine click btnBuy wait 3");
        // The box must be there, or the missing button would prove nothing about the offer.
        Assert.Equal((true, false), (rig.Shows("DeliverBox"), rig.Shows("btnDeliverFree")));
    }

    [Fact]
    public void Interstitials_come_where_they_are_switched_on_and_a_video_doubles_the_income_once()
    {
        using var rig = new HangarRig(tuning =>
        {
            var places = tuning["options"]!["AdsServices"]!["Mediation"]!;
            // The three places are switched on by a boolean, a number and a text in capitals, and
            // each of these must count as on.
            places["beforeBattle"] = true;
            places["afterBattle"] = 1;
            places["onQuit"] = "TRUE";
            tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
            tuning["options"]!["GameData"]!["battleDuration"] = 10;
        });
        rig.Play("click btnToBattle wait 1 click btnTakeMap click btnToBattle until shown Advert wait 3");
        // Three seconds into the advert the hangar is still loaded, so the battle waits for the
        // advert and not the other way round.
        Assert.True(rig.Client.Get(() => GameData.IsHangarScene));
        rig.Play("until BattleController.MyVehicle");
        rig.Client.Until(() => !GameData.InBattle);
        rig.Client.Do(() => BattleController.ExitToHangar(true, "no cause"));
        rig.Play("until shown Advert click btnCloseAdvert until page AfterBattleScreen");

        var income = rig.Player.Battle!.Outcome!.Silver;
        Assert.True(income > 0);
        // Escape brings up the choice to stop; btnWatchOn goes back to the video, and the reward
        // must survive that.
        const string ThinksTwice = "until shown Advert hold Escape 0.1 wait 1 click btnWatchOn click btnCloseAdvert";
        // The battle has already paid its income, so doubling it adds the same sum once more and
        // no gold.
        Assert.Equal((income, 0), rig.Gain($"click btnDoubleIncome {ThinksTwice} wait 17"));
        // The button gives way to the label, so the same income cannot be doubled a second time.
        Assert.Equal((false, true), (rig.Shows("btnDoubleIncome"), rig.Shows("lblIncomeDoubled")));
        Assert.Contains($"|{2 * income:N0}|", rig.Client.Reads("lblIncomePlain"));
        // The score table must show the same experience as the server's account after the battle.
        Assert.Equal(
            rig.Player.Experience,
            rig.Client.Get(() =>
                ScoresController.Instance!.HighlightedItemByAreaByTime["allTime"][ScoresAreas.World]!.Score
            )
        );

        rig.Play("click btnAfterBattleOk click btnBack click btnYes until shown Advert");
        // The advert stands between the player's yes and the actual end; the game quits only after
        // the time passed below.
        Assert.False(rig.Client.Get(() => App.HasQuit));
        rig.Bed.Pass(7);
        Assert.True(rig.Client.Get(() => App.HasQuit));
    }

    [Theory]
    [InlineData(null, false), InlineData(2, false), InlineData(3, true)]
    public void A_purchase_turns_interstitials_off_for_the_promised_days(int? daysToNextStart, bool isShown)
    {
        using var rig = new HangarRig(tuning =>
        {
            var places = tuning["options"]!["AdsServices"]!["Mediation"]!;
            places["onQuit"] = true;
            places["freeAdsDays"] = 3;
        });
        rig.Play("click btnBank wait 0.5 click korvix.600_gold/btnBuyLot click btnPay wait 2");
        if (daysToNextStart is { } days)
        {
            rig.Bed.Skip(TimeSpan.FromDays(days));
            // The restart makes the client learn from the server again whether it is still free of
            // adverts.
            rig.Client.Restart().Play("until scene Hangar wait 3");
        }

        rig.Client.Do(() => ThirdPartyAdsManager.Show(AdsShowingMode.OnQuit, () => { }));
        Assert.Equal(isShown, rig.Client.Get(() => ThirdPartyAdsManager.IsShowing));
    }

    [Theory]
    [InlineData("a key of this installation", true), InlineData("", false)]
    public void The_network_starts_with_the_key_in_the_settings_and_not_without_one(string key, bool starts) =>
        Isolated.Run(() =>
        {
            // Set before the service is spawned, so that the service finds the key when it starts.
            ClientSettings.Current.AdvertKey = key;
            var mediation = AdvertParts.Services().Spawn().Require<MediationAdsService>();
            Isolated.Tick();
            Assert.Equal((key, starts), (mediation.SdkKey, mediation.Initialize()));
        });

    [Fact]
    public void A_silent_service_holds_the_game_only_so_long_and_no_closing_step_is_lost() =>
        Isolated.Run(() =>
        {
            ThirdPartyAdsService[] services = [new Silent { ParsingKey = "Silent" }];
            new SceneObject("Adverts").With(services[0], new ThirdPartyAdsManager { services = services }).Spawn();
            ProfileInfo.accomplishedTutorials[Tutorials.battleTutorial] = true;
            // A value that is neither on nor off is reported as one error and leaves its place
            // off, while the other place in the same settings still takes effect.
            ThirdPartyAdsManager.SetupService("Silent", new() { ["beforeBattle"] = "maybe", ["onQuit"] = true });
            Assert.Single(Isolated.TakeErrors());
            Isolated.Tick(3);
            var closed = "";

            // This place is off, so its closing step runs at once.
            ThirdPartyAdsManager.Show(AdsShowingMode.BeforeBattle, () => closed += "a");
            ThirdPartyAdsManager.Show(AdsShowingMode.OnQuit, () => closed += "b");
            Assert.Equal(("a", true), (closed, ThirdPartyAdsManager.IsShowing));
            // A new request while an advert is showing runs the step that was waiting, b, and puts
            // c in its place. Dropping b would leave whoever asked for it hanging.
            ThirdPartyAdsManager.Show(AdsShowingMode.OnQuit, () => closed += "c");
            Assert.Equal("ab", closed);
            // Passes the time limit without an answer. The callback after it comes too late and
            // must not run a step again, which would show as a repeated letter.
            Isolated.Pass(46);
            services[0].ClosingCallback(true);

            Assert.Equal(("abc", false), (closed, ThirdPartyAdsManager.IsShowing));
        });

    /// <summary>
    /// Claims to start but never reports an advert closed by itself, so only the manager's own
    /// limit or the test's call can end the wait.
    /// </summary>
    sealed class Silent : ThirdPartyAdsService
    {
        public override bool HasRewardedVideos => false;

        public override bool Initialize() => true;

        public override void Terminate() { }
    }
}
