namespace Jorvat.Spares.Presentation;

/// <summary>Pulses the emitter on its object.</summary>
public sealed class ParticleBreaker : Component
{
    public required float workTime;
    public required float silenceTime;

    /// <summary>Each period lasts between this share of its time and all of it.</summary>
    public float randomizeRatio = 1;

    protected override void OnCreated()
    {
        if (SceneObject.Get<ParticleEmitter>() is { } emitter)
            StartRoutine(Pulse(emitter));
        else
            Log.Error("No 'ParticleSystem' component for ParticleBreaker", SceneObject);
    }

    IEnumerator Pulse(ParticleEmitter emitter)
    {
        while (true)
        {
            yield return Wait.Seconds(workTime * Rng.Range(randomizeRatio, 1));
            emitter.Stop();
            yield return Wait.Seconds(silenceTime * Rng.Range(randomizeRatio, 1));
            emitter.Play();
        }
    }
}
