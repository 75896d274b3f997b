/*
 * Holds ready-made particle settings for explosions, smoke, fire, dust and water. Each style is
 * built once, when the class is first used, and the same instance is handed to every caller; its
 * properties can only be set at creation, so a variant made by `with` is a copy and leaves the
 * shared one as it was. What a style leaves out falls back to the defaults of `ParticleStyle`: the
 * smoke look, upward direction, white, full opacity, no drag. One-off effects set only `Burst`,
 * while lasting ones set `Loop` with a rate per second or per metre.
 */
namespace Jorvat.Engine.Rendering;

/// <summary>Tuned styles to build effects from, as they are or changed by <c>with</c>. Scale the emitter for other sizes.</summary>
public static class ParticleStyles
{
    /// <summary>The bright core of an explosion.</summary>
    public static ParticleStyle Fireball { get; } =
        new()
        {
            Look = ParticleLook.Fire,
            Burst = 10,
            Area = new(0.7f),
            Scatter = 3,
            Drag = 2,
            Life = (0.45f, 0.7f),
            Radius = (0.8f, 1.5f),
            Growth = 1.8f,
            YoungColor = new(1, 0.85f, 0.45f),
            OldColor = new(0.95f, 0.25f, 0.05f),
            Opacity = 0.85f,
        };

    /// <summary>The cloud of an explosion: it glows at first.</summary>
    public static ParticleStyle BlastSmoke { get; } =
        new()
        {
            Burst = 22,
            Area = new(0.8f),
            Speed = (2, 2.8f),
            Scatter = 3.4f,
            Drag = 1.8f,
            Acceleration = new(0, 1.1f, 0),
            Life = (1.6f, 3.2f),
            Radius = (0.5f, 1.1f),
            Growth = 0.8f,
            YoungColor = new(0.98f, 0.62f, 0.32f),
            OldColor = new(0.4f, 0.37f, 0.38f),
            Opacity = 0.9f,
        };

    /// <summary>
    /// The scatter of up to 11 outweighs the upward speed of 3 to 7, so sparks leave in all
    /// directions, some of them downwards. Without an `Area` they all start at one point. Their
    /// light falls with the square of the life that is left: at half their life a quarter of it
    /// remains.
    /// </summary>
    public static ParticleStyle Sparks { get; } =
        new()
        {
            Look = ParticleLook.Spark,
            Burst = 26,
            Speed = (3, 7),
            Scatter = 11,
            Drag = 0.6f,
            Acceleration = new(0, -12, 0),
            Life = (0.4f, 1),
            Radius = (0.05f, 0.09f),
            YoungColor = new(1, 0.9f, 0.6f),
            OldColor = new(1, 0.4f, 0.1f),
        };

    /// <summary>Earth thrown up.</summary>
    public static ParticleStyle Clods { get; } =
        new()
        {
            Look = ParticleLook.Chip,
            Burst = 16,
            Area = new(0.3f),
            Speed = (4, 8),
            Scatter = 4,
            Acceleration = new(0, -14, 0),
            Life = (0.7f, 1.2f),
            Radius = (0.06f, 0.16f),
            YoungColor = new(0.45f, 0.34f, 0.24f),
            OldColor = new(0.45f, 0.34f, 0.24f),
        };

    /// <summary>A tongue of fire along the emitter's forward axis.</summary>
    public static ParticleStyle Flash { get; } =
        new()
        {
            Look = ParticleLook.Fire,
            Burst = 6,
            Direction = Vector3.UnitZ,
            Speed = (2, 20),
            Drag = 6,
            Life = (0.12f, 0.18f),
            Radius = (0.45f, 0.9f),
            Growth = 1,
            YoungColor = new(1, 0.86f, 0.5f),
            OldColor = new(1, 0.4f, 0.1f),
        };

    /// <summary>Pale smoke blown along the emitter's forward axis.</summary>
    public static ParticleStyle Puff { get; } =
        new()
        {
            Burst = 12,
            Direction = Vector3.UnitZ,
            Speed = (2, 11),
            Scatter = 1.6f,
            Drag = 3,
            Acceleration = new(0, 0.5f, 0),
            Life = (1.1f, 2.1f),
            Radius = (0.35f, 0.7f),
            Growth = 0.9f,
            YoungColor = new(0.93f, 0.88f, 0.8f),
            OldColor = new(0.75f, 0.72f, 0.7f),
            Opacity = 0.55f,
        };

    /// <summary>White: its emitter's start colour says how dark it is.</summary>
    public static ParticleStyle SmokeColumn { get; } =
        new()
        {
            Loop = true,
            Rate = 10,
            Area = new(0.25f),
            Speed = (2, 2.6f),
            Scatter = 0.5f,
            Drag = 0.25f,
            Acceleration = new(0.5f, 0.2f, 0.2f),
            Life = (2.6f, 4),
            Radius = (0.4f, 0.55f),
            Growth = 0.7f,
            Opacity = 0.8f,
        };

    /// <summary>
    /// The negative growth narrows each flame as it rises. Over the longest life it takes 0.4 × 0.8
    /// = 0.32 off the radius, so even the smallest, 0.45, ends at 0.13; a life beyond 1.125 s would
    /// bring that one below zero.
    /// </summary>
    public static ParticleStyle Flames { get; } =
        new()
        {
            Look = ParticleLook.Fire,
            Loop = true,
            Rate = 26,
            Area = new(0.45f, 0.1f, 0.45f),
            Speed = (1.2f, 2.6f),
            Scatter = 0.4f,
            Life = (0.45f, 0.8f),
            Radius = (0.45f, 0.7f),
            Growth = -0.4f,
            YoungColor = new(1, 0.8f, 0.4f),
            OldColor = new(1, 0.25f, 0.05f),
            Opacity = 0.8f,
        };

    /// <summary>
    /// Births depend on distance alone, so an emitter at rest makes no dust. At 10 m/s it gives 16
    /// puffs a second, and with lives of up to 2 s about 32 exist at once; at 40 m/s that reaches
    /// the default `MaxParticles` of 128.
    /// </summary>
    public static ParticleStyle DustTrail { get; } =
        new()
        {
            Loop = true,
            RatePerMetre = 1.6f,
            Area = new(0.3f),
            Scatter = 0.6f,
            Drag = 1.2f,
            Acceleration = new(0, 0.35f, 0),
            Life = (1.1f, 2),
            Radius = (0.3f, 0.4f),
            Growth = 0.75f,
            YoungColor = new(0.88f, 0.78f, 0.62f),
            OldColor = new(0.86f, 0.78f, 0.66f),
            Opacity = 0.34f,
        };

    /// <summary>
    /// `Look` is left at smoke, so the water is drawn as soft puffs that go from white to pale
    /// blue. Scatter aside, one thrown up at 9 peaks after 9 / 12 = 0.75 s, about 3.4 m high, and
    /// fades before it is down again; one at 3 is back after 0.5 s and sinks below its start.
    /// </summary>
    public static ParticleStyle Splash { get; } =
        new()
        {
            Burst = 18,
            Area = new(0.4f, 0, 0.4f),
            Speed = (3, 9),
            Scatter = 1.6f,
            Acceleration = new(0, -12, 0),
            Life = (0.8f, 1.3f),
            Radius = (0.2f, 0.45f),
            Growth = 0.5f,
            OldColor = new(0.8f, 0.9f, 0.95f),
            Opacity = 0.85f,
        };
}
