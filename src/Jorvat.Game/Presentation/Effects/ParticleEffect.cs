namespace Jorvat.Game.Presentation;

/// <summary>A pooled effect made of the emitter on its object and those below it.</summary>
public sealed class ParticleEffect : Effect
{
    ParticleEmitter? particleEffect;

    public override bool IsPlaying => particleEffect?.IsPlaying == true;

    public override void Play() => particleEffect?.Play();

    public override void Stop() => particleEffect?.Stop();

    protected override void OnCreated()
    {
        if (!SceneObject.TryGet(out particleEffect))
            Log.Error("there is no ParticleSystem component attached", this);
    }
}
