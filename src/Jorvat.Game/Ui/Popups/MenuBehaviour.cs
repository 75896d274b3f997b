using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Opens a list's context menu at the pointer and closes it on a press outside it.</summary>
public class MenuBehaviour : Component
{
    public required ContextMenu contextMenu;

    protected Bounds contextMenuBounds;
    Rect contextMenuRect;

    public void ShowContextMenu(UiItem clickedUiItem, Widget? clickedItemsLayout)
    {
        if (contextMenu.Count == 0)
            return;
        contextMenu.ShowContextMenu();
        SetContextMenuPosition(clickedUiItem, clickedItemsLayout);
    }

    public virtual void SetContextMenuPosition(UiItem clickedUiItem, Widget? clickedItemsLayout)
    {
        if (GameData.CurSceneGuiCamera is { } camera)
            contextMenu.SceneObject.Position = camera.ScreenToWorld(NearestPlaceOnScreen(Mouse.Position));
        RecalcContextMenuRect();
    }

    public void RecalcContextMenuRect()
    {
        contextMenuBounds = contextMenu.sprBg.Bounds;
        contextMenuRect = contextMenu.sprBg.ScreenRect;
    }

    /// <summary>In pixels.</summary>
    public Rect GetContextMenuRect() => contextMenuRect;

    // The finger whose click opened the menu is still listed in the frame in which it lifts.
    protected override void OnFrame()
    {
        if (
            contextMenu.wrapper.IsActive
            && Touches.Count > 0
            && Touches.All[0] is { IsOver: false } touch
            && !contextMenuRect.Contains(touch.Position)
        )
            contextMenu.HideContextMenu();
    }

    /// <summary>The menu hangs right and down from its place.</summary>
    Vector2 NearestPlaceOnScreen(Vector2 pixel)
    {
        var size = contextMenu.sprBg.ScreenRect.Size;
        return new(MathF.Min(pixel.X, Screen.Width - size.X), MathF.Max(pixel.Y, size.Y));
    }
}
