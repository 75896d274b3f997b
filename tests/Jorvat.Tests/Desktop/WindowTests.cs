/*
 * Runs the game, or a small scene of its own, as a child process on a virtual display and works it
 * with sent keys, clicks and signals. A test shares no memory with its child, so it judges by
 * pixels, printed lines, error output and exit codes. The static methods further down, from
 * PlayOneSoundAndQuit on, are what the children run; they end by App.Quit, by a signal or when
 * their window or display is gone. The display comes first in each test because the child needs
 * its name, and waiting for a pixel or a line before the next input keeps the two processes in
 * step.
 */
using Jorvat.Desktop;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Desktop;

/// <summary>The real loop in a real window, worked by real keys and clicks.</summary>
public sealed class WindowTests
{
    /// <summary>
    /// The middle of the screen, where RunSignalBox puts the crate: its window is as large as the
    /// display and its camera looks straight at the crate.
    /// </summary>
    const int X = VirtualDisplay.Width / 2,
        Y = VirtualDisplay.Height / 2;

    /// <summary>
    /// The alphabet without g, l and z, three times over. Those three keys paint, lock and sleep in
    /// SignalBox, so typing this text sets off none of them.
    /// </summary>
    const string LongText = "abcdefhijkmnopqrstuvwxyabcdefhijkmnopqrstuvwxyabcdefhijkmnopqrstuvwxy";

    [Theory]
    [InlineData(null), InlineData(":4711")]
    public void Without_a_display_the_game_says_so_in_one_line(string? display)
    {
        using var folder = new ScratchFolder();
        using var game = ChildProgram.Game(display, folder.Path);

        // The number tells a refusal to start from a crash, and Assert.Single below fails as soon
        // as a stack trace adds a second line.
        Assert.Equal(2, game.WaitForExit());
        Assert.Contains("display", Assert.Single(game.Errors.Trim().Split('\n')));
    }

    [Theory]
    [InlineData("MESA_GL_VERSION_OVERRIDE=2.1"), InlineData("LIBGL_ALWAYS_INDIRECT=1")]
    public void Without_OpenGL_3_3_the_game_says_so_in_one_line(string variable)
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        // The first variable makes Mesa report version 2.1; the second asks for indirect
        // rendering, which does not reach 3.3 either. Both have to be in the environment before
        // the child starts.
        using var game = ChildProgram.Game(display.Name, folder.Path, variable);

        Assert.Equal(2, game.WaitForExit());
        Assert.StartsWith("Jorvat needs OpenGL 3.3", Assert.Single(game.Errors.Trim().Split('\n')));
    }

    [Fact]
    public void Where_nobody_reads_the_terminal_a_box_says_why_the_game_does_not_start()
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        var data = Path.Combine(folder.Path, new string('x', 200));
        // The test itself holds the claim on the data folder that the child is given, so the child
        // finds it taken. It must be held before the child starts, and until the child has ended.
        using var claim = FolderClaim.Take(Path.Combine(data, "local"));
        var game = Path.Combine(AppContext.BaseDirectory, "Jorvat.Desktop.dll");
        // Sending the errors to /dev/null is what makes the terminal unread. With exec the shell
        // becomes the game, so the exit code awaited below is the game's own.
        using var second = new ChildProgram(display.Name, "sh", "-c", $"exec dotnet {game} --data {data} 2>/dev/null");

        // Y * 2 / 3 is a third of the way down the screen, a spot that stays black until the box
        // covers it.
        var screen = display.WaitUntil("the box", screen => screen[X, Y * 2 / 3] != Color.Black);
        // The last row that is not black in the middle column is the box's lower edge. The button
        // is then found from that edge, whatever height the text gives the box.
        var lowerEdge = Enumerable.Range(0, VirtualDisplay.Height).Last(y => screen[X, y] != Color.Black);
        // Black at the far left of the same row shows that the box does not stretch across the
        // whole screen.
        Assert.Equal(Color.Black, screen[1, lowerEdge]);
        display.Send($"mousemove {X} {lowerEdge - 28} click 1");
        Assert.Equal(1, second.WaitForExit());
    }

    [Fact]
    public void The_game_starts_without_culture_data_goes_full_screen_takes_a_click_and_ends_in_order()
    {
        using var display = new VirtualDisplay();
        display.ManageWindows();
        using var folder = new ScratchFolder();
        using var game = ChildProgram.Game(display.Name, folder.Path, "DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1");
        // The twin is laid out at the size of the display, so this pixel is the right one only
        // once the game fills the screen.
        var (place, colour) = FirstPagesButton("btnAccept");
        bool ShowsButton(Texture screen) => Vector3.Distance(Rgb(screen[place.X, place.Y]), colour) < 0.15f;

        // The window needs the focus before F11 can reach it. The pointer is parked in the corner,
        // here and after the click, to keep it off the pixel that is compared.
        display.Send("search --sync --onlyvisible --name ^Jorvat$ windowfocus --sync mousemove 5 5 key F11");
        display.WaitUntil("the first button on the full screen", ShowsButton);
        display.Send($"mousemove {place.X} {place.Y} click 1 mousemove 5 5");
        // The limit is 0.4 where ShowsButton allows 0.15, so a slight change of shade is not taken
        // for a new page.
        display.WaitUntil("the next page", screen => Vector3.Distance(Rgb(screen[place.X, place.Y]), colour) > 0.4f);

        display.Send("key F11");
        // In full screen the game covers this left edge; black there means that it is back in a
        // window.
        display.WaitUntil("the screen beside the window", screen => screen[1, Y] == Color.Black);
        game.Signal("TERM");
        game.AssertEndsWell();
        Assert.Equal("", game.Errors);
    }

    [Fact]
    public void On_a_desktop_no_larger_than_the_window_its_close_button_is_in_reach()
    {
        using var display = new VirtualDisplay();
        display.ManageWindows();
        using var program = ChildProgram.Method(display.Name, RunSignalBox);
        var screen = display.WaitUntil("the red crate", screen => Yard.IsMostly(screen[X, Y], Color.Red));
        // Range takes a start and a count, so this runs over the right half of the screen, from X
        // to 2 * X - 1. The last column that is not black is the window's right edge.
        var edge = Enumerable.Range(X, X).Last(x => screen[x, Y] != Color.Black);
        // The close button is sought 8 pixels in from that edge and 10 from the top. Were the
        // window's frame pushed off the screen, the click would miss and the child would run on.
        display.Send($"mousemove {edge - 8} 10 click 1");
        program.AssertEndsWell();
    }

    [Fact]
    public void When_its_display_hangs_the_game_can_still_be_told_to_end()
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(display.Name, TellOfTheEnd);
        // TellOfTheEnd prints this just before it sleeps for a second, so the freeze and the
        // signal fall into a frame that has already read its events.
        Assert.Equal("running", program.ReadLine());
        display.Freeze();
        program.Signal("TERM");
        Assert.Equal("the end", program.ReadLine());
        program.AssertEndsWell();
    }

    [Fact]
    public void When_its_Wayland_compositor_dies_the_game_ends_in_order()
    {
        using var folder = new ScratchFolder();
        // The compositor makes its socket in this folder, so the folder has to exist before it
        // starts.
        Directory.CreateDirectory(folder.Path);
        string[] variables = [$"XDG_RUNTIME_DIR={folder.Path}", "WAYLAND_DISPLAY=screen"];
        using var compositor = new ChildProgram(
            null,
            "env",
            [variables[0], "weston", "--backend=headless-backend.so", "--socket=screen", "--idle-time=0"]
        );
        // The socket's file is the sign that the compositor takes clients. A child started earlier
        // would find no display at all.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder.Path, "screen")), ChildProgram.Patience));
        // With no X display named, the Wayland socket is the one way to a screen.
        using var program = ChildProgram.Method(null, TellOfTheEnd, variables);
        Assert.Equal("running", program.ReadLine());
        // KILL cannot be caught, so the compositor gets no chance to close its clients' windows
        // first.
        compositor.Signal("KILL");
        Assert.Equal("the end", program.ReadLine());
        program.AssertEndsWell();
    }

    [Fact]
    public void When_another_program_destroys_its_window_the_game_does_not_go_on_unseen()
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(display.Name, TellOfTheEnd);
        Assert.Equal("running", program.ReadLine());
        // Unlike a click on the close button, this destroys the window without asking the program.
        display.Send("search --sync --name ^Jorvat$ windowclose");
        // The exit code is left open here; what counts is that the process comes to an end.
        program.WaitForExit();
    }

    [Fact]
    public void A_click_that_the_window_manager_looks_at_first_counts_once()
    {
        using var display = new VirtualDisplay();
        display.ManageWindows();
        using var program = ChildProgram.Method(display.Name, CountClicks);
        Assert.Equal("0", program.ReadLine());
        // Ten left clicks, then a right one that makes CountClicks print. A press counted again
        // when the window manager passes it on would give 11 or more.
        display.Send($"mousemove {X} {Y} click --repeat 10 --delay 60 1 click 3");
        Assert.Equal("10", program.ReadLine());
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
        // Without a delay, press and release can fall into the same frame, and the press must show
        // all the same.
        display.Send("key --delay 0 g");
        display.WaitUntil("the crate painted by a key", screen => Yard.IsMostly(screen[X, Y], Color.Green));
        // Button 4 is the wheel turned up. SignalBox wants a sum of exactly 5, so a notch lost or
        // counted twice leaves the crate green.
        display.Send("click --repeat 5 --delay 0 4");
        display.WaitUntil("the crate painted by five notches", screen => Yard.IsMostly(screen[X, Y], Color.Red));
        display.Send("key l");
        display.WaitUntil("the cursor locked", screen => Yard.IsMostly(screen[X, Y], Color.Blue));
        // The movement is 30 to the right and 20 down, which SignalBox awaits as (30, -20) since
        // its y axis points up.
        display.Send("mousemove_relative 30 20");
        display.WaitUntil(
            "the crate painted by that very movement",
            screen => Yard.IsMostly(screen[X, Y], Color.Green)
        );
        // Z puts the child to sleep for a second, so the 69 letters sent next pile up. The child
        // quits only if they arrive complete and in order.
        display.Send("key z");
        display.Send($"type --delay 0 {LongText}");

        program.AssertEndsWell();
    }

    [Fact]
    public void Keys_go_by_what_is_printed_on_the_player_s_own_keyboard()
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(display.Name, TellPrints);
        // An empty line means that on the first layout no key has a print of its own. Reading it
        // also makes sure that the child runs before the layout changes.
        Assert.Equal("", program.ReadLine());

        display.SetKeyboard("de");
        Assert.Equal(
            "Y:Z Z:Y Minus:ß LeftBracket:Ü RightBracket:+ Backslash:# Semicolon:Ö Apostrophe:Ä Slash:-",
            program.ReadLine()
        );
        // Russian keys have Latin letters too.
        display.SetKeyboard("ru");
        Assert.Equal("", program.ReadLine());
    }

    [Fact]
    public void Without_a_sound_device_the_game_runs_silently_and_its_sounds_still_end()
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(display.Name, PlayOneSoundAndQuit);
        program.AssertEndsWell();
        Assert.Equal("", program.Errors);
    }

    [Theory]
    [InlineData("at the start"), InlineData("in a frame")]
    public void A_damaged_bundle_ends_the_game_in_one_line(string moment)
    {
        using var display = new VirtualDisplay();
        using var program = ChildProgram.Method(OpenDamagedBundle, moment, display.Name);
        // The game's exit code of 1 is checked inside the child by OpenDamagedBundle, so the child
        // itself can end well.
        program.AssertEndsWell();
        Assert.Contains("The bundle 'maps' cannot be read.", Assert.Single(program.Errors.Trim().Split('\n')));
    }

    /// <summary>
    /// Leaves out alpha, so that distances between colours are measured in red, green and blue
    /// alone.
    /// </summary>
    static Vector3 Rgb(Color colour) => new(colour.R, colour.G, colour.B);

    /// <summary>Asks a headless twin of the program for a bare pixel of a button, and for its picture's colour.</summary>
    static ((int X, int Y) Place, Vector3 Colour) FirstPagesButton(string name)
    {
        using var bed = new Testbed();
        var twin = bed.Join(
            new()
            {
                Player = PlayerPreset.Newcomer,
                Width = VirtualDisplay.Width,
                Height = VirtualDisplay.Height,
                IsSolo = true,
            }
        );
        return twin.Play($"until shown {name} wait 1")
            .Get(() =>
            {
                var face = ScreenReport.Named(name)[0].Require<Sprite>();
                var atlas = SpriteAtlas.Shared;
                var box = face.ScreenRect;
                var frame = atlas.Find(face.SpriteName)!;
                // The middle of the sprite's frame, turned from a share of the atlas into a texel:
                // from 0.25 to 0.5 on an atlas 1024 wide gives 0.375 * 1024 = 384.
                var texel = (frame.UvMin + frame.UvMax) / 2 * atlas.Texture.Size;
                // 24 pixels in from the left edge, at half height, to keep clear of the label. The
                // height is flipped because a screenshot counts its rows from the top.
                return (
                    ((int)box.Min.X + 24, Screen.Height - (int)box.Center.Y),
                    Rgb(atlas.Texture[(int)texel.X, (int)texel.Y])
                );
            });
    }

    static void PlayOneSoundAndQuit()
    {
        using var folder = new ScratchFolder();
        // 4000 samples at 8000 a second last half a second. The clip has to run out without a
        // device to play it, or the loop below never quits.
        AudioSource source = new() { Clip = AudioClip.FromFloats("Hum", Enumerable.Repeat(0.1f, 4000), 8000) };
        DesktopHost.Run(
            folder.Path,
            (320, 200),
            () =>
            {
                SceneObject.Create("Speaker").Add(source).Play();
                Assert.True(source.IsPlaying);
                Assert.False(Mixer.HasDevice);
            },
            () =>
            {
                FrameLoop.Tick();
                if (!source.IsPlaying)
                    App.Quit();
            }
        );
    }

    /// <summary>Prints what the keys are called, whenever that changes.</summary>
    static void TellPrints() =>
        Narrator.Tell(() =>
        {
            // A key without a print of its own gives null and is left out, so the line lists just
            // the keys that differ.
            var ownKeys = Enum.GetValues<Key>().Where(key => Keyboard.PrintOn(key) is not null);
            return string.Join(' ', ownKeys.Select(key => $"{key}:{Keyboard.PrintOn(key)}"));
        });

    /// <summary>Gives its display a second to fail after a frame has read its events. That was when the game hung.</summary>
    static void TellOfTheEnd()
    {
        using var folder = new ScratchFolder();
        var frame = 0;
        App.Quitting += () => Console.WriteLine("the end");
        FrameSystems.On(
            FrameStage.BeforeDrawing,
            () =>
            {
                // Acts in the tenth frame alone, when the loop is well under way; the frames
                // before and after pass without a pause.
                if (++frame != 10)
                    return;
                Console.WriteLine("running");
                Thread.Sleep(1000);
            }
        );
        DesktopHost.Run(folder.Path, (320, 200), () => { });
    }

    /// <summary>Prints at a right click how many left ones there have been.</summary>
    static void CountClicks()
    {
        int clicks = 0,
            told = 0;
        Narrator.Tell(() =>
        {
            clicks += Mouse.WentDown(MouseButton.Left) ? 1 : 0;
            // The told number stays as it was until a right click, so the line does not change
            // with every left one. Left clicks are added first, so one in the same frame still
            // counts.
            told = Mouse.WentDown(MouseButton.Right) ? clicks : told;
            return $"{told}";
        });
    }

    static void OpenDamagedBundle(string moment)
    {
        using var folder = new ScratchFolder();
        var file = Path.Combine(folder.Path, "maps");
        File.WriteAllText(file, "no bundle");
        Action open = () => Bundle.OpenFile(file);
        // Either the bundle is opened while the game starts, or the start merely registers the
        // opening and it fails later, inside a running frame.
        var begin = moment == "in a frame" ? () => FrameSystems.On(FrameStage.Animation, open) : open;
        Assert.Equal(1, DesktopHost.Run(folder.Path, (320, 200), begin));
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

    /// <summary>
    /// Turns each kind of input into a colour of the crate, which the test reads off the screen.
    /// The steps build on one another: the wheel paints only before the first lock, and the
    /// movement counts only after it.
    /// </summary>
    sealed class SignalBox : Component
    {
        string typed = "";
        float notches;
        /// <summary>
        /// Frames spent with the cursor locked. It never goes back to 0, which keeps the five
        /// notches from painting the crate red again after the lock.
        /// </summary>
        int lockedFrames;
        Vector2 moved;

        public required Material Paint { get; init; }

        protected override void OnFrame()
        {
            notches += Mouse.Wheel;
            // The test clicks 100 pixels below the top, and the mouse counts from the bottom,
            // hence the height less 100. An exact match also proves that the position belongs to
            // the click.
            if (Mouse.WentDown(MouseButton.Left) && Mouse.Position == new Vector2(X, VirtualDisplay.Height - 100))
                Paint.Color = Color.Blue;
            if (Keyboard.WentDown(Key.G))
                Paint.Color = Color.Green;
            if (notches == 5 && lockedFrames == 0)
                Paint.Color = Color.Red;
            // The |= keeps the lock once it is set; a plain assignment would undo it in the next
            // frame, when L no longer goes down.
            App.Host.Window.IsCursorLocked |= Keyboard.WentDown(Key.L);
            // Waits for the fourth locked frame before it paints. Blue then tells the test that
            // the movement may come, and green that exactly (30, -20) has arrived.
            if (App.Host.Window.IsCursorLocked && ++lockedFrames > 3)
            {
                // Only a free cursor leaves the keys to writing.
                App.Host.Window.IsCursorLocked = moved != new Vector2(30, -20);
                Paint.Color = App.Host.Window.IsCursorLocked ? Color.Blue : Color.Green;
            }
            // Skips the first locked frame, so that a jump of the cursor caused by locking is not
            // added to the movement.
            if (lockedFrames > 1)
                moved += Mouse.Movement;
            // Meanwhile the typing goes on, and comes all at once.
            if (Keyboard.WentDown(Key.Z))
                Thread.Sleep(1000);
            typed += Keyboard.Typed;
            // Looks at the end alone, because letters from the earlier keys may stand before the
            // text.
            if (typed.EndsWith(LongText))
                App.Quit();
        }
    }
}
