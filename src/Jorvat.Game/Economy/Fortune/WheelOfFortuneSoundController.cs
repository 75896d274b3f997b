/*
 * Plays clips from a dictionary through one audio source, on which the main clip, the one-shots,
 * the pitch and the volume all act together.
 */
namespace Jorvat.Game.Economy;

/// <summary>Plays the wheel's sounds at the player's sound volume.</summary>
public sealed class WheelOfFortuneSoundController : Component
{
    const float DEFAULT_SOUND_VOLUME = 0.5f;

    public required AudioSource _audioSource;
    public required Dictionary<SoundKey, AudioClip> _sounds;

    public void Play(SoundKey key)
    {
        if (Prepare(key) is not { } clip)
            return;
        _audioSource.Clip = clip;
        _audioSource.Play();
    }

    public void PlayOneShot(SoundKey key)
    {
        if (Prepare(key) is { } clip)
            _audioSource.PlayOneShot(clip, 1);
    }

    /// <summary>
    /// Dropping the clip as well leaves the source with nothing to replay until Play assigns
    /// another.
    /// </summary>
    public void Stop()
    {
        _audioSource.Stop();
        _audioSource.Clip = null;
    }

    public void SetPitch(float value) => _audioSource.Pitch = value;

    public void ChangeVolume() => _audioSource.Volume = SettingsStore.GetFloat("SoundVolume", DEFAULT_SOUND_VOLUME);

    protected override void OnCreated()
    {
        ChangeVolume();
        this.Listen(EventId.SettingsSubmited, ChangeVolume);
    }

    /// <summary>
    /// The pitch returns to 1 first, because the slowing wheel lowers it on this same source. An
    /// unknown key is logged and gives null, on which both callers stay silent.
    /// </summary>
    AudioClip? Prepare(SoundKey key)
    {
        SetPitch(1);
        if (!_sounds.TryGetValue(key, out var clip))
            Log.Error($"AudioClip with key \"{key}\" not found!");
        return clip;
    }
}
