/*
 * Computes positions from the number of shown items before an index, so ItemsReposition must run
 * after visibility changes to close or open gaps.
 */
namespace Jorvat.Game.Ui;

/// <summary>Places items of equal width in a row, in which hidden ones take no room.</summary>
public sealed class HorizontalScrollableItemsBehaviour : ScrollableItemsBehaviour
{
    public override Vector3 GetPos(int index, Vector2 itemSize)
    {
        // With padding 10, width 100 and offset 5, index 3 behind one hidden item gives 10 + 50 +
        // 2 * 105 = 270.
        var before = Items.Take(index).Count(IsShown);
        return new(LeftPadding + itemSize.X / 2 + before * (itemSize.X + HorizontalOffset), -TopPadding, 0);
    }

    public override void ItemsReposition()
    {
        foreach (var (index, item) in Items.Index())
            item.SetPosition(GetPos(index, item.Size));
        UpdateContentLength();
    }

    public override void UpdateContentLength() =>
        ScrollableArea?.ContentLength = LeftPadding + Items.Where(IsShown).Sum(item => item.Size.X + HorizontalOffset);

    static bool IsShown(ScrollableItem item) => item.SceneObject.IsActive;
}
