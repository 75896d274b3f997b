/*
 * Moves values between the page's widgets and the stored settings. Show and ProfileChanged fill
 * the widgets from the store, and SaveParams writes them back. Sliders pairs each slider with its
 * setting, and loading, saving and resetting all walk that table. The page is split into
 * sub-pages, of which PageSelectionClick shows the one whose tab was clicked.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Controls;

/// <summary>The hangar page that tunes the turret's response and the movement joystick.</summary>
public sealed class AdvancedSettingsUserInput : HangarPage
{
    public const string PageName = "AdvancedInputSettings";

    public Slider? TurretSensibility;
    public Slider? MoveXSensibility;
    public Slider? MoveYSensibility;
    public Slider? MoveXDeadZone;
    public Slider? MoveYDeadZone;

    /// <summary>Its selected index is the type of the turret joystick.</summary>
    public ToggleGroup? typeTurret;
    public required List<SettingsPages> settingsPages;

    public static AdvancedSettingsUserInput? Instance => Sole<AdvancedSettingsUserInput>.Instance;

    (Slider? Slider, StoredShare Setting)[] Sliders =>
        [
            (TurretSensibility, ControlSettings.TurretRotationSensitivity),
            (MoveXSensibility, ControlSettings.MoveSensitivityX),
            (MoveYSensibility, ControlSettings.MoveSensitivityY),
            (MoveXDeadZone, ControlSettings.MoveDeadZoneX),
            (MoveYDeadZone, ControlSettings.MoveDeadZoneY),
        ];

    public void OpenPage()
    {
        GUIPager.SetActivePage(PageName, false, true);
        // Opening lands on the first tab, so settingsPages must hold at least one entry.
        PageSelectionClick(settingsPages[0].SettingsPageBtn.Item);
    }

    /// <summary>
    /// An item that belongs to no tab hides all the sub-pages.
    /// </summary>
    public void PageSelectionClick(UiItem item)
    {
        foreach (var (page, tab) in settingsPages)
        {
            ShowSubPage(page, tab.Item == item);
            tab.Switch(tab.Item == item);
        }
    }

    public void SubmitForAdvancedInput()
    {
        SaveParams();
        GUIPager.Back();
    }

    public void SaveParams()
    {
        // A layout may leave a slider out; its stored value is then kept.
        foreach (var (slider, setting) in Sliders)
            if (slider != null)
                setting.Value = slider.Value;
        if (typeTurret != null)
            ControlSettings.TurretControlType = typeTurret.SelectedIndex;
    }

    public void ResetToDefault()
    {
        foreach (var (_, setting) in Sliders)
            setting.Reset();
        ControlSettings.TurretControlType = 0;
        // Redraws the widgets from the defaults just stored; otherwise the next SaveParams would
        // write their old positions back.
        ProfileChanged();
    }

    protected override void Create()
    {
        Sole<AdvancedSettingsUserInput>.Instance = this;
        this.Listen(EventId.MessageBoxChangeVisibility, MsgBoxKillWrapper);
    }

    protected override void Show() => ProfileChanged();

    protected override void ProfileChanged()
    {
        foreach (var (slider, setting) in Sliders)
            slider?.Value = setting.Value;
        typeTurret?.SelectedIndex = ControlSettings.TurretControlType;
    }

    /// <summary>
    /// The switch event goes out only when a hidden sub-page becomes visible, so a click on the
    /// open tab sends nothing.
    /// </summary>
    static void ShowSubPage(SceneObject page, bool shown)
    {
        if (!shown)
            page.IsActive = false;
        else if (!page.IsActive)
        {
            page.IsActive = true;
            Dispatcher.Send(EventId.AdvancedSettingsPageSwitch, new EventInfo_SimpleEvent());
        }
    }

    /// <summary>
    /// Leaves a visible page for the main menu. The event's flag is not read, so a message box does
    /// this both when it opens and when it closes.
    /// </summary>
    void MsgBoxKillWrapper()
    {
        if (m_wrapper == null)
            Log.Error("MsgBoxKillWrapper wrapper == null");
        else if (m_wrapper.SceneObject.IsActiveInHierarchy)
        {
            m_wrapper.SceneObject.IsActive = false;
            GUIPager.SetActivePage(GUIPager.MainMenu, false, false);
        }
    }

    /// <summary>A sub-page and its tab.</summary>
    public sealed record SettingsPages(SceneObject SettingsPage, Toggle SettingsPageBtn);
}
