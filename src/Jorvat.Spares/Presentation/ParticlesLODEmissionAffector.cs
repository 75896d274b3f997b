namespace Jorvat.Spares.Presentation;

/// <summary>Rests the emitters of its tree while its renderer is out of view.</summary>
public sealed class ParticlesLODEmissionAffector : Component
{
    protected override void OnCreated()
    {
        var emmisions = SceneObject.GetAllBelow<ParticleEmitter>();
        SceneObject
            .Get<Renderer>()
            ?.WatchVisibility(isVisible => Array.ForEach(emmisions, emitter => emitter.Emitting = isVisible));
    }
}
