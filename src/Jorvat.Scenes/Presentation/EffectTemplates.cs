using static Jorvat.Engine.Rendering.Particles.ParticleStyles;

namespace Jorvat.Scenes.Presentation;

/// <summary>The pooled effects, each a stack of particle styles.</summary>
public static class EffectTemplates
{
    static readonly Color Soot = new(0.2f, 0.19f, 0.19f);

    static readonly ParticleStyle Glare = Fireball with
    {
        Burst = 2,
        Area = default,
        Scatter = 0,
        Life = (0.12f, 0.16f),
        Radius = (1.5f, 1.9f),
        Growth = 6,
    };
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
    static readonly ParticleStyle Geyser = Dust with
    {
        Burst = 14,
        Speed = (3, 13),
        Scatter = 1.8f,
        YoungColor = new(0.5f, 0.39f, 0.28f),
        Opacity = 0.8f,
    };
    static readonly ParticleStyle Scrap = Clods with
    {
        Burst = 22,
        Speed = (6, 13),
        Scatter = 8,
        Life = (1.2f, 1.9f),
        Radius = (0.1f, 0.26f),
        YoungColor = Soot,
        OldColor = Soot,
    };
    static readonly ParticleStyle Drops = Clods with
    {
        Burst = 24,
        Radius = (0.05f, 0.1f),
        YoungColor = Color.White,
        OldColor = new(0.75f, 0.88f, 0.95f),
    };

    static readonly ParticleStyle[] SteelBurst =
    [
        Glare,
        Fireball with
        {
            Burst = 5,
            Area = new(0.3f),
            Radius = (0.5f, 0.9f),
            Life = (0.25f, 0.4f),
        },
        Sparks with
        {
            Radius = (0.07f, 0.12f),
        },
        BlastSmoke with
        {
            Burst = 6,
            Area = new(0.3f),
            Radius = (0.35f, 0.6f),
            Life = (0.8f, 1.5f),
            Opacity = 0.6f,
        },
    ];
    static readonly ParticleStyle[] EarthBurst =
    [
        Glare with
        {
            Radius = (0.8f, 1),
        },
        Geyser,
        Dust,
        Clods with
        {
            Burst = 22,
        },
    ];
    static readonly ParticleStyle[] Jolt = [Dust with { Burst = 6, Opacity = 0.3f }];

    public static void Register()
    {
        Register(
            EffectPaths.Shot,
            () =>
                Stack(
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
                    }
                )
        );
        Register(EffectPaths.Hit, () => Impact(SteelBurst, EarthBurst));
        Register(EffectPaths.TerrainHit, () => Impact(EarthBurst, EarthBurst));
        Register(
            EffectPaths.Explosion,
            () =>
                Stack(
                    Glare with
                    {
                        Radius = (4, 5),
                        Life = (0.2f, 0.28f),
                    },
                    Fireball with
                    {
                        Burst = 16,
                        Area = new(1.4f),
                        Speed = (1, 7),
                        Scatter = 6,
                        Radius = (1.2f, 2.1f),
                        Life = (0.6f, 1),
                    },
                    BlastSmoke with
                    {
                        Burst = 26,
                        Area = new(1.3f),
                        Speed = (2, 7),
                        Scatter = 5.5f,
                        Radius = (0.9f, 1.6f),
                        OldColor = Soot,
                    },
                    Dust with
                    {
                        Burst = 18,
                        Area = new(2, 0.1f, 2),
                        Scatter = 11,
                        Radius = (0.7f, 1.1f),
                        Opacity = 0.35f,
                    },
                    Sparks with
                    {
                        Burst = 44,
                        Speed = (5, 12),
                        Scatter = 17,
                        Radius = (0.08f, 0.14f),
                        Life = (0.6f, 1.4f),
                    },
                    Scrap
                )
        );
        Register(
            EffectPaths.MineBlast,
            () =>
                Stack(
                    Glare with
                    {
                        Radius = (2.6f, 3),
                    },
                    Fireball with
                    {
                        Speed = (2, 9),
                    },
                    Geyser with
                    {
                        Burst = 22,
                        Scatter = 4,
                    },
                    Sparks,
                    Clods with
                    {
                        Burst = 30,
                        Speed = (6, 12),
                    }
                )
        );
        Register(EffectPaths.DustPuff, () => Impact(Jolt, Jolt));
        Register(
            EffectPaths.Splinters,
            () =>
                Stack(
                    Dust,
                    Clods with
                    {
                        Burst = 22,
                        Area = new(0.7f),
                        Radius = (0.09f, 0.22f),
                        YoungColor = new(0.7f, 0.53f, 0.33f),
                    }
                )
        );
        Register(
            EffectPaths.Leaves,
            () =>
                Stack(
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
                    }
                )
        );
        Register(
            EffectPaths.Wake,
            () =>
                Stack(
                    Splash with
                    {
                        Burst = 0,
                        Loop = true,
                        RatePerMetre = 3,
                        Speed = (1.5f, 3.5f),
                        Life = (0.5f, 0.8f),
                        Opacity = 0.55f,
                    },
                    Drops with
                    {
                        Burst = 0,
                        Loop = true,
                        RatePerMetre = 3,
                        Speed = (3, 5),
                        Scatter = 2,
                        Life = (0.5f, 0.8f),
                    }
                )
        );
        Register(
            EffectPaths.Pickup,
            () =>
                Stack(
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
                    }
                )
        );
    }

    /// <summary>The first style is on the root, which plays the others with it.</summary>
    public static SceneObject Stack(params ParticleStyle[] styles) =>
        new SceneObject("Particles").With([Emitter(styles[0]), .. styles[1..].Select(Layer)]);

    static ParticleEmitter Emitter(ParticleStyle style) => new() { Style = style };

    static SceneObject Layer(ParticleStyle style) => new SceneObject($"{style.Look}").With(Emitter(style));

    static SceneObject Impact(ParticleStyle[] onSolid, ParticleStyle[] onGround)
    {
        var root = new SceneObject("Particles");
        var surface = new SurfaceSwitch
        {
            onSolid = Layers(onSolid),
            onGround = Layers(onGround),
            inWater = Layers([Splash, Drops]),
        };
        return root.With(surface, Emitter(new()));

        ParticleEmitter[] Layers(ParticleStyle[] styles) =>
            Array.ConvertAll(styles, style => root.AddChild(Layer(style)).Require<ParticleEmitter>());
    }

    static void Register(string path, Func<SceneObject> build) =>
        Resources.RegisterTemplate(
            $"{GameManager.CurrentResourcesFolder}/{path}",
            () => build().Named(path["Effects/".Length..]).With(new ParticleEffect())
        );
}
