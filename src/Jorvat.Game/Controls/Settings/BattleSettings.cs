/*
 * Holds the values of the in-battle settings window between the store and the game. OnCreated
 * reads them once and fills the widgets; slider moves then change the live values, and
 * ApplyBattleSettings stores them when SetActive closes an open window. Another window that opens
 * closes this one through GiveWay, while the death of the own tank hides it directly. The camera
 * distance is a share of the vehicle's own, so it takes effect only once the main tank has
 * appeared.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Controls;

/// <summary>The settings window inside a battle. Closing it applies and saves everything.</summary>
public sealed class BattleSettings : Component
{
    public const string PageName = "BattleSettings";

    /// <summary>A volume's slider shows the volume times this.</summary>
    const float SOUND_VOLUME_SCROLLER_MULTIPLIER = 2;
    const int AfterOthers = 4;

    static readonly StoredShare StoredMusicVolume = new("MusicVolume", 0.2f);
    static readonly StoredShare StoredSoundVolume = new("SoundVolume", 0.5f);

    public required SceneObject wrapper;
    public required Slider musicVolumeScrollbar;
    public required Slider soundVolumeScrollbar;
    public Slider? turretRotationSensitivityScrollbar;
    public Slider? camToTankDistanceScrollbar;
    public required Toggle voiceDisabled;
    public required Toggle backwardInversion;

    /// <summary>Ticked, the turret turns by the finger's speed instead of its distance.</summary>
    public Toggle? turretControlTypeCheckbox;

    float musicVolume;
    /// <summary>
    /// Null until the main tank appears, and until then PlaceCamera only records the share.
    /// </summary>
    float? camToTankDefaultDistance;

    public static BattleSettings? Instance => Sole<BattleSettings>.Instance;
    public static bool OnScreen => Instance is { wrapper.IsActive: true };

    public float SoundVolume { get; private set; }
    public float TurretRotationSensitivity { get; private set; }

    /// <summary>The share of the vehicle's own camera distance.</summary>
    public float CamToTankScrollValue { get; private set; }
    public int TurretControlType { get; private set; }

    /// <summary>
    /// The visibility event is sent on each call that finds an instance, even if the state stays
    /// the same.
    /// </summary>
    public static void SetActive(bool show)
    {
        if (Instance == null)
            return;
        // OnScreen has to be tested before the wrapper changes, for afterwards it would tell the
        // new state and nothing would be stored.
        if (OnScreen && !show)
            Instance.ApplyBattleSettings();
        Instance.wrapper.IsActive = show;
        Dispatcher.Send(EventId.OnBattleSettingsChangeVisibility, show);
    }

    public static void OpenBattleSettings() => SetActive(!OnScreen);

    public static void OnSubmitClick() => SetActive(false);

    /// <summary>Leaves the battle, by way of the table's exit countdown.</summary>
    public static void OnClickReceiver()
    {
        // Closes the window first, so that its settings are stored before the exit begins.
        SetActive(false);
        StatTable.Instance?.SceneObject.IsActive = true;
        StatTable.Instance?.OnExitToHangarClick();
    }

    public void ApplyBattleSettings()
    {
        StoredMusicVolume.Value = musicVolume;
        StoredSoundVolume.Value = SoundVolume;
        ControlSettings.TurretRotationSensitivity.Value = TurretRotationSensitivity;
        if (camToTankDistanceScrollbar != null)
            ControlSettings.CameraDistance.Value = CamToTankScrollValue;
        // Ticked stores 1, the joystick's speed type, and unticked 0, its floatingX type.
        if (turretControlTypeCheckbox != null)
            ControlSettings.TurretControlType = TurretControlType = turretControlTypeCheckbox.IsOn ? 1 : 0;
        SettingsStore.Save();
        ProfileInfo.isInvert = backwardInversion.IsOn;
        // The toggle is hidden when voice disabling is not available, and the profile's value is
        // then kept.
        if (voiceDisabled.SceneObject.IsActive)
            ProfileInfo.isVoiceDisabled = voiceDisabled.IsOn;
        // Sent last, so listeners already find the new values.
        Dispatcher.Send(EventId.BattleSettingsSubmited);
    }

    protected override void OnCreated()
    {
        Sole<BattleSettings>.Instance = this;
        wrapper.IsActive = false;
        this.Listen(EventId.OnStatTableChangeVisibility, GiveWay);
        this.Listen(EventId.MessageBoxChangeVisibility, GiveWay);
        this.Listen(EventId.OnNotifierChangeVisibility, GiveWay);
        this.Listen(EventId.OnBattleChatCommandsChangeVisibility, GiveWay);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared, AfterOthers);
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
        ReadSettings();
        ShowSettings();
        BindSliders();
    }

    static void GiveWay(bool otherWindowShown)
    {
        // The OnScreen test keeps a closed window from sending its visibility event whenever
        // another one opens.
        if (otherWindowShown && OnScreen)
            SetActive(false);
    }

    void ReadSettings()
    {
        (musicVolume, SoundVolume) = (StoredMusicVolume.Value, StoredSoundVolume.Value);
        TurretRotationSensitivity = ControlSettings.TurretRotationSensitivity.Value;
        CamToTankScrollValue = ControlSettings.CameraDistance.Value;
        TurretControlType = ControlSettings.TurretControlType;
    }

    void ShowSettings()
    {
        // The default music volume of 0.2 puts the slider at 0.4. BindSliders divides by the same
        // factor, so a slider at 1 gives a volume of 0.5.
        musicVolumeScrollbar.SetSilently(musicVolume * SOUND_VOLUME_SCROLLER_MULTIPLIER);
        soundVolumeScrollbar.SetSilently(SoundVolume * SOUND_VOLUME_SCROLLER_MULTIPLIER);
        turretRotationSensitivityScrollbar?.SetSilently(TurretRotationSensitivity);
        camToTankDistanceScrollbar?.SetSilently(CamToTankScrollValue);
        backwardInversion.IsOn = ProfileInfo.isInvert;
        voiceDisabled.SceneObject.IsActive = ProfileInfo.IsVoiceDisablingAvailable;
        voiceDisabled.IsOn = ProfileInfo.isVoiceDisabled;
        turretControlTypeCheckbox?.IsOn = TurretControlType == 1;
    }

    void BindSliders()
    {
        // The music volume changes while the slider is dragged but is stored only by
        // ApplyBattleSettings.
        musicVolumeScrollbar.Changed += slider =>
            MusicBox.Volume = musicVolume = slider.Value / SOUND_VOLUME_SCROLLER_MULTIPLIER;
        soundVolumeScrollbar.Changed += slider => SoundVolume = slider.Value / SOUND_VOLUME_SCROLLER_MULTIPLIER;
        turretRotationSensitivityScrollbar?.Changed += slider => TurretRotationSensitivity = slider.Value;
        camToTankDistanceScrollbar?.Changed += slider => PlaceCamera(slider.Value);
    }

    void OnMainTankAppeared(EventId id, EventInfo? info)
    {
        if (BattleController.MyVehicle is not { } vehicle)
            return;
        // The distance to ForCam along the turret's own Z axis, without its sign.
        camToTankDefaultDistance = MathF.Abs(vehicle.Turret.ToLocalPoint(vehicle.ForCam!.Position).Z);
        PlaceCamera(CamToTankScrollValue);
    }

    /// <summary>
    /// Scales the default distance: with 10 units and a share of 0.8 the camera goes to Z -8, while
    /// X and Y stay. Before the tank appears only the share is kept, and OnMainTankAppeared applies
    /// it.
    /// </summary>
    void PlaceCamera(float share)
    {
        CamToTankScrollValue = share;
        if (camToTankDefaultDistance is { } distance && BattleCamera.Instance is { } camera)
            camera.SetCamDefaultPosition(camera.Cam.SceneObject.LocalPosition with { Z = -distance * share });
    }

    /// <summary>
    /// Hides the window without SetActive, so nothing is applied or stored and no visibility event
    /// is sent.
    /// </summary>
    void OnTankKilled(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            wrapper.IsActive = false;
    }
}
