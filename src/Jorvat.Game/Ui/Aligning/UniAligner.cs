/*
 * Places widgets one after another inside the rectangle of alignOn, as a row or a column. Align
 * totals the lengths of the active members, lets StartWithin turn that total and the position into
 * a first edge, then snaps each member and advances the edge. The base class calls Align when a
 * member changes; code that uses AddItem must call it itself.
 */
namespace Jorvat.Game.Ui;

/// <summary>Lines its members up along either axis. In a column, "left" is the top.</summary>
public sealed class UniAligner : UniAlignerBase
{
    public enum Positions
    {
        Left,
        Center,
        Right,
    }

    public sealed record UniAlignerItem(Widget objectToAlign, float paddingBefore = 0, float paddingAfter = 0);

    public Widget? alignOn;
    public Positions position;
    public bool isVertical;
    public List<UniAlignerItem> objectsToAlign = [];

    public override void Align()
    {
        if (!Snapping.HasReference(this, alignOn))
            return;
        // The aligner's own offset is reset before anything is snapped, because moving it
        // afterwards would carry along any members that are its children.
        if (isVertical)
            SceneObject.SetLocalY(0);
        else
            SceneObject.SetLocalX(0);
        // Members that are inactive, or under an inactive parent, take up no room.
        var members = objectsToAlign.FindAll(item => item.objectToAlign.SceneObject.IsActiveInHierarchy);
        var edge = StartWithin(alignOn.WorldRect, members.Sum(LengthOf));
        foreach (var item in members)
        {
            if (isVertical)
                item.objectToAlign.SnapTop(edge - item.paddingBefore);
            else
                item.objectToAlign.SnapLeft(edge + item.paddingBefore);
            // World y grows upwards, so a column steps down by subtracting. The step includes both
            // paddings.
            edge += isVertical ? -LengthOf(item) : LengthOf(item);
        }
    }

    public override void AddItem(Widget? widget, float paddingBefore = 0, float paddingAfter = 0, int position = -1)
    {
        if (widget == null)
        {
            Log.Error("Cant add item to UniAligner! Renderer is NULL.");
            return;
        }
        objectsToAlign.Insert(
            position == -1 ? objectsToAlign.Count : position,
            new(widget, paddingBefore, paddingAfter)
        );
        ListenTo(widget.SceneObject);
    }

    public override List<SceneObject> GetItemsList() =>
        objectsToAlign.ConvertAll(item => item.objectToAlign.SceneObject);

    public override bool IsVertical() => isVertical;

    public override void Clear() => objectsToAlign.Clear();

    float LengthOf(UniAlignerItem item) =>
        item.paddingBefore + item.objectToAlign.WorldRect.Size[isVertical ? 1 : 0] + item.paddingAfter;

    /// <summary>
    /// The free space is shared out by position: 0 for Left, 0.5 for Center, 1 for Right. With a
    /// reference from 0 to 200 and a total of 120, a row starts at 0, 40 or 80.
    /// </summary>
    float StartWithin(Rect reference, float total)
    {
        if (!Enum.IsDefined(position))
            return 0;
        var share = (int)position / 2f;
        return isVertical
            ? reference.Top - (reference.Height - total) * share
            : reference.Left + (reference.Width - total) * share;
    }
}
