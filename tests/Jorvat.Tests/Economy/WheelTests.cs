/*
 * Plays the wheel of fortune by button clicks on a rig whose six sectors pay 100 to 600 silver, so
 * the amount won tells the sector. The tests hold the backend's player against the client's labels
 * and balance, also when the player leaves, waits or loses the connection. The last test needs no
 * rig and spawns a slot machine on its own.
 */
using System.Reflection;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Spares.Economy;
using Jorvat.Tests.Hangar;

namespace Jorvat.Tests.Economy;

public sealed class WheelTests
{
    const string Open = "click btnPullPanel wait 1 click btnWheel wait 0.2";
    const string Spin = "click btnSpin until shown RewardPanel wait 1";
    const string Roll = "/gamble/wheel/roll";
    const string Reward = "/gamble/wheel/reward";

    [Fact]
    public void The_wheel_stops_on_the_sector_that_is_paid_and_locks_after_the_days_spins()
    {
        using var rig = Rig(spins: 6);
        rig.Play(Open);
        HashSet<int> seen = [];
        for (var spin = 0; spin < 6; spin++)
        {
            // The prize is in the balance once RewardPanel is shown, before btnTakePrize is
            // clicked; sector 3 gives a gain of (300, 0).
            var gain = rig.Gain(Spin);
            var sector = rig.Player.WheelSector;
            seen.Add(sector);
            Assert.Equal((100 * sector, 0), gain);
            Assert.Equal(
                ($"{100 * sector}", $"{100 * sector}"),
                (rig.Client.Get(AmountUnderNeedle), rig.Text("PrizeAmount"))
            );
            rig.Play("click btnTakePrize wait 2");
        }

        // With only one or two sectors seen, the checks in the loop would prove little about where
        // the wheel stops.
        Assert.True(seen.Count > 2);
        Assert.Equal((true, false), (rig.Shows("LockMessage"), CanSpin(rig)));
        rig.Bed.Skip(TimeSpan.FromDays(1));
        rig.Play("wait 3");
        Assert.Equal((false, true, "6 / 6"), (rig.Shows("LockMessage"), CanSpin(rig), rig.Text("Attempts")));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Leaving_for_battle_while_the_wheel_turns_pays_its_prize(bool isRollLate)
    {
        using var rig = Rig(spins: 1);
        var before = rig.Player.Silver;
        var arrival = new TaskCompletionSource();
        // A late roll is held until arrival is completed; otherwise the delay is over at once and
        // SetResult below changes nothing.
        rig.Client.Web.Delays = path => isRollLate && path == Roll ? arrival.Task : Task.CompletedTask;
        rig.Play($"{Open} click btnSpin wait 0.3");
        rig.Client.Do(() => HangarController.Instance!.EnterBattle(GameManager.MapId.scnb_Jorvat_1));
        rig.Play("until BattleController.Instance");
        arrival.SetResult();
        rig.Play("until BattleController.MyVehicle wait 1");
        Assert.Equal((1, false), (rig.Player.Today.Spins, rig.Player.WheelPrizeWaits));
        Assert.Equal(before + 100 * rig.Player.WheelSector, rig.Purse().Silver);
    }

    [Fact]
    public void The_wheel_stops_on_the_rolled_sector_though_no_change_of_the_profile_is_announced()
    {
        using var rig = Rig(spins: 1);
        rig.Play(Open);
        // Our backend sends the balance along, which is announced; an answer with the wheel's section alone is not.
        rig.Client.Do(() =>
        {
            // The field is private, hence reflection, and it is changed inside the client because
            // each client has its own statics.
            var announced = typeof(ProfileInfo).GetField(
                "AnnouncedKeys",
                BindingFlags.Static | BindingFlags.NonPublic
            )!;
            Array.Fill((string[])announced.GetValue(null)!, "");
        });

        rig.Play(Spin);

        var prize = $"{100 * rig.Player.WheelSector}";
        Assert.Equal((prize, prize), (rig.Client.Get(AmountUnderNeedle), rig.Text("PrizeAmount")));
    }

    [Fact]
    public void A_spin_needs_the_wait_both_in_the_hangar_and_on_the_server()
    {
        using var rig = Rig(spins: 3, pause: 600);
        rig.Play($"{Open} {Spin} click btnTakePrize");
        rig.Client.ExpectedFaults.AddRange([Roll, "Fail!"]);
        // Makes the client believe the wait is over: 1000 exceeds the pause of 600 and the timeout
        // is 0. The backend then has to refuse the spin itself, so the gain is (0, 0).
        rig.Client.Do(() => WheelOfFortunePage.TimeOnline = 1000);
        rig.Client.Do(() => ProfileInfo.roulettParams!["timeout"] = 0);
        rig.Client.Do(() => ProfileInfo.NotifyAboutChanges(false));
        Assert.Equal((0, 0), rig.Gain("wait 2 click btnSpin until shown btnOk click btnOk"));

        rig.Client.Do(() => WheelOfFortunePage.TimeOnline = 0);
        rig.Client.Quit();
        // These 700 seconds exceed the pause of 600 but pass with the client closed. At most two
        // of three spins are used, so it is the wait that still locks the button.
        rig.Bed.Skip(TimeSpan.FromSeconds(700));
        rig.Client.Restart().Play($"{HangarRig.Start} {Open}");
        Assert.False(CanSpin(rig));
    }

    [Theory]
    [
        InlineData(Roll, true, false),
        InlineData(Reward, true, false),
        InlineData(Reward, false, false),
        InlineData(Reward, false, true)
    ]
    public void A_broken_line_costs_neither_the_last_spin_nor_its_prize(string call, bool reachesBackend, bool restarts)
    {
        using var rig = Rig(spins: 1);
        var silver = rig.Player.Silver;
        rig.Client.ExpectedFaults.AddRange([call, "Fail!"]);
        // The answer is lost in all four cases, the request only where reachesBackend is false. So
        // the backend has either acted without the client knowing or never heard of the call.
        rig.Client.Web.LosesAnswer = path => path == call;
        rig.Client.Web.LosesRequest = path => path == call && !reachesBackend;
        rig.Play($"{Open} click btnSpin until shown btnOk wait 6");
        rig.Client.Web.LosesAnswer = rig.Client.Web.LosesRequest = _ => false;
        if (restarts)
        {
            rig.ComeBackAfter(0, "MainMenu");
            rig.Play(Open);
        }

        // With one spin a day, this second click has to resume the broken spin: Today.Spins stays
        // 1 and the silver rises by one prize.
        rig.Play($"{Spin} click btnTakePrize");

        Assert.Equal((silver + 100 * rig.Player.WheelSector, 1), (rig.Purse().Silver, rig.Player.Today.Spins));
        Assert.True(rig.Shows("LockMessage"));
    }

    [Fact]
    public void The_slot_machine_comes_to_rest_on_cherry_bar_and_watermelon() =>
        Isolated.Run(() =>
        {
            SceneObject[] reels = [new("Left"), new("Right"), new("Centre")];
            var slot = new VisualSlot
            {
                handle = new("Handle"),
                wheelLeft = reels[0],
                wheelRight = reels[1],
                wheelCenter = reels[2],
            };
            new SceneObject("Slot").With([slot.handle, .. reels]).With(slot).Spawn();

            slot.OnClick();
            Isolated.Pass(10);

            // The reels are listed left, right, centre, so it is the centre one that shows the
            // watermelon.
            Assert.Equal(["cherry", "bar", "watermelon"], reels.Select(reel => slot.slotsPosition[AngleOf(reel)]));
            Assert.Equal((0, 1), (AngleOf(slot.handle), Isolated.TakeErrors().Length));

            // Twice the arctangent lies between -360 and 360 degrees; adding 720 keeps it
            // positive, so the remainder falls in 0 to 359. A turn of -90 becomes 630 and then
            // 270.
            static int AngleOf(SceneObject part) =>
                (int)
                    MathF.Round(
                        float.RadiansToDegrees(2 * MathF.Atan2(part.LocalRotation.X, part.LocalRotation.W)) + 720
                    ) % 360;
        });

    /// <summary>Sector n pays n hundred silver.</summary>
    static HangarRig Rig(int spins, int pause = 1) =>
        new(tuning =>
        {
            var wheel = tuning["options"]!["WheelOfFortune"]!;
            wheel["attempts"] = spins;
            wheel["pauseSeconds"] = pause;
            // Sector numbers run from 1, array places from 0. In the $$ string only doubled braces
            // are filled in, so the single ones remain JSON.
            for (var sector = 1; sector <= 6; sector++)
                wheel["sectors"]![sector - 1] = System.Text.Json.Nodes.JsonNode.Parse(
                    $$"""{"sector": {{sector}}, "weight": 1, "type": "money", "money": {"currency": "Silver", "value": {{100 * sector}} } }"""
                );
        });

    static bool CanSpin(HangarRig rig) =>
        rig.Client.Get(() =>
            Jorvat.Playtest.ScreenReport.Named("btnSpin").Single().Require<ActivatedUpDownButton>().Activated
        );

    /// <summary>
    /// Takes the highest label that sits below a WheelSector. It reads the client's UI, so it has
    /// to run inside the client through Get.
    /// </summary>
    static string AmountUnderNeedle() =>
        UiTree
            .InView<Label>()
            .Where(label => label.SceneObject.GetAbove<WheelSector>() is not null)
            .MaxBy(label => label.SceneObject.Position.Y)!
            .Text;
}
