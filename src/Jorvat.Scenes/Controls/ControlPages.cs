/*
 * Adds three pages to the hangar: key remapping, sensitivity tuning and the layout of the
 * on-screen controls. For the first two, a builder returns the window and gives its page component
 * through an out parameter, and AddTo puts that component on the object the frame returns. The
 * layout page brings its own component inside.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The hangar's pages about the controls.</summary>
public static class ControlPages
{
    public static void AddTo(HangarFrame frame)
    {
        var keys = KeysWindow.Build(out var remapping);
        frame.AddWindow(UserRemapKeyboard.PageName, keys).Add(remapping);
        var tuning = TuningWindow(out var page);
        frame.AddWindow(AdvancedSettingsUserInput.PageName, tuning).Add(page);
        // No turret joystick is passed, so the manager here has none. The editor can be discarded
        // because Around has already put it into the returned object.
        frame.AddWindow(BattleSettings.PageName, LayoutEditor.Around(OnScreenControls.Build(), out _));
    }

    static StackLayout TuningWindow(out AdvancedSettingsUserInput page)
    {
        var type = Kit.Tabs(
            "TurretType",
            null,
            Kit.Choice("btnTurretByDistance", Kit.Paragraph("lblTurretTypeDistance", 370, 64)),
            Kit.Choice("btnTurretBySpeed", Kit.Paragraph("lblTurretTypeSpeed", 370, 64))
        );
        // The caption and the choice of type are grouped as byFinger, so that one flag below hides
        // both and leaves the slider.
        var turret = Kit.Column(
            SettingRows.Slider("sldTurret", "lblTurretSensitivity", "icon_aim", out var turretSensitivity),
            Kit.Column(Kit.Label("lblTurretType", Theme.Caption), type).As(out var byFinger)
        );
        var stick = Kit.Column(
            SettingRows.Slider("sldSteering", "lblSteeringSensitivity", "icon_wheel", out var sensitivityX),
            SettingRows.Slider("sldThrottle", "lblThrottleSensitivity", "icon_speed", out var sensitivityY),
            SettingRows.Slider("sldSteeringZone", "lblSteeringDeadZone", "icon_target", out var deadZoneX),
            SettingRows.Slider("sldThrottleZone", "lblThrottleDeadZone", "icon_target", out var deadZoneY)
        );
        Toggle[] tabs = [Kit.Tab("btnTurretTab", width: 320), Kit.Tab("btnJoystickTab", width: 320)];
        // The page must exist before the tabs and buttons, whose handlers are bound to it. The
        // first tab goes with the turret's settings, shown at the start, and the second with the
        // joystick's, which start hidden.
        page = new()
        {
            TurretSensibility = turretSensitivity,
            MoveXSensibility = sensitivityX,
            MoveYSensibility = sensitivityY,
            MoveXDeadZone = deadZoneX,
            MoveYDeadZone = deadZoneY,
            typeTurret = type,
            settingsPages = [new(turret.SceneObject, tabs[0]), new(stick.Hidden().SceneObject, tabs[1])],
        };
        foreach (var tab in tabs)
            tab.Item.ItemClicked += page.PageSelectionClick;

        // Without a touch screen there is no joystick, and only the turret's sensitivity is left to tune.
        var tabRow = Kit.Tabs("Tabs", null, tabs);
        // The chained assignment sets both flags and keeps the value for the box's height. Without
        // a touch screen the tabs and the type choice are inactive, the box is 100 high instead of
        // 240, and the joystick's settings stay hidden for want of a tab to open them.
        var touch = tabRow.SceneObject.IsActive = byFinger.SceneObject.IsActive = App.Device.HasTouchScreen;
        return Kit.Window(
            "Tuning",
            Kit.Title("lblTuningTitle"),
            tabRow,
            Kit.Box("SubPages", SettingRows.Width, touch ? 240 : 100, turret, stick),
            Kit.Row(
                Kit.Button("btnResetTuning", page.ResetToDefault, "lblControlsReset"),
                Kit.Button("btnCancelTuning", GUIPager.Back, "lblControlsCancel"),
                Kit.MainButton("btnSaveTuning", page.SubmitForAdvancedInput, "lblControlsSave")
            )
        );
    }
}
