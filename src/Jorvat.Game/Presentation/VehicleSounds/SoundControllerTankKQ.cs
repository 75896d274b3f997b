/*
 * Switches five sounds of the player's own tank as engine, rotation and turret events arrive.
 * OnCreated registers the listeners, but the sources are made only when the own tank joins the
 * battle, and HasSources guards the handlers that need them before then. Engine and rotation
 * events are stored in the two state fields and go to the matching SwitchEngineSound overload,
 * which weighs the new state against the other one. OnFrame bends the pitch of the track sounds
 * with the steering.
 */
using Jorvat.Game.Signals;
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
    /// <summary>
    /// Empty until OnTankJoined fills it together with the five fields above, which may be read
    /// only once HasSources is true.
    /// </summary>
    AudioWrapper[] audioWrappers = [];
    EngineState currentEngineState;
    VehicleRotationState currentRotationState;

    bool HasSources => audioWrappers.Length > 0;
    /// <summary>
    /// Braking counts as coasting, so it brings back the idle sound just as standing still does.
    /// </summary>
    bool IsCoasting => currentEngineState is EngineState.Idle or EngineState.ForwardBrake or EngineState.BackwardBrake;

    protected override void OnCreated()
    {
        tankController = SceneObject.Require<TankControllerKQ>();
        this.Listen(EventId.TankJoinedBattle, OnTankJoined);
        this.Listen<ShellType>(EventId.WeaponReloaded, OnWeaponReloaded);
        this.Listen(EventId.SettingsSubmited, UpdateVolumes);
        this.Listen(EventId.BattleSettingsSubmited, UpdateVolumes);
        this.Listen<EngineChange>(EventId.EngineStateChanged, OnEngineChange);
        this.Listen<RotationChange>(EventId.VehicleRotationStateChanged, OnRotationChange);
        this.Listen(EventId.StartTurretRotation, (int player) => OnTurretRotation(player, isTurning: true));
        this.Listen(EventId.StopTurretRotation, (int player) => OnTurretRotation(player, isTurning: false));
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
    }

    protected override void OnFrame()
    {
        // The sign of the steering is dropped, so left and right sound alike: full steering gives
        // a pitch of 1.1, half steering 1.05.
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
        // A source already fading out is left alone, since a second Stopping routine would lower
        // the same volume twice per frame.
        if (audio.IsPlaying && !audio.IsStopping)
            audio.Stop(FadeOutSpeed);
    }

    static void Resume(AudioWrapper audio)
    {
        // Only a fade-out under way is turned round; a silent or normally playing source is not
        // touched.
        if (audio.IsStopping)
            audio.Resume(ResumeSpeed);
    }

    static void BringIn(AudioWrapper audio)
    {
        Resume(audio);
        // A source that Resume has just rescued is still playing, so it is not started again; only
        // a silent one begins from the clip's start.
        if (!audio.IsPlaying)
            audio.Play(FadeInSpeed);
    }

    bool IsOwn(int playerId) => tankController.IsMain && playerId == tankController.data.playerId;

    void OnEngineChange(EngineChange change)
    {
        // The assignment is evaluated before the call, so IsCoasting already sees the new state
        // inside SwitchEngineSound.
        if (HasSources && IsOwn(change.Player))
            SwitchEngineSound(currentEngineState = change.State);
    }

    void OnRotationChange(RotationChange change)
    {
        if (HasSources && IsOwn(change.Player))
            SwitchEngineSound(currentRotationState = change.State);
    }

    void OnTurretRotation(int player, bool isTurning)
    {
        if (!HasSources || !IsOwn(player))
            return;
        if (isTurning)
            KeepPlaying(turretAudio);
        else
            turretAudio.Stop();
    }

    void OnTankKilled(Kill kill)
    {
        // Needs no HasSources check, because going through the empty array does nothing.
        if (IsOwn(kill.Victim))
            Array.ForEach(audioWrappers, audio => audio.Stop());
    }

    void OnTankJoined(int player)
    {
        // A repeated join event keeps the existing sources instead of adding five more.
        if (HasSources || !IsOwn(player))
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

    void OnWeaponReloaded(ShellType shell)
    {
        if (HasSources && shell == ShellType.Usual)
            AudioDispatcher.PlayClipAtPosition(tankController.reloadingSound, SceneObject.Position, RELOADING_VOLUME);
    }

    void UpdateVolumes() => Array.ForEach(audioWrappers, audio => audio.UpdateVolume());

    void SwitchEngineSound(EngineState engineState)
    {
        // IsCoasting reads the field, which equals engineState here because OnEngineChange has
        // just stored it.
        if (IsCoasting)
        {
            // While the tank is still turning, its tracks keep sounding even though the engine
            // coasts.
            if (currentRotationState == VehicleRotationState.Idle)
                FadeOutTracks();
            accelerationAudio.Stop();
            KeepPlaying(idleAudio);
        }
        else if (engineState is EngineState.ForwardAcceleration or EngineState.BackwardAcceleration)
        {
            idleAudio.Stop();
            // Only the sound of the opposite direction fades here; the one for the new direction
            // comes in with Movement or ReverseMovement.
            FadeOut(engineState == EngineState.ForwardAcceleration ? reverseAudio : caterpillarAudio);
            accelerationAudio.Play();
        }
        else if (engineState is EngineState.Movement or EngineState.ReverseMovement)
            BringIn(engineState == EngineState.Movement ? caterpillarAudio : reverseAudio);
    }

    void SwitchEngineSound(VehicleRotationState rotationState)
    {
        // Asks for Idle rather than IsCoasting, so when a turn ends under braking the tracks sound
        // on until a later engine change fades them.
        if (rotationState == VehicleRotationState.Idle && currentEngineState == EngineState.Idle)
            FadeOutTracks();
        else if (rotationState is VehicleRotationState.Left or VehicleRotationState.Right && IsCoasting)
        {
            // Reached for both Left and Right, but only while coasting; under drive the engine
            // states decide on the tracks. The reverse sound is merely saved from a fade-out,
            // while the caterpillar sound is also started if silent.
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
