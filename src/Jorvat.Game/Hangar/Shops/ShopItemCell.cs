/*
 * Puts one shop item into a cell and places the cell in the scrolled strip. Shop<T>.Fill calls
 * ResetCellOffset once and then Set on each fresh cell in list order, because the cells share one
 * running offset. Set lets the subclass draw the item through Show, then applies the lock and the
 * position.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>One item in a shop's strip.</summary>
public abstract class ShopItemCell : Component
{
    const float CELL_SPACING = 33;

    static float cellOffsetX;

    public required Toggle toggle;
    public required ActivatedUpDownButton lockScript;
    public required Sprite sprImage;
    public required SceneObject icoVipObject;
    public Sprite? sprLockedImage;
    public Label? lblLockedUntilLevel;
    public SaleSticker? saleSticker;
    public Label[] descriptionLabels = [];

    public IShopItem? ShopItem { get; private set; }

    protected abstract string ButtonNamePrefix { get; }

    public static void ResetCellOffset() => cellOffsetX = GUIController.halfScreenWidth;

    public T? GetItem<T>()
        where T : class, IShopItem => (T?)ShopItem;

    /// <summary>Shows the item and takes the next place in the shop's strip.</summary>
    public void Set<T>(IShopItem shopItem, Shop<T> shop)
        where T : ShopItemCell
    {
        ShopItem = shopItem;
        // Shop<T>.IdOf reads the id back from the part after the last underscore.
        toggle.SceneObject.Name = $"{ButtonNamePrefix}_{shopItem.Id}";
        // Each call adds another handler, so a cell should be set only once.
        toggle.Item.Clicked += () => shop.OnCellToggled(toggle);
        Show(shopItem);
        var isLocked = shop.IsLocked(shopItem);
        lockScript.Activated = !isLocked;
        if (isLocked)
            lblLockedUntilLevel?.Text = $"{shopItem.AvailabilityLevel}";
        SetScrollableArea(shop.ScrollableArea);
    }

    protected virtual void Show(IShopItem item)
    {
        HelpTools.SetTextToAllLabelsInCollection(descriptionLabels, item.Description.Replace('_', ' '));
        icoVipObject.IsActive = item.VipCondition;
    }

    void SetScrollableArea(ScrollArea area)
    {
        var width = toggle.Item.Width;
        toggle.SceneObject.LocalPosition = new(cellOffsetX, -area.Item.Height / 2, 0);
        toggle.SceneObject.SetParent(area.Content);
        // With a half screen of 400 and a width of 100, the first cell lies at 400 and the next at
        // 533; after the first the content is 633 long.
        cellOffsetX += width + CELL_SPACING;
        area.ContentLength = cellOffsetX + width;
    }
}
