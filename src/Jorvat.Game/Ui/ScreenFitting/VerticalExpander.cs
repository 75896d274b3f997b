/*
 * Compares the camera's lower edge with the last one in each late frame and realigns when its
 * whole-number part has changed. VerticalAlign then reshapes the layout and rounds the heights of
 * the listed sprites. A change of the bar alone is not noticed and needs a direct call to
 * VerticalAlign.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Keeps a layout's lower edge on the bottom of the screen, or on a bar that stands there.</summary>
public sealed class VerticalExpander : Component
{
    public required UiLayout mainLayout;
    public Widget? bottomSpriteRenderer;
    public Sprite[] spritesToExpand = [];

    int m_lastCamHeight;

    /// <summary>
    /// With the screen's bottom at -400, a bar of 80 and the layout's bottom at -300, the edge has
    /// to move by -400 + 80 + 300 = -20, to -320.
    /// </summary>
    public static void ReachDown(UiLayout layout, UiCamera camera, Widget? bottomBar) =>
        layout.Reshape(
            new(0, camera.ScreenExtents.Bottom + (bottomBar?.WorldRect.Height ?? 0) - layout.WorldRect.Bottom),
            default
        );

    public void VerticalAlign()
    {
        if (GameData.CurSceneGuiCamera is not { } camera)
            return;
        ReachDown(mainLayout, camera, bottomSpriteRenderer);
        foreach (var sprite in spritesToExpand)
            sprite.Height = MathF.Round(sprite.Height);
    }

    protected override void OnLateFrame()
    {
        if (GameData.CurSceneGuiCamera is not { } camera || (int)camera.ScreenExtents.Bottom == m_lastCamHeight)
            return;
        m_lastCamHeight = (int)camera.ScreenExtents.Bottom;
        VerticalAlign();
    }
}
