/*
 * Turns the local player's input into driving, turret and firing commands, and keeps the engine's
 * sound in step. The commands are virtual properties, so a subclass can take them from another
 * source. ObeyGunner brings the gunner's part together: it centres and turns the turret, fires,
 * and reports the start and end of a burst. The engine loop exists only where SetEngineAudio
 * created it, so the sound methods accept its absence.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    const float DEFAULT_SOUND_DISTANCE = 65;
    const float IdleVolume = 0.5f;
    const float FullLoadPitch = 1.15f;
    const float TurretVolume = 0.55f;

    /// <summary>A burst of fire is running.</summary>
    public bool burst;

    AudioSource? engineAudio;

    public bool PrimaryFireIsOn { get; set; }
    public bool SecondaryFireIsOn { get; set; }

    /// <summary>Where the mouse wants the turret to point.</summary>
    public Vector3 VectorForTurretForward { get; set; }

    /// <summary>The source of the throttle.</summary>
    public CruiseControl.CruiseControlState? CruiseControlState { get; private set; }

    public static bool FirePrimaryBtn => Input.GetButton(ActionNames.FirePrimary);
    public static bool FirePrimaryBtnDown => Input.GetButtonDown(ActionNames.FirePrimary);
    public static bool DoubleTap => Input.GetButtonDown(ActionNames.DoubleTap);
    /// <summary>
    /// With continuousFire a held button keeps firing; without it each shot needs a new press. A
    /// double tap fires as well when the profile allows it.
    /// </summary>
    public virtual bool FireButtonPressed =>
        (continuousFire ? FirePrimaryBtn : FirePrimaryBtnDown) || ProfileInfo.isFireOnDoubleTap && DoubleTap;
    /// <summary>
    /// An open window holds the turret still, while the driving axes further down stay live.
    /// </summary>
    public virtual float TurretAxisControl =>
        BattleGUI.IsWindowOnScreen ? 0 : Input.GetAxis(ActionNames.TurretRotation);
    public virtual float AutoTurretAxisControl =>
        BattleGUI.IsWindowOnScreen ? 0 : Input.GetAxis(ActionNames.AutoTurretRotation);
    public virtual float XAxisControl => Input.GetAxis(ActionNames.Turn);
    /// <summary>
    /// A cruise control state, once set, replaces the Move axis as the source.
    /// </summary>
    public virtual float YAxisControl => CruiseControlState?.YAxisControl() ?? Input.GetAxis(ActionNames.Move);
    public virtual float XAxisAltControl => Input.GetAxis(ActionNames.Strafe);
    public virtual float YAxisAltControl => Input.GetAxis(ActionNames.Tilt);
    /// <summary>
    /// A window on this client's screen stops its player from firing but must not silence the bots.
    /// </summary>
    public virtual bool IsRequirePrimaryFire =>
        PrimaryFireIsOn && FireButtonPressed && (IsBot || !BattleGUI.IsWindowOnScreen);
    public virtual bool IsRequireSecondaryFire => false;

    /// <summary>The smoothed throttle, from -1 to 1.</summary>
    public virtual float YAxisAcceleration => 0;

    /// <summary>The smoothed steering, from -1 to 1.</summary>
    public virtual float XAxisAcceleration => 0;

    public void SetCruiseControlState(CruiseControl.CruiseControlState state) => CruiseControlState = state;

    public void SetContiniousFire(bool isOn) => continuousFire = isOn;

    public virtual void StartBurst() { }

    public virtual void StopBurst() { }

    /// <summary>This edition's tanks have a sound controller instead of the single engine loop.</summary>
    protected virtual void SetEngineAudio()
    {
        if (!IsMain || GameData.IsGame(Game.Jorvat))
            return;
        engineAudio = SceneObject.Add(
            new AudioSource
            {
                Clip = engineSound,
                Loop = true,
                MaxDistance = DEFAULT_SOUND_DISTANCE,
                Volume = Settings.SoundVolume * IdleVolume,
            }
        );
    }

    protected virtual void SetEngineNoise(float load)
    {
        if (IsBot || engineAudio == null)
            return;
        // Load 0 gives pitch 1 at half the set volume, load 0.5 gives 1.075 at three quarters, and
        // load 1 gives 1.15 at full volume.
        engineAudio.Pitch = Maths.Lerp(1, FullLoadPitch, load);
        engineAudio.Volume = Settings.SoundVolume * Maths.Lerp(IdleVolume, 1, load);
    }

    void ObeyGunner()
    {
        // A double tap either fires or centres the turret, depending on isFireOnDoubleTap, so one
        // tap does not do both.
        if (Input.GetButtonDown(ActionNames.CenterTurret) || !ProfileInfo.isFireOnDoubleTap && DoubleTap)
            turretController.TurretCentering = true;
        turretController.TurretRotation();

        // PrimaryFire is called only when fire is wanted. A call without a shot ends the burst,
        // whether the button was released or the turret declined. This method only reads burst: as
        // long as it stays false, each shot calls StartBurst again.
        var hasFired = IsRequirePrimaryFire && turretController.PrimaryFire();
        if (hasFired && !burst)
            StartBurst();
        else if (!hasFired && burst)
            StopBurst();
    }

    void SwitchEngineAudio()
    {
        // Leaving early when the sound already matches the availability keeps a running loop from
        // being started again.
        if (engineAudio == null || engineAudio.IsPlaying == IsAvailable)
            return;
        if (IsAvailable)
            engineAudio.Play();
        else
            engineAudio.Stop();
    }

    void OnBattleSettingsSubmited()
    {
        // The engine loop needs no update here, since SetEngineNoise reads the sound volume on
        // each call.
        if (IsMain)
            turretController.SetAudioVolume(Settings.SoundVolume * TurretVolume);
    }
}
