namespace Jorvat.Game.Ui;

/// <summary>One action of a context menu; its object's name says which.</summary>
public sealed class ContextMenuItem : Component
{
    public required Label textMesh;
    public required UiItem uiItem;
}
