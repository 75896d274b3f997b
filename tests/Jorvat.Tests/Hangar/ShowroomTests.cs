/*
 * Runs a client in the hangar and checks what the player sees there: the level bar, the orbiting
 * camera, the shop display and the premium and New Year halls. The hangar tests each create their
 * own HangarRig, drive it with scripted steps through Play or with code through Do, and read state
 * back through Get. Queued input and page changes need time to act, so a wait or a tick stands
 * between a cause and the reading of its effect. The bar that compares two values needs no hangar
 * and runs under Isolated.Run with sprites made on the spot.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Hangar;

public sealed class ShowroomTests
{
    [Fact]
    public void The_level_bar_is_full_where_no_level_follows()
    {
        using var rig = new HangarRig();
        // Puts experience at the very start of the level and the next threshold span points above
        // it. With a span of 100 the player has 0 of 100 and the share is 0. With a span of 0
        // there is nothing to divide by, and the bar must read 1.
        float ShareWithNextLevelAt(int span) =>
            rig.Client.Get(() =>
            {
                ProfileInfo.Experience = ProfileInfo.PrevExperience;
                // The present curve has a further level for any experience that fits an int.
                typeof(ProfileInfo)
                    .GetProperty(nameof(ProfileInfo.NextExperience))!
                    .SetValue(null, ProfileInfo.PrevExperience + span);
                // The redraw has to follow both assignments, because the percentage is read right
                // after it.
                MenuController.ShowUserInfo();
                return MenuController.Instance!.userLevelBar.Percentage;
            });

        Assert.Equal((0, 1), (ShareWithNextLevelAt(100), ShareWithNextLevelAt(0)));
    }

    [Fact]
    public void Dragging_turns_the_vehicle_and_the_wheel_zooms_within_limits_but_not_over_a_panel()
    {
        using var rig = new HangarRig();
        float Yaw() => rig.Client.Get(() => HangarCameraController.Instance!.SceneObject.Angles.Y);
        // The pointer is placed before the wheel turns, since its place decides whether the camera
        // may zoom. The depth is negative, so values nearer to zero are nearer to the vehicle.
        float ZoomAt(float x, float y, float notches)
        {
            rig.Client.Do(() =>
            {
                InputQueue.MoveMouse(new(x, y));
                InputQueue.TurnWheel(notches);
            });
            rig.Play("wait 0.1");
            return rig.Client.Get(() => HangarCameraController.Instance!.Depth);
        }

        // Fifty notches run far past the limit, so the depth shows the limit itself: -16 is the
        // farthest.
        Assert.Equal(-16, ZoomAt(640, 360, -50));
        // This point lies over a panel. The camera stands at its far end, so any zoom let through
        // would change the -16.
        Assert.Equal(-16, ZoomAt(640, 700, 50));
        // The same notches over the open middle reach the near limit, which comes from the camera
        // settings of the vehicle on display.
        Assert.Equal(
            rig.Client.Get(() => -HangarVehiclesSwitcher.HangarVehicleCamParams!.MinDistanceToVehicle),
            ZoomAt(640, 360, 50)
        );

        // Drags 200 units in twenty steps with a tick after each, so the camera sees a steady
        // movement and not one jump. The result is the signed difference in yaw.
        float TurnOfDrag(int fromX, int stepX)
        {
            rig.Play("wait 5");
            var before = Yaw();
            // The pointer must be in place before the button goes down, so that the drag begins at
            // fromX, on the panel or off it.
            rig.Client.Do(() => InputQueue.MoveMouse(new(fromX, 360)));
            rig.Client.Do(() => InputQueue.SetButton(MouseButton.Left, true));
            foreach (var step in Enumerable.Range(1, 20))
            {
                rig.Client.Do(() => InputQueue.MoveMouse(new(fromX + stepX * step, 360)));
                rig.Bed.Tick();
            }
            rig.Client.Do(() => InputQueue.SetButton(MouseButton.Left, false));
            return Maths.AngleDifference(before, Yaw());
        }
        Assert.InRange(TurnOfDrag(640, -10), -90, -30);
        const int OnPanel = 240;
        // The drag from the panel may not turn the view, but the range leaves ten degrees either
        // way for other movement of the camera.
        Assert.InRange(TurnOfDrag(OnPanel, 10), -10, 10);
    }

    [Theory]
    [InlineData("MainMenu"), InlineData("MapSelection")]
    public void The_camera_returns_from_a_module_whichever_way_leads_to_the_main_menu(string detour)
    {
        using var rig = new HangarRig();
        (float, Vector3) Pose() =>
            rig.Client.Get(() =>
                (HangarCameraController.Instance!.Depth, HangarCameraController.Instance.SceneObject.Position)
            );
        var orbit = Pose();

        rig.Play("click btnArmory click btnEngine wait 2");
        Assert.True(
            rig.Client.Get(() => HangarCameraController.Instance!.CurrentCamState is HangarCamShowingModuleState)
        );
        // Without this check the last comparison would also pass for a camera that had never
        // moved.
        Assert.NotEqual(orbit, Pose());
        // The detour and the return follow each other without a wait, so the way back must work
        // even from a page that has only just been set.
        rig.Client.Do(() =>
        {
            GUIPager.SetActivePage(detour);
            GUIPager.ToMainMenu();
        });
        rig.Play("wait 2");

        // The comparison is exact: depth and position must return to the same values, not just
        // near them.
        Assert.Equal(orbit, Pose());
        Assert.True(rig.Client.Get(() => HangarCameraController.Instance!.CurrentCamState is HangarCamIdleState));
    }

    [Fact]
    public void Every_vehicle_goes_on_display_alone_and_keeps_the_camera_out_of_its_hull()
    {
        using var rig = new HangarRig();
        // Vehicle 2 is added to the shop's own ids below, so its model is registered before the
        // shop window opens.
        rig.Client.Do(() =>
            Resources.RegisterTemplate(
                "Jorvat/HangarVehicles/2_Tank_Heron_300",
                () => BakedModels.Vehicle("2_Tank_Heron_300")
            )
        );
        rig.Play("click btnShopWindow");
        // The ids are copied to an array first, so the loop does not depend on the live key
        // collection while vehicles are being selected.
        foreach (var id in rig.Client.Get(() => VehicleShop.Selectors.Keys.Append(2).ToArray()))
        {
            rig.Client.Do(() => VehicleShop.Instance!.SelectVehicle(id));
            rig.Bed.Tick();
            // Single throws when no vehicle or more than one has a body, so this also proves that
            // the previous vehicle was taken away.
            Assert.Equal(
                id,
                rig.Client.Get(() =>
                    HangarVehiclesHolder.HangarVehicles!.Single(vehicle => vehicle.Body != null).Info.id
                )
            );
            // The upper end stays below 16, the farthest depth of the camera, so some way to zoom
            // is left for each vehicle.
            Assert.InRange(
                rig.Client.Get(() => HangarVehiclesSwitcher.HangarVehicleCamParams!.MinDistanceToVehicle),
                4.5f,
                12
            );
        }
    }

    [Fact]
    public void A_vip_gets_the_premium_hall_and_the_new_year_dresses_hall_and_vehicle()
    {
        // The clock starts a minute before 15 December, so the date changes while the client is
        // running and the plain hall is seen first.
        using var rig = new HangarRig(start: new(2026, 12, 14, 23, 59, 0, TimeSpan.Zero));
        Assert.Equal("Hangar_Jorvat_Standart", rig.Client.Get(() => Stage.SceneName));
        rig.Play("until page DailyBonus wait 1 click btnTakeBonus until scene Hangar_Jorvat_Standart_ny");
        // The end of the VIP time is counted from the clock of the test bed, not from the real
        // one, and is stored in Unix seconds.
        rig.Bed.Backend.Edit(1, player => player.VipUntil = rig.Bed.Clock.GetUtcNow().AddDays(1).ToUnixTimeSeconds());

        // The edit was made at the backend, so the client starts again to load the changed
        // profile.
        rig.Client.Restart().Play(HangarRig.Start);

        Assert.Equal(
            ("Hangar_Jorvat_Premium_ny", 12, 1),
            rig.Client.Get(() =>
                (Stage.SceneName, ProfileInfo.MaxFuel, Stage.Find<AdditionalGearMB>()!.SceneObject.Children.Count)
            )
        );

        // From 15 December, 31 days lead to the middle of January. By then both the one day of VIP
        // and the festive season are over, and the plain hall returns.
        rig.Bed.Skip(TimeSpan.FromDays(31));
        rig.Client.Restart().Play("until scene Hangar wait 3");
        Assert.Equal("Hangar_Jorvat_Standart", rig.Client.Get(() => Stage.SceneName));
    }

    [Theory]
    [
        InlineData(40, 55, "55", "+15", 0.55f),
        InlineData(55, 40, "40", "-15", 0.55f),
        InlineData(130, 90, "90", "-40", 1)
    ]
    public void A_bar_marks_the_difference_between_two_values(
        float current,
        float compared,
        string value,
        string delta,
        float markEnd
    ) =>
        Isolated.Run(() =>
        {
            // Only the sprite for the expected direction is kept as the mark. The other slot gets
            // a throwaway sprite, so a mark shown on the wrong side fails the test.
            var (filler, mark) = (Kit.Sprite("white", 200, 10), Kit.Sprite("white"));
            var bar = new SceneObject("Bar").Add(
                new DeltaProgressBar
                {
                    fillerSliced = filler,
                    fullSize = 200,
                    deltaSpritePos = compared > current ? mark : Kit.Sprite("white"),
                    deltaSpriteNeg = compared > current ? Kit.Sprite("white") : mark,
                    titleLabel = Kit.Text("Title"),
                    valueLabel = Kit.Text("Value"),
                    deltaLabel = Kit.Text("Delta"),
                    positiveColor = Color.Green,
                    negativeColor = Color.Red,
                    showDeltaSign = true,
                    addArrowSymbolToDeltaLabel = false,
                }
            );

            HangarController.FillParameterDelta(bar, 100, current, compared);

            Assert.Equal(
                (value, delta, true),
                (bar.valueLabel.Text, bar.deltaLabel.Text.Trim(), mark.SceneObject.IsActive)
            );
            // The mark ends at the greater of the two values, whichever way the change goes: 55 of
            // 100 on a bar of 200 gives 110. In the last case 130 exceeds the maximum and the end
            // is held at 200.
            Assert.Equal(200 * markEnd, mark.SceneObject.LocalPosition.X, 0.01);
        });
}
