namespace Jorvat.Spares.Presentation;

/// <summary>Variants of one sound, with a source whose settings suit them.</summary>
public sealed class SoundSetItem
{
    public required AudioSource propertySource;
    public List<AudioClip>? items;

    public AudioClip? GetRandom() => items?.GetRandomItemOrDefault();

    public bool PlayRandom(AudioSource source, float pitch = -1)
    {
        if (GetRandom() is not { } clip)
            return false;
        if (pitch > 0)
            source.Pitch = pitch;
        source.PlayVolumed(clip);
        return true;
    }
}
