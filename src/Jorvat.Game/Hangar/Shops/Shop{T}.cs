using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>A shop page with a strip of cells, of which one is selected and scrolled to the middle.</summary>
public abstract class Shop<T> : Component
    where T : ShopItemCell
{
    public required Template<T> shopItemCellTemplate;
    public required Template<T> kitItemCellTemplate;

    readonly HashSet<int> itemsInKits = [];
    float scrollPosition = GUIController.NoScrollTarget;
    Toggle? prevActiveToggleControl;

    /// <summary>The cells by item id. Shops with the same kind of cell share it; the one that was filled last owns it.</summary>
    public static Dictionary<int, T> Selectors { get; private set; } = [];

    public abstract string GuiPageName { get; }
    public ScrollArea ScrollableArea => SceneObject.Require<ScrollArea>();
    public bool IsInShop => GUIPager.ActivePageName == GuiPageName;

    protected static MenuController Menu => MenuController.Instance!;
    protected abstract Shop.ItemType ComparingMode { get; }
    protected abstract IEnumerable<IShopItem> ShopItems { get; }

    /// <summary>What a click on a cell does.</summary>
    public abstract void OnCellToggled(Toggle toggle);

    /// <summary>Its cell wears a padlock.</summary>
    public virtual bool IsLocked(IShopItem item) => item.LockCondition;

    /// <summary>The id of the item of this shop's kind in a kit, or 0.</summary>
    protected abstract int IdInKit(BaseKitModel kit);

    protected abstract bool IsListed(IShopItem item);

    /// <summary>Selects a cell of the newly filled strip.</summary>
    protected abstract void SelectInView();

    protected virtual bool UsesKitCell(IShopItem item) => KitWith(item.Id) is not null;

    protected BaseKitModel? KitWith(int id) =>
        id == 0 ? null : KitsManager.Instance?.BaseKits.FirstOrDefault(kit => IdInKit(kit) == id);

    protected virtual void FillPanel()
    {
        itemsInKits.Clear();
        itemsInKits.UnionWith(ShopItems.Where(UsesKitCell).Select(item => item.Id));
        Fill(
            ShopItems.Where(IsListed),
            item => itemsInKits.Contains(item.Id) ? kitItemCellTemplate : shopItemCellTemplate
        );
        ScrollableArea.ContentLength += GUIController.halfScreenWidth / 2;
    }

    protected void Fill(IEnumerable<IShopItem> items, Func<IShopItem, Template<T>> templateOf)
    {
        ScrollableArea.Content.DestroyChildren();
        Selectors = [];
        prevActiveToggleControl = null;
        ShopItemCell.ResetCellOffset();
        foreach (var item in items)
        {
            var cell = templateOf(item).Draft();
            cell.Set(item, this);
            Selectors[item.Id] = cell;
        }
    }

    protected void SelectToggle(Toggle control, bool immediately, out bool allowToPlaySound)
    {
        allowToPlaySound = prevActiveToggleControl != null && prevActiveToggleControl != control;
        if (allowToPlaySound)
            prevActiveToggleControl!.IsOn = false;
        control.IsOn = true;
        prevActiveToggleControl = control;

        var half = GUIController.halfScreenWidth;
        var target = Maths.Clamp01(
            (control.SceneObject.LocalPosition.X - half) / MathF.Max(ScrollableArea.ContentLength - 2 * half, 1)
        );
        scrollPosition = immediately ? target + GUIController.JumpMark : target;
    }

    /// <summary>The number that a cell's name ends in, or 0.</summary>
    protected static int IdOf(Toggle toggle) =>
        int.TryParse(toggle.SceneObject.Name.Split('_')[^1], out var id) ? id : 0;

    protected override void OnEnabled()
    {
        FillPanel();
        HangarController.Instance!.RecalcMaxStats(ComparingMode);
        SelectInView();
        HangarController.OnTimerTick += RenewStrip;
    }

    protected override void OnDisabled() => HangarController.OnTimerTick -= RenewStrip;

    protected override void OnFrame()
    {
        if (!GameData.timeGettingError)
            scrollPosition = GUIController.ScrollPanel(ScrollableArea, scrollPosition);
    }

    // Some items are only here as long as their kit, sale or rent runs.
    void RenewStrip(double timeStamp)
    {
        if (itemsInKits.All(id => KitWith(id) is not null) && Selectors.Values.All(cell => IsListed(cell.ShopItem!)))
            return;
        FillPanel();
        SelectInView();
    }
}
