namespace Jorvat.Playtest.Weather;

/// <summary>Gives each seed likings of its own: where a few kinds of move abound, they meet each other.</summary>
static class Likings
{
    /// <summary>How much more or less than usual this seed has of something.</summary>
    public static double Liking(this Random random, double strength = 10) => Math.Pow(strength, random.Next(-1, 2));

    /// <summary>The index of one of the weights, each as likely as it is heavy.</summary>
    public static int Draw(this Random random, params IReadOnlyList<double> weights)
    {
        var draw = random.NextDouble() * weights.Sum();
        var index = 0;
        while (index < weights.Count - 1 && (draw -= weights[index]) >= 0)
            index++;
        return index;
    }
}
