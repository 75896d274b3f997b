using Jorvat.Desktop;
using Jorvat.Playtest;

namespace Jorvat.Tests.Desktop;

/// <summary>The real loop in a real window, worked by real keys and clicks.</summary>
public sealed class WindowTests
{
    const int X = VirtualDisplay.Width / 2,
        Y = VirtualDisplay.Height / 2;

    [Theory]
    [InlineData(null), InlineData(":4711")]
    public void Without_a_display_the_game_says_so_in_one_line(string? display)
    {
        using var folder = new ScratchFolder();
        using var game = ChildProgram.Game(display, folder.Path);

        Assert.Equal(2, game.WaitForExit());
        Assert.Contains("display", Assert.Single(game.Errors.Trim().Split('\n')));
    }

    [Fact]
    public void The_game_starts_goes_full_screen_takes_a_click_and_ends_in_order()
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        using var game = ChildProgram.Game(display.Name, folder.Path);
        display.WaitUntil("the first button", HasMainButton);

        display.Send("search --name ^Jorvat$ windowsize 320 200");
        display.WaitUntil("a small window", screen => screen[X, Y] == Color.Black);
        display.Send("mousemove 5 5 key F11");
        var button = MainButtonOn(display.WaitUntil("the full screen", HasMainButton))!.Value;
        display.Send($"mousemove {button.X} {button.Y + 8} click 1 mousemove 5 5");
        display.WaitUntil(
            "the next page",
            screen => screen[button.X, button.Y + 8].R < 0.7f || screen[button.X, button.Y + 8].B > 0.4f
        );

        using var signal = new ChildProgram(null, "sh", "-c", $"kill {game.Id}");
        game.AssertEndsWell();
    }

    [Fact]
    public void Keys_clicks_and_the_wheel_show_on_screen_however_short_they_are()
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(display.Name, RunSignalBox);
        display.WaitUntil("the red crate", screen => Yard.IsMostly(screen[X, Y], Color.Red));

        display.Send($"mousemove {X} 100 click 1");
        display.WaitUntil(
            "the crate painted by a click in the upper half",
            screen => Yard.IsMostly(screen[X, Y], Color.Blue)
        );
        display.Send("key --delay 0 g");
        display.WaitUntil("the crate painted by a key", screen => Yard.IsMostly(screen[X, Y], Color.Green));
        display.Send("click --repeat 5 --delay 0 4");
        display.WaitUntil("the crate painted by five notches", screen => Yard.IsMostly(screen[X, Y], Color.Red));
        display.Send("key l");
        display.WaitUntil("the cursor locked", screen => Yard.IsMostly(screen[X, Y], Color.Blue));
        display.Send("mousemove_relative 30 20");
        display.WaitUntil(
            "the crate painted by that very movement",
            screen => Yard.IsMostly(screen[X, Y], Color.Green)
        );
        display.Send("type --delay 0 q");

        program.AssertEndsWell();
    }

    static bool HasMainButton(Texture screen) => MainButtonOn(screen) is not null;

    /// <summary>The topmost place with a long stretch of a main button's orange.</summary>
    static (int X, int Y)? MainButtonOn(Texture screen)
    {
        for (int y = 0; y < screen.Height; y++)
        for (int x = 0, run = 0; x < screen.Width; x++)
        {
            run = screen[x, y] is { R: > 0.85f, G: > 0.4f and < 0.65f, B: < 0.35f } ? run + 1 : 0;
            if (run == 200)
                return (x - run + 20, y);
        }
        return null;
    }

    static void RunSignalBox()
    {
        using var folder = new ScratchFolder();
        DesktopHost.Run(
            folder.Path,
            (VirtualDisplay.Width, VirtualDisplay.Height),
            () =>
            {
                var yard = new Yard();
                yard.Camera.SceneObject.LookAt(yard.Crate.SceneObject.Position);
                yard.Crate.SceneObject.Add(new SignalBox { Paint = yard.Crate.Material! });
            }
        );
    }

    sealed class SignalBox : Component
    {
        float notches;
        int lockedFrames;
        Vector2 moved;

        public required Material Paint { get; init; }

        protected override void OnFrame()
        {
            notches += Mouse.Wheel;
            if (Mouse.WentDown(MouseButton.Left) && Mouse.Position == new Vector2(X, VirtualDisplay.Height - 100))
                Paint.Color = Color.Blue;
            if (Keyboard.WentDown(Key.G))
                Paint.Color = Color.Green;
            if (notches == 5)
                Paint.Color = Color.Red;
            App.Host.Window.IsCursorLocked |= Keyboard.WentDown(Key.L);
            if (App.Host.Window.IsCursorLocked && ++lockedFrames > 3)
                Paint.Color = moved == new Vector2(30, -20) ? Color.Green : Color.Blue;
            if (lockedFrames > 1)
                moved += Mouse.Movement;
            if (Keyboard.Typed == "q")
                App.Quit();
        }
    }
}
