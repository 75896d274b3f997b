namespace Jorvat.Art.Modelling;

/// <summary>Repeatable gradient noise. A period above 0 makes it tile after that many cells.</summary>
public static class Fractal
{
    static readonly Vector2[] Gradients = Outlines.Round(256);

    /// <summary>One octave, about -1..1, with one feature to a unit.</summary>
    public static float At(Vector2 point, int seed, int period = 0)
    {
        var x = (int)MathF.Floor(point.X);
        var y = (int)MathF.Floor(point.Y);
        var within = point - new Vector2(x, y);
        var blend = within * within * within * (within * (within * 6 - new Vector2(15)) + new Vector2(10));

        float Corner(int dx, int dy)
        {
            var hash = Hash(Wrap(x + dx, period), Wrap(y + dy, period), seed);
            return Vector2.Dot(Gradients[hash & 255], within - new Vector2(dx, dy));
        }

        var low = float.Lerp(Corner(0, 0), Corner(1, 0), blend.X);
        return 1.5f * float.Lerp(low, float.Lerp(Corner(0, 1), Corner(1, 1), blend.X), blend.Y);
    }

    /// <summary>Several octaves, about -0.5..0.5.</summary>
    public static float Clouds(Vector2 point, int octaves, int seed, int period = 0)
    {
        float sum = 0;
        for (var i = 0; i < octaves; i++)
            sum += At(point * (1 << i), seed + i, period << i) / (2 << i);
        return sum;
    }

    /// <summary>Sharp crests, 0..1.</summary>
    public static float Ridges(Vector2 point, int octaves, int seed)
    {
        float sum = 0;
        float weight = 1;
        for (var i = 0; i < octaves; i++, point *= 2.03f)
        {
            var crest = 1 - MathF.Abs(At(point, seed + i));
            crest *= crest * weight;
            weight = Math.Clamp(crest * 1.6f, 0, 1);
            sum += crest / (2 << i);
        }
        return sum;
    }

    /// <summary>A value in 0..1 that is the same for the same cell and seed.</summary>
    public static float Cell(int x, int y, int seed) => (Hash(x, y, seed) & 0xFFFF) / 65536f;

    /// <summary>Rises smoothly from 0 at one bound to 1 at the other, whichever is greater.</summary>
    public static float Ramp(float zeroAt, float oneAt, float value)
    {
        var t = Math.Clamp((value - zeroAt) / (oneAt - zeroAt), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static int Wrap(int cell, int period) => period > 0 ? (cell % period + period) % period : cell;

    static uint Hash(int x, int y, int seed)
    {
        var hash = (uint)x * 0x8DA6B343 ^ (uint)y * 0xD8163841 ^ (uint)seed * 0xCB1AB31F;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        return hash ^ hash >> 15;
    }
}
