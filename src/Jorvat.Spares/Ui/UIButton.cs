namespace Jorvat.Spares.Ui;

/// <summary>A button that the <see cref="PanelBtnsSwitcher"/> knows, with the mask that cuts it out of an overlay.</summary>
public sealed class UIButton : Component
{
    public required UiItem uiItem;
    public required SceneObject depthMask;
}
