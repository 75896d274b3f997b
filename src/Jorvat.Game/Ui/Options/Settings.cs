/*
 * Fills the settings page from SettingsStore and ProfileInfo and reacts to its controls while the
 * player edits. Create wires the listeners, Init and ProfileChanged load the stored values into
 * the controls, and DropEditsLeftBehind loads them again when the player comes to the main menu.
 * The sliders write to the static volumes at once, but the submit methods are what stores them, so
 * reloading undoes an edit. Init also runs on ResetSettings, so it must bear being repeated.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Ui;

/// <summary>The settings page. Its volumes and graphics level are static, for the whole game to read.</summary>
public sealed partial class Settings : HangarPage
{
    public const string PageName = "Settings";

    /// <summary>The volume at the right end of a slider.</summary>
    const float FullVolume = 0.5f;
    const int TiltControl = 1;

    public static float musicVolume = StoredMusicVolume;
    static float soundVolume = StoredSoundVolume;

    public required SettingsPages[] tabs;
    public required Slider musicSlider;
    public required Slider soundSlider;
    public required Toggle autoAim;
    public required Toggle mouseControl;
    public required Toggle invert;
    public required Toggle fireOnDoubleTap;
    public required Toggle hideMyFlag;
    public required Toggle voiceOff;
    public required Toggle pushForDailyBonus;
    public required Toggle pushForUpgrade;
    public required Toggle pushForFuel;
    public required ToggleGroup avatarOptions;
    public required Label lblPlayerId;
    public Toggle? turretButton;
    public Toggle? sliderControl;
    public ToggleGroup? controlOptions;
    public UiItem? btnCalibrate;
    public SceneObject? btnAccountManagement;

    bool isCalibrating;
    /// <summary>
    /// Set when this page opens and cleared on the main menu, not on pages in between, so leaving
    /// by way of another page still drops the edits.
    /// </summary>
    bool mayHoldEdits;

    /// <summary>The player has pressed "Save" since he opened the page.</summary>
    bool isSubmitted;

    public static Settings? Instance => Sole<Settings>.Instance;
    public static float MusicVolume => musicVolume;
    /// <summary>
    /// Without a settings page the battle's own settings supply the volume; with neither of them it
    /// is 0.
    /// </summary>
    public static float SoundVolume => Instance != null ? soundVolume : BattleSettings.Instance?.SoundVolume ?? 0;

    static float StoredMusicVolume => SettingsStore.GetFloat("MusicVolume", 0.2f);
    static float StoredSoundVolume => SettingsStore.GetFloat("SoundVolume", 0.5f);

    public static void SetFirstSettingsTab()
    {
        Instance?.PageSelectionClick(Instance.tabs[0].Button.Item);
        Instance?.SetPlayerIdLbl();
    }

    /// <summary>Drops the edits that were not submitted.</summary>
    public static void ResetSettings() => Instance?.Init();

    public static void OpenBattleSettingsWindow() =>
        GUIPager.SetActivePage(BattleSettings.PageName, addToHistory: false);

    public static void OnChooseServerClicked()
    {
        ServerChooser.ClearChoose();
        MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("msgServerChooseReseted"));
    }

    public void PageSelectionClick(UiItem item)
    {
        // Each click decides this anew, so choosing another item ends the calibration. If
        // btnCalibrate is absent, no real item equals it and the flag stays false.
        isCalibrating = item == btnCalibrate;
        foreach (var tab in tabs)
            tab.Select(tab.Button.Item == item);
    }

    protected override void Create()
    {
        Sole<Settings>.Instance = this;
        this.Listen(EventId.SettingsSubmited, OnSettingsSubmited);
        this.Listen(EventId.SettingsSubmited, CheckIfGyroControl);
        this.Listen(EventId.PageChanged, DropEditsLeftBehind);
        this.Listen(EventId.OnLanguageChange, ShowVoiceToggle);
        this.Listen(EventId.NickNameChanged, FollowNickName);
        SceneObject.Descendant("btnChooseServer")?.IsActive = Manager.Instance.GetAvailableServers().Count > 1;
        autoAim.SceneObject.IsActive = App.Device.HasTouchScreen;
        mouseControl.SceneObject.IsActive = false;
        nickName.MaxLength = MaxNickNameLength;
        musicSlider.Changed += slider => MusicBox.Volume = musicVolume = slider.Value * FullVolume;
        soundSlider.Changed += slider => soundVolume = slider.Value * FullVolume;
        // This pair keeps auto aiming and mouse control from being on together. Switching one on
        // clears the other; switching one off leaves the other as it is, so both may be off.
        autoAim.Changed += _ => mouseControl.IsOn &= !autoAim.IsOn;
        mouseControl.Changed += _ => autoAim.IsOn &= !mouseControl.IsOn;
        controlOptions?.Changed += _ => ShowCalibrateButton();
    }

    protected override void Init()
    {
        controlOptions?.SelectedIndex = ProfileInfo.ControlOption;
        ShowCalibrateButton();
        InitGraphics();
        if (!GameData.countryFlagsIsOn)
        {
            hideMyFlag.SceneObject.IsActive = avatarOptions.SceneObject.IsActive = false;
            // Must precede ProfileChanged, which copies AvatarOption into the now hidden group; a
            // later save reads it back from there.
            ProfileInfo.AvatarOption = (int)AvatarOption.showOnlyAvatars;
        }
        // HangarPage calls this after the first Init anyway, but ResetSettings calls Init alone
        // and needs the controls reloaded.
        ProfileChanged();
    }

    protected override void ProfileChanged()
    {
        SetLanguage();
        ShowStoredChoices();
        ShowProfileChoices();
        if (GameData.IsGame(Game.Jorvat))
            ProfileInfo.ControlOption = 0;
        UpdateChangeNickPrice();
        ShowVoiceToggle();
        ShowNickName();
        SetPlayerIdLbl();
        btnAccountManagement?.IsActive = ProfileInfo.Level >= GameData.accountManagementMinLevel;
    }

    /// <summary>The language and the volume follow each press, but other ways home than Cancel do not take them back.</summary>
    void DropEditsLeftBehind()
    {
        if (GUIPager.ActivePageName == PageName)
        {
            mayHoldEdits = true;
            isSubmitted = false;
        }
        if (!mayHoldEdits || GUIPager.ActivePageName != GUIPager.MainMenu)
            return;
        mayHoldEdits = false;
        // The graphics choice is restored from graphicsLevel, which SaveParams updates, so after a
        // save this puts back the level just chosen.
        graphics.SelectedIndex = graphicsLevel;
        ProfileChanged();
    }

    void ShowStoredChoices()
    {
        (musicVolume, soundVolume) = (StoredMusicVolume, StoredSoundVolume);
        MusicBox.Volume = musicVolume;
        // Divides by what the Changed handlers multiply with: the default music volume 0.2 puts
        // its slider at 0.2 / 0.5 = 0.4, and the default sound volume 0.5 puts the other at 1.
        musicSlider.SetSilently(musicVolume / FullVolume);
        soundSlider.SetSilently(soundVolume / FullVolume);
        turretButton?.IsOn = SettingsStore.GetBool("TurretButtonActive", true);
        autoAim.IsOn = SettingsStore.GetBool("AutoAiming", true);
        mouseControl.IsOn = ControlSettings.IsMouseControlled;
    }

    void ShowProfileChoices()
    {
        invert.IsOn = ProfileInfo.isInvert;
        fireOnDoubleTap.IsOn = ProfileInfo.isFireOnDoubleTap;
        hideMyFlag.IsOn = ProfileInfo.isHideMyFlag;
        sliderControl?.IsOn = ProfileInfo.isSliderControl;
        pushForDailyBonus.IsOn = ProfileInfo.isPushForDailyBonus;
        pushForUpgrade.IsOn = ProfileInfo.isPushForUpgrade;
        pushForFuel.IsOn = ProfileInfo.isPushForFuel;
        voiceOff.IsOn = ProfileInfo.isVoiceDisabled;
        avatarOptions.SelectedIndex = ProfileInfo.AvatarOption;
    }

    /// <summary>
    /// With no controlOptions the comparison is null == 1, which is false, so the button is hidden.
    /// </summary>
    void ShowCalibrateButton() => btnCalibrate?.SceneObject.IsActive = controlOptions?.SelectedIndex == TiltControl;

    void ShowVoiceToggle() => voiceOff.SceneObject.IsActive = ProfileInfo.IsVoiceDisablingAvailable;

    /// <summary>
    /// A profileId of 42 puts "#42 " before the region and version; 0 or less leaves the number
    /// out.
    /// </summary>
    void SetPlayerIdLbl() =>
        lblPlayerId.Text =
            $"{(ProfileInfo.profileId > 0 ? $"#{ProfileInfo.profileId} " : "")}{Manager.Instance.Region} v{GameData.GetBundleVersion()}";
}
