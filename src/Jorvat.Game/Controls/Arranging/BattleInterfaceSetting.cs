using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Controls;

/// <summary>The editor in which the player drags and scales the on-screen controls.</summary>
public sealed partial class BattleInterfaceSetting : Component
{
    public required StateActiveChangeNotifier wrapper;
    public required InterfaceAreaController iac;
    public required JoystickManager m_joystickManager;

    /// <summary>Parts of the HUD that are hidden while the editor is open.</summary>
    public List<SceneObject> interfaceElements = [];

    SmartControl[] smartControls = [];
    IMaintenanceControl[] maintenanceControls = [];

    public static BattleInterfaceSetting? Instance => Sole<BattleInterfaceSetting>.Instance;

    public bool IsOpen { get; private set; }

    public void Show()
    {
        wrapper.SceneObject.IsActive = true;
        interfaceElements.ForEach(element => element.IsActive = false);
        ShowHideDraggableWrappers(true);
    }

    /// <summary>Closes without saving: the controls keep their new places for this scene only.</summary>
    public void Hide()
    {
        if (GUIPager.Instance != null)
            GUIPager.SetActivePage(Settings.PageName, false, true);
        else
        {
            wrapper.SceneObject.IsActive = false;
            interfaceElements.ForEach(element => element.IsActive = true);
        }
        ShowHideDraggableWrappers(false);
    }

    public void HideWithSave()
    {
        SaveSmartControlSettings();
        Hide();
        m_joystickManager.ReplaceButtons();
    }

    public void SaveSmartControlSettings() => Array.ForEach(smartControls, control => control.SaveCurrentSettings());

    public void ResetSettings()
    {
        ResetCurTransform();
        Array.ForEach(smartControls, control => control.RestoreDefaultSettings());
    }

    /// <summary>Puts every control where the player last saved it.</summary>
    public void Enable()
    {
        ResetCurTransform();
        Array.ForEach(smartControls, control => control.RestoreCurrentSettings());
    }

    protected override void OnCreated()
    {
        wrapper.OnActiveStateChanged += ShowHideDraggableWrappers;
        var widgets = m_joystickManager.Widgets;
        smartControls = [.. widgets.Select(widget => widget.SceneObject.Get<SmartControl>()).OfType<SmartControl>()];
        maintenanceControls = [m_joystickManager, .. widgets.OfType<IMaintenanceControl>()];
        iac.redzone.AddRange(smartControls.Select(control => control.BoundsCollider).OfType<Widget>());
        foreach (var widget in widgets)
            widget.SceneObject.Get<HintManager>()?.Initialize();
        Sole<BattleInterfaceSetting>.Instance ??= this;
        // Only now do the controls stand where the scene put them.
        Array.ForEach(smartControls, control => control.SaveDefaultSettings());
        Enable();
    }

    protected override void OnStarted()
    {
        if (GameData.IsHangarScene)
        {
            ShowHideDraggableWrappers(wrapper.SceneObject.IsActiveInHierarchy);
            return;
        }
        wrapper.SceneObject.IsActive = false;
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
        this.Listen(EventId.BattleEnd, HideIfOpen);
        this.Listen(EventId.SquadBattleEnd, HideIfOpen);
    }

    // Late, so that the battle does not take the same press for a call of its table.
    protected override void OnLateFrame()
    {
        if (IsOpen && !GameData.IsHangarScene && Input.GetButtonDown(ActionNames.Back))
            Hide();
    }

    protected override void OnDestroyed() => wrapper.OnActiveStateChanged -= ShowHideDraggableWrappers;

    void OnTankKilled(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            HideIfOpen();
    }

    void HideIfOpen()
    {
        if (IsOpen)
            Hide();
    }

    void ShowHideDraggableWrappers(bool show)
    {
        // Also when the hangar opens the page: what was cancelled before must not come back.
        if (show)
            Enable();
        IsOpen = show;
        BattleTutorial.Instance?.ShowHideTutorialsUI(!show);
        var mode = show || GameData.IsHangarScene ? Mode.Maintenance : Mode.Runtime;
        foreach (var control in maintenanceControls)
            control.SetMaintenanceMode(mode);
        foreach (var control in smartControls)
            control.ShowHideDraggableWrapper(show);
    }
}
