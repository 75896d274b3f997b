using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>The hangar's right column: ordered by priority, at random among equals, and reaching down to the bottom panel.</summary>
public sealed class ScrollableVerticalPanel : VerticalPanel
{
    public ScrollArea? scrollableArea;
    public SceneObject? bottomMask;

    float contentLength;
    int? lastCamHeight;

    /// <summary>Puts the layout's lower edge on the bottom of the screen, or on a bar that stands there.</summary>
    internal static void ReachDown(UiLayout layout, UiCamera camera, Widget? bottomBar) =>
        layout.Reshape(
            new(0, camera.ScreenExtents.Bottom + (bottomBar?.WorldRect.Height ?? 0) - layout.WorldRect.Bottom),
            default
        );

    protected override void Arrange()
    {
        MiscTools.Shuffle(buttons);
        buttons = [.. buttons.OrderBy(button => button.priority)];
        base.Arrange();
        scrollableArea?.ContentLength = contentLength;
    }

    protected override void AlignByTop()
    {
        Stack(-startYPos, direction: -1);
        contentLength = Length;
    }

    protected override void AlignByBottom() { }

    protected override void OnLateFrame()
    {
        if (GameData.CurSceneGuiCamera is not { } camera || (int)camera.ScreenExtents.Bottom == lastCamHeight)
            return;
        lastCamHeight = (int)camera.ScreenExtents.Bottom;
        var bottomBar = MenuController.Instance?.bottomGuiPanel;
        if (SceneObject.GetAbove<UiLayout>() is { } mainLayout)
            ReachDown(mainLayout, camera, bottomBar);
        if (bottomBar is not null)
            bottomMask?.SetY(bottomBar.WorldRect.Top);
    }
}
