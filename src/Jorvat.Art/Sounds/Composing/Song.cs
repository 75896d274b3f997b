namespace Jorvat.Art.Sounds;

/// <summary>A piece of music: two themes, the way they are accompanied, and who plays the tune.</summary>
sealed record Song(
    string Name,
    float BeatsPerMinute,
    Song.Groove Backing,
    Instrument Lead,
    Song.Strain Verse,
    Song.Strain Bridge
)
{
    /// <param name="Chords">One for each bar.</param>
    /// <param name="Tune">Bars between "|"; each note with its length in eighths, "-" for a rest.</param>
    public sealed record Strain(string Chords, string Tune);

    /// <summary>
    /// One bar in sixteenths. Digits count up the chord's notes from 0, and a note lasts until the next; "X" is a loud
    /// stroke and "x" a soft one.
    /// </summary>
    public sealed record Groove(
        Instrument Figures,
        string Figure,
        string Bass,
        string Kick,
        string Snare,
        string Shaker,
        float DrumLevel
    );
}
