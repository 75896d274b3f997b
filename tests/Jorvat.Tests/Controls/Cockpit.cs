/*
 * Puts one player on a test bed of his own with the bots switched off, and gives the control tests
 * their measurements and moves. Readings are taken through `Client.Get`, and moves go in as script
 * steps or as queued input followed by a short wait. Readings of the vehicle need `EnterBattle`
 * first, whereas `OpenPage` waits for the main menu. Disposing it ends the whole bed.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Controls;

/// <summary>A player alone on a server without bots, and the moves that these tests make with him.</summary>
public sealed class Cockpit : IDisposable
{
    public Cockpit(bool touch = false)
    {
        Bed = new(server: WithoutBots);
        Client = Bed.Join(new() { TouchScreen = touch });
    }

    public Testbed Bed { get; }
    public GameClient Client { get; }

    /// <summary>
    /// This and the readings below fail with an exception while there is no vehicle or battle
    /// camera.
    /// </summary>
    public Vector3 Place => Client.Get(() => BattleController.MyVehicle!.SceneObject.Position);
    public float HullHeading => Client.Get(() => BattleController.MyVehicle!.SceneObject.Angles.Y);
    public float TurretHeading => Client.Get(() => BattleController.MyVehicle!.Turret.Angles.Y);
    public bool IsLoaded => Client.Get(() => BattleController.MyVehicle!.GetWeapon(ShellType.Usual).IsReady);
    public bool IsZoomed => Client.Get(() => BattleCamera.Instance!.IsZoomed);
    public bool IsCursorLocked => Client.Get(() => Mouse.IsLocked);

    /// <summary>
    /// Edits the tuning tree in place. A missing node on the way to the switch throws, so a renamed
    /// setting can't pass unnoticed.
    /// </summary>
    static ServerSettings WithoutBots(ServerSettings settings) =>
        settings with
        {
            EditTuning = tuning => tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false,
        };

    public void Play(string steps) => Client.Play(steps);

    public void EnterBattle() => Play("battle 701 Team wait 2");

    /// <summary>
    /// The game must be at the main menu or on its way there, or the first step never ends.
    /// </summary>
    public void OpenPage(string name)
    {
        Play("until page MainMenu wait 1");
        Client.Do(() => GUIPager.SetActivePage(name, false, true));
        Play("wait 0.5");
    }

    public void Restart()
    {
        // The relay turns a player away until it has given up on his last connection.
        Client.Quit();
        Bed.Pass(30);
        Client.Restart();
        Play("until page MainMenu");
    }

    /// <summary>The degrees by which the turret turns right during some moves and the second after them.</summary>
    public float TurretTurn(Action moves)
    {
        var before = TurretHeading;
        moves();
        Play("wait 1");
        // The difference is signed: a turn of 30 degrees to the left gives -30.
        return Maths.AngleDifference(before, TurretHeading);
    }

    /// <summary>
    /// Measures the straight line between start and end, after a second in which earlier movement
    /// can die down. A curved drive therefore counts for less than its path.
    /// </summary>
    public float DistanceDriven(string steps)
    {
        Play("wait 1");
        var before = Place;
        Play(steps);
        return Vector3.Distance(before, Place);
    }

    public void MoveMouse(float x, float y = 0)
    {
        // The cursor's position is passed on unchanged and only the movement differs, so this
        // works with a locked cursor too.
        Client.Do(() => InputQueue.MoveMouse(Mouse.Position, new(x, y)));
        Play("wait 0.1");
    }

    public Rect RectOf(string name)
    {
        // The corners are carried out of the client as plain values and the rectangle is built
        // anew from them. With several objects of one name the first counts, and with none the
        // index throws.
        var (min, max) = Client.Get(() =>
        {
            var rect = ScreenReport.Named(name)[0].Get<Widget>()!.ScreenRect;
            return (rect.Min, rect.Max);
        });
        return Rect.Between(min, max);
    }

    public string TextOf(string name) => Client.Get(() => ScreenReport.Named(name)[0].GetBelow<Label>(true)!.Text);

    public void Touch(Vector2 pixel, bool down = true, int finger = 1)
    {
        Client.Do(() => InputQueue.SetFinger(finger, pixel, down));
        Play("wait 0.05");
    }

    /// <summary>
    /// Presses the middle of the widget, moves the same finger while it is down, and lifts it at
    /// the target. The wait in each `Touch` lets the game see the three states apart.
    /// </summary>
    public void Drag(string name, Vector2 to)
    {
        Touch(RectOf(name).Center);
        Touch(to);
        Touch(to, down: false);
    }

    public void Dispose() => Bed.Dispose();
}
