namespace Jorvat.Engine.Mathematics;

/// <summary>Arithmetic on single numbers. Angles are in degrees.</summary>
public static class Maths
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Unlike <see cref="Math.Clamp(float, float, float)"/> this tolerates crossed limits.</summary>
    public static float Clamp(float value, float min, float max) =>
        value < min ? min
        : value > max ? max
        : value;

    public static int Clamp(int value, int min, int max) =>
        value < min ? min
        : value > max ? max
        : value;

    /// <summary>The weight is held to 0..1.</summary>
    public static float Lerp(float from, float to, float weight) => from + (to - from) * Clamp01(weight);

    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));

    public static float SmoothStep(float from, float to, float weight)
    {
        var t = Clamp01(weight);
        return Lerp(from, to, t * t * (3 - 2 * t));
    }

    public static float MoveTowards(float from, float to, float maxStep) =>
        MathF.Abs(to - from) <= maxStep ? to : from + Sign(to - from) * maxStep;

    /// <summary>Zero counts as positive.</summary>
    public static float Sign(float value) => value >= 0 ? 1 : -1;

    /// <summary>The remainder that is never negative.</summary>
    public static float Wrap(float value, float length) =>
        Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) => length - MathF.Abs(Wrap(value, length * 2) - length);

    /// <summary>The shortest turn from one angle to another, -180..180.</summary>
    public static float AngleDifference(float from, float to)
    {
        var turn = Wrap(to - from, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    public static float LerpAngle(float from, float to, float weight) =>
        from + AngleDifference(from, to) * Clamp01(weight);

    public static float MoveTowardsAngle(float from, float to, float maxStep)
    {
        var turn = AngleDifference(from, to);
        return MathF.Abs(turn) <= maxStep ? to : from + Sign(turn) * maxStep;
    }

    public static bool NearlyEqual(float a, float b) =>
        MathF.Abs(a - b) <= MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 1e-30f);

    /// <summary>Halves go to the even neighbour.</summary>
    public static int RoundToInt(float value) => Truncate(MathF.Round(value));

    public static int FloorToInt(float value) => Truncate(MathF.Floor(value));

    public static int CeilToInt(float value) => Truncate(MathF.Ceiling(value));

    /// <summary>Cuts off the fraction. What does not fit, infinity included, becomes the lowest integer.</summary>
    public static int Truncate(double value) =>
        value is > int.MinValue and < int.MaxValue + 1.0 ? (int)value : int.MinValue;

    /// <summary>Follows a target like a critically damped spring that arrives in about the given time.</summary>
    public static float SmoothDamp(float from, float to, ref float velocity, float smoothTime, float elapsed)
    {
        var stiffness = 2 / MathF.Max(smoothTime, 1e-4f);
        var decay = MathF.Exp(-stiffness * elapsed);
        var gap = from - to;
        var drift = (velocity + stiffness * gap) * elapsed;
        var newGap = (gap + drift) * decay;
        var overshot = gap * newGap < 0;
        velocity = overshot ? 0 : (velocity - stiffness * drift) * decay;
        return overshot ? to : to + newGap;
    }

    public static float SmoothDampAngle(float from, float to, ref float velocity, float smoothTime, float elapsed) =>
        SmoothDamp(from, from + AngleDifference(from, to), ref velocity, smoothTime, elapsed);

    /// <summary>Smooth gradient noise in 0..1, with features about one unit apart.</summary>
    public static float PerlinNoise(float x, float y)
    {
        int column = FloorToInt(x),
            row = FloorToInt(y);
        float u = x - column,
            v = y - row;
        var below = SmoothStep(Slope(column, row, u, v), Slope(column + 1, row, u - 1, v), u);
        var above = SmoothStep(Slope(column, row + 1, u, v - 1), Slope(column + 1, row + 1, u - 1, v - 1), u);
        return Clamp01(0.5f + SmoothStep(below, above, v) * 0.7f);

        static float Slope(int column, int row, float dx, float dy)
        {
            var hash = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
            hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
            var (sin, cos) = MathF.SinCos((hash >> 16) * (MathF.Tau / 65536));
            return cos * dx + sin * dy;
        }
    }
}
