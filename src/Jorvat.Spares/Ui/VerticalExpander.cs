using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Keeps a layout's lower edge on the bottom of the screen, or on a bar that stands there.</summary>
public sealed class VerticalExpander : Component
{
    public required UiLayout mainLayout;
    public Widget? bottomSpriteRenderer;
    public Sprite[] spritesToExpand = [];

    int m_lastCamHeight;

    public void VerticalAlign()
    {
        if (GameData.CurSceneGuiCamera is not { } camera)
            return;
        ScrollableVerticalPanel.ReachDown(mainLayout, camera, bottomSpriteRenderer);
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
