namespace Jorvat.Game.Ui;

/// <summary>The items of a scrolling list, which it makes from templates.</summary>
public class ItemsPanel : Component
{
    /// <summary>Holds the items when there is no scroll area.</summary>
    public SceneObject? fallbackParent;

    public List<ScrollableItem> ScrollableItems { get; } = [];

    public required ScrollableItemsBehaviour ScrollableItemsBehaviour
    {
        get;
        init => (field = value).ItemsPanel = this;
    }

    public SceneObject? Parent => ScrollableItemsBehaviour.ScrollableArea?.Content ?? fallbackParent;

    public ScrollableItem? Create(Template? template) => template?.Instantiate(Parent).Get<ScrollableItem>();

    public ScrollableItem? CreateLotByGivenTemplate(Template? template)
    {
        if (Create(template) is not { } item)
            return null;
        item.SetPosition(ScrollableItemsBehaviour.GetPos(ScrollableItems.Count, item.Size));
        ScrollableItems.Add(item);
        return item;
    }
}
