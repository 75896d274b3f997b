/*
 * Plays battles with keys and mouse and checks driving, aiming, zoom, the camera, the cursor and
 * consumables by measuring the vehicle and the screen. The constructor takes the player straight
 * into a battle, so tests that need the hangar or a fresh start call `Restart` first. Most
 * expectations are ranges, because movement runs in simulated time and is not exact. Input goes
 * through `Cockpit`, while windows, obstacles and stored supplies are set up inside the client
 * with `Client.Do`.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Hud;

namespace Jorvat.Tests.Controls;

/// <summary>A battle played by keys and mouse.</summary>
public sealed class DesktopSteeringTests : IDisposable
{
    readonly Cockpit player = new();

    public DesktopSteeringTests() => player.EnterBattle();

    [Fact]
    public void Keys_drive_and_cruise_control_holds_the_throttle_until_the_player_pulls_back()
    {
        Assert.InRange(player.DistanceDriven("hold W 1"), 3, 12);
        // One tap of R must keep the tank driving with no key held.
        Assert.InRange(player.DistanceDriven("hold R 0 wait 1"), 3, 12);
        player.Play("hold Down 0.1");
        // `DistanceDriven` waits a second before it measures, so the tank has time to roll out
        // after the brief pull back has ended cruise control.
        Assert.InRange(player.DistanceDriven("wait 1"), 0, 0.3);
        // Pulling back must end cruise control between two presses of Tab as well.
        player.Play("hold R 0 wait 0.3 hold Tab 0 hold S 0.1");
        Assert.InRange(player.DistanceDriven("wait 1"), 0, 0.3);
        player.Play("hold Tab 0");

        var heading = player.HullHeading;
        var turret = player.TurretTurn(() => player.Play("hold D 0.7"));
        // The hull turns right by 20 to 90 degrees while the turret keeps its heading, so the
        // turret does not ride along with the hull.
        Assert.InRange(Maths.AngleDifference(heading, player.HullHeading), 20, 90);
        Assert.InRange(turret, -2, 2);
    }

    [Fact]
    public void Mouse_and_keys_turn_the_turret_and_the_buttons_fire_and_zoom()
    {
        // 400 pixels turn the turret by about 50 degrees, or 0.125 degrees a pixel.
        Assert.InRange(player.TurretTurn(() => player.MoveMouse(400)), 48, 52);
        Assert.InRange(player.TurretTurn(() => player.Play("hold Q 0.3")), -60, -15);
        Assert.InRange(player.TurretTurn(() => player.Play("hold X 0.3")), 15, 60);
        player.Play("hold C 0 wait 2");
        Assert.InRange(Maths.AngleDifference(player.HullHeading, player.TurretHeading), -2, 2);

        // However far the mouse flies, the view neither flips over nor takes the turret with it.
        foreach (var pixels in (int[])[-5000, 5000])
        {
            Assert.InRange(player.TurretTurn(() => player.MoveMouse(0, pixels)), -2, 2);
            Assert.InRange(player.RectOf("Bearing").Center.Y / player.Client.Get(() => Screen.Height), 0.4, 0.9);
        }

        player.Play("hold MouseRight 0 wait 1");
        Assert.True(player.IsZoomed);
        Assert.False(player.Client.Get(() => BattleController.MyVehicle!.IsVisible));
        // At the usual rate 20 pixels would give 2.5 degrees. The upper limit of 2 shows that the
        // mouse is slower when zoomed.
        Assert.InRange(player.TurretTurn(() => player.MoveMouse(20)), 0.1, 2);
        // Leaving the zoom must not swing the turret.
        Assert.InRange(player.TurretTurn(() => player.Play("hold MouseRight 0")), -1, 1);
        Assert.False(player.IsZoomed);
        Assert.True(player.Client.Get(() => BattleController.MyVehicle!.IsVisible));

        // The gun must be loaded before the click, or finding it empty afterwards would not prove
        // a shot.
        Assert.True(player.IsLoaded);
        player.Play("hold MouseLeft 0");
        Assert.False(player.IsLoaded);
    }

    [Fact]
    public void While_any_window_is_open_the_cursor_is_free_and_the_mouse_neither_aims_nor_fires()
    {
        Assert.True(player.IsCursorLocked);
        player.Client.Do(BattleSettings.OpenBattleSettings);
        player.Play("wait 0.5");
        Assert.False(player.IsCursorLocked);
        // The same movement turns the turret by about 50 degrees when no window is open.
        Assert.InRange(player.TurretTurn(() => player.MoveMouse(400)), -1, 1);

        // The box drives the settings window away, and its closing must not be taken for the last window's.
        player.Client.Do(() => MessageBox.Show(MessageBox.Type.Info, "News"));
        player.Play("wait 0.5");
        Assert.False(player.Client.Get(() => BattleSettings.OnScreen));
        Assert.False(player.IsCursorLocked);
        // The settings are asked for again while the box is still up, so closing the box leaves a
        // window open and the cursor has to stay free.
        player.Client.Do(BattleSettings.OpenBattleSettings);
        player.Play("click lblOk wait 0.5");
        Assert.False(player.IsCursorLocked);

        player.Play("click btnArrange wait 0.5");
        Assert.False(player.IsCursorLocked);
        // Closing the layout editor closes the last window, so the cursor is locked again. The gun
        // is still loaded, so none of the clicks on the windows fired it.
        player.Play("click btnCancelLayout wait 0.2");
        Assert.True(player.IsCursorLocked);
        Assert.True(player.IsLoaded);

        // `Begin` starts the step without waiting for its end. Half a second later Alt is still
        // down, whereas `Play` would return after its release.
        player.Client.Begin("hold LeftAlt 1");
        player.Bed.Pass(0.5);
        Assert.False(player.IsCursorLocked);
    }

    [Fact]
    public void The_camera_stays_in_front_of_a_wall_and_at_the_distance_that_the_player_chose()
    {
        // The camera sits behind its rig on the negative Z axis, so the sign is turned to give a
        // positive distance.
        float Distance() => player.Client.Get(() => -BattleCamera.Instance!.Cam.SceneObject.LocalPosition.Z);
        var full = Distance();
        Assert.InRange(full, 8, 14);

        player.Client.Do(() =>
        {
            var rig = BattleCamera.Instance!.SceneObject;
            var wall = new SceneObject("Wall").With(new BoxCollider { Size = new(20, 20, 1) });
            // The wall's middle lies 7 behind the rig and the wall is 1 thick, so its near face is
            // at 6.5. The camera must come to rest no farther away than that.
            wall.Spawn().Place(rig.Position - rig.Forward * 7, rig.Rotation);
        });
        player.Play("wait 1");
        Assert.InRange(Distance(), 4, 6.5);

        player.Client.Do(BattleSettings.OpenBattleSettings);
        player.Play("wait 0.2 click sldCamera click btnResume");
        player.Restart();
        // Closing the window before there is a vehicle must not store another distance.
        player.Client.Do(() => Steps.LoadBattle((GameManager.MapId)701, GameData.GameMode.Team));
        player.Play("until BattleSettings.Instance");
        Assert.True(player.Client.Get(() => BattleController.MyVehicle is null));
        player.Client.Do(() => BattleSettings.Instance!.ApplyBattleSettings());
        player.Play("until BattleController.MyVehicle wait 2");
        Assert.Equal(0.5f, player.Client.Get(() => ControlSettings.CameraDistance.Value), 0.03f);
        // The middle of the slider stands for half the full distance: a full 11 would give 5.5,
        // give or take 0.3.
        Assert.Equal(full / 2, Distance(), 0.3f);
    }

    [Theory]
    [InlineData(35), InlineData(-35)]
    public void On_a_steep_slope_the_own_tank_and_its_sight_stay_in_the_picture(float rise)
    {
        player.Client.Do(() =>
        {
            var slope = new SceneObject("Slope") { Layer = Layer.NumberOf(Layer.Key.Terrain) }
                .With(new BoxCollider { Size = new(80, 2, 80) })
                .Spawn();
            slope.Place(Vectors.Up * 60, Rotations.Euler(-rise, 0, 0));
            // The box is 2 thick, so one unit up from its middle is the top face, where the tank
            // is set down in line with the slope. The camera starts level and has to adjust by
            // itself during the wait.
            BattleController.MyVehicle!.SceneObject.Place(slope.ToWorldPoint(Vectors.Up), slope.Rotation);
            BattleCamera.Instance!.SceneObject.Rotation = Quaternion.Identity;
        });
        player.Play("wait 2");
        var tank = player.Client.Get(() =>
            BattleCamera.Instance!.Cam.WorldToViewport(BattleController.MyVehicle!.Turret.Position).Y
        );
        Assert.InRange(tank, 0.15, 0.35);
        // Both heights are fractions of the picture. A tank at 0.25 needs the sight between 0.4
        // and 0.9, so the tank can't cover it.
        Assert.InRange(player.RectOf("Bearing").Center.Y / player.Client.Get(() => Screen.Height), tank + 0.15, 0.9);
    }

    [Fact]
    public void The_fight_step_finds_and_destroys_an_enemy_whose_camera_then_follows_the_victor()
    {
        var rival = player.Bed.Join().Play("battle 701 Team");
        GameClient[] both = [player.Client, rival];
        // Both fights are only begun here, so that they run side by side while `Until` lets time
        // pass. Either tank may win.
        Array.ForEach(both, client => client.Begin("fight 200"));
        rival.Until(() => BattleController.allVehicles.Values.Any(vehicle => vehicle.Armor <= 0), limitSeconds: 200);
        // The kill was seen on the rival's client. The pause lets the news reach the other one and
        // the victim's camera change over.
        player.Bed.Pass(0.5);

        var victim = both.First(client => client.Get(() => BattleController.MyVehicle!.Armor <= 0));
        var victor = both.Single(client => client != victim).Get(() => BattleController.MyPlayerId);
        Assert.Equal(victor, victim.Get(() => BattleCamera.Instance!.VehicleInView!.data.playerId));
    }

    [Fact]
    public void The_battle_s_end_closes_the_layout_editor_and_names_an_idle_kick()
    {
        player.Client.Do(() =>
        {
            // Both calls run in one go, so the battle ends while the layout editor is still open.
            BattleInterfaceSetting.Instance!.Show();
            BattleController.EndBattle(BattleController.EndBattleCause.Inactivity);
        });
        player.Play("until shown btnEnd");
        Assert.False(player.Client.Sees("btnSaveLayout"));
        Assert.Equal("Kicked for inactivity", player.Client.Reads("Verdict"));
    }

    [Fact]
    public void A_consumable_s_key_uses_one_charge_for_each_reload()
    {
        const int Mine = 2;
        // The constructor has already entered a battle, but the supplies have to be in place
        // before one is loaded. Positions count from 0, so position 1 belongs to key 2 and
        // `btnConsumable2`.
        player.Restart();
        player.Client.Do(() =>
        {
            ProfileInfo.consumableInventory[Mine] = 2;
            ConsumableInventory.Add(Mine, position: 1);
            Steps.LoadBattle((GameManager.MapId)701, GameData.GameMode.Team);
        });
        player.Play("until BattleController.MyVehicle");
        void AwaitReload() => player.Client.Until(() => BattleController.MyVehicle!.GetConsumable(Mine)!.ReadyForUse);

        // The first press falls into the initial reload: it is refused and both charges remain.
        player.Play("hold 2 0.1");
        Assert.Equal(("2", "Not ready yet"), (player.TextOf("btnConsumable2"), player.Client.Reads("Refusal")));
        AwaitReload();
        // Holding the key for a whole second spends just one charge, from 2 to 1, and the refusal
        // is gone.
        player.Play("hold 1 0.1 hold 2 1");
        Assert.Equal(("1", ""), (player.TextOf("btnConsumable2"), player.Client.Reads("Refusal")));
        AwaitReload();
        // The keypad's 2 works like the one in the top row and spends the last charge.
        player.Play("hold Keypad2 0.1");
        Assert.Equal("0", player.TextOf("btnConsumable2"));
    }

    public void Dispose() => player.Dispose();
}
