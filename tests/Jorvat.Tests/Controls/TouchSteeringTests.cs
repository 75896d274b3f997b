/*
 * Plays battles through a Cockpit in touch mode, checking steering, turret, firing, zoom and the
 * editor for the layout of the controls. The constructor enters a battle before each test and
 * Dispose ends the rig after it, so no test inherits another's fingers or layout. Tests place
 * fingers by screen position, mostly taken from the control's current rectangle, and then measure
 * movement, turret turn or visibility. OpenEditor is the shared way into the layout editor and
 * needs a running battle.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Controls;

/// <summary>A battle played on a touch screen.</summary>
public sealed class TouchSteeringTests : IDisposable
{
    static readonly Vector2 FreeSpot = new(640, 420);

    readonly Cockpit player = new(touch: true);

    public TouchSteeringTests() => player.EnterBattle();

    [Fact]
    public void One_finger_drives_while_another_turns_the_turret_fires_and_zooms()
    {
        var stick = player.RectOf("MoveStick");
        // Finger 2 lands on the centre and slides to the top edge without lifting. It stays down
        // until the end of the test, so all that follows happens while the stick is held.
        player.Touch(stick.Center, finger: 2);
        player.Touch(stick.Center with { Y = stick.Top }, finger: 2);
        Assert.InRange(player.DistanceDriven("wait 0.5"), 2, 8);

        player.Touch(FreeSpot);
        Assert.InRange(player.TurretTurn(() => player.Touch(FreeSpot + new Vector2(80, 0))), 30, 90);
        player.Touch(FreeSpot, down: false);

        var fire = player.RectOf("btnFire").Center;
        player.Touch(fire);
        Assert.False(player.IsLoaded);
        // The finger came down on the fire button, so even a drag of 200 must not turn the turret,
        // whereas 80 from a free spot turns it by at least 30.
        Assert.InRange(player.TurretTurn(() => player.Touch(fire - new Vector2(200, 0))), -3, 3);
        player.Touch(fire, down: false);
        player.Play("click btnZoom");
        Assert.True(player.IsZoomed);

        player.Touch(stick.Center, down: false, finger: 2);
        Assert.InRange(player.DistanceDriven("wait 0.5"), 0, 0.3);
    }

    [Fact]
    public void No_control_covers_a_part_of_the_hud_and_the_editor_gives_the_hud_back()
    {
        foreach (var control in (string[])["MoveStick", "btnFire", "btnZoom", "btnCruise", "btnCenterTurret"])
        foreach (var part in (string[])["Map", "Radar", "OwnVehicle", "Purse"])
            Assert.False(player.RectOf(control).Overlaps(player.RectOf(part)), $"{control} covers {part}");

        OpenEditor();
        Assert.False(player.Client.Sees("Radar"));
        // The kill is announced while the editor hides the HUD. Closing the editor must bring back
        // Radar without also showing Victim.
        player.Client.Do(() => Dispatcher.Send(EventId.TankKilled, new EventInfo_II(998, 999)));
        player.Play("wait 7 hold Escape 0.1");
        Assert.Equal((true, false), (player.Client.Sees("Radar"), player.Client.Sees("Victim")));

        OpenEditor();
        // The hit comes while the editor is open, which must then vanish without a click of its
        // own and leave btnHasten within reach.
        BattleRig.Hit(player.Client, 1, 100_000);
        player.Play("wait 1");
        Assert.False(player.Client.Sees("btnSaveLayout"));
        Assert.True(player.Client.CanPress("btnHasten"));
    }

    [Fact]
    public void A_tap_on_an_enemy_turns_the_turret_to_him()
    {
        var enemy = player.Bed.Join().Play("battle 701 Team wait 1");
        // The point is in the own vehicle's space: 9 to the side and 18 along gives an angle of
        // atan(9/18), about 26.6 degrees, which the range of 20 to 33 below encloses.
        var spot = player.Client.Get(() => BattleController.MyVehicle!.SceneObject.ToWorldPoint(new(9, 1, 18)));
        enemy.Do(() => BattleController.MyVehicle!.SceneObject.Position = spot);
        player.Play("wait 3");
        var pixel = player.Client.Get(() =>
            Camera.Main!.WorldToScreen(BattleController.enemyVehicles.Values.Single().Turret.Position).XY()
        );

        player.Touch(pixel);
        // The press came before the measurement, so the turn counted here is the one that lifting
        // the finger sets off.
        Assert.InRange(player.TurretTurn(() => player.Touch(pixel, down: false)), 20, 33);
    }

    [Fact]
    public void A_finger_that_lifts_behind_a_window_leaves_the_turret_still()
    {
        player.Touch(FreeSpot);
        player.Touch(FreeSpot + new Vector2(150, 0));
        player.Client.Do(BattleSettings.OpenBattleSettings);
        player.Touch(FreeSpot, down: false);

        // The finger was still dragging when the window opened and lifted behind it. A drag left
        // unfinished would go on turning the turret once the battle resumes.
        Assert.InRange(player.TurretTurn(() => player.Play("wait 0.2 click btnResume")), -1, 1);
    }

    [Fact]
    public void A_moved_and_enlarged_stick_works_there_outlives_a_restart_and_resets()
    {
        var designed = player.RectOf("MoveStick");
        OpenEditor();
        player.Drag("Handle_joystick", new(420, 300));
        player.Play("click btnUpScale click btnUpScale click btnUpScale click btnSaveLayout");
        // After a restart the layout can only come from what btnSaveLayout stored.
        player.Restart();
        player.EnterBattle();

        var moved = player.RectOf("MoveStick");
        Assert.Equal(0, Vector2.Distance(new(420, 300), moved.Center), 1f);
        // Three clicks make 1.3 times the designed width, so each adds a tenth of the design
        // rather than multiplying the last size.
        Assert.Equal(designed.Width * 1.3f, moved.Width, 1f);
        // Pushes are fractions of the enlarged height, so the stick's reach must have grown with
        // it. The response is not linear: a fifth of the push, 0.05 against 0.25, still gives
        // about a third of the speed.
        foreach (var (push, speed) in ((float, float)[])[(0.25f, 0.76f), (0.05f, 0.26f)])
        {
            player.Touch(moved.Center + new Vector2(0, moved.Height * push));
            Assert.Equal(speed, player.Client.Get(() => Input.GetAxis(ActionNames.Move)), 0.02f);
        }
        player.Touch(moved.Center, down: false);

        OpenEditor();
        player.Play("click btnResetLayout");
        Assert.Equal(designed, player.RectOf("MoveStick"));
    }

    [Fact]
    public void A_control_dropped_on_another_or_off_the_screen_goes_back()
    {
        OpenEditor();
        var home = player.RectOf("btnZoom");
        // The first place lies on btnFire, and at the other two the control would stick out over
        // the screen's edge.
        foreach (var place in (Vector2[])[player.RectOf("btnFire").Center, new(1275, 300), new(640, 2)])
        {
            player.Drag("Handle_zoom", place);
            Assert.Equal(0, Vector2.Distance(home.Center, player.RectOf("btnZoom").Center), 0.1f);
        }
        // Dragging the handle must not have pressed the zoom button under it.
        Assert.False(player.IsZoomed);
    }

    [Fact]
    public void A_damaged_layout_gives_way_to_the_designed_one()
    {
        var designed = player.RectOf("btnFire");
        // The first three are cut off or hold no layout. The last two parse well and fail only on
        // their numbers: a scale of 0 by 900 and a position of 90000.
        string[] damaged =
        [
            "{\"localPosition\":{\"x\":1",
            "null",
            "{}",
            """{"localPosition":{"x":0,"y":0,"z":0},"localScale":{"x":0,"y":900,"z":1}}""",
            """{"localPosition":{"x":90000,"y":0,"z":0},"localScale":{"x":1,"y":1,"z":1}}""",
        ];
        foreach (var text in damaged)
        {
            player.Client.Do(() =>
            {
                SettingsStore.SetText("Currentfire", text);
                BattleInterfaceSetting.Instance!.Enable();
            });
            Assert.Equal(designed, player.RectOf("btnFire"));
        }
    }

    public void Dispose() => player.Dispose();

    void OpenEditor()
    {
        player.Client.Do(BattleSettings.OpenBattleSettings);
        player.Play("wait 0.2 click btnArrange wait 0.2");
    }
}
