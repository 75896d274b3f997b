using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>When an emitter gives birth to particles, and how they move and look. Metres and seconds.</summary>
public sealed record ParticleStyle
{
    public ParticleLook Look { get; init; }

    /// <summary>Particles born at once at the start of each run.</summary>
    public int Burst { get; init; }

    /// <summary>Particles born each second of a run.</summary>
    public float Rate { get; init; }

    /// <summary>Particles born along each metre that the emitter moves: for trails.</summary>
    public float RatePerMetre { get; init; }

    public float Duration { get; init; }

    /// <summary>Runs until it is stopped.</summary>
    public bool Loop { get; init; }

    public int MaxParticles { get; init; } = 128;

    /// <summary>Half the size of the ellipsoid in which they are born.</summary>
    public Vector3 Area { get; init; }

    /// <summary>In the emitter's space.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;

    public (float Min, float Max) Speed { get; init; }

    /// <summary>The most speed that is added in a random direction.</summary>
    public float Scatter { get; init; }

    /// <summary>Constant, in the world: buoyancy, wind or gravity.</summary>
    public Vector3 Acceleration { get; init; }

    /// <summary>The share of its speed that a particle loses each second.</summary>
    public float Drag { get; init; }

    public (float Min, float Max) Life { get; init; } = (1, 1);
    public (float Min, float Max) Radius { get; init; } = (0.5f, 0.5f);

    /// <summary>What the radius gains each second.</summary>
    public float Growth { get; init; }

    public Color YoungColor { get; init; } = Color.White;
    public Color OldColor { get; init; } = Color.White;
    public float Opacity { get; init; } = 1;

    /// <summary>The colour and opacity of a particle at its present age.</summary>
    public Vector4 ColourOf(in Particle particle)
    {
        var age = particle.Age / particle.Life;
        var fade = Look switch
        {
            ParticleLook.Smoke => MathF.Min(1, age * 12) * (1 - age),
            ParticleLook.Chip => MathF.Min(1, (1 - age) * 5),
            _ => (1 - age) * (1 - age),
        };
        var colour = Color.Lerp(YoungColor, OldColor, MathF.Sqrt(age));
        return new Vector4(colour.R, colour.G, colour.B, colour.A * Opacity * fade) * particle.Tint;
    }
}
