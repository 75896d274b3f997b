/*
 * Synthesises the interface sounds from bell and horn runs, Foley strokes and short clicks. All
 * maps names to functions that render on demand, and the helpers below supply the parts. Most
 * helpers return unlevelled waves, so the entries finish them with Peaking; Fanfare, Ratchet and
 * WheelLoop set their own level.
 */
using static Jorvat.Art.Sounds.Foley;

namespace Jorvat.Art.Sounds;

/// <summary>The sounds of buttons, shops and rewards. The tuned ones are all in G major, like the hangar's music.</summary>
static class InterfaceSounds
{
    /// <summary>
    /// Pair's order carries meaning: Next rises from 587 to 880 hertz, and Back falls from 740 to
    /// 494.
    /// </summary>
    public static Dictionary<string, Func<Wave>> All =>
        new()
        {
            ["ButtonClick"] = () => Click(784).Peaking(0.45f),
            ["SmallArrow"] = () => Click(1175).Peaking(0.32f),
            ["CheckBox"] = () => Pair(Click(988), Click(1480), 0.04f).Peaking(0.36f),
            ["Next"] = () => Pair(Click(587), Click(880), 0.055f).Peaking(0.45f),
            ["Back"] = () => Pair(Click(740), Click(494), 0.055f).Peaking(0.42f),
            ["TimerTick"] = () => Beep(988, 0.1f).Peaking(0.35f),
            ["ChatMessage"] = () => Run(Instruments.Bell, "D5 A5", 0.07f, 0.1f).Peaking(0.35f),
            ["Pickup"] = () =>
                Run(Instruments.Bell, "G5 B5 D6 G6", 0.05f, 0.2f).With(Whoosh(0.3f, 900, 5000), 0.4f).Peaking(0.7f),
            ["Buying"] = () => Run(Instruments.Bell, "D6 G6", 0.09f, 0.3f).With(Coins(0.6f, 12), 0.8f).Peaking(0.6f),
            ["BuyingConsumables"] = () =>
                new Wave(0.7f)
                    .With(Thump(110, 0.05f))
                    .With(Knock(600, 0.03f))
                    .With(Coins(0.5f, 7), 0.6f, 0.1f)
                    .Peaking(0.6f),
            ["Reward"] = () =>
                Run(Instruments.Bell, "G5 B5 D6 B5 D6 G6", 0.08f, 0.5f)
                    .With(Coins(1.1f, 26), 0.7f, 0.1f)
                    .Peaking(0.65f),
            ["ModuleInstall"] = Ratchet,
            ["VehicleSelect"] = () =>
                new Wave(0.9f)
                    .With(Whoosh(0.22f, 300, 1200), 0.4f)
                    .With(Thump(70, 0.09f), 1, 0.16f)
                    .With(Clang(210, 0.09f), 0.6f, 0.16f)
                    .InRoom(0.4f, 0.9f)
                    .Peaking(0.6f),
            ["DecalSelect"] = () => Wave.Noise(0.34f, 3).BandPass(5200, 1.2f).Faded(0.02f, 0.2f).Peaking(0.28f),
            ["MapSelect"] = () => Whoosh(0.26f, 700, 3200).Peaking(0.5f).With(Click(587), 1, 0.13f).Peaking(0.45f),
            ["ToBattle"] = () => Fanfare("D4 D4 G4", 0.13f, 0.45f),
            ["ToTeamBattle"] = () => Fanfare("D4 G4 B4 D5", 0.11f, 0.4f),
            ["WheelSpin"] = () => Whoosh(0.6f, 250, 2400).Peaking(0.6f).With(Clang(330, 0.06f)).Peaking(0.55f),
            ["WheelLoop"] = WheelLoop,
            ["WheelStop"] = () => Run(Instruments.Bell, "G5", 0, 0.4f).With(Thump(120, 0.05f)).Peaking(0.55f),
            ["WheelWin"] = () => Run(Instruments.Bell, "D5 G5 B5 D6 G6 B6", 0.07f, 0.7f).Peaking(0.6f),
        };

    /// <summary>
    /// The knock follows the pitch at three times its frequency, 2352 for 784, while the thump
    /// stays at 170 so that all clicks share one body.
    /// </summary>
    static Wave Click(float hertz) =>
        new Wave(0.12f)
            .With(Wave.Tone(0.12f, hertz, Timbre.Mellow).Struck(0.018f))
            .With(Knock(hertz * 3, 0.003f), 0.6f)
            .With(Thump(170, 0.012f), 0.5f);

    static Wave Beep(float hertz, float seconds) => Wave.Tone(seconds, hertz, Timbre.Hollow).Faded(0.004f, seconds / 2);

    /// <summary>
    /// The length counts only the gap and the second sound, so the first must end by then: two
    /// clicks of 0.12 seconds with a gap of 0.04 make 0.16.
    /// </summary>
    static Wave Pair(Wave first, Wave second, float gap) =>
        new Wave(gap + second.Seconds).With(first, 0.8f).With(second, 1, gap);

    static Wave Coins(float seconds, int count) =>
        Scatter(seconds, count, count, size => Clang(1900 + size * 700, 0.035f));

    static Wave Fanfare(string notes, float step, float lastHeld)
    {
        // The start of the last note, counted from the spaces: "D4 D4 G4" with a step of 0.13
        // gives 0.26, where tom and cymbal land. Notes must therefore be split by single spaces.
        var last = notes.Count(' ') * step;
        // The horns are levelled first, so the drum levels are ratios to them.
        return Run(Instruments.Horn, notes, step, lastHeld)
            .Peaking(1)
            .With(Drums.Snare(), 0.35f)
            .With(Drums.Tom(), 0.6f, last)
            .With(Drums.Cymbal(), 0.2f, last)
            .Faded(0.001f, 0.3f)
            .Peaking(0.7f);
    }

    /// <summary>
    /// Nine clicks in two groups, then a heavy clunk at 0.6 seconds. The integer division tooth / 5
    /// is 0 for the first five teeth and 1 for the rest, so the groups run from 0 to 0.18 and from
    /// 0.325 to 0.46 seconds.
    /// </summary>
    static Wave Ratchet()
    {
        var ratchet = new Wave(1.3f);
        for (var tooth = 0; tooth < 9; tooth++)
            ratchet.With(Clang(900 + tooth * 25, 0.012f), 0.45f, tooth * 0.045f + tooth / 5 * 0.1f);
        return ratchet
            .With(Clang(260, 0.12f), 0.9f, 0.6f)
            .With(Thump(85, 0.06f), 0.8f, 0.6f)
            .InRoom(0.35f, 0.9f)
            .Peaking(0.65f);
    }

    /// <summary>
    /// Twelve pegs spaced evenly over one second, so the gap across the seam equals the others. The
    /// three pitches repeat four times, so their order also carries on over it; a count not
    /// divisible by three would break that.
    /// </summary>
    static Wave WheelLoop()
    {
        // Longer than the loop, so that the last peg, at about 0.92 seconds, can ring out before
        // Looped cuts to one second.
        var loop = new Wave(1.2f);
        for (var peg = 0; peg < 12; peg++)
            loop.With(Knock(1500 + peg % 3 * 180, 0.007f, peg), 1, peg / 12f).With(Thump(240, 0.01f), 0.5f, peg / 12f);
        return loop.Looped(1).Peaking(0.4f);
    }
}
