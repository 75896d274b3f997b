/*
 * Builds small pages from sprites, labels and lists, attaches the component under test, and
 * compares the resulting sizes and positions with sums worked out from the inputs. Components are
 * attached before Show puts the pieces on a page; after that a test changes a text, an item, the
 * clock or the screen and measures again. Block supplies plain rectangles of known size, so that
 * the expected numbers can be checked by hand.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Ui;
using Jorvat.Tests.Engine;

namespace Jorvat.Tests.Ui;

/// <summary>Components that size or move pieces to suit a text, a list or the screen.</summary>
public class FittingTests
{
    [Fact]
    public void Frames_and_tied_objects_follow_their_text() =>
        Isolated.Run(() =>
        {
            var (label, other) = (Kit.Text("Text", "1"), Kit.Text("Other", "22"));
            var (own, shared, coin) = (Block(1, 1), Block(1, 30), Block(10, 10).At(100, 0));
            var tie = new TextTie { tiedObject = coin.SceneObject, location = TextTie.Location.RightCenter };
            label.SceneObject.With(
                tie,
                new StretchImageByText { _spr = own },
                new ResizeImageByText
                {
                    _sprArr = [shared],
                    _textMesh = [label, other],
                    dontStretchHeight = true,
                }
            );
            Show(label, other, own, shared, coin);
            // The gap is measured once the page is shown but before the text grows, since the tie
            // has to preserve this very distance.
            var gap = coin.WorldRect.Left - label.WorldRect.Right;

            tie.SetText("1 000 000");

            var width = label.Measure(label.Text).X;
            Assert.Equal(gap, coin.WorldRect.Left - label.WorldRect.Right, 0.01f);
            Assert.Equal(width + 15, own.Width, 0.01f);
            Assert.Equal(width + other.Measure("22").X + 15, shared.Width, 0.01f);
            label.Text = "";
            // Emptying the one text hides the frame that belongs to it alone, while the shared
            // frame still has "22" to hold. The height of 45 is the starting 30 plus a margin of
            // 15, which is not added again when the text changes.
            Assert.Equal((false, true, 45), (own.SceneObject.IsActive, shared.SceneObject.IsActive, shared.Height));
        });

    [Fact]
    public void A_long_text_shrinks_to_its_width_and_a_short_one_is_whole_again() =>
        Isolated.Run(() =>
        {
            var label = Kit.Text("Name", "A very long name indeed").Sized(120, 0);
            var fitter = label.SceneObject.Add(new TextScaleFitMB { textMesh = label });
            Show(label);
            Assert.Equal(120, label.WorldRect.Width, 0.5f);
            label.Text = "Ann";
            // The new text is fitted only on this call. The scale must come back to exactly one,
            // so the earlier shrinking may not carry over into the new measurement.
            fitter.FitText();
            Assert.Equal(Vector2.One, label.Scale);
        });

    /// <summary>
    /// In the row, the last card is third in line after the hidden one drops out: x is 20 + 2 *
    /// (100 + 10) + 50 = 290, and the length is 20 + 3 * 110 = 350. In the grid it stays fourth,
    /// first in the second row: x is 20 + 50 = 70, y is -(10 + 85 + 40) = -135, and the length is 2
    /// * (80 + 5) = 170.
    /// </summary>
    [Theory]
    [InlineData(false, 290, -10, 350), InlineData(true, 70, -135, 170)]
    public void A_row_closes_the_gap_of_a_hidden_item_and_a_grid_keeps_it(bool grid, float x, float y, float length) =>
        Isolated.Run(() =>
        {
            var area = Kit.Scroller("List", 100, 100, grid ? Axis.Vertical : Axis.Horizontal, Kit.Group("Items"));
            ScrollableItemsBehaviour places = grid
                ? new VerticalScrollableItemsBehaviour
                {
                    cols = 3,
                    LeftPadding = 20,
                    TopPadding = 10,
                    VerticalOffset = 5,
                }
                : new HorizontalScrollableItemsBehaviour
                {
                    LeftPadding = 20,
                    TopPadding = 10,
                    HorizontalOffset = 10,
                };
            var card = new Template<ConsumableKitItem>(() =>
                Block(100, 80).As(out var back).SceneObject.Add(new ConsumableKitItem { sizeBg = back })
            );
            var panel = new SimpleItemsPanel { ScrollableItemsBehaviour = places, lotTemplate = card };
            Show(area.SceneObject.With(places, panel));
            var items = Enumerable.Range(0, 4).Select(_ => panel.CreateItem<ScrollableItem>()!).ToArray();

            places.SetActiveBankLot(1, activate: false);
            // Comes after the hiding, because the length depends on which items still take up
            // room.
            places.UpdateContentLength();

            Assert.Equal((new Vector3(x, y, 0), length), (items[3].SceneObject.LocalPosition, area.ContentLength));
        });

    [Fact]
    public void A_list_shows_its_end_and_rewinds() =>
        Isolated.Run(() =>
        {
            var area = Kit.ScrollList("List", 100, 100, Block(80, 900));
            area.SceneObject.Add(
                new ScrollAreaRewind
                {
                    area = area,
                    delay = 0.5f,
                    speed = 2,
                }
            );
            Show(area);
            // The rewind waits 0.5 seconds and then runs for 0.25 at speed 2, which brings the
            // value from 1 to about 0.5. The next half second would carry it below zero, so it has
            // to stop at 0.
            Isolated.Pass(0.75);
            Assert.InRange(area.Value, 0.4f, 0.6f);
            Isolated.Pass(0.5);
            Assert.Equal(0, area.Value);
        });

    [Fact]
    public void Layouts_and_masks_follow_a_taller_screen() =>
        Isolated.Run(() =>
        {
            var layout = Kit.Box("Layout", 100, 100);
            var bar = Block(100, 50).Dock(Anchor.LowerCenter);
            var mask = Kit.Group("Mask");
            layout.SceneObject.With(
                new ResolutionDependentLayoutResizer { layoutsToResize = [layout] },
                new MaskAlign
                {
                    topAnchor = layout,
                    topMask = new("Top"),
                    bottomAnchor = bar,
                    bottomMask = mask,
                }
            );
            Show(layout, bar, mask);

            Screen.Resize(1024, 768, false);
            Isolated.Tick();
            // Sent after the resize and a tick, so that whoever reacts to it finds the new screen
            // size in place.
            Dispatcher.Send(EventId.ResolutionChanged);
            Isolated.Pass(0.2);

            // The top edge stays at 50, half the original height of 100, and the layout grows by
            // 360, all of it downwards.
            Assert.Equal((50, -410), (layout.WorldRect.Top, layout.WorldRect.Bottom));
            Assert.Equal(-670, mask.Position.Y, 0.01f);
        });

    /// <summary>
    /// The position is held between 0 and the size of 5: 7 fills all five segments, and -1 fills
    /// none.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 3), InlineData(7, 5, 0), InlineData(-1, 0, 5)]
    public void A_bar_of_segments_is_filled_within_its_size(int position, int filled, int empty) =>
        Isolated.Run(() =>
        {
            var (left, right) = (Kit.Sprite("bar_segment").Named("Filled"), Kit.Sprite("bar_segment").Named("Empty"));
            var bar = Kit.Group("Bar", left, right).Add(new ProgressBarQuantized { size = 5 });
            Show(bar);
            bar.Position = position;
            var segment = left.NaturalSize.X;
            // The empty part must begin exactly where the filled part ends, so its x is compared
            // with the filled width.
            Assert.Equal(
                (filled * segment, empty * segment, left.Width),
                (left.Width, right.Width, right.SceneObject.LocalPosition.X)
            );
        });

    static Sprite Block(float width, float height) => Kit.Fill(Color.White, width, height);

    static void Show(params SceneEntity[] pieces) => Hand.Show(Kit.Page("Page", pieces));
}
