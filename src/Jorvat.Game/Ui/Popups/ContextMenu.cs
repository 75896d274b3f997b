/*
 * Shows a column of actions inside a wrapper and keeps it packed as single items come and go.
 * Items are found by their object's name; SwitchItem toggles one, moves those after it and resizes
 * the background. Hiding the last shown item closes the menu, as do the Back key and the
 * HideContextMenu event. Each opened menu registers as the sole instance, which IsAnyOpen then
 * asks.
 */
using Jorvat.Game.Controls;

namespace Jorvat.Game.Ui;

/// <summary>A pop-up column of actions that stays packed when single ones are hidden.</summary>
public class ContextMenu : Component
{
    public required SceneObject wrapper;
    public required Sprite sprBg;
    public required Sprite sprHover;
    public required List<ContextMenuItem> menuItems;
    public float minSprBgHeight;
    public float itemHeight = 75;
    public Color textColor = Color.Hex(0x9A9A9A);
    public Color hoverTextColor = Color.White;
    public Color hoverColor = Color.Hex(0x9E9A50);

    /// <summary>
    /// The background's height less its rows, measured at the first switch and then kept. Measuring
    /// again later would go wrong once minSprBgHeight has stretched the background.
    /// </summary>
    float? heightWithoutItems;

    /// <summary>A menu is open, which takes the Back key from the page under it.</summary>
    public static bool IsAnyOpen => Latest is { wrapper.IsActiveInHierarchy: true };

    public int Count => menuItems.Count(item => item.SceneObject.IsActive);

    static ContextMenu? Latest => Sole<ContextMenu>.Instance;

    /// <summary>
    /// Items move by itemHeight in world units, while the sprite's height is counted before
    /// scaling. At a scale of 0.5 a row of 75 therefore takes 150 of the sprite's height; the
    /// absolute value allows for a mirrored sprite.
    /// </summary>
    float RowHeight => itemHeight / MathF.Abs(sprBg.Scale.Y);

    public void ShowContextMenu()
    {
        wrapper.IsActive = true;
        Sole<ContextMenu>.Instance = this;
    }

    public void HideContextMenu() => wrapper.IsActive = false;

    public void HideMenuItem(string itemName)
    {
        // An unknown name or an item that is already hidden changes nothing, so it does not close
        // the menu either.
        if (SwitchItem(itemName, shown: false) && Count == 0)
            HideContextMenu();
    }

    public void ShowMenuItem(string itemName) => SwitchItem(itemName, shown: true);

    public void SetMenuItem(string itemName, bool shown) =>
        (shown ? ShowMenuItem : (Action<string>)HideMenuItem)(itemName);

    protected override void OnCreated()
    {
        foreach (var item in menuItems)
        {
            UiInput.MultiTouch = false;
            item.uiItem.HoverOver += () => Highlight(item, true);
            item.uiItem.HoverOut += () => Highlight(item, false);
        }
        HideContextMenu();
        sprHover.Color = hoverColor;
        sprHover.SceneObject.IsActive = false;
        this.Listen(EventId.HideContextMenu, HideContextMenu);
    }

    // Late, so that the hangar still finds the menu open and leaves this press alone.
    protected override void OnLateFrame()
    {
        if (wrapper.IsActive && Input.GetButtonDown(ActionNames.Back))
            HideContextMenu();
    }

    void Highlight(ContextMenuItem item, bool hovered)
    {
        item.textMesh.Color = hovered ? hoverTextColor : textColor;
        if (hovered)
            sprHover.SceneObject.SetParent(item.uiItem.SceneObject.Parent);
        sprHover.SceneObject.IsActive = hovered;
    }

    bool SwitchItem(string itemName, bool shown)
    {
        var index = menuItems.FindIndex(item => item.SceneObject.Name == itemName);
        if (index < 0 || menuItems[index].SceneObject.IsActive == shown)
            return false;
        // Must come before the switch, while Count still matches the drawn height. At scale 1, a
        // height of 320 with four rows of 75 leaves 20, and hiding one item then gives 20 + 225 =
        // 245.
        heightWithoutItems ??= sprBg.Height - Count * RowHeight;
        menuItems[index].SceneObject.IsActive = shown;
        // Hidden items are moved as well, so that they are in the right place when they are shown
        // again. This relies on the list running from top to bottom.
        foreach (var later in menuItems.Skip(index + 1))
            later.SceneObject.Position += Vectors.Up * (shown ? -itemHeight : itemHeight);
        sprBg.Height = MathF.Max(heightWithoutItems.Value + Count * RowHeight, minSprBgHeight);
        return true;
    }
}
