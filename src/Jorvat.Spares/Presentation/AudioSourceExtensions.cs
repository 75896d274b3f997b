/*
 * Carries group, distances, volume, spatial blend and spread from one source to another, and plays
 * clips at the volume held in Settings.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Presentation;

/// <summary>Copies the settings of audio sources, and plays one-shots at the player's volume.</summary>
public static class AudioSourceExtensions
{
    /// <summary>
    /// Clip, pitch and looping are not among the copied settings, so the target keeps its own.
    /// </summary>
    public static void CopyProperties(this AudioSource source, AudioSource properties)
    {
        source.Group = properties.Group;
        (source.MinDistance, source.MaxDistance) = (properties.MinDistance, properties.MaxDistance);
        (source.Volume, source.SpatialBlend, source.Spread) = (
            properties.Volume,
            properties.SpatialBlend,
            properties.Spread
        );
    }

    /// <summary>
    /// Takes the set's propertySource as the pattern and leaves its clips aside.
    /// </summary>
    public static void CopyProperties(this AudioSource source, SoundSetItem soundSet) =>
        source.CopyProperties(soundSet.propertySource);

    public static void PlayVolumed(this AudioSource source, AudioClip? clip) =>
        source.PlayOneShot(clip, Settings.SoundVolume);
}
