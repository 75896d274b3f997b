using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>A column at the top, in the middle or at the bottom of its reference; the first item is the uppermost.</summary>
public sealed class VerticalLayout : Layout
{
    public enum VerticalPositions
    {
        Top,
        Middle,
        Bottom,
    }

    /// <summary>The column is stacked upwards, so the top padding comes first and lies below the item.</summary>
    public sealed record VerticalAlignItem(Widget objectToAlign, float paddingTop = 0, float paddingBottom = 0)
        : AlignItem(objectToAlign)
    {
        public float Length => paddingTop + objectToAlign.WorldRect.Height + paddingBottom;
    }

    public required List<VerticalAlignItem> objectsToAlign;
    public VerticalPositions position;

    protected override void SnapTo(float snapPos, Widget obj) => obj.SnapBottom(snapPos);

    protected override void AlignWithin(Rect reference)
    {
        SceneObject.SetLocalY(0);
        var members = objectsToAlign.FindAll(item => item.IsShown);
        var total = members.Sum(item => item.Length);
        var y = position switch
        {
            VerticalPositions.Top => reference.Top - total,
            VerticalPositions.Middle => reference.Center.Y - total / 2,
            VerticalPositions.Bottom => reference.Bottom,
            _ => 0,
        };
        members.Reverse();
        foreach (var item in members)
        {
            SnapTo(y + item.paddingTop, item.objectToAlign);
            y += item.Length;
        }
    }
}
