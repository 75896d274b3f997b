/*
 * Synthesises single notes in the shape of the Instrument delegate, from tones, noise and filters
 * that move with time. Horn, Strings and ShortStrings share Section and differ in filter and
 * envelope. The notes leave here without a final level, so callers apply Peaking.
 */
namespace Jorvat.Art.Sounds;

/// <summary>The band.</summary>
static class Instruments
{
    /// <summary>
    /// The decay grows with the length, from 0.15 seconds for a note of no length to 0.4 for half a
    /// second. The overtones, one and two octaves up, die away at their own fixed pace.
    /// </summary>
    public static Wave Bell(float hertz, float seconds) =>
        Wave.Tone(seconds + 0.5f, hertz)
            .Struck(0.15f + seconds / 2, 0.002f)
            .With(Wave.Tone(0.5f, hertz * 2).Struck(0.12f), 0.25f)
            .With(Wave.Tone(0.2f, hertz * 4).Struck(0.035f), 0.18f);

    public static Wave Flute(float hertz, float seconds) =>
        Wave.Tone(seconds + 0.08f, Vibrato(hertz, 0.005f), Timbre.Mellow)
            .With(Wave.Noise(seconds + 0.08f, 1).BandPass(hertz * 2, 5), 0.12f)
            .Shaped(Wave.Glide(1, 0.7f, 0.5f))
            .Faded(0.045f, 0.14f);

    /// <summary>Brass gets brighter as it gets louder, so its filter opens with the attack.</summary>
    public static Wave Horn(float hertz, float seconds) =>
        Section(seconds + 0.06f, hertz, 0.002f)
            .LowPass(time => hertz * (1.2f + 4.2f * MathF.Min(1, time / 0.06f) * (0.6f + 0.4f * MathF.Exp(-time * 4))))
            .Faded(0.025f, 0.1f);

    /// <summary>
    /// Rings 0.45 seconds past its length, so a slow attack overlaps the chord before it.
    /// </summary>
    public static Wave Strings(float hertz, float seconds) =>
        Section(seconds + 0.45f, hertz, 0.004f).LowPass(1700).Faded(0.35f, 0.55f);

    public static Wave ShortStrings(float hertz, float seconds) =>
        Section(seconds + 0.12f, hertz, 0.004f).LowPass(Wave.Glide(4200, 1300, 0.08f)).Struck(0.1f, 0.008f);

    /// <summary>
    /// The filter closes to 1.8 times the pitch, just below the second harmonic, so low and high
    /// notes end equally mellow.
    /// </summary>
    public static Wave Guitar(float hertz, float seconds) =>
        Wave.Tone(seconds + 0.7f, hertz, Timbre.Bright)
            .LowPass(Wave.Glide(4200, hertz * 1.8f, 0.09f))
            .Struck(0.35f, 0.002f);

    /// <summary>
    /// It stops with its length, so successive low notes do not blur. The plain tone joins after
    /// the filter and keeps the fundamental firm.
    /// </summary>
    public static Wave Bass(float hertz, float seconds) =>
        Wave.Tone(seconds, hertz, Timbre.Bright)
            .LowPass(Wave.Glide(1300, 380, 0.09f))
            .With(Wave.Tone(seconds, hertz), 0.5f)
            .Shaped(Wave.Glide(1, 0.5f, 0.3f))
            .Faded(0.005f, 0.04f);

    /// <summary>Three players, not quite in tune with each other.</summary>
    static Wave Section(float seconds, float hertz, float detune) =>
        Wave.Tone(seconds, Vibrato(hertz, 0.003f), Timbre.Bright)
            .With(Wave.Tone(seconds, hertz * (1 + detune), Timbre.Bright), 0.5f)
            .With(Wave.Tone(seconds, hertz * (1 - detune * 0.8f), Timbre.Bright), 0.45f);

    /// <summary>It sets in only once the note has settled.</summary>
    static Func<float, float> Vibrato(float hertz, float depth) =>
        time => hertz * (1 + depth * MathF.Min(1, time * 2) * MathF.Sin(time * MathF.Tau * 5.2f));
}
