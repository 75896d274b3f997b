using Jorvat.Game.Data;

namespace Jorvat.Game.Tools;

/// <summary>Small shared operations: chance, rounding, dates on the 1971 base, layers, hierarchy and fading.</summary>
public static partial class MiscTools
{
    internal static readonly DateTime Origin = new(1971, 1, 1);

    /// <summary>The timestamp of the local midnight that starts 1971. As a VIP expiry it means "no VIP".</summary>
    public static readonly double unixOrigin = ConvertToUnixTimestamp(Origin);

    public static Random random => Rng.Source;

    /// <summary>An index, each as likely as its weight; 0 when nothing has weight.</summary>
    public static int GetRandomIndex(params IReadOnlyList<int> weights) => Math.Max(Draw(weights), 0);

    /// <summary>Draws each value anew by the weights. When nothing has weight the last value is taken.</summary>
    public static T[] GetRandomFromSeveral<T>(IReadOnlyList<int> weights, IReadOnlyList<T> values, int count)
    {
        var drawn = new T[count];
        for (var slot = 0; slot < count && weights.Count > 0; slot++)
            drawn[slot] = values[Draw(weights) is >= 0 and var index ? index : weights.Count - 1];
        return drawn;
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var other = random.Next(last + 1);
            (list[other], list[last]) = (list[last], list[other]);
        }
    }

    public static double NextRandomDouble(double min, double max) => min + (max - min) * random.NextDouble();

    /// <summary>To a multiple of the step; halves go down. With <paramref name="alwaysDown"/> even a multiple loses a step.</summary>
    public static int Round(int value, int round, bool alwaysDown = false)
    {
        var half = round / 2;
        var (steps, remainder) = Math.DivRem(alwaysDown ? value - half : value, round);
        return (remainder > half ? steps + 1 : steps) * round;
    }

    public static string GetCultureSpecificFormatOfNumber(int number) => number.ToString("N0", GameData.cultureInfo);

    /// <summary>Whole seconds since 1971-01-01 UTC: a year later than Unix time starts.</summary>
    public static double ConvertToUnixTimestamp(DateTime date) =>
        Math.Floor((date.ToUniversalTime() - Origin).TotalSeconds);

    public static Bounds SumBounds(Bounds first, Bounds second) => first.Including(second);

    static int Draw(IReadOnlyList<int> weights)
    {
        var rest = random.Next(weights.Sum());
        for (var index = 0; index < weights.Count; index++)
            if ((rest -= weights[index]) < 0)
                return index;
        return -1;
    }
}
