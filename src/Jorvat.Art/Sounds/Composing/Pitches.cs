namespace Jorvat.Art.Sounds;

/// <summary>Notes as numbers of semitones, with middle C at 60.</summary>
static class Pitches
{
    const string Letters = "C D EF G A B";

    public static float Hertz(int pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12f);

    /// <summary>Such as "C4", "F#5" or "Bb3".</summary>
    public static int Parse(string note) => Semitone(note) + 12 * (note[^1] - '0' + 1);

    /// <summary>The root, third and fifth above C of a chord such as "G", "Bb" or "F#m".</summary>
    public static int[] Chord(string name)
    {
        var root = Semitone(name);
        return [root, root + (name.EndsWith('m') ? 3 : 4), root + 7];
    }

    /// <summary>The same note in the octave that starts at the lowest pitch.</summary>
    public static int Above(int lowest, int pitch) => lowest + ((pitch - lowest) % 12 + 12) % 12;

    static int Semitone(string name) =>
        Letters.IndexOf(name[0])
        + name.ElementAtOrDefault(1) switch
        {
            '#' => 1,
            'b' => -1,
            _ => 0,
        };
}
