/*
 * Follows a press from the pointer to the item it lands on and to what that item does with it: its
 * events, scrolling, selection and text editing. Hand.Do and Hand.Keys run at least one frame
 * after each step, so a step sees the result of the one before. Tests that need several events in
 * one frame fill InputQueue themselves and then tick. Record turns an item's events into words, so
 * that their order can be compared as one string.
 */
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Engine;

public class PressTests
{
    /// <summary>
    /// "up" tells that the item is no longer pressed, which happens as soon as the pointer leaves
    /// it. "release" waits for the button itself, wherever the pointer is by then, and "click"
    /// needs the button to go up on the item. A press begun elsewhere raises nothing.
    /// </summary>
    [Theory]
    [InlineData("0,0 down up", "down up click release")]
    [InlineData("0,0 down 400,0", "down up")]
    [InlineData("0,0 down 400,0 up", "down up release")]
    [InlineData("400,0 down 0,0 up", "")]
    public void A_press_raises_its_events_in_order(string steps, string expected) =>
        Isolated.Run(() =>
        {
            var events = Record(Hand.Show(Kit.Button("btn")));
            Hand.Do(steps);
            Assert.Equal(expected, string.Join(' ', events));
        });

    [Fact]
    public void A_click_shorter_than_a_frame_counts_and_hiding_a_held_item_does_not() =>
        Isolated.Run(() =>
        {
            var item = Hand.Show(Kit.Button("btn"));
            var events = Record(item);
            InputQueue.MoveMouse(Hand.Pixel(0, 0));
            InputQueue.SetButton(MouseButton.Left, true);
            // Down and up are queued with no tick between them, so looking only at the button's
            // state at the end of a frame would miss the click.
            InputQueue.SetButton(MouseButton.Left, false);
            InputQueue.MoveMouse(Hand.Pixel(0, 0));
            Isolated.Tick(3);
            Assert.True(item.IsHovered);
            Hand.Do("down");
            // Hiding the held item ends its press with "up" but no "click"; "release" still
            // follows when the button goes up.
            item.SceneObject.IsActive = false;
            Hand.Do("up");
            Assert.Equal("down up click release down up release", string.Join(' ', events));
        });

    [Theory]
    [InlineData("plain", "second")]
    [InlineData("first on a higher layer", "first")]
    [InlineData("first of a higher order", "first")]
    [InlineData("second disabled", "first")]
    [InlineData("second clipped", "first")]
    [InlineData("dialog", "Window")]
    public void The_topmost_item_takes_the_press(string arrangement, string expected) =>
        Isolated.Run(() =>
        {
            var first = Kit.Button("first");
            var second = Kit.Button("second");
            var mask = Kit.Clipped("mask", 500, 500, second);
            // The dialog comes first among the children and must still cover the others once it is
            // active. Of the two buttons, the later one lies on top in the plain case.
            Hand.Show(Kit.Group("page", Kit.Dialog("dialog", "title").Hidden().As(out var dialog), first, mask));
            if (arrangement.StartsWith("first"))
                first.OnLayer(
                    arrangement.EndsWith("layer") ? DrawLayer.Bars : DrawLayer.Page,
                    arrangement.EndsWith("order") ? 1 : -5
                );
            second.Enabled = arrangement != "second disabled";
            // The press is tested 50 to the right of the middle. A mask 20 wide ends at 10, so the
            // part of the second button under that point is cut away and must not catch it.
            mask.Width = arrangement == "second clipped" ? 20 : 500;
            dialog.SceneObject.IsActive = arrangement == "dialog";
            // The tree is asked without a tick in between, so the changes above have to count at
            // once.
            Assert.Equal(expected, UiTree.ItemAt(Hand.Pixel(50, 0))?.SceneObject.Name);
        });

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_second_finger_presses_only_with_multi_touch(bool multiTouch) =>
        Isolated.Run(() =>
        {
            Hand.Show(Kit.Row(Kit.Button("a").As(out var a), Kit.Button("b").As(out var b)));
            UiInput.MultiTouch = multiTouch;
            InputQueue.SetFinger(1, Hand.Pixel(-100, 0), true);
            // Both fingers land in the same frame, each on its own button; without multi-touch
            // only the first one may press.
            InputQueue.SetFinger(2, Hand.Pixel(100, 0), true);
            Isolated.Tick();
            Assert.Equal((true, multiTouch), (a.IsPressed, b.IsPressed));
        });

    /// <summary>
    /// The rows are 712 high in a view of 400, so 312 is the furthest offset, however far the drag
    /// goes. A move of 5 still counts as a click, but one of 50 is a drag and loses its click even
    /// if the pointer returns. A drag on the rows moves them with the pointer, while the bar at the
    /// right edge, x 130 of 140, is pulled down to reach the end. One wheel notch is 140.
    /// </summary>
    [Theory]
    [InlineData("-50,150 down -50,155 up", 1, 0)]
    [InlineData("-50,-100 down -50,-50 -50,0", 0, 100)]
    [InlineData("-50,150 down -50,100 -50,150 up", 0, 0)]
    [InlineData("-50,-100 down -50,2000", 0, 312)]
    [InlineData("-50,0 wheel", 0, 140)]
    [InlineData("130,100 down 130,-500 up", 0, 312)]
    public void A_list_scrolls_by_drag_wheel_and_bar_and_drops_the_click_of_a_drag(
        string steps,
        int clicks,
        float offset
    ) =>
        Isolated.Run(() =>
        {
            // All ten rows share this counter, so a click counts whichever row it lands on.
            var clicked = 0;
            var list = Hand.Show(
                Kit.ScrollList(
                    "list",
                    280,
                    400,
                    [.. Enumerable.Range(0, 10).Select(_ => Kit.Button("row", () => clicked++))]
                )
            );
            Hand.Do(steps);
            Isolated.Pass(2);
            Assert.Equal(clicks, clicked);
            Assert.Equal(offset, list.Content.LocalPosition.Y, 3f);
        });

    [Fact]
    public void Toggles_report_clicks_and_groups_report_every_new_selection() =>
        Isolated.Run(() =>
        {
            List<string> events = [];
            var box = Kit.Checkbox("box", onChanged: toggle => events.Add($"{toggle.IsOn}")).At(0, 300);
            var tabs = Kit.Tabs("tabs", group => events.Add($"{group.SelectedIndex}"), Kit.Tab("a"), Kit.Tab("b"));
            Hand.Show(Kit.Group("page", box, tabs));
            // Setting the checkbox by code reports nothing. The click that follows turns it off
            // again, which gives the first event, "False".
            box.IsOn = true;
            // The second click on the same tab changes nothing and is not reported, so the tabs
            // give a single "1" here.
            Hand.Do("0,300 down up 100,0 down up down up");
            Assert.Equal([false, true], tabs.Toggles.Select(tab => tab.OnState!.IsActive));
            tabs.SelectedIndex = 0;
            // Unlike the checkbox, a group also reports a selection made by code. There is no tab
            // 7, so nothing stays selected and the index becomes -1.
            tabs.SelectedIndex = 7;
            Assert.Equal("False 1 0 -1", string.Join(' ', events));
        });

    /// <summary>
    /// Backspace and Delete do nothing in an empty field, and a colour code typed by the user stays
    /// visible as text. Pasting "abc" three times would make nine letters; the limit of 8 cuts the
    /// last one.
    /// </summary>
    [Theory]
    [InlineData("'мир' Left Backspace", "мр")]
    [InlineData("'abc' Home Delete End 'd'", "bcd")]
    [InlineData("'abc' LeftShift+Left LeftShift+Left 'x'", "ax")]
    [InlineData("'abc' LeftControl+A LeftControl+X LeftControl+V LeftControl+V LeftControl+V", "abcabcab")]
    [InlineData("Backspace Delete '^cF00F'", "^cF00F")]
    public void A_text_field_edits_like_a_desktop_one(string keys, string expected) =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400, maxLength: 8));
            Hand.Do("0,0 down up");
            Hand.Keys(keys);
            // A click beside the field takes the focus away, so the "z" typed next must not
            // arrive.
            Hand.Do("0,300 down up");
            Hand.Keys("'z'");
            Assert.Equal((expected, expected), (field.Text, field.Label.PlainText));
        });

    [Fact]
    public void Cutting_the_text_in_the_change_handler_does_not_loop() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            // Setting the text in here must not raise the event again, or the handler would cut
            // letter after letter until the range fails on an empty text.
            field.Changed += changed => changed.Text = changed.Text[..^1];
            field.HasFocus = true;
            Hand.Keys("'abc' 'de'");
            // Each quoted text is one change: "abc" is cut to "ab", then "abde" to "abd".
            Assert.Equal("abd", field.Text);
        });

    [Fact]
    public void Typing_faster_than_the_frames_keeps_its_order() =>
        Isolated.Run(() =>
        {
            var field = Hand.Show(Kit.Field("field", 400));
            field.HasFocus = true;
            InputQueue.Type("ab");
            // The key stands between two texts in the queue and must remove the "b". Handling all
            // text before the keys would give "ab" instead of "ac".
            InputQueue.SetKey(Key.Backspace, true);
            InputQueue.Type("c");
            Isolated.Tick(3);
            Assert.Equal("ac", field.Text);
        });

    /// <summary>
    /// The list fills only from events raised after this call, so it has to come before the input
    /// under test.
    /// </summary>
    static List<string> Record(UiItem item)
    {
        List<string> events = [];
        item.Down += () => events.Add("down");
        item.Up += () => events.Add("up");
        item.Clicked += () => events.Add("click");
        item.Released += () => events.Add("release");
        return events;
    }
}
