using Jorvat.Game.Signals;

namespace Jorvat.Game.Ui;

/// <summary>Hides the right column while a message box is open or a tutorial step asks for it.</summary>
public sealed class RightPanel : Component
{
    public required ScrollableVerticalPanel rightPanel;

    readonly HashSet<object> panelHiders = [];

    public static RightPanel? Instance => Sole<RightPanel>.Instance;

    /// <summary>A press that drags the column is no click.</summary>
    public bool IsSwipeScrollingInProgress => rightPanel.scrollableArea is { IsDragged: true };

    protected override void OnCreated()
    {
        Sole<RightPanel>.Instance = this;
        this.Listen(EventId.MessageBoxChangeVisibility, Refresh);
        this.Listen<PanelRequest>(EventId.ChangeElementStateRequest, OnChangeElementStateRequest);
    }

    void OnChangeElementStateRequest(PanelRequest request)
    {
        if (request.Change.ForMe(typeof(RightPanel)) && request.Change.ApplyTo(panelHiders))
            Refresh();
    }

    void Refresh() => SceneObject.IsActive = !MessageBox.IsShown && panelHiders.Count == 0;
}
