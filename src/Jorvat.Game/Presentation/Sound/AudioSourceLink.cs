/*
 * Looks for an AudioSource on its own object and enters it in the dispatcher's list until it is
 * destroyed; without a source it logs an error and links nothing.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Makes the audio source of its object follow the sound volume setting.</summary>
public sealed class AudioSourceLink : AudioDispatcherEntity
{
    public override bool IsPlayedRecently => true;

    protected override void OnCreated()
    {
        Source = SceneObject.Get<AudioSource>()!;
        CheckSource();
    }

    protected override void OnStarted()
    {
        if (!CheckSource())
            return;
        // The id is taken before linking, because LinkAudioSource refuses one that is already
        // listed.
        id = AudioDispatcher.getID();
        IsAttachedToSpecificObject = true;
        AudioDispatcher.LinkAudioSource(this);
    }

    protected override void OnDestroyed() => AudioDispatcher.UnlinkAudioSource(this);

    bool CheckSource()
    {
        if (Source == null)
            Log.Error($"{SceneObject.Name}.AudioSourceLink: Не установлен AudioSource!", this);
        return Source != null;
    }
}
