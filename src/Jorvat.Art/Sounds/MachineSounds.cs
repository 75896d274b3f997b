using static Jorvat.Art.Sounds.Foley;

namespace Jorvat.Art.Sounds;

/// <summary>A diesel, its tracks and its turret motor. A loop holds a whole number of every beat in it.</summary>
static class MachineSounds
{
    const float LoopSeconds = 3;

    /// <summary>Time for the last beat of a loop to ring out.</summary>
    const float Tail = 0.3f;

    /// <summary>No two cylinders fire equally hard, and that is what makes an engine throb.</summary>
    static readonly float[] Cylinders = [1, 0.62f, 0.85f, 0.55f, 0.95f, 0.7f];

    public static Dictionary<string, Func<Wave>> All =>
        new()
        {
            ["Idle"] = () => Diesel(LoopSeconds, _ => 24, 650).Looped(LoopSeconds).AsLoudAs(0.06f),
            ["Acceleration"] = () => Diesel(2.2f, Wave.Glide(24, 62, 0.45f), 1500).Faded(0.03f, 1.5f).AsLoudAs(0.11f),
            ["Tracks"] = () => Rolling(LoopSeconds, firings: 54, links: 13).Looped(LoopSeconds).AsLoudAs(0.085f),
            ["Reverse"] = Reverse,
            ["TurretMotor"] = TurretMotor,
        };

    static Wave Diesel(float seconds, Func<float, float> firingsPerSecond, float brightness)
    {
        var engine = new Wave(seconds + Tail);
        var firing = 0;
        for (float time = 0; time < seconds - 0.002f; time += 1 / firingsPerSecond(time))
        {
            var strength = Cylinders[firing++ % Cylinders.Length];
            engine
                .With(Wave.Tone(0.09f, 72, Timbre.Mellow).Struck(0.016f, 0.002f), strength, time)
                .With(Wave.Noise(0.07f, firing).LowPass(brightness).Struck(0.012f), strength * 0.8f, time)
                .With(Knock(2100, 0.003f, firing), 0.07f, time);
        }
        return engine.Driven(1.6f).HighPass(35);
    }

    /// <summary>The running gear and the engine that drives it.</summary>
    static Wave Rolling(float seconds, float firings, int links)
    {
        var rolling = Diesel(seconds, _ => firings, 1100).Peaking(1);
        var random = new Random(links);
        for (var link = 0; link < links * seconds * 2; link++)
        {
            var time = (link + random.NextSingle() * 0.25f) / (links * 2);
            rolling.With(Clang(330 + random.NextSingle() * 260, 0.016f), link % 2 == 0 ? 0.55f : 0.28f, time);
        }
        return rolling;
    }

    /// <summary>Played once for each stretch backwards, so it lasts longer than any.</summary>
    static Wave Reverse()
    {
        const int repeats = 10;
        var loop = Rolling(LoopSeconds, firings: 44, links: 9).Looped(LoopSeconds);
        loop.With(Wave.Tone(LoopSeconds, 520, Timbre.Hollow), 0.05f);
        var reverse = new Wave(LoopSeconds * repeats);
        for (var i = 0; i < repeats; i++)
            reverse.Add(loop, 1, i * loop.Samples.Length);
        return reverse.Faded(0.01f, 2).AsLoudAs(0.08f);
    }

    static Wave TurretMotor() =>
        Wave.Tone(1, time => 150 + 2 * MathF.Sin(time * MathF.Tau * 5), Timbre.Mellow)
            .With(Wave.Tone(1, 610), 0.2f)
            .With(Wave.Noise(1.2f, 8).BandPass(1100, 2).CrossFaded(0.2f), 0.9f)
            .Shaped(time => 1 + 0.25f * MathF.Sin(time * MathF.Tau * 22))
            .AsLoudAs(0.022f);
}
