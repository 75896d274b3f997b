/*
 * Keeps one of the visible panels current and makes scene objects, labels and buttons match it.
 * Buttons, swipes and switchTo all end in MoveTo, where BeforePanelChange undoes what the old
 * panel had hidden, the index moves, and AfterPanelChanged applies the new panel and raises
 * OnPanelChanged. The index counts within the visible list, so hide has to correct it when that
 * list shrinks. An open panel can also hold back the advanced panels of other switches.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>Pages through keyed panels with two buttons or by swipes, and names the current one in a label.</summary>
public sealed partial class PanelSwitch : Component
{
    public delegate void PanelChangedDelegate(int index, string key);

    public required PanelOpts[] panels;
    public required PanelButton buttonNext;
    public required PanelButton buttonPrevious;
    public required LabelLocalizationAgent panelLabel;
    public int initialPanelIndex;
    public AdvancedPanelOpts advancedPanel = new(null, null);

    /// <summary>Shows the currency of the current area's first weekly award.</summary>
    public Sprite? sprMoney;
    public ScrollArea? areaForSwipeControl;
    public bool inverseSwipe;

    /// <summary>A panel of another switch is hiding it.</summary>
    bool isAdvancedPanelHided;
    List<PanelOpts>? m_showPanels;

    /// <summary>Among the visible panels.</summary>
    int m_currentPanel;
    bool m_wasSwipe;

    public event PanelChangedDelegate? OnPanelChanged;

    /// <summary>
    /// Visible is evaluated before the index, and its first use is what sets m_currentPanel, so
    /// even the first read gets the right position.
    /// </summary>
    public PanelOpts CurrentPanel => Visible[m_currentPanel];

    List<PanelOpts> Visible
    {
        get
        {
            if (m_showPanels is null)
            {
                m_showPanels = [.. panels.Where(panel => !panel.isHided)];
                // The initial index counts within panels, hidden ones included, and becomes a
                // visible position here. With A hidden and B and C visible, 2 means C and gives 1;
                // a hidden panel or an index out of range gives -1, raised to 0.
                m_currentPanel = Math.Max(m_showPanels.IndexOf(panels.ElementAtOrDefault(initialPanelIndex)!), 0);
            }
            return m_showPanels;
        }
    }

    bool HasNext => Visible.Count - 1 > m_currentPanel;

    public static void OnNextClick() => MenuController.NextSound();

    /// <summary>Applies the panel even if it is current already.</summary>
    public void switchTo(string? key) => MoveTo(Visible.FindIndex(panel => panel.key == key));

    public void ButtonNextClicked() => MoveBy(1);

    public void ButtonPreviousClicked() => MoveBy(-1);

    /// <summary>For good. The only visible panel stays.</summary>
    public void hide(string key)
    {
        if (Find(key) is not { isHided: false } panel || Visible.Count == 1)
            return;
        var current = CurrentPanel;
        // Has to run before the removal, because it reads CurrentPanel to learn what to show
        // again.
        if (panel == current)
            BeforePanelChange();
        panel.isHided = true;
        Visible.Remove(panel);
        // A hidden current panel leaves its position to the one after it, or to the new last one:
        // with C current in A, B, C, Min(2, 1) picks B. Otherwise the same panel stays current and
        // only its position is looked up anew.
        m_currentPanel = panel == current ? Math.Min(m_currentPanel, Visible.Count - 1) : Visible.IndexOf(current);
        if (panel == current)
            AfterPanelChanged();
        else
            EnableButtons();
    }

    public void SetLabelForKey(string key, string label)
    {
        Find(key)?.plainLabel = label;
        if (Find(key) != CurrentPanel)
            return;
        WritePlain(label);
        advancedPanel.label?.Parameter = label;
    }

    public void SetSecondLabelForKey(string key, string label)
    {
        Find(key)?.secondLabel = label;
        if (Find(key) == CurrentPanel)
            SetParameter(label);
    }

    protected override void OnCreated()
    {
        buttonNext.button.Clicked += ButtonNextClicked;
        buttonPrevious.button.Clicked += ButtonPreviousClicked;
        if (areaForSwipeControl is { } area)
            WatchSwipes(area);
        panelLabel.Parameter = "";

        // A step aside and back applies the first panel.
        var aside = CurrentPanel == Visible[0] ? 1 : -1;
        MoveBy(aside);
        MoveBy(-aside);
    }

    PanelOpts? Find(string key) => Array.Find(panels, panel => panel.key == key);

    void WatchSwipes(ScrollArea area)
    {
        area.Scrolled += _ => m_wasSwipe = true;
        area.Item.Down += () => m_wasSwipe = false;
        area.Item.Released += () =>
        {
            if (!m_wasSwipe)
                return;
            m_wasSwipe = false;
            // Without inverseSwipe a value of exactly 1 steps back and any other steps on; with
            // it, 0 steps back.
            MoveBy(area.Value == (inverseSwipe ? 0 : 1) ? -1 : 1);
        };
        // With one unit to spare, every swipe ends at 0 or 1.
        SceneObject.Get<UiLayout>()?.Reshaped += (_, _) => area.ContentLength = area.VisibleLength + 1;
    }

    void MoveBy(int step) => MoveTo(Visible.IndexOf(CurrentPanel) + step);

    void MoveTo(int position)
    {
        // Stops steps past either end, and also the -1 that FindIndex gives switchTo for an
        // unknown key.
        if (position < 0 || position >= Visible.Count)
            return;
        BeforePanelChange();
        m_currentPanel = position;
        AfterPanelChanged();
    }

    void BeforePanelChange()
    {
        // An advanced panel that another switch is holding hidden must stay off here.
        foreach (var hidden in CurrentPanel.hideOnOpen)
            if (!isAdvancedPanelHided || hidden != advancedPanel.panel)
                hidden?.IsActive = true;
        foreach (var other in CurrentPanel.hideAdvancedPanelsOnOpen)
            other?.HideAdvancedPanel(false);
    }

    void AfterPanelChanged()
    {
        var panel = CurrentPanel;
        if (panelLabel.key != panel.localeLabelKey)
            ShowLabels(panel);
        if (WeeklyAwardsInfo.AwardsOf(panel.key) is [var first, ..])
            sprMoney?.SpriteName = first.Award.SpriteName;
        // Runs after BeforePanelChange, so an object that both the old and the new panel hide ends
        // up off.
        foreach (var hidden in panel.hideOnOpen)
            hidden?.IsActive = false;
        foreach (var other in panel.hideAdvancedPanelsOnOpen)
            other?.HideAdvancedPanel(true);
        EnableButtons();
        // Read after the hideOnOpen loop, which may have just switched the advanced panel off; the
        // label shows when that panel is missing or inactive.
        panelLabel.SceneObject.IsActive = advancedPanel.panel is not { IsActive: true };
        OnPanelChanged?.Invoke(m_currentPanel, panel.key);
    }

    void HideAdvancedPanel(bool hidden)
    {
        isAdvancedPanelHided = hidden;
        // On release the advanced panel stays off if this switch's own current panel hides it too.
        if (advancedPanel.panel is { } panel && (hidden || !CurrentPanel.hideOnOpen.Contains(panel)))
        {
            panel.IsActive = !hidden;
            panelLabel.SceneObject.IsActive = hidden;
        }
    }

    void EnableButtons()
    {
        buttonNext.SetEnabled(HasNext);
        buttonPrevious.SetEnabled(m_currentPanel > 0);
    }

    void ShowLabels(PanelOpts panel)
    {
        panelLabel.key = panel.localeLabelKey;
        advancedPanel.label?.key = panel.localeLabelKey;
        // A second label wins over a plain one: it becomes the parameter of both labels, and the
        // plain text is not looked at.
        if (panel.secondLabel != "")
        {
            SetParameter(panel.secondLabel);
            return;
        }
        if (panel.plainLabel == "")
            panelLabel.LocalizeLabel();
        else
            WritePlain(panel.plainLabel);
        advancedPanel.label?.LocalizeLabel();
    }

    void WritePlain(string text) => panelLabel.SceneObject.Require<Label>().Text = text;

    void SetParameter(string text)
    {
        panelLabel.Parameter = text;
        advancedPanel.label?.Parameter = text;
    }
}
