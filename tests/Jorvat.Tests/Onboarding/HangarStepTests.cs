/*
 * Tests the hangar steps of the tutorial: where the arrow points, when a step counts as done, and
 * what happens when a call, a listener or a purchase gets in the way. Rookie.EnlistAt prepares a
 * player whose earlier steps are closed, a script moves him through the hangar, and the test then
 * compares Newcomer.Cue, his profile or the flags kept by the server. One test does without a
 * server and drives a bare step in an isolated scene.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Players;

namespace Jorvat.Tests.Onboarding;

public class HangarStepTests
{
    const int ExperienceOfLevelThree = 1000;
    const int ExperienceOfLevelFive = 2500;

    /// <summary>
    /// For buyVehicle, 50,000 silver without experience gives Free, and so does level three with
    /// 100 silver; only the two together give btnShopWindow.
    /// </summary>
    [Theory]
    [InlineData(Tutorials.vehicleUpgrade, 100, 0, Newcomer.Free)]
    [InlineData(Tutorials.buyCamouflage, 0, 0, Newcomer.Free)]
    [InlineData(Tutorials.buyCamouflage, 5000, 0, "btnPattern")]
    [InlineData(Tutorials.buyVehicle, 100, ExperienceOfLevelThree, Newcomer.Free)]
    [InlineData(Tutorials.buyVehicle, 50_000, 0, Newcomer.Free)]
    [InlineData(Tutorials.buyVehicle, 50_000, ExperienceOfLevelThree, "btnShopWindow")]
    public void The_tutor_sends_nobody_for_what_he_cannot_have(Tutorials due, int silver, int experience, string cue)
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(due, state => (state.Silver, state.Experience) = (silver, experience));
        Assert.Equal(cue, player.Play("until page MainMenu wait 2").Get(() => Newcomer.Cue));
    }

    /// <summary>
    /// Both rows have 100 silver and 100 gold. Without experience the cue rests on the shop's page
    /// name and nothing is rented; with 2500 the arrow goes to btnBodykit_11, and the way home
    /// leaves a camouflage owned.
    /// </summary>
    [Theory]
    [InlineData(0, PatternShop.PageName, false)]
    [InlineData(ExperienceOfLevelFive, "btnBodykit_11", true)]
    public void Following_arrows_leads_home_though_the_camouflage_in_view_is_too_dear(
        int experience,
        string cue,
        bool rentsOne
    )
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(
            Tutorials.buyCamouflage,
            state => (state.Silver, state.Gold, state.Experience) = (100, 100, experience)
        );
        // Either cue will do as a start, since a player with this little money may not be sent to
        // the shop; the click opens it in both cases.
        player.Play($"follow btnPattern|{Newcomer.Free} click btnPattern wait 1");
        Assert.Equal(cue, player.Get(() => Newcomer.Cue));

        player.Play("go home");
        Assert.Equal(rentsOne, player.Get(() => GoToPatternShopTutorial.IsCamouflageOwned));
    }

    [Fact]
    public void The_agreement_leads_into_the_training_without_a_glimpse_of_the_main_menu()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow Agreement");
        // Held back so that the profile below arrives while the consent is still under way.
        var consent = player.Web.Hold("/player/eula/accept", holdsRequests: true);
        player.Do(AcceptBox.OnAcceptPressed);
        // A profile that does not know of it comes in first.
        player.Do(() => (ProfileInfo.IsOutOfStep, ProfileInfo.EULA) = (true, true));
        player.Do(() => ProfileInfo.SaveToServer());
        // EULA was set to true by hand, so its return to false shows that the other profile has
        // been taken in. Only then is the consent let through.
        player.Until(() => !ProfileInfo.EULA);
        consent.Release();
        // The assertion sits inside the polled condition, so the splash screen is checked at each
        // poll until the hangar scene is left, not just at the end.
        player.Until(() =>
        {
            Assert.True(KorvixSplashScreen.IsShowed);
            return !GameData.IsHangarScene;
        });
    }

    [Fact]
    public void The_tutor_speaks_of_upgrades_once()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.vehicleUpgrade);
        // Subscribed before the lesson is played. The pattern takes only the key of the upgrade
        // lesson, so other voice lines leave the count alone.
        player.Do(() =>
            Dispatcher.Subscribe(
                EventId.VoiceRequired,
                (_, line) =>
                {
                    if (line is EventInfo_I { int1: (int)VoiceEventKey.VehicleUpgradeLesson })
                        SettingsStore.SetInt("said", SettingsStore.GetInt("said") + 1);
                }
            )
        );

        player.Play("follow btnBuy click btnBuy until shown DeliverBox click btnBack wait 1 follow btnToBattle wait 1");
        Assert.Equal(1, player.Get(() => SettingsStore.GetInt("said")));
        Assert.False(player.Get(() => ScreenReport.IsShown("btnPullPanel")));

        // Nor does the way on get lost when another page comes between.
        Assert.Equal("btnBack", player.Play("click btnArmory wait 1").Get(() => Newcomer.Cue));
        Assert.Equal("btnToBattle", player.Play("click btnBack wait 1").Get(() => Newcomer.Cue));
    }

    /// <summary>
    /// The cue must be the page's own name although btnBuy is on screen, with 50,000 silver as with
    /// 750: money for more does not bring the arrow back to the button.
    /// </summary>
    [Theory]
    [InlineData(750), InlineData(50_000)]
    public void While_the_first_upgrade_is_on_its_way_the_arrow_stays_at_the_workshop_and_off_its_button(int silver)
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.vehicleUpgrade, state => state.Silver = silver);
        player.Play("follow btnBuy click btnBuy until shown DeliverBox click btnReloader until shown btnBuy wait 1");
        Assert.Equal(ModuleShop.PageName, player.Get(() => Newcomer.Cue));
        Assert.Equal("btnArmory", player.Play("click btnBack wait 1").Get(() => Newcomer.Cue));
    }

    /// <summary>
    /// The upgrade and camouflage steps are both fulfilled at the first start, by an engine at
    /// level 1 and an owned camouflage. That start records them as closed, so taking the camouflage
    /// away before the second must not reopen its step.
    /// </summary>
    [Fact]
    public void A_lesson_that_was_over_at_the_start_stays_over_when_the_paint_comes_off()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(
            Tutorials.vehicleUpgrade,
            state =>
            {
                state.Vehicles[1].ModuleLevels[ModuleKind.Engine] = 1;
                state.Vehicles[1].OwnedCamouflages.Add(new(2, 24, 4e9));
            }
        );
        player.Play("until page MainMenu wait 2").Kill();
        bed.Backend.Edit(1, state => state.Vehicles[1].OwnedCamouflages.Clear());
        Assert.Equal(Newcomer.Free, player.Restart().Play("until page MainMenu wait 2").Get(() => Newcomer.Cue));
        Assert.Equal(Tutorials.buyVehicle, bed.FirstOpenTutorial());
    }

    [Fact]
    public void Buying_the_second_vehicle_ends_the_tutorials()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(
            Tutorials.buyVehicle,
            state => (state.Silver, state.Experience) = (50_000, ExperienceOfLevelThree)
        );
        Assert.True(player.Play("follow btnShopWindow").Get(() => ScreenReport.IsShown("btnScores")));
        player.Play("follow btnToBattle");
        // The trail holds the cues that were followed; btnToBattle, where following stopped, is
        // not among them.
        Assert.Equal("btnShopWindow btnVehicle_2 btnBuy btnBack", player.TakeTrail());
        Assert.Equal(2, player.Get(() => ProfileInfo.CurrentVehicle));
        Assert.Null(bed.FirstOpenTutorial());

        player.Restart().Play("follow Free");
        Assert.True(player.Get(() => TutorialsController.Instance == null));
    }

    [Fact]
    public void The_last_open_step_is_closed_and_saved_though_a_listener_of_its_signal_fails()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(
            Tutorials.goToBattle,
            state =>
            {
                // EnlistAt leaves the due step and the later ones open. Closing the later ones
                // here makes goToBattle the last, so finishing it must also end the controller.
                foreach (var later in Enum.GetValues<Tutorials>().Where(other => other > Tutorials.goToBattle))
                    state.ClientData["CompletedTutorials"]![$"{later}"] = true;
            }
        );
        // The listener below throws this text on purpose, so it is announced as expected
        // beforehand.
        player.Play("follow btnToBattle").ExpectedFaults.Add("No such step");
        player.Do(() =>
        {
            SignalManager.Bus.Subscribe<HangarTutorialStepCompletedSignal>(done =>
                throw new KeyNotFoundException($"No such step: {done.TutorialId}")
            );
            Dispatcher.Send(EventId.WentToBattle);
        });
        bed.Pass(1);

        Assert.True(player.Get(() => TutorialsController.Instance == null));
        Assert.Null(bed.FirstOpenTutorial());
    }

    /// <summary>
    /// While the step lives, AfterHangarInit makes it build its parts once; after it is destroyed
    /// the same event must build nothing.
    /// </summary>
    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void A_step_waits_for_the_hangar_only_as_long_as_it_lives(bool destroyed, int builds) =>
        Isolated.Run(() =>
        {
            var step = new CountingStep();
            new SceneObject("Step").With(new TutorialHolder { Wrapper = new("Wrapper") }, step).Spawn();
            Isolated.Tick(2);
            if (destroyed)
                step.SceneObject.Destroy();
            Isolated.Tick();

            Dispatcher.Send(EventId.AfterHangarInit);
            Assert.Equal(builds, step.Builds);
        });

    [Fact]
    public void A_locked_camouflage_in_view_moves_the_arrow_to_one_that_can_be_rented()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.buyCamouflage).Play("follow btnRent");
        // Looked up in the running pool, so no id is fixed here. First throws if no item is
        // locked.
        var locked = player.Get(() => $"btnBodykit_{PatternPool.Instance!.Items.First(item => item.LockCondition).id}");
        player.Play($"scroll {locked} wait 1 click {locked} wait 1");
        Assert.Equal("btnBodykit_1", player.Get(() => Newcomer.Cue));
    }

    /// <summary>
    /// Seventeen characters are typed and the saved name ends with the fourteenth, n. LosesRequest
    /// matches each call to put the name off, not just the first, so none gets through before the
    /// page is opened by hand.
    /// </summary>
    [Fact]
    public void The_nickname_page_takes_fourteen_characters_after_putting_it_off_has_failed()
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(Tutorials.enterName);
        player.Web.LosesRequest = path => path.Contains("rejectNickName");
        player.Play("until page MainMenu wait 20").Do(() => GUIPager.SetActivePage(EnterNickName.PageName));
        player.Play("until shown tutorialMessage_0 click fieldNickname type Abcdefghijklmnopq click btnNicknameSubmit");
        player.Play("follow btnToBattle");
        Assert.Equal("Abcdefghijklmn", bed.Backend.Read(1).NickName);
        Assert.Equal(Tutorials.goToBattle, bed.FirstOpenTutorial());
    }

    [Theory]
    [InlineData(Tutorials.enterName, "/player/rejectNickName", "until page MainMenu", false)]
    [InlineData(Tutorials.enterName, "/player/rejectNickName", "until page MainMenu", true)]
    [InlineData(
        Tutorials.buyCamouflage,
        "/shop/buyCamouflage",
        "follow btnRent click btnRent wait 1 click btnOk",
        true
    )]
    public void One_lost_call_stops_no_tutorial(Tutorials due, string path, string steps, bool isAnswerLost)
    {
        using var bed = Rookie.Bed();
        var player = bed.EnlistAt(due);
        var isLost = false;
        // The first call to path finds isLost false, sets it and returns true, so that call is
        // lost. From then on !isLost is false and a repeated call gets through.
        bool LosesOnce(string call) => call == path && !isLost && (isLost = true);
        player.ExpectedFaults.Add(path);
        if (isAnswerLost)
            player.Web.LosesAnswer = LosesOnce;
        else
            player.Web.LosesRequest = LosesOnce;

        player.Play($"{steps} wait 12");
        // Comparing isLost as well keeps the test from passing when path was never called. The
        // index must stand one past the due step.
        Assert.Equal((true, (int)due + 1), (isLost, player.Get(() => ProfileInfo.TutorialIndex)));
    }

    /// <summary>
    /// Stays inactive and only counts how often its parts are built, which is what the test of a
    /// destroyed step compares.
    /// </summary>
    sealed class CountingStep() : Tutorial(Tutorials.goToBattle, TutorialPages.MainMenu)
    {
        public int Builds { get; private set; }

        public override bool IsActive => false;

        protected override void InstantiateTutorialParts() => Builds++;
    }
}
