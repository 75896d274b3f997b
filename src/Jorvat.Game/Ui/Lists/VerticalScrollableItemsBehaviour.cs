namespace Jorvat.Game.Ui;

/// <summary>Places items in a grid, where each keeps the cell that it got when it was made.</summary>
public sealed class VerticalScrollableItemsBehaviour : ScrollableItemsBehaviour
{
    public int cols = 1;

    public override Vector3 GetPos(int index, Vector2 itemSize)
    {
        var (row, column) = Math.DivRem(index, cols);
        return new(
            LeftPadding + itemSize.X / 2 + column * (itemSize.X + HorizontalOffset),
            -TopPadding - itemSize.Y / 2 - row * (itemSize.Y + VerticalOffset),
            0
        );
    }

    public override void ItemsReposition() { }

    public override void UpdateContentLength() =>
        ScrollableArea?.ContentLength = Items.Chunk(cols).Sum(row => row[0].Size.Y + VerticalOffset);
}
