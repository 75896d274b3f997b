/*
 * Synthesises drum strokes from Foley sounds and filtered noise, each ending at a peak of 1 so
 * that callers alone set the balance.
 */
namespace Jorvat.Art.Sounds;

/// <summary>The percussion, each piece at full level.</summary>
static class Drums
{
    public static Wave Kick() => Foley.Thump(54, 0.075f).With(Foley.Knock(1800, 0.004f), 0.2f).Peaking(1);

    /// <summary>
    /// The noise is levelled before the thump joins, to make 0.6 a true ratio, and the sum again
    /// afterwards.
    /// </summary>
    public static Wave Snare() =>
        Wave.Noise(0.35f, 2)
            .HighPass(900)
            .LowPass(7500)
            .Struck(0.055f)
            .Peaking(1)
            .With(Foley.Thump(185, 0.03f), 0.6f)
            .Peaking(1);

    public static Wave Tom() => Foley.Thump(92, 0.14f).With(Foley.Knock(500, 0.03f), 0.4f).Peaking(1);

    public static Wave Shaker() => Wave.Noise(0.12f, 3).BandPass(7500, 1.2f).Struck(0.022f, 0.004f).Peaking(1);

    public static Wave Cymbal() =>
        Wave.Noise(2.4f, 4).HighPass(3800).LowPass(Wave.Glide(12_000, 5500, 0.6f)).Struck(0.5f).Peaking(1);
}
