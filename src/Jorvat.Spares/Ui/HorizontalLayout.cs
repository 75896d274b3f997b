/*
 * Places the shown items side by side within a reference rectangle. AlignWithin works out a
 * starting x from the width that the items leave over, then walks through them and snaps each by
 * its left edge.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>A row at the left, in the centre or at the right of its reference, or spread over its width from the right.</summary>
public sealed class HorizontalLayout : Layout
{
    public enum HorizontalPositions
    {
        Left,
        Center,
        Right,
        Width,
    }

    public sealed record HorizontalAlignItem(Widget objectToAlign, float paddingLeft = 0, float paddingRight = 0)
        : AlignItem(objectToAlign)
    {
        public float Length => paddingLeft + objectToAlign.WorldRect.Width + paddingRight;
    }

    public required List<HorizontalAlignItem> objectsToAlign;
    public HorizontalPositions position;

    /// <summary>For rows with a timer: aligns once a second.</summary>
    public bool OnHangarTickAlign;

    protected override void OnCreated() =>
        this.Listen(
            EventId.HangarTimerTick,
            () =>
            {
                // Checked at each tick, so the flag can be switched while the row lives.
                if (OnHangarTickAlign)
                    Align();
            }
        );

    protected override void SnapTo(float snapPos, Widget obj) => obj.SnapLeft(snapPos);

    protected override void AlignWithin(Rect reference)
    {
        // Done before the snapping, since a later move would carry along the items below this
        // object.
        SceneObject.SetLocalX(0);
        var members = objectsToAlign.FindAll(item => item.IsShown);
        // Negative when the items are wider than the reference; a centred row then sticks out
        // equally on both sides.
        var spare = reference.Width - members.Sum(item => item.Length);
        var x = position switch
        {
            HorizontalPositions.Left => reference.Left,
            HorizontalPositions.Center => reference.Left + spare / 2,
            HorizontalPositions.Right => reference.Left + spare,
            HorizontalPositions.Width => reference.Right,
            _ => throw new InvalidOperationException($"{position} is no position of a row."),
        };
        var spreads = position == HorizontalPositions.Width;
        var gap = spare / Math.Max(objectsToAlign.Count - 1, 1);
        foreach (var item in members)
        {
            // Width runs from right to left, so the first item ends up rightmost. With a reference
            // from 0 to 100 and two items of 20 and 30, the gap is 50: the first takes 80 to 100,
            // x drops to 30, and the second takes 0 to 30.
            SnapTo((spreads ? x - item.Length : x) + item.paddingLeft, item.objectToAlign);
            x += spreads ? -item.Length - gap : item.Length;
        }
    }
}
