/*
 * Describes each battle effect as an array of particle layers, derived from the general styles in
 * ParticleStyles by overriding single values. The private fields are variants shared by several
 * effects, and the properties combine them, often with further changes. What a layer does not
 * override comes from the style it is based on, so a change to Dust reaches Earth, Geyser and the
 * effects that use them. The properties build a new array at each access.
 */
using static Jorvat.Engine.Rendering.ParticleStyles;

namespace Jorvat.Scenes.Presentation;

/// <summary>The layers of particles that make up each effect.</summary>
static class EffectLooks
{
    static readonly Color Soot = new(0.2f, 0.19f, 0.19f);

    /// <summary>
    /// With Area and Scatter at zero both particles start on one spot, and they are gone after 0.16
    /// seconds at most. The effects mainly change Radius, from 0.9 for a muzzle to 6 for an
    /// explosion.
    /// </summary>
    static readonly ParticleStyle Glare = Fireball with
    {
        Burst = 2,
        Area = default,
        Scatter = 0,
        Life = (0.12f, 0.16f),
        Radius = (1.5f, 1.9f),
        Growth = 6,
    };
    /// <summary>
    /// Has to stand above Earth, and Earth above Geyser: static fields are set in the order of the
    /// text, and each copies the one before.
    /// </summary>
    static readonly ParticleStyle Dust = Puff with
    {
        Direction = Vectors.Up,
        Burst = 9,
        Speed = (0.5f, 2),
        Scatter = 3.2f,
        Area = new(0.6f, 0.1f, 0.6f),
        YoungColor = new(0.8f, 0.69f, 0.53f),
        OldColor = new(0.82f, 0.75f, 0.64f),
        Opacity = 0.5f,
    };

    // What the ground throws up is pale here, as the ground tints it.
    static readonly ParticleStyle Earth = Dust with { YoungColor = new(0.97f, 0.95f, 0.92f), OldColor = Color.White };
    /// <summary>
    /// Takes its upward direction and flat area from Dust by way of Earth, but rises at up to 13
    /// instead of 2 and is denser.
    /// </summary>
    static readonly ParticleStyle Geyser = Earth with
    {
        Burst = 14,
        Speed = (3, 13),
        Scatter = 1.8f,
        YoungColor = new(0.61f, 0.53f, 0.45f),
        Opacity = 0.8f,
    };
    /// <summary>
    /// Young and old colour are the same, so the lumps do not change colour with age.
    /// </summary>
    static readonly ParticleStyle Lumps = Clods with
    {
        Burst = 22,
        YoungColor = new(0.55f, 0.47f, 0.39f),
        OldColor = new(0.55f, 0.47f, 0.39f),
    };
    static readonly ParticleStyle Drops = Clods with
    {
        Burst = 24,
        Radius = (0.05f, 0.1f),
        YoungColor = Color.White,
        OldColor = new(0.75f, 0.88f, 0.95f),
    };

    /// <summary>
    /// The glare is smaller than the shared one, and the sparks fly forward along Z.
    /// </summary>
    public static ParticleStyle[] MuzzleFlash =>
        [
            Flash with
            {
                Burst = 10,
                Speed = (2, 30),
            },
            Glare with
            {
                Radius = (0.9f, 1.1f),
            },
            Sparks with
            {
                Burst = 8,
                Direction = Vector3.UnitZ,
                Speed = (12, 28),
                Scatter = 5,
                Life = (0.15f, 0.35f),
            },
            // Thin, since the gunner has to look through it.
            Puff with
            {
                Burst = 9,
                Life = (0.6f, 1.2f),
                Scatter = 3,
                Opacity = 0.3f,
            },
        ];

    /// <summary>
    /// Has no earth or dust layer, unlike EarthBurst: only glare, fire, sparks and a little smoke.
    /// </summary>
    public static ParticleStyle[] SteelBurst =>
        [
            Glare with
            {
                Radius = (2, 2.4f),
                Life = (0.18f, 0.22f),
            },
            Fireball with
            {
                Burst = 7,
                Area = new(0.4f),
                Scatter = 5,
                Radius = (0.6f, 1.1f),
                Life = (0.3f, 0.5f),
            },
            Sparks with
            {
                Scatter = 15,
                Radius = (0.08f, 0.14f),
            },
            BlastSmoke with
            {
                Burst = 5,
                Area = new(0.3f),
                Radius = (0.35f, 0.6f),
                Life = (0.8f, 1.5f),
                Opacity = 0.5f,
            },
        ];

    public static ParticleStyle[] EarthBurst => [Glare, Geyser, Earth, Lumps];
    /// <summary>
    /// No glare and no fire, only water.
    /// </summary>
    public static ParticleStyle[] WaterBurst => [Splash, Drops];
    /// <summary>
    /// A fainter Earth, with 6 particles instead of 9 and an opacity of 0.3 instead of 0.5.
    /// </summary>
    public static ParticleStyle[] Jolt => [Earth with { Burst = 6, Opacity = 0.3f }];

    /// <summary>What an exploding vehicle blows off the ground around it.</summary>
    public static ParticleStyle[] BlownDust =>
        [Earth with { Burst = 14, Area = new(3, 0.1f, 3), Scatter = 14, Radius = (0.6f, 0.9f), Opacity = 0.22f }];

    /// <summary>
    /// Fire and smoke overlap in time. The fire starts with 22 particles and adds about 40 × 0.35 =
    /// 14, the last of which are gone after some 1.55 seconds. The smoke starts from nothing, adds
    /// about 17 × 1.2 = 20, and can last until 1.2 + 2.6 = 3.8 seconds.
    /// </summary>
    public static ParticleStyle[] Explosion =>
        [
            Glare with
            {
                Radius = (5, 6),
                Life = (0.25f, 0.35f),
            },
            Fireball with
            {
                Burst = 22,
                Rate = 40,
                Duration = 0.35f,
                Area = new(1.5f),
                Speed = (2, 9),
                Scatter = 8,
                Radius = (1.3f, 2.3f),
                Life = (0.7f, 1.2f),
            },
            // The smoke wells up out of the fire; born all at once, it would hide it.
            BlastSmoke with
            {
                Burst = 0,
                Rate = 17,
                Duration = 1.2f,
                Area = new(1),
                Speed = (4, 9),
                Scatter = 3.5f,
                Radius = (0.8f, 1.3f),
                Life = (1.6f, 2.6f),
                YoungColor = new(0.42f, 0.33f, 0.28f),
                OldColor = Soot,
                Opacity = 0.75f,
            },
            Sparks with
            {
                Burst = 44,
                Speed = (5, 12),
                Scatter = 17,
                Radius = (0.08f, 0.14f),
                Life = (0.6f, 1.4f),
            },
            Clods with
            {
                Burst = 22,
                Speed = (6, 13),
                Scatter = 8,
                Life = (1.2f, 1.9f),
                Radius = (0.1f, 0.26f),
                YoungColor = Soot,
                OldColor = Soot,
            },
        ];

    /// <summary>
    /// Holds the fire alone. The earth is a separate property, so whoever wants the full effect has
    /// to play both.
    /// </summary>
    public static ParticleStyle[] MineBlast =>
        [Glare with { Radius = (2.6f, 3) }, Fireball with { Speed = (2, 9) }, Sparks];

    /// <summary>What a mine adds to its fire.</summary>
    public static ParticleStyle[] MineEarth =>
        [Geyser with { Burst = 22, Scatter = 4 }, Lumps with { Burst = 30, Speed = (6, 12) }];

    /// <summary>
    /// Uses Dust, which has a sandy colour of its own, and not Earth, which is pale for the ground
    /// to tint.
    /// </summary>
    public static ParticleStyle[] Splinters =>
        [
            Dust,
            Clods with
            {
                Burst = 22,
                Area = new(0.7f),
                Radius = (0.09f, 0.22f),
                YoungColor = new(0.7f, 0.53f, 0.33f),
            },
        ];

    /// <summary>
    /// Strong drag brakes the leaves soon after the burst. A pull of 4 downwards, well under real
    /// gravity, then lets them sink slowly with a slight drift along X, while they fade from green
    /// to yellowish.
    /// </summary>
    public static ParticleStyle[] Leaves =>
        [
            Dust with
            {
                Burst = 5,
            },
            Clods with
            {
                Burst = 34,
                Area = new(1.2f),
                Speed = (5, 13),
                Scatter = 6,
                Drag = 2.4f,
                Acceleration = new(0.6f, -4, 0),
                Life = (1.6f, 2.8f),
                YoungColor = new(0.36f, 0.54f, 0.24f),
                OldColor = new(0.5f, 0.6f, 0.26f),
            },
        ];

    /// <summary>
    /// Emission depends on the distance covered: 5 metres give about 30 splashes and 20 drops, and
    /// standing still gives none. Burst is set to 0 because Drops would otherwise bring its 24 at
    /// the start.
    /// </summary>
    public static ParticleStyle[] Wake =>
        [
            Splash with
            {
                Burst = 0,
                Loop = true,
                RatePerMetre = 6,
                Speed = (2, 4.5f),
                Scatter = 2.2f,
                Life = (0.5f, 0.8f),
                Opacity = 0.7f,
            },
            Drops with
            {
                Burst = 0,
                Loop = true,
                RatePerMetre = 4,
                Speed = (3, 5),
                Scatter = 2.5f,
                Life = (0.5f, 0.8f),
            },
        ];

    /// <summary>
    /// Acceleration is set to zero so that the sparks do not fall. They start spread over a wide,
    /// flat area, and the glare is kept faint at 0.4.
    /// </summary>
    public static ParticleStyle[] Glitter =>
        [
            Sparks with
            {
                Burst = 40,
                Area = new(2.6f, 0.6f, 2.6f),
                Speed = (3, 8),
                Scatter = 1,
                Acceleration = default,
                Radius = (0.09f, 0.16f),
                Life = (0.6f, 1.1f),
                OldColor = new(1, 0.75f, 0.2f),
            },
            Glare with
            {
                Radius = (2.4f, 2.8f),
                Life = (0.3f, 0.4f),
                Opacity = 0.4f,
            },
        ];
}
