/*
 * Checks how text and widgets take their place: labels in frames, colour codes, glyphs, docking,
 * panels that fit their children, and the cost of drawing a full page. Labels and glyph sheets are
 * measured directly, without a scene. Widgets are shown through Hand.Show inside Isolated.Run, and
 * where a test changes the window, a text or a child's visibility, it ticks before it reads the
 * new layout.
 */
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Engine;

public class PageTests
{
    /// <summary>
    /// A height of 0 sets no limit, so wrapped text may grow downwards and stays whole, and even a
    /// single word too long for the line is broken. Text is shortened when it may not wrap and is
    /// too wide, or when its lines do not fit a given height, as four lines in 50.
    /// </summary>
    [Theory]
    [InlineData("В бой!", 200, 0, false, false)]
    [InlineData("Улучшить перезарядку", 200, 0, false, false)]
    [InlineData("A name far too long for any label to hold it", 200, 0, false, true)]
    [InlineData("A text that needs three lines or so to be read", 200, 0, true, false)]
    [InlineData("Averyveryveryverylongwordwithoutanyspace", 200, 0, true, false)]
    [InlineData("One\ntwo\nthree\nfour", 200, 50, true, true)]
    public void A_label_stays_in_its_frame(string text, float width, float height, bool wraps, bool shortened)
    {
        var label = new Label
        {
            Text = text,
            Frame = new(width, height),
            Wraps = wraps,
        };
        Assert.InRange(label.Width, 1, width + 0.1f);
        Assert.InRange(label.Height, 1, height > 0 ? height : 1000);
        Assert.Equal(shortened, label.IsShortened);
    }

    [Fact]
    public void Centred_lines_are_of_one_length_and_no_more_than_needed()
    {
        const string Words = "four five nine zero ";
        var label = new Label { Text = Words + Words + "four", Wraps = true };
        // The frame is as wide as eight words and the text has nine, so two lines are needed. Y is
        // set to 0 to leave the height open.
        label.Frame = label.Measure(Words + Words) with { Y = 0 };
        // Evening out the lines must not cost an extra one.
        Assert.Equal(label.Measure(label.Text).Y, label.Height);
        // Nine words split into five and four, and five of eight words take about 0.62 of the
        // frame.
        Assert.InRange(label.Width, label.Frame.X * 0.5f, label.Frame.X * 0.65f);
        label = new()
        {
            Text = label.Text,
            Wraps = true,
            Frame = label.Frame,
            Anchor = Anchor.UpperLeft,
        };
        // Text set to the left fills its first line instead: eight words, nearly the whole width,
        // with the ninth below.
        Assert.InRange(label.Width, label.Frame.X * 0.9f, label.Frame.X);
    }

    /// <summary>
    /// ^C takes eight hex digits and ^c takes four. A doubled caret stands for a plain one, and a
    /// caret without enough hex digits after it stays as text.
    /// </summary>
    [Theory]
    [InlineData("^CFF0000FFred^cFFFF!", "red!")]
    [InlineData("^^CFF0000FF", "^CFF0000FF")]
    [InlineData("2^8 ^Cnothexxx ^c12", "2^8 ^Cnothexxx ^c12")]
    [InlineData("^cF00F", "")]
    public void Colour_codes_take_no_room_unless_the_label_is_literal(string text, string shown)
    {
        // The literal label takes carets as plain characters, which makes it the yardstick for
        // both the stripped and the escaped text.
        var literal = new Label { InlineStyling = false, Text = text };
        Assert.Equal(shown, ColourCodes.Strip(text));
        Assert.Equal(literal.Measure(shown), new Label { Text = text }.Size);
        Assert.Equal(literal.Size, new Label { Text = ColourCodes.Escape(text) }.Size);
    }

    [Theory]
    [InlineData('Й', true), InlineData('№', true), InlineData('ไ', false)]
    public void Every_character_leaves_ink_and_a_missing_one_is_a_box(char character, bool known)
    {
        // A fresh sheet holds this one glyph only, so counting over all its pixels below counts
        // the ink of that glyph.
        var sheet = new GlyphSheet();
        var cell = sheet.Find(Font.Bold, character, 40, 0);
        Assert.Equal(known, Font.Bold.Has(character));
        // An empty cell would give 0 and a solid block 1; a letter or the box for a missing
        // character lies between.
        Assert.InRange(sheet.Pixels.Count(cover => cover > 128) / (cell.Size.X * cell.Size.Y), 0.15, 0.7);
    }

    [Theory]
    [InlineData(1280, 720, 1280), InlineData(1024, 768, 1024), InlineData(2560, 1080, 2240), InlineData(1, 1, 1)]
    public void Docked_widgets_follow_the_window(int width, int height, float right) =>
        Isolated.Run(() =>
        {
            var corner = Kit.Panel("panel", Kit.Label("text")).Dock(Anchor.UpperRight);
            // With the origin at the lower left, bounds count from the page's left edge, so the
            // right edge is at 1920 whatever the window.
            Hand.Show(Kit.Page("page", corner)).SceneObject.GetAbove<UiCamera>()!.Origin = Anchor.LowerLeft;
            Screen.Resize(width, height, fullScreen: false);
            Isolated.Tick();
            new DrawList().Build();
            // On a window wider than 16:9 the page stays centred: at 2560 by 1080 it is 1920 wide
            // with 320 free on each side, so it ends at 2240. Otherwise it takes the full width.
            Assert.Equal(0, Vector2.Distance(new(right, height), corner.ScreenRect.Max), 0.1f);
            Assert.Equal(1920, corner.Bounds.Max.X, 0.1f);
        });

    [Fact]
    public void A_panel_closes_up_when_a_child_hides_and_grows_with_a_text() =>
        Isolated.Run(() =>
        {
            var panel = Hand.Show(
                Kit.Panel("panel", Kit.Button("a").As(out var first), Kit.Text("text", "x").As(out var text))
            );
            first.SceneObject.IsActive = false;
            text.Text = new('W', 30);
            Isolated.Tick();
            // The panel must end exactly one margin beyond the text. Room still kept for the
            // hidden button, or for the old short text, would show as a distance.
            Assert.Equal(
                0,
                Vector2.Distance(
                    text.WorldRect.Grown(Theme.Margin).Max,
                    panel.SceneObject.Require<Sprite>().WorldRect.Max
                ),
                0.1f
            );
        });

    [Fact]
    public void Reshaping_moves_the_corners_and_takes_docked_children_along() =>
        Isolated.Run(() =>
        {
            var box = Hand.Show(Kit.Box("box", 200, 100, Kit.Icon("gold").Dock(Anchor.LowerLeft).As(out var coin)));
            // The two vectors move the lower left and upper right corners: (-100, -50) goes to
            // (-110, -90) and (100, 50) to (130, 50), which makes 240 by 140. The docked icon
            // follows without a tick.
            box.Reshape(new(-10, -40), new(30, 0));
            Assert.Equal(new Rect(-110, -90, 240, 140), box.WorldRect);
            Assert.Equal(box.WorldRect.Min, coin.WorldRect.Min);
        });

    [Fact]
    public void Five_hundred_widgets_are_one_batch_and_a_frame_of_them_allocates_nothing() =>
        Isolated.Run(() =>
        {
            // Each of the 250 buttons brings a label along, hence five hundred widgets.
            Hand.Show(Kit.Grid(25, [.. Enumerable.Range(0, 250).Select(i => Kit.Button($"{i}").Sized(56, 56))]));
            var list = new DrawList();
            long Allocated()
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                Isolated.Tick(10);
                list.Build();
                return GC.GetAllocatedBytesForCurrentThread() - before;
            }
            // The first round is thrown away, since buffers grow and methods are compiled in it.
            Allocated();
            // The smaller of two rounds counts, so a single stray allocation in one of them does
            // not fail the test, but a steady one does.
            Assert.Equal(0, Math.Min(Allocated(), Allocated()));
            Assert.Equal(1, list.Batches.Length);
            // That is 10 to 20 quads for each button with its text.
            Assert.InRange(list.Batches[0].Quads, 2500, 5000);
        });

    [Fact]
    public void A_debug_button_answers_in_the_frame_of_its_press() =>
        Isolated.Run(() =>
        {
            var presses = 0;
            DebugGui.Declaring += () => presses += DebugGui.Button("Clear", 300) ? 1 : 0;
            // A slip of one unit between down and up must neither lose the press nor count it
            // twice, and the later press in the middle of the screen is not the button's.
            Hand.Do("-600,530 down -601,530 up 0,0 down up");
            Assert.Equal(1, presses);
        });
}
