/*
 * Packs what the shaders need to know about a frame into one value that is laid out like their
 * uniform block. The constructor does all the work: it reads camera, time, lighting and shadows,
 * turns packed colours into linear light through Linear, and has ChooseLamps fill the lamp arrays
 * with the lamps nearest to the eye. Many vectors carry an unrelated number in their last
 * component, so the order of components matters as much as that of the fields.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>The block "Frame" of common.glsl, field for field. Colours are linear light.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct FrameUniforms
{
    public const uint Binding = 0;
    const int MaxLamps = 4;

    /// <summary>
    /// Every field is a multiple of 16 bytes long, so sequential layout puts no gaps between them.
    /// A lone float or Vector3 would shift all that follows.
    /// </summary>
    readonly Matrix4x4 viewProjection,
        movingShadows,
        stillShadows;
    readonly Vector4 eyeAndTime,
        toSun,
        screen,
        skyShape,
        haze,
        groundShade;
    readonly Vector4 sun,
        skyLight,
        groundLight,
        zenith,
        midSky,
        hazeWarm,
        hazeCool,
        glow;
    readonly Vector4 grassDark,
        grassLight,
        dryGrass,
        dirtDark,
        dirtLight,
        rockDark,
        rockLight,
        paving,
        shallowWater,
        deepWater;
    readonly PerLamp lampPlaces,
        lampColours;

    public FrameUniforms(in Viewpoint view, SunShadows shadows)
    {
        var lighting = view.Lighting;
        var turn = Sky.Current?.Material.GetFloat(MaterialKeys.SkyRotation) ?? 0;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
        (viewProjection, movingShadows, stillShadows) = (
            view.ViewProjection,
            shadows.Moving.WorldToTexture,
            shadows.Still.WorldToTexture
        );
        eyeAndTime = new Vector4(view.Eye, Time.Now);
        // The last component is a switch for ambient occlusion, not part of the direction.
        toSun = new Vector4(Vector3.Normalize(lighting.ToSun), view.Camera.AmbientOcclusion ? 1 : 0);
        screen = new Vector4(Vector2.One / view.Size, shadows.Moving.TexelMetres, shadows.Still.TexelMetres);
        skyShape = new Vector4(cos, sin, lighting.Clouds, 0);
        haze = new Vector4(lighting.HazeStart, lighting.HazeDensity, lighting.HazeFalloff, lighting.Exposure);
        groundShade = shadows.OnGround.Placement;
        sun = Linear(lighting.Sun) * lighting.SunPower;
        skyLight = Linear(lighting.SkyLight) * lighting.SkyLightPower;
        groundLight = Linear(lighting.GroundLight) * lighting.GroundLightPower;
        (zenith, midSky, glow) = (Linear(lighting.Zenith), Linear(lighting.MidSky), Linear(lighting.Glow));
        (hazeWarm, hazeCool) = (Linear(lighting.HazeWarm), Linear(lighting.HazeCool));
        (grassDark, grassLight, dryGrass) = (
            Linear(lighting.GrassDark),
            Linear(lighting.GrassLight),
            Linear(lighting.DryGrass)
        );
        (dirtDark, dirtLight) = (Linear(lighting.DirtDark), Linear(lighting.DirtLight));
        (rockDark, rockLight, paving) = (
            Linear(lighting.RockDark),
            Linear(lighting.RockLight),
            Linear(lighting.Paving)
        );
        (shallowWater, deepWater) = (Linear(lighting.ShallowWater), Linear(lighting.DeepWater));
        // The spans point into this struct, so the lamps land in its fields. Slots without a lamp
        // stay zero and thus black.
        ChooseLamps(view.Eye, lampPlaces, lampColours);
    }

    static Vector4 Linear(uint rgb)
    {
        // Squaring stands in for the exact sRGB curve: 0xFF8000 becomes (1, 0.502, 0) and then
        // about (1, 0.252, 0).
        var seen = new Vector4((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, 0) / 255;
        return seen * seen;
    }

    /// <summary>Each lamp takes the slot of the farthest one so far, if it is nearer than that.</summary>
    static void ChooseLamps(Vector3 eye, Span<Vector4> places, Span<Vector4> colours)
    {
        Span<float> distances = stackalloc float[MaxLamps];
        // Empty slots count as farthest, so they are filled before any lamp is pushed out.
        distances.Fill(float.MaxValue);
        foreach (var lamp in PointLight.All)
        {
            // With distances 5, 9, 3 and 7 this finds slot 1. A lamp at 6 then replaces the 9,
            // while one at 10 is passed over.
            var slot = 0;
            for (var i = 1; i < MaxLamps; i++)
                slot = distances[i] > distances[slot] ? i : slot;
            var distance = Vector3.Distance(lamp.SceneObject.Position, eye);
            // Skipping lamps without range also keeps the division by Range below from being one
            // by zero.
            if (distance >= distances[slot] || lamp.Range <= 0)
                continue;
            var colour = new Vector4(lamp.Color.R, lamp.Color.G, lamp.Color.B, 0);
            distances[slot] = distance;
            colours[slot] = colour * colour * lamp.Power;
            places[slot] = new Vector4(lamp.SceneObject.Position, 1 / lamp.Range);
        }
    }

    [InlineArray(MaxLamps)]
    struct PerLamp
    {
        Vector4 first;
    }
}
