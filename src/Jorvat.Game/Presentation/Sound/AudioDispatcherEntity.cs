namespace Jorvat.Game.Presentation;

/// <summary>One audio source that the dispatcher knows, on the same object as that source.</summary>
public abstract class AudioDispatcherEntity : Component
{
    public enum Channel
    {
        Master,
        Voice,
        Crash,
        SpatialBlendOff,
    }

    public Channel channel;
    public int id;

    protected float lastPlayed;

    public AudioSource Source { get; set; } = null!;

    /// <summary>Such a source is never handed to a request and never cleaned away.</summary>
    public bool IsAttachedToSpecificObject { get; set; }

    public abstract bool IsPlayedRecently { get; }

    internal bool IsFree => Source != null && !Source.IsPlaying && !IsAttachedToSpecificObject && !SceneObject.IsDoomed;

    public void Play()
    {
        Source.Play();
        lastPlayed = Time.Now;
    }

    internal bool Plays(AudioClip? clip) => Source != null && Source.Clip == clip && Source.IsPlaying;
}
