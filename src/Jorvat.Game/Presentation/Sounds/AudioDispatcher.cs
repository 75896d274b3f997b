// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Sounds;

/// <summary>Plays single sounds in the world.</summary>
public sealed class AudioDispatcher : Component
{
    public static void PlayClipAtPosition(AudioClip? clip, Vector3 position, SceneObject? parent = null) { }

    public static void PlayClipAtPosition(
        AudioClip? clip,
        Vector3 position,
        float volume,
        SceneObject? parent = null
    ) { }

    public static void PlayClipAtPosition(
        AudioClip? clip,
        float volume,
        AudioDispatcherEntity.Channel channel,
        Vector3 position
    ) { }

    public static void PlayClip(AudioClip? clip) { }
}
