namespace Jorvat.Art.Sounds;

/// <summary>The layers that most sounds are made of.</summary>
static class Foley
{
    /// <summary>The overtones of a steel plate, which are no multiples of each other.</summary>
    static readonly float[] PlateModes = [1, 1.59f, 2.14f, 2.65f, 3.43f, 4.27f, 5.81f];

    /// <summary>The low punch of something heavy.</summary>
    public static Wave Thump(float hertz, float decay) =>
        Wave.Tone(decay * 6, Wave.Glide(hertz * 3, hertz, decay / 4)).Struck(decay);

    /// <summary>A burst of noise round one pitch.</summary>
    public static Wave Knock(float hertz, float decay, int seed = 1) =>
        Wave.Noise(decay * 6, seed).BandPass(hertz, 1.6f).Struck(decay, 0.0004f);

    public static Wave Clang(float hertz, float decay)
    {
        var clang = new Wave(decay * 6).With(Knock(hertz * 4, decay / 12), 0.9f);
        foreach (var mode in PlateModes)
            clang.With(
                Wave.Tone(clang.Seconds, hertz * mode).Struck(decay / MathF.Sqrt(mode)),
                0.6f / MathF.Sqrt(mode)
            );
        return clang;
    }

    /// <summary>Noise that starts bright and darkens as it dies: the body of a shot or a blast.</summary>
    public static Wave Roar(float bright, float dark, float decay, int seed) =>
        Wave.Noise(decay * 6, seed).LowPass(Wave.Glide(bright, dark, decay / 3)).Driven(3).Struck(decay, 0.002f);

    public static Wave Whoosh(float seconds, float from, float to, int seed = 1) =>
        Wave.Noise(seconds, seed)
            .BandPass(time => from * MathF.Pow(to / from, time / seconds), 2)
            .Faded(seconds * 0.4f, seconds * 0.6f);

    /// <summary>Many small sounds that thin out and grow faint: debris, splinters, coins. Each is given a size from 0 to 1.</summary>
    public static Wave Scatter(float seconds, int count, int seed, Func<float, Wave> piece)
    {
        var random = new Random(seed);
        var all = new Wave(seconds);
        for (var i = 0; i < count; i++)
        {
            var late = MathF.Pow(random.NextSingle(), 1.6f);
            all.With(
                piece(random.NextSingle()),
                (1 - late * 0.85f) * (0.4f + random.NextSingle()),
                late * seconds * 0.8f
            );
        }
        return all.Faded(0.001f, seconds / 5);
    }

    /// <summary>Notes such as "C5 E5 G5", one after another on an instrument.</summary>
    public static Wave Run(Instrument instrument, string notes, float step, float lastHeld)
    {
        var names = notes.Split(' ');
        var run = new Wave(names.Length * step + lastHeld + 0.5f);
        foreach (var (index, name) in names.Index())
            run.With(
                instrument(Pitches.Hertz(Pitches.Parse(name)), index == names.Length - 1 ? lastHeld : step),
                1,
                index * step
            );
        return run.InRoom(0.35f, 1.1f);
    }
}
