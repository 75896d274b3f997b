namespace Jorvat.Game.Ui;

/// <summary>Says where the items of a scrolling list go and how long its content is.</summary>
public abstract class ScrollableItemsBehaviour : Component
{
    /// <summary>The panel enters itself here when it is given this behaviour.</summary>
    public ItemsPanel ItemsPanel { get; set; } = null!;
    public float LeftPadding { get; init; }
    public float TopPadding { get; init; }

    /// <summary>The gap between columns.</summary>
    public float HorizontalOffset { get; init; }

    /// <summary>The gap between rows.</summary>
    public float VerticalOffset { get; init; }

    /// <summary>Without one, the area on the same object.</summary>
    public ScrollArea? ScrollableArea
    {
        get => field ??= SceneObject.Get<ScrollArea>();
        init;
    }

    protected List<ScrollableItem> Items => ItemsPanel.ScrollableItems;

    public abstract void ItemsReposition();

    public abstract void UpdateContentLength();

    public abstract Vector3 GetPos(int index, Vector2 itemSize);

    public void SetActiveBankLot(int index, bool activate) => SetActiveBankLot(Items[index].SceneObject, activate);

    public void SetActiveBankLot(SceneObject item, bool activate)
    {
        if (item.IsActive == activate)
            return;
        item.IsActive = activate;
        ItemsReposition();
    }
}
