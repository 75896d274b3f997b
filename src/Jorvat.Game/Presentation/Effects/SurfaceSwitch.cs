using Jorvat.Game.Tools;

namespace Jorvat.Game.Presentation;

/// <summary>Lets an impact suit what it has struck. It must be added before the emitters, so that it acts first.</summary>
public sealed class SurfaceSwitch : Component
{
    static readonly Vector3 GroundReach = Vectors.Up * 0.3f;

    public required ParticleEmitter[] onSolid;
    public required ParticleEmitter[] onGround;
    public required ParticleEmitter[] inWater;

    protected override void OnLateFrame()
    {
        if (!inWater[0].IsInRun)
            return;
        var place = SceneObject.Position;
        float level = MapParticles.Instance?.WaterLevel ?? float.NegativeInfinity;
        bool isWet = place.Y < level;
        bool isLow = Casts.Line(
            place + GroundReach,
            place - GroundReach,
            out _,
            MiscTools.GetLayerMask(Layer.Key.Terrain)
        );
        Switch(onSolid, !isWet && !isLow);
        Switch(onGround, !isWet && isLow);
        Switch(inWater, isWet);
        if (isWet)
            SceneObject.Position = place with { Y = level };
    }

    static void Switch(ParticleEmitter[] emitters, bool on)
    {
        foreach (var emitter in emitters)
            emitter.Emitting = on;
    }
}
