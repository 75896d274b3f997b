/*
 * Drives single controls by mouse and keyboard and checks what they hold, show and draw. A test
 * builds its widget with Kit inside Isolated.Run, and Hand.Show spawns it and runs a frame. Input
 * then goes through Hand, which ticks after every step, or straight into InputQueue where several
 * events must fall into one frame and the test ticks by itself. The drawing tests call Build on a
 * DrawList before they read its batches and vertices.
 */
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Engine;

public class ControlTests
{
    [Fact]
    public void A_button_shows_its_pressed_face_only_while_held() =>
        Isolated.Run(() =>
        {
            var (up, down) = (Kit.Icon("gold").SceneObject, Kit.Icon("silver").SceneObject);
            var item = Kit.Box("knob", 100, 100, up, down).Pressable();
            item.SceneObject.With(
                new UpDownButton
                {
                    Item = item,
                    UpState = up,
                    DownState = down,
                }
            );
            Hand.Show(item);

            // The box is 100 wide, so its edge lies 50 from the middle: at 30 the pointer is still
            // on it and the press holds.
            Hand.Do("0,0 down 30,0");
            Assert.Equal((false, true), (up.IsActive, down.IsActive));
            // The pointer leaves before the button goes up, and coming back over the box
            // afterwards must not bring the pressed face back.
            Hand.Do("300,-120 up 0,0");
            Assert.Equal((true, false), (up.IsActive, down.IsActive));
        });

    // Ten rows of 64 with gaps of 8, in a view of 400.
    [Theory]
    [InlineData(0, 2, 0), InlineData(0, 6, 96), InlineData(0, 9, 312), InlineData(1, 1, 72), InlineData(1, 7, 312)]
    public void A_list_moves_just_far_enough_to_reveal_a_row(float from, int row, float offset) =>
        Isolated.Run(() =>
        {
            UiItem[] rows = [.. Enumerable.Range(0, 10).Select(_ => Kit.Button("row"))];
            var list = Hand.Show(Kit.ScrollList("list", 280, 400, rows));
            // Value is a share of the way, not a distance: the content is 10 * 64 + 9 * 8 = 712
            // high, so 1 means an offset of 712 - 400 = 312.
            list.Value = from;
            // Row 6 spans 432 to 496, so from the top the list moves 496 - 400 = 96. Row 1 starts
            // at 72 and is reached from below by moving back to 72. Row 7, at 504 to 568, is
            // already in view from 312 to 712, so nothing moves.
            list.Reveal(rows[row].SceneObject);
            Assert.Equal(offset, list.Content.LocalPosition.Y, 0.5f);
        });

    [Fact]
    public void A_password_is_neither_shown_nor_copied() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            field.IsPassword = true;
            field.HasFocus = true;
            Hand.Keys("'secret' LeftControl+A LeftControl+C LeftControl+X");
            // Cut is tried as well as copy: it must neither fill the clipboard nor take the text
            // away.
            Assert.Equal(("secret", "••••••", ""), (field.Text, field.Label.PlainText, App.Host.Window.Clipboard));
            // A character the font lacks is drawn as a box, so the dot has to be in the font
            // itself.
            Assert.True(field.Label.Font.Has('•'));
        });

    [Fact]
    public void Shortcuts_go_by_the_letter_on_the_key_however_soon_control_is_let_go() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            field.HasFocus = true;
            Hand.Keys("'bonjour'");
            InputQueue.SetKey(Key.LeftControl, down: true);
            // The key in the place of A bears the letter Q, as on a French keyboard. With Control
            // it must not select all, so the caret stays after the seven letters.
            InputQueue.SetKey(Key.A, down: true, letter: Key.Q);
            Isolated.Tick();
            Assert.Equal((7, 7), field.Label.Selection);
            InputQueue.SetKey(Key.Q, down: true, letter: Key.A);
            // Control is up again before the frame reads the queue. The shortcut works only if the
            // modifier is judged at the moment of the key press, not at the end of the frame.
            InputQueue.SetKey(Key.LeftControl, down: false);
            Isolated.Tick();
            Assert.Equal((0, 7), field.Label.Selection);
        });

    [Fact]
    public void Whoever_types_faster_than_frames_are_drawn_reads_it_at_once() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            field.HasFocus = true;
            foreach (var letter in "hello")
            {
                // Counts on the letter keys standing in alphabetical order in the enum: 'e' - 'a'
                // is 4, which gives Key.E.
                var key = Key.A + (letter - 'a');
                InputQueue.SetKey(key, down: true);
                InputQueue.Type([letter]);
                InputQueue.SetKey(key, down: false);
            }
            InputQueue.SetKey(Key.Backspace, down: true);
            // One frame takes in all five letters and the Backspace. The two presses of L must
            // both count, and Backspace must come after the last letter to leave "hell".
            Isolated.Tick();
            Assert.Equal(("hell", false), (field.Text, Keyboard.IsHeld(Key.O)));
        });

    [Fact]
    public void What_an_input_method_composes_is_shown_at_the_caret_but_written_only_at_its_end() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            field.HasFocus = true;
            // Left puts the caret between the two letters, at 1, which is where the composed text
            // has to appear.
            Hand.Keys("'ab' Left");
            InputQueue.Compose("にほ");
            Isolated.Tick();
            // The label shows the two composed characters as selected, from 1 to 3, while Text
            // still has only what was typed.
            Assert.Equal(("ab", "aにほb", (1, 3)), (field.Text, field.Label.PlainText, field.Label.Selection));
            // An empty composition ends the preview; the final text then arrives as ordinary
            // typing at the same caret.
            InputQueue.Compose("");
            InputQueue.Type("日本");
            Isolated.Tick();
            Assert.Equal(("a日本b", "a日本b"), (field.Text, field.Label.PlainText));
            InputQueue.Compose("ご");
            Isolated.Tick();
            // Losing the focus drops an unfinished composition at once: the label is read without
            // another tick.
            field.HasFocus = false;
            Assert.Equal("a日本b", field.Label.PlainText);
        });

    [Theory]
    [InlineData(false, 1), InlineData(true, 3 * 2)]
    public void A_texture_fills_its_sprite_stretched_or_as_tiles_cut_at_the_edge(bool tiled, int quads) =>
        Isolated.Run(() =>
        {
            var texture = Texture.Paint(60, 60, (_, _) => Color.Red);
            var sprite = Hand.Show(
                new SceneObject("picture").Add(
                    new Sprite
                    {
                        Texture = texture,
                        Tiled = tiled,
                        Size = new(150, 90),
                    }
                )
            );
            var list = new DrawList();
            list.Build();

            // The tiles share one texture and so one batch. 150 / 60 gives 2.5 columns and 90 / 60
            // gives 1.5 rows, rounded up to 3 * 2 quads.
            Assert.Equal([new(texture, quads)], list.Batches.ToArray());
            var corners = list.Vertices.ToArray();
            // The largest x and y of all corners must meet the sprite's own corner, so no tile
            // sticks out over the edge.
            Assert.Equal(sprite.ScreenRect.Max, corners.Select(corner => corner.Position).Aggregate(Vector2.Max));
            // The last tile is cut to 30 by 30 of its 60, so its texture coordinates end at a
            // half. The stretched quad reaches the full width of the texture there.
            Assert.Equal(tiled ? new(0.5f, 0.5f) : Vector2.UnitX, corners[^2].Uv);
        });

    [Fact]
    public void The_wheel_brings_a_debug_button_from_below_the_screen_within_reach() =>
        Isolated.Run(() =>
        {
            var scroll = 0f;
            var presses = 0;
            DebugGui.Declaring += () =>
            {
                // The offset lives in the test's own variable: it is handed in here, and EndScroll
                // returns the one to use next time.
                DebugGui.BeginScroll(scroll);
                DebugGui.Line(string.Join('\n', Enumerable.Repeat("x", 30)));
                presses += DebugGui.Button("Last", 300) ? 1 : 0;
                scroll = DebugGui.EndScroll();
            };
            // The first click finds no button there, as thirty lines push it below the screen.
            // After four notches the same spot holds it, so just one press is counted.
            Hand.Do("-900,-530 down up wheel wheel wheel wheel down up");
            var list = new DrawList();
            list.Build();

            Assert.Equal(1, presses);
            // Y runs upwards, so the lowest corner at about 0 means that the scrolled content ends
            // at the bottom edge of the screen.
            Assert.Equal(0, list.Vertices.ToArray().Min(corner => corner.Position.Y), 2.5f);
        });
}
