/*
 * Synthesises the battle sounds by layering Foley strokes and noise into waves. All maps each name
 * to a function, so nothing is rendered until a caller invokes one. The recipes add their layers
 * first, then distort or add room, and set the final level last, because that level has to apply
 * to the finished mix. Shot, Blast and the scatter helpers hold what several entries share.
 */
using static Jorvat.Art.Sounds.Foley;

namespace Jorvat.Art.Sounds;

/// <summary>Guns, hits, blasts, things that break, and the air over the field.</summary>
static class BattleSounds
{
    /// <summary>
    /// Each read builds a new dictionary. Entries are assigned by index, so a repeated name would
    /// silently replace the earlier one. Where Peaking comes twice, as in Respawn, the first gives
    /// the tune a known peak, so that the whoosh's 0.6 is a true ratio to it.
    /// </summary>
    public static Dictionary<string, Func<Wave>> All =>
        new()
        {
            ["ShotLight"] = () => Shot(weight: 0.7f),
            ["Shot"] = () => Shot(weight: 1),
            ["ShotHeavy"] = () => Shot(weight: 1.35f),
            ["Explosion"] = () => Blast(0.55f).With(Wreckage(2, 16), 0.22f, 0.35f).Peaking(0.95f),
            ["MineBlast"] = () => Blast(0.3f).With(Rubble(1.2f, 50), 0.2f, 0.25f).Peaking(0.95f),
            ["ArmourHit"] = () =>
                new Wave(1.2f)
                    .With(Clang(310, 0.14f))
                    .With(Thump(80, 0.06f), 0.9f)
                    .With(Roar(6000, 500, 0.08f, 4), 0.8f)
                    .Driven(1.8f)
                    .InRoom(0.3f, 1)
                    .Peaking(0.85f),
            ["ShellBurst"] = () =>
                new Wave(1)
                    .With(Roar(4200, 300, 0.11f, 6))
                    .With(Thump(66, 0.07f))
                    .With(Rubble(0.8f, 22), 0.25f, 0.1f)
                    .InRoom(0.25f, 1)
                    .Peaking(0.65f),
            ["Collision"] = () =>
                new Wave(0.8f)
                    .With(Thump(62, 0.08f))
                    .With(Clang(140, 0.11f), 0.7f)
                    .With(Wreckage(0.4f, 6), 0.3f)
                    .Driven(1.5f)
                    .Peaking(0.6f),
            ["TreeFall"] = () =>
                new Wave(1.8f)
                    .With(Splinters(0.5f, 26))
                    .With(Whoosh(1.1f, 3800, 1500), 0.35f, 0.25f)
                    .With(Thump(70, 0.09f), 0.7f, 1.1f)
                    .Peaking(0.65f),
            ["WoodCrash"] = () => new Wave(0.9f).With(Splinters(0.8f, 34)).With(Thump(105, 0.05f), 0.7f).Peaking(0.65f),
            ["StoneCrash"] = () =>
                new Wave(1.2f).With(Rubble(1.2f, 70)).With(Roar(1500, 250, 0.14f, 9), 0.7f).Peaking(0.65f),
            ["Reloading"] = () =>
                new Wave(0.6f)
                    .With(Whoosh(0.14f, 900, 2400), 0.3f)
                    .With(Clang(620, 0.025f), 0.7f, 0.1f)
                    .With(Clang(340, 0.05f), 1, 0.24f)
                    .With(Thump(120, 0.03f), 0.7f, 0.24f)
                    .Peaking(0.8f),
            ["Respawn"] = () =>
                Run(Instruments.Horn, "G3 D4", 0.16f, 0.4f)
                    .Peaking(1)
                    .With(Whoosh(0.7f, 200, 2600), 0.6f)
                    .Peaking(0.5f),
            ["Shield"] = () =>
                Wave.Tone(0.9f, Wave.Glide(110, 440, 0.2f), Timbre.Hollow)
                    .Faded(0.08f, 0.6f)
                    .With(Whoosh(0.6f, 500, 5000), 0.6f)
                    .InRoom(0.5f, 1)
                    .Peaking(0.5f),
            ["MinePlaced"] = () =>
                new Wave(0.55f)
                    .With(Clang(280, 0.04f))
                    .With(Wave.Tone(0.08f, 1568).Faded(0.004f, 0.02f), 0.4f, 0.3f)
                    .Peaking(0.6f),
            ["Wind"] = Wind,
            ["Bird"] = () => Bird(3300, 4, 0.13f),
            ["OtherBird"] = () => Bird(2300, 2, 0.3f),
        };

    /// <summary>
    /// Weight lowers the pitches and lengthens the sound, but leaves the final peak alone. At 1.35
    /// the wave lasts about 2.57 seconds with a thump near 50 hertz; at 0.7 it lasts 1.33 seconds
    /// with one near 69. The second roar comes after Driven, so it is not distorted along with the
    /// crack.
    /// </summary>
    static Wave Shot(float weight) =>
        new Wave(1.9f * weight)
            .With(Knock(2400 / weight, 0.012f), 0.9f)
            .With(Roar(7000, 420 / weight, 0.15f * weight, 2))
            .With(Thump(58 / MathF.Sqrt(weight), 0.11f * weight))
            .Driven(2.6f)
            .With(Roar(900, 160, 0.28f * weight, 3), 0.2f, 0.17f)
            .InRoom(0.4f, 1.7f)
            .Peaking(0.92f);

    /// <summary>
    /// Lengths follow from the decay: 0.55 gives 3.3 seconds, with the second roar entering at
    /// about 0.18. Callers add debris afterwards, so it stays out of the distortion, and it must
    /// fit that length: MineBlast lasts 1.8 seconds and its rubble ends near 1.45.
    /// </summary>
    static Wave Blast(float decay) =>
        new Wave(decay * 6)
            .With(Roar(6500, 260, decay, 5))
            .With(Thump(42, decay / 2), 0.9f)
            .With(Roar(3000, 180, decay * 0.7f, 7), 0.6f, decay / 3)
            .Driven(2.4f)
            .HighPass(25)
            .InRoom(0.4f, 2.2f)
            .Peaking(1);

    /// <summary>
    /// Size moves the pitch and also picks the knock's third argument, so that stones differ: 0.5
    /// gives 1600 hertz and 49.
    /// </summary>
    static Wave Rubble(float seconds, int count) =>
        Scatter(seconds, count, 11, size => Knock(500 + size * 2200, 0.012f, (int)(size * 99)));

    /// <summary>
    /// The knock is brought to a peak of 1 before the thump joins, which makes 0.7 a fixed ratio
    /// whatever the size.
    /// </summary>
    static Wave Splinters(float seconds, int count) =>
        Scatter(
            seconds,
            count,
            12,
            size =>
                Knock(900 + size * 1800, 0.008f, (int)(size * 99))
                    .Peaking(1)
                    .With(Thump(190 + size * 260, 0.008f), 0.7f)
        );

    static Wave Wreckage(float seconds, int count) =>
        Scatter(seconds, count, 13, size => Clang(240 + size * 700, 0.05f));

    /// <summary>
    /// The gusts must fit the loop. Their periods of 6 and 2.4 seconds make 2 and 5 whole turns in
    /// 12 seconds, so seconds 12 to 14 gust just like 0 to 2, and the two-second crossfade joins
    /// matching wind. Change the length, fade or periods only together.
    /// </summary>
    static Wave Wind()
    {
        return Wave.Noise(14, 21)
            .BandPass(time => 260 + Gust(time) * 420, 1.1f)
            .LowPass(1800)
            .Shaped(time => 0.4f + Gust(time))
            .CrossFaded(2)
            .AsLoudAs(0.022f);

        // Stays within 0 and 1, since the swings of 0.3 and 0.2 add up to the offset of 0.5. That
        // keeps the filter between 260 and 680 hertz and the level between 0.4 and 1.4.
        static float Gust(float time) =>
            0.5f + 0.3f * MathF.Sin(time * MathF.Tau / 6) + 0.2f * MathF.Sin(time * MathF.Tau / 2.4f);
    }

    /// <summary>
    /// Each call drops from 1.35 times the pitch, and ends 110 hertz lower than the one before: for
    /// 3300 and four calls the ends are 3300, 3190, 3080 and 2970. A tone fills 0.7 of its gap,
    /// which leaves silence between calls.
    /// </summary>
    static Wave Bird(float hertz, int calls, float gap)
    {
        // The extra 0.6 seconds leaves space after the last call for the room to ring.
        var song = new Wave(calls * gap + 0.6f);
        for (var call = 0; call < calls; call++)
            song.With(
                Wave.Tone(gap * 0.7f, Wave.Glide(hertz * 1.35f, hertz - call * 110, gap / 5)).Faded(0.015f, gap / 3),
                1,
                call * gap
            );
        return song.InRoom(0.6f, 1.2f).Peaking(0.06f);
    }
}
