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
        display.Send("type --delay 0 q");

        program.AssertEndsWell();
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
            if (Keyboard.Typed == "q")
                App.Quit();
        }
    }
}
