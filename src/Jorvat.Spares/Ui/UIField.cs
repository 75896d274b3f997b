namespace Jorvat.Spares.Ui;

/// <summary>A field that the <see cref="PanelBtnsSwitcher"/> knows, with the mask that cuts it out of an overlay.</summary>
public sealed class UIField : Component
{
    public required SceneObject depthmask;
}
