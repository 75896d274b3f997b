namespace Jorvat.Game.Presentation;

/// <summary>Tints all the emitters of its tree at once.</summary>
public sealed class ParticleSystemWrapper : Component
{
    ParticleSystemChild[]? children;

    /// <summary>Collected at first use: a fire is tinted before its object has ever been switched on.</summary>
    ParticleSystemChild[] Children =>
        children ??= [
            .. SceneObject
                .GetAllBelow<ParticleEmitter>(includeInactive: true)
                .Select(emitter => new ParticleSystemChild(emitter, emitter.StartColor)),
        ];

    public void SetChildrenAlpha(float value)
    {
        foreach (var (emitter, initial) in Children)
            emitter.StartColor = emitter.StartColor with { A = initial.A * value };
    }

    public void SetChildrenColor(Color color)
    {
        foreach (var child in Children)
            child.ParticleSystem.StartColor = color;
    }

    sealed record ParticleSystemChild(ParticleEmitter ParticleSystem, Color InitialColor);
}
