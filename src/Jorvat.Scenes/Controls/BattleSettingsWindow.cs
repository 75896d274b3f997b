/*
 * Builds the dialog with its sliders, checkboxes and buttons, and the BattleSettings component
 * that works with them. The row helpers hand out their controls through out variables, which the
 * component's initialiser then takes, so the window has to be built before the component. Leaving
 * and resuming go to static handlers of BattleSettings, while arranging leads over to the layout
 * editor passed in.
 */
using Jorvat.Game.Controls;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The settings window inside a battle.</summary>
public static class BattleSettingsWindow
{
    public static BattleSettings Build(BattleInterfaceSetting editor)
    {
        // Closes this window before the editor opens, so that the two do not lie over each other.
        void Arrange()
        {
            BattleSettings.SetActive(false);
            editor.Show();
        }

        var bySpeed = SettingRows.Checkbox("chkTurretBySpeed", "lblTurretBySpeed");
        // The mouse has no turret joystick, so there is no type to choose.
        bySpeed.SceneObject.IsActive = !ControlSettings.IsMouseControlled;
        var window = Kit.Dialog(
            "BattleSettingsWindow",
            "lblBattleSettingsTitle",
            Kit.Column(
                SettingRows.Slider("sldMusic", "lblBattleMusic", "icon_music", out var music),
                SettingRows.Slider("sldSound", "lblBattleSound", "icon_sound", out var sound),
                SettingRows.Slider("sldTurret", "lblTurretSensitivity", "icon_aim", out var turret),
                SettingRows.Slider("sldCamera", "lblCameraDistance", "icon_video", out var camera),
                SettingRows.Line("lblSettingsDisplay", "icon_screen", WindowModeButton.Build(SettingRows.ControlWidth)),
                Kit.Divider(SettingRows.Width),
                SettingRows.Checkbox("chkInvert", "lblBackwardInversion").As(out var inversion),
                SettingRows.Checkbox("chkVoiceOff", "lblBattleVoiceOff").As(out var voiceOff),
                bySpeed
            ),
            Kit.Row(
                Kit.DangerButton("btnLeaveBattle", BattleSettings.OnClickReceiver, "lblSettingsLeaveBattle"),
                Kit.Button("btnArrange", Arrange, "lblArrangeControls"),
                Kit.MainButton("btnResume", BattleSettings.OnSubmitClick, "lblSettingsResume")
            )
        );
        // The component sits on the outer group and not on the window it holds as its wrapper, so
        // switching the wrapper off leaves the component's own object active. With the mouse its
        // turret type field is null, though the inactive row is still in the column; code that
        // reads the field must allow for that.
        return Kit.Group("BattleSettings", window)
            .Add(
                new BattleSettings
                {
                    wrapper = window.SceneObject,
                    musicVolumeScrollbar = music,
                    soundVolumeScrollbar = sound,
                    turretRotationSensitivityScrollbar = turret,
                    camToTankDistanceScrollbar = camera,
                    backwardInversion = inversion,
                    voiceDisabled = voiceOff,
                    turretControlTypeCheckbox = ControlSettings.IsMouseControlled ? null : bySpeed,
                }
            );
    }
}
