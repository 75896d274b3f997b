using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Four unrelated tiling noises in one texture: the grain of ground, clouds, water and smoke.</summary>
static class NoiseTexture
{
    const int Side = 512;
    const int FirstCells = 8;
    const int Octaves = 5;

    /// <summary>The thresholds in the shaders depend on this spread around the middle grey.</summary>
    const float Spread = 255;

    static Task<Texture>? making;

    public static Texture Shared => Prepare().Result;

    /// <summary>Starts the work on another thread, so that it is done when the window has opened.</summary>
    public static Task<Texture> Prepare() => making ??= Task.Run(Make);

    static Texture Make()
    {
        var pixels = new byte[Side * Side * Texture.BytesPerPixel];
        Parallel.For(0, Texture.BytesPerPixel, channel => Fill(pixels, channel));
        return new Texture(Side, Side, pixels) { Filter = TextureFilter.Mipmapped, Wrap = TextureWrap.Repeat };
    }

    static void Fill(byte[] pixels, int channel)
    {
        var random = new Random(channel + 3);
        var sum = new float[Side * Side];
        for (var octave = 0; octave < Octaves; octave++)
            AddOctave(sum, FirstCells << octave, 0.5f / (1 << octave), random);
        for (var i = 0; i < sum.Length; i++)
            pixels[i * Texture.BytesPerPixel + channel] = (byte)Math.Clamp(127.5f + Spread * sum[i], 0, 255);
    }

    /// <summary>Gradient noise over a grid of <paramref name="cells"/> squared, a power of two, that wraps around.</summary>
    static void AddOctave(float[] sum, int cells, float weight, Random random)
    {
        var slopes = new Vector2[cells * cells];
        foreach (ref var slope in slopes.AsSpan())
            (slope.X, slope.Y) = MathF.SinCos(random.NextSingle() * MathF.Tau);

        var cellSide = Side / cells;
        for (var y = 0; y < Side; y++)
        for (var x = 0; x < Side; x++)
        {
            int left = x / cellSide,
                right = (left + 1) % cells;
            int top = y / cellSide * cells,
                bottom = (top + cells) % slopes.Length;
            var at = new Vector2(x % cellSide, y % cellSide) / cellSide;
            var ease = at * at * at * (at * (at * 6 - new Vector2(15)) + new Vector2(10));
            var upper = float.Lerp(
                Vector2.Dot(slopes[top + left], at),
                Vector2.Dot(slopes[top + right], at - Vector2.UnitX),
                ease.X
            );
            var lower = float.Lerp(
                Vector2.Dot(slopes[bottom + left], at - Vector2.UnitY),
                Vector2.Dot(slopes[bottom + right], at - Vector2.One),
                ease.X
            );
            sum[y * Side + x] += weight * float.Lerp(upper, lower, ease.Y);
        }
    }
}
