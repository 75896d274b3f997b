/*
 * Plays one battle in a child process on a virtual display: the test sends real key and mouse
 * moves, and the child prints a line when a move has had its effect. The test's table and the
 * waits in Report are two halves of one script, so the printed texts must agree in wording and
 * order. RunBattle starts a local server and the desktop host, which launches the game and then
 * Report as a routine that ends by quitting.
 */
using Jorvat.Desktop;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Tests.Desktop;

namespace Jorvat.Tests.Steering;

/// <summary>A battle in the real window, worked by a real keyboard and mouse.</summary>
public sealed class RealWindowSteeringTests
{
    [Fact]
    public void Keys_drive_the_mouse_aims_and_a_window_frees_the_cursor()
    {
        using var display = new VirtualDisplay();
        using var game = ChildProgram.Method(display.Name, RunBattle);
        (string Moves, string Outcome)[] exchange =
        [
            ("mousemove 640 360", "in battle"),
            ("keydown w", "drove"),
            ("keyup w mousemove_relative 240 0", "aimed right"),
            ("key Escape", "window open"),
            ("mousemove 500 360", "pointed"),
            ("key Escape", "locked again"),
        ];
        // A move goes out only after the report on the one before has been read, so the mouse is
        // not turned, for instance, until the vehicle has driven off.
        foreach (var (moves, outcome) in exchange)
        {
            display.Send(moves);
            Assert.Equal(outcome, NextReport(game));
        }
        game.AssertEndsWell();
    }

    /// <summary>The drivers print their warnings between the reports.</summary>
    static string NextReport(ChildProgram game)
    {
        string line = game.ReadLine();
        return line.StartsWith("WARNING") ? NextReport(game) : line;
    }

    static void RunBattle()
    {
        using var folder = new ScratchFolder();
        using var server = JorvatServer.Start(Cockpit.WithoutBots(new() { NewPlayers = PlayerPreset.Veteran }));
        using var connection = ServerConnection.Open(folder.Path, server.Address);
        DesktopHost.Run(
            connection.PlayerFolder,
            (480, 270),
            () =>
            {
                SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Europe);
                connection.AttachRelay();
                Launch.Begin();
                RoutineHelper.Start(Report());
            }
        );
    }

    /// <summary>Prints a line for each thing that the player's hands must bring about.</summary>
    static IEnumerator Report()
    {
        yield return Wait.Until(() => GUIPager.ActivePageName == "MainMenu");
        Steps.LoadBattle((GameManager.MapId)701, GameData.GameMode.Team);
        yield return Wait.Until(() => BattleController.MyVehicle is { IsAvailable: true } && Mouse.IsLocked);
        var own = BattleController.MyVehicle!;
        // Both are read before "in battle" is printed, because that line lets the test press W; a
        // later reading could already include part of the drive.
        var (start, heading) = (own.SceneObject.Position, own.Turret.Angles.Y);
        Console.WriteLine("in battle");
        yield return Wait.Until(() => Vector2.Distance(start.XZ(), own.SceneObject.Position.XZ()) > 4);
        Console.WriteLine("drove");
        yield return Wait.Until(() => Maths.AngleDifference(heading, own.Turret.Angles.Y) > 25);
        Console.WriteLine("aimed right");
        yield return Wait.Until(() => BattleGUI.IsWindowOnScreen && !Mouse.IsLocked);
        Console.WriteLine("window open");
        // A pointer in the middle, at 0.5 of the width, does not pass, so it must really have
        // moved left.
        yield return Wait.Until(() => Mouse.Position.X < Screen.Width * 0.4f);
        Console.WriteLine("pointed");
        yield return Wait.Until(() => !BattleGUI.IsWindowOnScreen && Mouse.IsLocked);
        Console.WriteLine("locked again");
        App.Quit();
    }
}
