namespace Jorvat.Game.Presentation;

/// <summary>The particles that belong to a map: its dust, its water and its weather.</summary>
public sealed class MapParticles : Component
{
    public static MapParticles? Instance => Sole<MapParticles>.Instance;

    public SceneObject? GroundDust { get; init; }

    /// <summary>The pooled puff of a vehicle that hits the ground.</summary>
    public string GroundDustTemplatePath { get; init; } = "";

    /// <summary>The trail behind the own vehicle.</summary>
    public Template<ParticleEmitter>? GroundDustKQ { get; init; }
    public Color CloudsColor { get; init; } = Color.White;
    public float WaterLevel { get; init; } = float.NegativeInfinity;

    /// <summary>What the ground at a place is made of tints all that is thrown up there.</summary>
    public Func<Vector3, Color> DustColorAt { get; init; } = _ => Color.White;
    public ParticleSystemWrapper? WaterTrail { get; init; }

    /// <summary>The battle camera carries a copy of each.</summary>
    public Template[] CameraParticles { get; init; } = [];

    protected override void OnCreated() => Sole<MapParticles>.Instance = this;
}
