using Jorvat.Game.Hud;

namespace Jorvat.Spares.Presentation;

/// <summary>Lets its emitter emit only near the battle camera or, inverted, only far from it.</summary>
public sealed class Particles_LOD : Component
{
    public float maxDistance = 30;
    public bool invertLOD;

    ParticleEmitter psys = null!;

    protected override void OnStarted()
    {
        psys = SceneObject.Require<ParticleEmitter>();
        psys.Emitting = true;
    }

    protected override void OnFrame()
    {
        if (BattleCamera.Instance is { SceneObject: var camera })
            psys.Emitting = Vector3.Distance(camera.Position, SceneObject.Position) < maxDistance != invertLOD;
    }
}
