/*
 * Stacks the shown buttons of a column, each one set off from the last by its height and a common
 * gap. AddButton, OnStarted and a button's StateChanged all lead to Align, which calls Arrange;
 * that picks the edge to start from and leaves the placing to Stack. An Align that comes while the
 * panel is not running is remembered and made up for in OnEnabled. Subclasses can replace the
 * arranging or a single edge.
 */
namespace Jorvat.Game.Ui;

/// <summary>A stack of buttons in which hidden ones take no room.</summary>
public class VerticalPanel : Component
{
    public enum AlignType
    {
        Top,
        Center,
        Bottom,
    }

    public List<PanelButton> buttons = [];
    public float startYPos;
    public float spaceBetweenButtons = 10;
    public AlignType alignBy;

    bool isAlignmentPending;

    /// <summary>The room of all shown buttons, each with the gap after it.</summary>
    public float Length => Shown.Sum(button => button.height + spaceBetweenButtons);

    IEnumerable<PanelButton> Shown =>
        buttons.Where(button => button != null && button.Enabled && button.SceneObject.IsActive);

    /// <summary>Index -1 appends.</summary>
    public void AddButton(PanelButton button, int index = -1)
    {
        // A button that is already in the list keeps its place, even when another index is asked
        // for.
        if (buttons.Contains(button))
            return;
        button.SceneObject.SetParent(SceneObject);
        // Other indexes are clamped: among three buttons 9 becomes 3 and appends, while -5 becomes
        // 0 and puts the button first.
        buttons.Insert(index == -1 ? buttons.Count : Math.Clamp(index, 0, buttons.Count), button);
        Watch(button);
        Align();
    }

    public void Align()
    {
        isAlignmentPending = !IsRunning;
        if (IsRunning && buttons.Count > 0)
            Arrange();
    }

    protected virtual void Arrange()
    {
        switch (alignBy)
        {
            case AlignType.Top:
                AlignByTop();
                break;
            case AlignType.Center:
                // With startYPos 0 and two buttons of height 50, Length is 120, so the first goes
                // to 60 - 10 = 50 and the second to -10.
                Stack((startYPos + Length) / 2 + startYPos - spaceBetweenButtons, direction: -1);
                break;
            case AlignType.Bottom:
                AlignByBottom();
                break;
        }
    }

    protected virtual void AlignByTop() => Stack(startYPos, direction: -1);

    /// <summary>
    /// Grows upwards, so the first button of the list stands lowest.
    /// </summary>
    protected virtual void AlignByBottom() => Stack(startYPos, direction: 1);

    protected override void OnStarted()
    {
        buttons.ForEach(Watch);
        Align();
    }

    protected override void OnEnabled()
    {
        if (isAlignmentPending)
            Align();
    }

    protected void Stack(float y, int direction)
    {
        foreach (var button in Shown)
        {
            button.SceneObject.LocalPosition = new(button.SceneObject.LocalPosition.X, y, 0);
            y += direction * (button.height + spaceBetweenButtons);
        }
    }

    void Watch(PanelButton button)
    {
        // Unsubscribing first keeps one subscription per button, since OnStarted also goes over
        // buttons that AddButton has already watched.
        button.StateChanged -= OnButtonSwitched;
        button.StateChanged += OnButtonSwitched;
    }

    void OnButtonSwitched(StateEventSender button, bool enabled) => Align();
}
