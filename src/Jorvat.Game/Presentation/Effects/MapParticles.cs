// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Effects;

/// <summary>The particle settings of a map.</summary>
public sealed class MapParticles : Component
{
    public Template[]? cameraParticles;

    public static MapParticles? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed() => Instance = null;
}
