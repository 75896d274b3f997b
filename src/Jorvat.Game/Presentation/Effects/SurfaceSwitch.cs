using Jorvat.Game.Tools;

namespace Jorvat.Game.Presentation;

/// <summary>Lets an impact suit what it has struck. It must be added before the emitters, so that it acts first.</summary>
public sealed class SurfaceSwitch : Component
{
    static readonly Vector3 GroundReach = Vectors.Up * 0.3f;

    public required ParticleEmitter[] onSolid;

    /// <summary>Takes the colour of the ground, but for its fire.</summary>
    public required ParticleEmitter[] onGround;
    public required ParticleEmitter[] inWater;

    protected override void OnLateFrame()
    {
        if (!inWater[0].IsInRun)
            return;
        var place = SceneObject.Position;
        var map = MapParticles.Instance;
        var isWet = place.Y < map?.WaterLevel;
        var isLow = Casts.Line(
            place + GroundReach,
            place - GroundReach,
            out _,
            MiscTools.GetLayerMask(Layer.Key.Terrain)
        );
        Switch(onSolid, !isWet && !isLow);
        Switch(onGround, !isWet && isLow);
        Switch(inWater, isWet);
        if (isWet)
            SceneObject.Position = place with { Y = map!.WaterLevel };
        else if (isLow && map is not null)
            Tint(onGround, map.DustColorAt(place));
    }

    static void Switch(ParticleEmitter[] emitters, bool on)
    {
        foreach (var emitter in emitters)
            emitter.Emitting = on;
    }

    static void Tint(ParticleEmitter[] emitters, Color dust)
    {
        foreach (var emitter in emitters)
            if (emitter.Style.Look != ParticleLook.Fire)
                emitter.StartColor = dust;
    }
}
