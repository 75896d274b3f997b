/*
 * Renders a Song into a stereo AudioClip of four strains. Record places the strains on a grid of
 * sixteenth steps; Accompany and Sing read the song's strings and hand notes to Lay, which mixes
 * them into the left, right and hall tapes. Master then adds the reverberation, closes the loop
 * and sets the level. The tapes only accumulate and Master changes them in place, so an instance
 * serves for one Record.
 */
using Jorvat.Engine.Audio;

namespace Jorvat.Art.Sounds;

/// <summary>Plays a song through once, as a stereo loop: a bare verse, the verse, the bridge, and the verse in full.</summary>
sealed class Arrangement(Song song)
{
    const int StepsPerBar = 16;
    const int BarsPerStrain = 8;
    const int Bars = BarsPerStrain * 4;
    const float RingSeconds = 2.2f;
    const float Loudness = 0.19f;

    // The lowest pitch of each voice. Keeping within an octave of it makes the chords move by small steps.
    const int BassFloor = 33;
    const int FigureFloor = 50;
    const int StringsFloor = 55;

    /// <summary>
    /// Two dry sides and one mono send to the hall, which is heard only through its reverberation
    /// in Master.
    /// </summary>
    readonly Wave left = Tape(song),
        right = Tape(song),
        hall = Tape(song);
    readonly Wave kick = Drums.Kick(),
        snare = Drums.Snare(),
        shaker = Drums.Shaker(),
        tom = Drums.Tom(),
        cymbal = Drums.Cymbal();
    /// <summary>
    /// Rendered notes by instrument, pitch and length, since accompaniments repeat them constantly.
    /// The waves are shared, so they must only be read, as Lay does.
    /// </summary>
    readonly Dictionary<(Instrument, int Pitch, int Steps), Wave> notes = [];

    float StepSeconds => StepOf(song);

    public AudioClip Record()
    {
        Accompany(song.Verse, 0, isBare: true);
        // The bare verse holds steps 0 to 127, so these three strains start at 128, 256 and 384.
        foreach (var (index, strain) in new[] { song.Verse, song.Bridge, song.Verse }.Index())
        {
            var start = (index + 1) * BarsPerStrain * StepsPerBar;
            Accompany(strain, start, isBare: false);
            Sing(strain, start, song.Lead, 0, new(0.5f, 0.05f, 0.5f));
        }
        // Doubles the tune of the last verse an octave higher, softly and to the right.
        Sing(song.Verse, 3 * BarsPerStrain * StepsPerBar, Instruments.Bell, 12, new(0.16f, 0.45f, 0.7f));
        return Master();
    }

    /// <summary>
    /// A quarter of a beat: 60 / 4 = 15, so 120 beats a minute gives 0.125 seconds. It is static
    /// because the tapes' initialisers cannot use the instance property.
    /// </summary>
    static float StepOf(Song song) => 15 / song.BeatsPerMinute;

    /// <summary>
    /// Longer than the loop, so that late notes and the hall can ring past its end before Master
    /// folds the tape to length.
    /// </summary>
    static Wave Tape(Song song) => new(Bars * StepsPerBar * StepOf(song) + RingSeconds * 2);

    /// <summary>
    /// Chords must be split by single spaces, as an empty name would fail in Pitches, and number
    /// eight, because the tom fill is fixed to the eighth bar.
    /// </summary>
    void Accompany(Song.Strain strain, int start, bool isBare)
    {
        var groove = song.Backing;
        var drums = groove.DrumLevel;
        foreach (var (bar, name) in strain.Chords.Split(' ').Index())
        {
            var step = start + bar * StepsPerBar;
            var chord = Pitches.Chord(name);
            // The three voices stand at -0.7, 0 and 0.7, and each holds for the whole bar.
            foreach (var (voice, pitch) in chord.Index())
                Lay(
                    Note(Instruments.Strings, Pitches.Above(StringsFloor, pitch), StepsPerBar),
                    step,
                    new(0.15f, (voice - 1) * 0.7f, 0.7f)
                );
            Pick(groove.Bass, Instruments.Bass, chord, BassFloor, step, new(0.42f, 0, 0));
            Pick(groove.Figure, groove.Figures, chord, FigureFloor, step, new(0.3f, -0.4f, 0.4f));
            Beat(groove.Kick, kick, step, new(0.5f * drums, 0, 0));
            Beat(groove.Shaker, shaker, step, new(0.16f * drums, 0.45f, 0.1f));
            // In the bare verse the snare waits until the fifth bar.
            if (!isBare || bar >= BarsPerStrain / 2)
                Beat(groove.Snare, snare, step, new(0.45f * drums, -0.1f, 0.35f));
        }
        Beat("........x.x.XxXX", tom, start + (BarsPerStrain - 1) * StepsPerBar, new(0.3f * drums, 0.25f, 0.4f));
        Lay(cymbal, start, new(0.2f * drums, -0.3f, 0.3f));
    }

    void Sing(Song.Strain strain, int step, Instrument instrument, int transposed, Fader fader)
    {
        foreach (var note in strain.Tune.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            // The last character is a single digit of eighths, doubled into steps: "B4:3" is pitch
            // 71 for 6 steps. Rests move the step on too.
            var steps = (note[^1] - '0') * 2;
            if (note[0] != '-')
                Lay(Note(instrument, Pitches.Parse(note[..^2]) + transposed, steps), step, fader);
            step += steps;
        }
    }

    void Pick(string pattern, Instrument instrument, int[] chord, int floor, int step, Fader fader)
    {
        // Moves the whole chord by the root's shift, which keeps its shape. G is 7, 11, 14; above
        // the bass floor its root becomes 43, so the shift is 36.
        var shift = Pitches.Above(floor, chord[0]) - chord[0];
        for (int at = 0, held; at < pattern.Length; at += held)
        {
            // Counts the dots that follow, so a pattern must open with a digit. For a triad, "3"
            // divides into octave 1 and degree 0, the root an octave up.
            held = 1 + pattern.Skip(at + 1).TakeWhile(mark => mark == '.').Count();
            var (octave, degree) = Math.DivRem(pattern[at] - '0', chord.Length);
            var accented = fader with { Level = fader.Level * (at % 4 == 0 ? 1 : 0.78f) };
            Lay(Note(instrument, chord[degree] + shift + octave * 12, held), step + at, accented);
        }
    }

    void Beat(string pattern, Wave drum, int step, Fader fader)
    {
        foreach (var (at, mark) in pattern.Index())
            if (mark != '.')
                Lay(drum, step + at, mark == 'X' ? fader : fader with { Level = fader.Level / 2 });
    }

    Wave Note(Instrument instrument, int pitch, int steps) =>
        notes.GetValueOrDefault((instrument, pitch, steps))
        ?? (notes[(instrument, pitch, steps)] = instrument(Pitches.Hertz(pitch), steps * StepSeconds).Peaking(1));

    void Lay(Wave sound, int step, Fader fader)
    {
        // The step is multiplied out from zero, not summed note by note, so rounding does not
        // build up.
        var start = Wave.At((double)step * StepSeconds);
        // Square roots keep the power steady across the stereo field: in the middle each side gets
        // 0.71 of the level. Pan must stay within -1 and 1, or a root turns into NaN.
        left.Add(sound, fader.Level * MathF.Sqrt((1 - fader.Pan) / 2), start);
        right.Add(sound, fader.Level * MathF.Sqrt((1 + fader.Pan) / 2), start);
        hall.Add(sound, fader.Level * fader.Hall, start);
    }

    AudioClip Master()
    {
        var length = Bars * StepsPerBar * StepSeconds;
        left.Add(hall.Reverberation(RingSeconds), 0.6f, 0).Looped(length);
        right.Add(hall.Reverberation(RingSeconds, offset: 24), 0.6f, 0).Looped(length);
        // One gain, taken from the louder side, keeps the stereo balance.
        var gain = Loudness / MathF.Max(left.Loudness, right.Loudness);
        var samples = new short[left.Samples.Length * 2];
        // Interleaves left and right: samples 6 and 7 are both frame 3. Tanh stays within 1, so
        // with the 0.95 the cast to short cannot overflow.
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(
                MathF.Tanh((i % 2 == 0 ? left : right).Samples[i / 2] * gain) * 0.95f * short.MaxValue
            );
        return new(song.Name, samples, Wave.Rate, channels: 2);
    }

    /// <summary>How loud a part is, where it stands from -1 (left) to 1, and how much of it rings in the hall.</summary>
    readonly record struct Fader(float Level, float Pan, float Hall);
}
