namespace Jorvat.Engine.Hosting;

/// <summary>The one source of random numbers, seeded by the host: one seed, one run.</summary>
public static class Rng
{
    public static Random Source { get; internal set; } = new(1);

    /// <summary>In 0..1.</summary>
    public static float Value => Source.NextSingle();

    public static Vector3 Direction
    {
        get
        {
            float y = Range(-1f, 1f),
                radius = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            return new(cos * radius, y, sin * radius);
        }
    }

    public static Vector3 InsideSphere => Direction * MathF.Cbrt(Value);

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>The upper limit is never drawn; an empty range gives the lower one.</summary>
    public static int Range(int min, int limit) => limit > min ? Source.Next(min, limit) : min;

    public static T Pick<T>(IReadOnlyList<T> items) => items[Source.Next(items.Count)];
}
