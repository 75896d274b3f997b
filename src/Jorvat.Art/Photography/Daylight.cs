/*
 * Computes the colours of surfaces, water, haze and sky from one set of lighting values. Diorama
 * picks a surface colour with Soil or Snowed, passes it through Lit, then UnderWater and Hazed
 * where they apply, and ends with Developed. Everything before Developed is linear light without
 * an upper bound, so that step must come last and only once.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Photography;

/// <summary>A place's light, sky and ground colours, worked out as the game's shaders do, in linear light.</summary>
public sealed class Daylight(Lighting lighting)
{
    readonly Vector3 sun = Linear(lighting.Sun) * lighting.SunPower;
    readonly Vector3 skyLight = Linear(lighting.SkyLight) * lighting.SkyLightPower;
    readonly Vector3 groundLight = Linear(lighting.GroundLight) * lighting.GroundLightPower;

    public Vector3 ToSun { get; } = Vector3.Normalize(lighting.ToSun);

    /// <summary>
    /// The normal and toEye must be of unit length. Openness dims ambient light by its square, so
    /// 0.5 leaves a quarter, but takes at most 0.4 off the sun; sunShare is 0 in full shadow.
    /// </summary>
    public Vector3 Lit(Vector3 colour, Vector3 normal, float openness, float sunShare, Vector3 toEye, float gloss)
    {
        var facing = MathF.Max(0, Vector3.Dot(normal, ToSun)) * sunShare;
        var ambient = Vector3.Lerp(groundLight, skyLight, normal.Y * 0.5f + 0.5f) * openness * openness;
        var lit = colour * (ambient + sun * facing * float.Lerp(0.6f, 1, openness));
        if (gloss <= 0)
            return lit;
        var glint = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(toEye + ToSun))), 16);
        // The rim grows towards edges seen at a slant: a dot product of 0.5 gives 0.125, and 0
        // gives 1.
        var rim = MathF.Pow(1 - Math.Clamp(Vector3.Dot(normal, toEye), 0, 1), 3);
        return lit + sun * (glint * facing * gloss * 0.55f) + skyLight * (rim * openness * (0.12f + gloss / 2));
    }

    public Vector3 Snowed(Vector3 colour, Vector3 normal) =>
        Vector3.Lerp(colour, new(0.78f, 0.84f, 0.93f), lighting.Snow * Fractal.Ramp(0.25f, 0.62f, normal.Y));

    /// <summary>The colour of ground with the given weights of dirt, rock and dryness, and of paving.</summary>
    public Vector3 Soil(Vector3 place, Vector3 weights, float paving)
    {
        // Each layer covers the ones before it, so the order matters: grass, dry grass, dirt,
        // paving, rock. Noise added to the weights of dryness, dirt and rock makes their borders
        // ragged.
        var point = new Vector2(place.X, place.Z);
        var (broad, fine) = (Fractal.At(point / 11, 1) * 0.3f, Fractal.At(point / 1.7f, 2) * 0.12f);
        var colour = Mix(lighting.GrassDark, lighting.GrassLight, Fractal.Ramp(-0.12f, 0.12f, broad + fine));
        colour = Vector3.Lerp(
            colour,
            Linear(lighting.DryGrass),
            0.8f * Fractal.Ramp(0.5f, 0.62f, weights.Z - broad * 0.4f + fine / 2)
        );
        colour = Vector3.Lerp(
            colour,
            Mix(lighting.DirtDark, lighting.DirtLight, 0.5f + fine * 3),
            Fractal.Ramp(0.44f, 0.54f, weights.X + fine)
        );
        colour = Vector3.Lerp(colour, Linear(lighting.Paving) * (1 + fine), Fractal.Ramp(0.45f, 0.55f, paving));
        // The sine lays bands about 4.7 units of height apart, and the broad noise bends them.
        var rock = Mix(
            lighting.RockDark,
            lighting.RockLight,
            Fractal.Ramp(-0.5f, 0.5f, MathF.Sin(place.Y * 1.35f + broad * 7))
        );
        return Vector3.Lerp(colour, rock, Fractal.Ramp(0.46f, 0.54f, weights.Y + fine));
    }

    public Vector3 UnderWater(Vector3 bed, float depth, Vector3 toEye)
    {
        var water =
            Mix(lighting.ShallowWater, lighting.DeepWater, Fractal.Ramp(0.1f, 2, depth)) * (skyLight + sun * 0.2f);
        // The water mirrors a low sky, most at a slant and not at all from straight above.
        water = Vector3.Lerp(water, Sky(new(-toEye.X, 0.2f, -toEye.Z)), MathF.Pow(1 - MathF.Abs(toEye.Y), 4) * 0.8f);
        // Water takes a share of 0.3 where the ramp gives 0, and 0.96 where it gives 1.
        return Vector3.Lerp(bed, water, 0.3f + 0.66f * Fractal.Ramp(0, 0.5f, depth));
    }

    public Vector3 Hazed(Vector3 colour, Vector3 place, Vector3 eye)
    {
        var thickness = float.Lerp(0.55f, 1, MathF.Exp(-MathF.Max(place.Y + 2, 0) * lighting.HazeFalloff));
        var clear = MathF.Exp(
            -MathF.Max(Vector3.Distance(place, eye) - lighting.HazeStart, 0) * lighting.HazeDensity * thickness
        );
        // Haze takes the sky's colour just above the horizon in the same direction, so distant
        // land fades into the sky behind it. Up to HazeStart the colour is unchanged.
        return Vector3.Lerp(Sky(Vector3.Normalize(place - eye) with { Y = 0.035f }), colour, clear);
    }

    public Vector3 Sky(Vector3 way)
    {
        // Towards the sun the haze turns warm, away from it cool; only the horizontal direction
        // counts.
        var haze = Mix(lighting.HazeCool, lighting.HazeWarm, (way.X * ToSun.X + way.Z * ToSun.Z) * 0.6f + 0.5f);
        var colour = Vector3.Lerp(haze, Linear(lighting.MidSky), Fractal.Ramp(0, 0.18f, way.Y));
        return Vector3.Lerp(colour, Linear(lighting.Zenith), Fractal.Ramp(0.1f, 0.62f, way.Y));
    }

    /// <summary>From linear light to the screen, by a film's curve.</summary>
    public Vector3 Developed(Vector3 light)
    {
        light *= lighting.Exposure;
        // Light of 1 after exposure gives 2.54 / 3.16, about 0.80, and the root below makes that
        // 0.90 on screen.
        light =
            light
            * (2.51f * light + new Vector3(0.03f))
            / (light * (2.43f * light + new Vector3(0.59f)) + new Vector3(0.14f));
        return Vector3.SquareRoot(Vector3.Clamp(light, Vector3.Zero, Vector3.One));
    }

    /// <summary>
    /// Squaring stands in for the screen's gamma, and the square root in Developed undoes it.
    /// </summary>
    static Vector3 Linear(uint ink) => Pigments.Rgb(ink) * Pigments.Rgb(ink);

    static Vector3 Mix(uint from, uint to, float share) => Vector3.Lerp(Linear(from), Linear(to), share);
}
