/*
 * Runs the engine loops side by side and sets each one's volume every frame from its item's weight
 * at the present speed, which the owner supplies through SetRpmQualifier.
 */
using Jorvat.Game.Presentation;

namespace Jorvat.Spares.Presentation;

/// <summary>Blends engine loops by a speed that its owner feeds it.</summary>
public sealed class SoundVehicleBlender : SoundControllerBase
{
    public List<VehicleSoundItem> moveForwardSounds = [];
    public required VehicleSoundItem idleSound;
    public List<VehicleSoundItem> moveBackwardSounds = [];

    /// <summary>
    /// Parallel to audioSources: index i means the same sound in both, so neither may be reordered
    /// alone.
    /// </summary>
    List<VehicleSoundItem> allSounds = [];
    /// <summary>
    /// Empty until OnStarted, so Play and Stop do nothing before then.
    /// </summary>
    AudioWrapper[] audioSources = [];
    float speed;

    public void SetRpmQualifier(float speed) => this.speed = speed;

    public void Play() => Array.ForEach(audioSources, audio => audio.Play());

    public void Stop() => Array.ForEach(audioSources, audio => audio.Stop());

    protected override void OnStarted()
    {
        allSounds = [.. moveForwardSounds, idleSound, .. moveBackwardSounds];
        Log.Info("Start EngineSoundSwitcher");
        audioSources = [.. allSounds.Select(item => SetAudioSource(item.clip, loop: true, 0))];
        Play();
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < audioSources.Length; i++)
            audioSources[i].Volume = allSounds[i].WeightAt(speed);
    }
}
