// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Effects;

/// <summary>A pooled burst of particles.</summary>
public sealed class Effect : PoolObject
{
    public override void OnTakenFromPool()
    {
        SceneObject.IsActive = true;
        SceneObject.Require<ParticleEmitter>().Play();
    }

    public override void OnReturnedToPool() => SceneObject.IsActive = false;

    public override void OnPreWarm() => ReturnObject();

    protected override void OnFrame()
    {
        if (!SceneObject.Require<ParticleEmitter>().IsPlaying)
            ReturnObject();
    }
}
