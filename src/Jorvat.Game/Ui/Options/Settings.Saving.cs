/*
 * Saves what the player chose on the settings page. SaveParams copies the controls into
 * ProfileInfo and SettingsStore, then ApplySettings reports the nickname outcome, starts the
 * quality change and sends SettingsSubmited, whose handler here leaves the page. A changed
 * nickname puts SetNickName between the two, so the other choices are already saved when its
 * callback runs.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Ui;

public sealed partial class Settings
{
    public void Submit()
    {
        // During calibration Submit only levels the rest position and goes to the second tab;
        // SaveParams is not run and the page stays open.
        if (isCalibrating)
        {
            // No device that the game runs on has a motion sensor, so its rest position is always level.
            ProfileInfo.initialAcceleration = Vector3.Zero;
            PageSelectionClick(tabs[1].Button.Item);
            return;
        }
        PlayerName = nickName.Text;
        SaveParams();
        if (PlayerName == ProfileInfo.PlayerName)
        {
            ApplySettings(AnalyticsEnums.Action.ClosedWindow);
            return;
        }
        SetNickName(PlayerName, _ => ApplySettings(AnalyticsEnums.Action.Succeed));
    }

    /// <summary>Saves all but the nickname.</summary>
    public void SubmitForAdvancedInput()
    {
        SaveParams();
        ApplySettings(AnalyticsEnums.Action.ClosedWindow);
    }

    static void ApplySettings(AnalyticsEnums.Action nickNameOutcome)
    {
        ReportNickName(nickNameOutcome);
        Instance?.StartRoutine(SetQuality());
        // In battle the choices go into ProfileInfo, but no upload is started from here.
        if (!GameData.InBattle)
            ProfileInfo.SaveToServer();
        Dispatcher.Send(EventId.SettingsSubmited, new EventInfo_SimpleEvent());
    }

    void SaveParams()
    {
        isSubmitted = true;
        // DropEditsLeftBehind puts graphicsLevel back into the control when the main menu opens,
        // so the choice must be taken over here first.
        graphicsLevel = graphics.SelectedIndex;
        SaveToProfile();
        SaveWhatOthersSee();
        SettingsStore.SetFloat("MusicVolume", musicVolume);
        SettingsStore.SetFloat("SoundVolume", soundVolume);
        SettingsStore.SetInt(GraphicsLevelKey, graphicsLevel);
        ControlSettings.IsMouseControlled = mouseControl.IsOn;
        SettingsStore.SetBool("AutoAiming", autoAim.IsOn);
        if (turretButton is not null)
            SettingsStore.SetBool("TurretButtonActive", turretButton.IsOn);
        SettingsStore.Save();
        MenuController.ShowUserInfo();
    }

    void SaveToProfile()
    {
        ProfileInfo.isInvert = invert.IsOn;
        ProfileInfo.isFireOnDoubleTap = fireOnDoubleTap.IsOn;
        ProfileInfo.isPushForDailyBonus = pushForDailyBonus.IsOn;
        ProfileInfo.isPushForUpgrade = pushForUpgrade.IsOn;
        ProfileInfo.isPushForFuel = pushForFuel.IsOn;
        ProfileInfo.languageIndex = (int)Localizer.Language;
        ProfileInfo.isVoiceDisabled = voiceOff.IsOn;
        // A page without these optional controls keeps the profile's values instead of overwriting
        // them.
        ProfileInfo.isSliderControl = sliderControl?.IsOn ?? ProfileInfo.isSliderControl;
        ProfileInfo.ControlOption = controlOptions?.SelectedIndex ?? ProfileInfo.ControlOption;
    }

    void SaveWhatOthersSee()
    {
        var avatarChanged = avatarOptions.SelectedIndex != ProfileInfo.AvatarOption;
        // Compared before the two assignments below, which would make both sides equal. The |=
        // keeps a change noted by an earlier save: true stays true even if this save changes
        // nothing.
        TransferableSettingsChanged |= avatarChanged || hideMyFlag.IsOn != ProfileInfo.isHideMyFlag;
        ProfileInfo.isHideMyFlag = hideMyFlag.IsOn;
        ProfileInfo.AvatarOption = avatarOptions.SelectedIndex;
        if (avatarChanged && BattleController.Instance != null)
            Dispatcher.Send(EventId.AvatarSettingsChanged, new EventInfo_SimpleEvent());
    }

    void OnSettingsSubmited()
    {
        if (!GameData.IsHangarScene)
        {
            ReturnToBattle();
            return;
        }
        // Another page, or this one anew, may have been opened while the backend thought about the nickname.
        if (!isSubmitted)
            return;
        // Both submit methods end here, so either settings page counts as the one that asked.
        if (!GUIPager.MayLeadOnFrom(PageName) && !GUIPager.MayLeadOnFrom(AdvancedSettingsUserInput.PageName))
            return;
        GUIPager.ToMainMenu();
        Shop.VehicleInView?.BodykitController?.SetShadowPlane();
        VehicleShop.ForcedShowVehicle(ProfileInfo.CurrentVehicle);
    }
}
