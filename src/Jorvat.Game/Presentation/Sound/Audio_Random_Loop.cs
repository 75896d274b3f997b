/*
 * Runs one coroutine on a source found or added here: it waits for silence, pauses for a random
 * time, then plays a random clip at a random pitch.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Ambient sound: plays random clips with random pauses and pitch.</summary>
public sealed class Audio_Random_Loop : Component
{
    public required AudioClip[] clips;
    public AudioGroup? output;
    public float minDelay = 1;
    public float maxDelay = 2;
    public float minPitch = 0.95f;
    public float maxPitch = 1.05f;
    public float spatialBlend;
    /// <summary>
    /// When set, one clip is drawn and the source repeats it; otherwise the coroutine comes round
    /// for another.
    /// </summary>
    public bool loop;

    protected override void OnStarted()
    {
        var source = SceneObject.GetOrAdd<AudioSource>();
        source.Group = output;
        source.SpatialBlend = spatialBlend;
        StartRoutine(PlayAtRandom(source));
    }

    IEnumerator PlayAtRandom(AudioSource source)
    {
        do
        {
            // Yields before testing, so at least one frame passes in each round.
            do yield return null;
            while (source.IsPlaying);
            yield return Wait.Seconds(Rng.Range(minDelay, maxDelay));
            source.Clip = clips.GetRandomItemOrDefault();
            source.Pitch = Rng.Range(minPitch, maxPitch);
            source.Loop = loop;
            source.Play();
        } while (!loop);
    }
}
