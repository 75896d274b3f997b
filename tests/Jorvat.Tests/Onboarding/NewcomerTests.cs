/*
 * Follows the cues on screen through the training battle and the first hangar steps, and checks
 * what the player meets on the way. A script advances cue by cue; the test then reads the trail of
 * followed cues, the signals gathered by Rookie, or the game's state through Get. TakeTrail
 * empties the trail, so successive checks cover one leg each, while Signals keeps everything since
 * the player enlisted. Other tests change one condition, such as the keyboard, the game mode or a
 * closed game, and expect the training to carry on.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using Jorvat.Scenes.Onboarding;
using Jorvat.Server;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.Onboarding;

/// <summary>A stranger's first minutes, played by doing only what the screen says.</summary>
public class NewcomerTests
{
    [Fact]
    public void The_screen_leads_from_an_empty_folder_through_every_lesson_and_every_hangar_step()
    {
        using var bed = Rookie.Bed();
        // Holds the fire button for a second before shooting has been taught; the count of shots
        // has to stay 0.
        var player = bed.Enlist().Play("follow tutorialMessageKey_86 hold MouseLeft 1");
        Assert.Equal(0, player.Get(() => BattleStatisticsManager.BattleStats["Shoots"]));
        // On a slope the sight would lie behind the tutor's panel.
        Assert.InRange(player.Get(() => BattleController.MyVehicle!.SceneObject.Forward.Y), -0.07f, 0.07f);

        // A find is not paid here, so the destroyed targets have left none.
        player.Play("follow tutorialMessage_82");
        // All is true for an empty list too, so this asks only that nothing but map bonuses lies
        // about.
        Assert.True(player.Get(() => BonusDispatcher.Instance!.BonusItems.All(item => item.IsMapBonus)));

        player.Play("follow Results until shown btnEnd");
        Assert.Equal(("Victory!", false), (player.Reads("lblHeader"), player.CanPress("btnAddToFriends")));
        player.Play("follow Battle");
        // Battle, where following stopped, is not in this trail. A cue is recorded when it is
        // followed, so Battle opens the next one.
        Assert.Equal(
            "Agreement tutorialMessage_5 tutorialMessageKey_86 tutorialMessageKey_87 tutorialMessage_8 "
                + "tutorialMessageKey_9 tutorialMessage_11 tutorialMessage_82 Results btnToBattle",
            player.TakeTrail()
        );
        Assert.Equal((1, false), player.Get(() => (ProfileInfo.CurrentVehicle, Multiplayer.IsOffline)));
        // A lesson number marks a finished lesson and a next number a finished hangar step; later
        // means that the nickname was put off.
        Assert.Equal("lesson0 lesson1 lesson5 lesson8 next2 later next3", player.Signals());

        player.Play("follow btnBack follow Battle");
        Assert.Equal("Battle Results btnArmory btnBuy btnBack btnToBattle", player.TakeTrail());
        player.Play("follow btnBack follow Battle");
        Assert.Equal("Battle Results btnPattern btnRent btnBack btnToBattle", player.TakeTrail());
        Assert.Equal(Tutorials.buyVehicle, bed.FirstOpenTutorial());
    }

    [Theory]
    [InlineData(6, 0), InlineData(12, 0), InlineData(8, 180)]
    public void The_arrow_points_from_the_tank_to_a_near_bonus(float metres, float bearing)
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow tutorialMessage_8 wait 2");
        player.Do(() =>
        {
            // Flattened to the ground before it is normalized, so the tilt of the camera does not
            // shorten the distance.
            var ahead = BattleCamera.Instance!.SceneObject.Forward with { Y = 0 };
            var way = Vector3.Transform(Vector3.Normalize(ahead), Rotations.About(Vectors.Up, bearing)) * metres;
            // A bonus that nobody can pick up.
            BonusDispatcher.Instance!.BonusItems[0].SceneObject.Position =
                BattleController.MyVehicle!.SceneObject.Position + way + Vectors.Up;
        });
        player.Play("wait 2");
        var tip = player.Get(() =>
            Vector3.Transform(
                Vectors.Forward,
                BattleTutorial.Instance!.arrow.Require<CompassTilt>().Needle.LocalRotation
            )
        );
        // The tip must point up for a bonus ahead and down for one behind. With bearing 180 a
        // height of -0.9 becomes 0.9 and passes; the bound of 0.8 allows about 37 degrees off the
        // vertical.
        Assert.InRange(tip.Y * (bearing == 0 ? 1 : -1), 0.8f, 1);
    }

    [Fact]
    public void The_targets_of_the_training_stand_still_long_enough_to_be_hit()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow tutorialMessage_11");
        // Adds one for each target that moved less than 2 metres within a second. Two targets over
        // 60 seconds give at most 120, and 60 to 100 is accepted: on average they stand at least
        // half the time, yet they must also move.
        var stands = 0;
        const int Seconds = 60;
        for (var second = 0; second < Seconds; second++)
        {
            var before = Places();
            player.Play("wait 1");
            // Zip pairs positions by their place in the lists, so both lists must hold the same
            // vehicles in the same order.
            stands += Places().Zip(before).Count(place => Vector3.Distance(place.First, place.Second) < 2);
        }
        Assert.InRange(stands, Seconds, 2 * Seconds - 20);

        // ToList reads the positions at once. A lazy query would be evaluated only at the
        // comparison, and the earlier places would be lost.
        List<Vector3> Places() =>
            player.Get(() =>
                BattleController
                    .allVehicles.Values.Where(vehicle => vehicle.IsBot)
                    .Select(vehicle => vehicle.SceneObject.Position)
                    .ToList()
            );
    }

    [Fact]
    public void The_training_ends_well_for_who_has_chosen_team_battles_in_another_game()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow tutorialMessageKey_86");
        // The mode changes while the training is already running, and its result must still read
        // as a victory.
        player.Do(() => GameData.Mode = GameData.GameMode.Team);
        player.Play("follow Results until shown btnEnd");
        Assert.Equal("Victory!", player.Reads("lblHeader"));
    }

    [Fact]
    public void The_training_names_the_keys_of_a_French_keyboard()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist();
        player.Do(() =>
        {
            // Only the printed letters change. The keys W and A print Z and Q while S and D stay
            // as they are, which gives ZQSD.
            foreach (var (key, print) in new[] { (Key.W, 'Z'), (Key.A, 'Q'), (Key.Q, 'A'), (Key.Z, 'W') })
                InputQueue.SetPrint(key, print);
        });
        player.Play("follow tutorialMessageKey_86 wait 1");
        Assert.Contains("ZQSD", player.Reads("lblTutorMessage"));
        // A picture of W, A, S and D.
        Assert.False(player.Get(() => ScreenReport.IsShown("OtherKeys")));
    }

    [Fact]
    public void The_training_waits_for_a_player_who_has_stepped_away()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow tutorialMessageKey_86");
        // The five seconds that pass below without input are more than twice this limit.
        player.Do(() => GameData.maxInactivityTime = 2);

        bed.Pass(5);

        Assert.True(player.Get(() => BattleController.PlayerInBattle));
    }

    [Fact]
    public void A_touch_screen_is_taught_with_its_own_controls()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist(touch: true).Play("follow tutorialMessage_5");
        // Stick, swipe hint and fire button, in that order: none is shown at first, the stick and
        // the hint at tutorialMessage_87, the stick and the fire button at tutorialMessage_11.
        Assert.Equal((false, false, false), Shown());
        player.Play("follow tutorialMessage_87 wait 1");
        Assert.Equal((true, true, false), Shown());
        player.Play("follow tutorialMessage_11");
        Assert.Equal((true, false, true), Shown());

        player.Play("follow btnToBattle");
        Assert.Equal(
            "Agreement tutorialMessage_5 tutorialMessage_86 tutorialMessage_87 tutorialMessage_8 "
                + "tutorialMessage_9 tutorialMessage_11 tutorialMessage_82 Results",
            player.TakeTrail()
        );
        // Following stops at btnToBattle, before a battle is entered, so next3 is not among the
        // signals yet.
        Assert.Equal("lesson0 lesson1 lesson5 lesson6 lesson8 next2 later", player.Signals());

        (bool Stick, bool SwipeHint, bool FireButton) Shown() =>
            player.Get(() =>
                (
                    BattleTutorial.Instance!.SpriteGroups.moveJoystickSprites[0].SceneObject.IsActiveInHierarchy,
                    ScreenReport.IsShown("SwipeHint"),
                    BattleTutorial.Instance.SpriteGroups.primaryFireBtnSprites[0].SceneObject.IsActiveInHierarchy
                )
            );
    }

    [Theory]
    [InlineData("follow tutorialMessageKey_86 hold W 3 skip lessons hold W 3", "lesson0 skipped")]
    [InlineData("follow tutorialMessage_8 skip lessons", "lesson0 lesson1 skipped")]
    [InlineData("follow tutorialMessage_5 hold Escape 0 wait 0.5 click btnExitToHangar", "")]
    public void Lessons_that_are_skipped_or_left_count_as_done_and_report_no_success(string steps, string signals)
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play($"{steps} follow Battle");
        // With no lesson finished, signals is empty and the expected text would begin with a
        // space, which Trim removes.
        Assert.Equal($"{signals} next2 later next3".Trim(), player.Signals());
        Assert.Equal(Tutorials.vehicleUpgrade, bed.FirstOpenTutorial());
    }

    [Fact]
    public void The_last_lesson_ends_though_both_enemies_fall_before_its_message()
    {
        using var bed = Rookie.Bed();
        var player = bed.Enlist().Play("follow tutorialMessageKey_9 hold Space 0.1 wait 5 hold Space 0.1");
        // Three vehicles are the player and both enemies, so neither is missing when the kills are
        // sent.
        player.Until(() => BattleController.allVehicles.Count == 3);
        player.Do(() =>
        {
            // The keys are copied first, so that handlers of TankKilled may change allVehicles
            // during the loop.
            foreach (var bot in BattleController.allVehicles.Keys.Except([BattleController.MyPlayerId]).ToList())
                Dispatcher.Send(EventId.TankKilled, new EventInfo_II(bot, BattleController.MyPlayerId));
        });
        player.Until(() => Newcomer.Cue == "tutorialMessage_82", limitSeconds: 10);
    }

    /// <summary>
    /// One player goes through all the stops, each continuing from the last, so their order
    /// matters. Closing the game on the results page still leads back to tutorialMessage_5; only
    /// after btnEnd has been clicked does it go on at btnToBattle.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_game_that_is_closed_at_any_step_goes_on_where_it_can(bool killed)
    {
        const string SkipLessons = "follow tutorialMessageKey_86 skip lessons";
        (string ClosedAfter, string GoesOnAt)[] stops =
        [
            ("follow Agreement", "Agreement"),
            ("follow tutorialMessage_5", "tutorialMessage_5"),
            ("follow tutorialMessage_8", "tutorialMessage_5"),
            ($"{SkipLessons} follow Results", "tutorialMessage_5"),
            ($"{SkipLessons} follow Results until shown btnEnd click btnEnd wait 1", "btnToBattle"),
            ("follow btnToBattle", "btnToBattle"),
            ("follow Battle", "btnArmory"),
            ("follow btnBuy", "btnArmory"),
            ("follow Armory", "btnToBattle"),
            ("follow btnRent", "btnPattern"),
            ("follow btnBack", Newcomer.Free),
        ];
        using var bed = Rookie.Bed();
        var player = bed.Enlist();
        foreach (var (closedAfter, goesOnAt) in stops)
        {
            player.Play(closedAfter);
            if (killed)
                player.Kill();
            else
                player.Quit();
            bed.Skip(TimeSpan.FromMinutes(1));
            player.Restart().Play($"follow {goesOnAt}");
            // An empty trail shows that the expected cue came up without another being followed
            // first. The stop is on both sides only so that a failure names it.
            Assert.Equal((closedAfter, ""), (closedAfter, player.TakeTrail()));
        }
    }

    [Theory]
    [InlineData("en-US", false), InlineData("ru-RU", false), InlineData("ru-RU", true)]
    public void The_tutor_fits_every_screen(string locale, bool touch)
    {
        using var bed = Rookie.Bed();
        var player = bed.Join(
            new()
            {
                Player = PlayerPreset.Newcomer,
                Locale = locale,
                TouchScreen = touch,
            }
        );
        var lesson = touch ? "follow tutorialMessage_" : "follow tutorialMessageKey_";
        string[] stops = [$"{lesson}86", $"{lesson}87", "skip lessons follow btnToBattle"];
        // The stops run in order on one player, each from where the last one ended. Assert.All
        // goes through all of them before it reports the failures.
        Assert.All(stops, steps => Assert.Empty(ScreenChecks.AtEverySize(player.Play(steps))));
    }
}
