using Jorvat.Engine.Audio;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Art.Sounds;

/// <summary>One channel of sound in the making. Its steps change it in place and chain. Times are in seconds.</summary>
sealed partial class Wave(float seconds)
{
    public const int Rate = 32_000;

    /// <summary>Leaves room for the overshoot of resampling.</summary>
    const float HighestPeak = 0.95f;

    public float[] Samples { get; private set; } = new float[At(seconds)];
    public float Seconds => (float)Samples.Length / Rate;
    public float Peak => Samples.Max(MathF.Abs);
    public float Loudness => MathF.Sqrt(Samples.Average(sample => sample * sample));

    public static int At(double seconds) => (int)Math.Round(seconds * Rate);

    public static Wave Noise(float seconds, int seed)
    {
        var random = new Random(seed);
        return new Wave(seconds).Map((_, _) => random.NextSingle() * 2 - 1);
    }

    public static Wave Tone(float seconds, float hertz, Timbre? timbre = null) => Tone(seconds, _ => hertz, timbre);

    public static Wave Tone(float seconds, Func<float, float> hertz, Timbre? timbre = null)
    {
        timbre ??= Timbre.Pure;
        double phase = 0;
        return new Wave(seconds).Map((time, _) => timbre[phase += hertz(time) / Rate]);
    }

    /// <summary>A pitch or a cutoff that starts at one value and has gone two thirds of the way after that time.</summary>
    public static Func<float, float> Glide(float from, float to, float seconds) =>
        time => to + (from - to) * MathF.Exp(-time / seconds);

    public Wave Shaped(Func<float, float> gain) => Map((time, sample) => sample * gain(time));

    /// <summary>Rises at once, falls to a third in each such time, and ends in silence.</summary>
    public Wave Struck(float decay, float attack = 0.001f) =>
        Shaped(time => MathF.Exp(-time / decay)).Faded(attack, Seconds / 5);

    public Wave Faded(float attack, float release)
    {
        var length = Seconds;
        return Shaped(time => MathF.Min(1, MathF.Min(time / attack, (length - time) / release)));
    }

    /// <summary>Rounds off the peaks, which makes a bang dense.</summary>
    public Wave Driven(float amount) => Peaking(1).Map((_, sample) => MathF.Tanh(sample * amount));

    public Wave Scaled(float gain) => Map((_, sample) => sample * gain);

    public Wave Peaking(float peak) => Scaled(peak / Peak);

    public Wave AsLoudAs(float loudness) => Scaled(MathF.Min(loudness / Loudness, HighestPeak / Peak));

    /// <summary>Mixes another in, brought to that peak. What reaches beyond the end is cut off.</summary>
    public Wave With(Wave layer, float peak = 1, float at = 0) => Add(layer, peak / layer.Peak, At(at));

    public Wave Add(Wave layer, float gain, int start)
    {
        float[] target = Samples,
            source = layer.Samples;
        for (var i = 0; i < Math.Min(source.Length, target.Length - start); i++)
            target[start + i] += source[i] * gain;
        return this;
    }

    /// <summary>Lays all that rings on after that time over the start, so that it repeats without a seam.</summary>
    public Wave Looped(float length)
    {
        var loop = new float[At(length)];
        for (var i = 0; i < Samples.Length; i++)
            loop[i % loop.Length] += Samples[i];
        Samples = loop;
        return this;
    }

    /// <summary>Loops a steady noise by fading its last stretch into its first.</summary>
    public Wave CrossFaded(float overlap)
    {
        var length = Seconds;
        return Shaped(time => MathF.Sqrt(Maths.Clamp01(MathF.Min(time, length - time) / overlap)))
            .Looped(length - overlap);
    }

    public AudioClip ToClip(string name) => AudioClip.FromFloats(name, Samples, Rate);

    Wave Map(Func<float, float, float> change)
    {
        var samples = Samples;
        for (var i = 0; i < samples.Length; i++)
            samples[i] = change((float)i / Rate, samples[i]);
        return this;
    }
}
