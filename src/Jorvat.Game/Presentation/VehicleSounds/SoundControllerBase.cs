/*
 * Gives vehicle sound controllers common volume, pitch and fading figures and one way to create a
 * source. Subclasses call SetAudioSource, keep the wrapper it returns and play, fade or pitch the
 * sound through that. A volume here is multiplied by the setting, so IDLE_VOLUME at a setting of
 * 0.5 gives 0.6.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Base of what makes a vehicle sound like a machine. The volumes are factors on the player's setting.</summary>
public abstract partial class SoundControllerBase : Component
{
    public const float DYNAMIC_ENGINE_PITCH_MIN = 1;
    public const float DYNAMIC_ENGINE_PITCH_MAX = 1.15f;
    public const float DYNAMIC_ENGINE_PITCH_MIN_KQ = 1;
    public const float DYNAMIC_ENGINE_PITCH_MAX_KQ = 1.1f;
    public const float DYNAMIC_ENGINE_VOLUME_MIN = 0.5f;
    public const float DYNAMIC_ENGINE_VOLUME_MAX = 1;
    public const float TURRET_ROTATION_VOLUME = 0.55f;
    public const float SHOT_VOLUME = 1.1f;
    public const float EXPLOSION_VOLUME = 1.2f;
    public const float COLLISION_VOLUME = 1;
    public const float TANK_HIT_VOLUME = 1.2f;
    public const float TURRET_VOLUME = 1;
    public const float ENGINE_VOLUME = 1;
    public const float IDLE_VOLUME = 1.2f;
    public const float ACCELERATION_VOLUME = 0.8f;
    public const float CATERPILLAR_VOLUME = 1.2f;
    public const float ROTATION_VOLUME = 1;
    public const float REVERSE_VOLUME = 1;
    public const float RELOADING_VOLUME = 0.5f;
    public const float FADING_SPEED = 0.6f;

    /// <summary>
    /// Adds a further source to the scene object on every call, so a caller must keep the result.
    /// selfVolume is the starting volume and also the goal of later fade-ins.
    /// </summary>
    protected AudioWrapper SetAudioSource(AudioClip? sound, bool loop, float selfVolume)
    {
        var source = new AudioSource
        {
            Clip = sound,
            Loop = loop,
            MaxDistance = AudioDispatcher.MaxDistance,
            Spread = AudioDispatcher.Spread,
            SpatialBlend = 1,
        };
        return new(SceneObject.Add(source), selfVolume);
    }
}
