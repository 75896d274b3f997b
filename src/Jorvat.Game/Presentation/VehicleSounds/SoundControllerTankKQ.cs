using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>The own tank's engine, tracks and turret motor, cross-faded as it drives and turns.</summary>
public sealed class SoundControllerTankKQ : SoundControllerBase
{
    const float FadeOutSpeed = 1;
    const float ResumeSpeed = 2.5f;
    const float FadeInSpeed = 5;

    TankControllerKQ tankController = null!;
    AudioWrapper idleAudio = null!;
    AudioWrapper accelerationAudio = null!;
    AudioWrapper caterpillarAudio = null!;
    AudioWrapper reverseAudio = null!;
    AudioWrapper turretAudio = null!;
    AudioWrapper[] audioWrappers = [];
    EngineState currentEngineState;
    VehicleRotationState currentRotationState;

    bool HasSources => audioWrappers.Length > 0;
    bool IsCoasting => currentEngineState is EngineState.Idle or EngineState.ForwardBrake or EngineState.BackwardBrake;

    protected override void OnCreated()
    {
        tankController = SceneObject.Require<TankControllerKQ>();
        this.Listen(EventId.TankJoinedBattle, OnTankJoined);
        this.Listen(EventId.WeaponReloaded, OnWeaponReloaded);
        this.Listen(EventId.SettingsSubmited, UpdateVolumes);
        this.Listen(EventId.BattleSettingsSubmited, UpdateVolumes);
        WhenOwn(EventId.EngineStateChanged, state => SwitchEngineSound(currentEngineState = (EngineState)state));
        WhenOwn(
            EventId.VehicleRotationStateChanged,
            state => SwitchEngineSound(currentRotationState = (VehicleRotationState)state)
        );
        WhenOwn(EventId.StartTurretRotation, _ => KeepPlaying(turretAudio));
        WhenOwn(EventId.StopTurretRotation, _ => turretAudio.Stop());
        WhenOwn(EventId.TankKilled, _ => Array.ForEach(audioWrappers, audio => audio.Stop()));
    }

    protected override void OnFrame()
    {
        if (HasSources)
            caterpillarAudio.Pitch = reverseAudio.Pitch = Maths.Lerp(
                DYNAMIC_ENGINE_PITCH_MIN_KQ,
                DYNAMIC_ENGINE_PITCH_MAX_KQ,
                MathF.Abs(tankController.XAxisAcceleration)
            );
    }

    static void KeepPlaying(AudioWrapper audio)
    {
        if (!audio.IsPlaying)
            audio.Play();
    }

    static void FadeOut(AudioWrapper audio)
    {
        if (audio.IsPlaying && !audio.IsStopping)
            audio.Stop(FadeOutSpeed);
    }

    static void Resume(AudioWrapper audio)
    {
        if (audio.IsStopping)
            audio.Resume(ResumeSpeed);
    }

    static void BringIn(AudioWrapper audio)
    {
        Resume(audio);
        if (!audio.IsPlaying)
            audio.Play(FadeInSpeed);
    }

    bool IsOwn(int playerId) => tankController.IsMain && playerId == tankController.data.playerId;

    /// <summary>The reaction gets the payload's second number, if it has one.</summary>
    void WhenOwn(EventId id, Action<int> react) =>
        this.Listen(
            id,
            (_, info) =>
            {
                if (HasSources && info is EventInfo_II pair && IsOwn(pair.int1))
                    react(pair.int2);
                else if (HasSources && info is EventInfo_I single && IsOwn(single.int1))
                    react(0);
            }
        );

    void OnTankJoined(EventId id, EventInfo? info)
    {
        if (HasSources || info is not EventInfo_I joined || !IsOwn(joined.int1))
            return;
        audioWrappers =
        [
            idleAudio = SetAudioSource(tankController.idleSound, loop: true, IDLE_VOLUME),
            accelerationAudio = SetAudioSource(tankController.accelerationSound, loop: false, ACCELERATION_VOLUME),
            caterpillarAudio = SetAudioSource(tankController.trackSound, loop: true, CATERPILLAR_VOLUME),
            reverseAudio = SetAudioSource(tankController.reverseSound, loop: false, REVERSE_VOLUME),
            turretAudio = SetAudioSource(tankController.turretRotationSound, loop: true, TURRET_VOLUME),
        ];
    }

    void OnWeaponReloaded(EventId id, EventInfo? info)
    {
        if (HasSources && info is EventInfo_I { int1: (int)ShellType.Usual })
            AudioDispatcher.PlayClipAtPosition(tankController.reloadingSound, SceneObject.Position, RELOADING_VOLUME);
    }

    void UpdateVolumes() => Array.ForEach(audioWrappers, audio => audio.UpdateVolume());

    void SwitchEngineSound(EngineState engineState)
    {
        if (IsCoasting)
        {
            if (currentRotationState == VehicleRotationState.Idle)
                FadeOutTracks();
            accelerationAudio.Stop();
            KeepPlaying(idleAudio);
        }
        else if (engineState is EngineState.ForwardAcceleration or EngineState.BackwardAcceleration)
        {
            idleAudio.Stop();
            FadeOut(engineState == EngineState.ForwardAcceleration ? reverseAudio : caterpillarAudio);
            accelerationAudio.Play();
        }
        else if (engineState is EngineState.Movement or EngineState.ReverseMovement)
            BringIn(engineState == EngineState.Movement ? caterpillarAudio : reverseAudio);
    }

    void SwitchEngineSound(VehicleRotationState rotationState)
    {
        if (rotationState == VehicleRotationState.Idle && currentEngineState == EngineState.Idle)
            FadeOutTracks();
        else if (rotationState is VehicleRotationState.Left or VehicleRotationState.Right && IsCoasting)
        {
            Resume(reverseAudio);
            BringIn(caterpillarAudio);
        }
    }

    void FadeOutTracks()
    {
        FadeOut(caterpillarAudio);
        FadeOut(reverseAudio);
    }
}
