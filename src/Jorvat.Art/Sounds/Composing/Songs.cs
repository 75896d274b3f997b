/*
 * Holds the songs as data that Arrangement reads character by character. A Groove is one bar of
 * accompaniment, repeated under each chord; a Strain pairs chords with a tune. Nothing here checks
 * the strings: patterns should be 16 characters long, Figure and Bass must open with a digit, and
 * a strain needs eight chords and eight bars of tune.
 */
namespace Jorvat.Art.Sounds;

/// <summary>The game's music: two easy pieces for the hangar and three marches for battle.</summary>
static class Songs
{
    /// <summary>
    /// The figure moves in eighths: over G, "0.2.3.4." gives pitches 55, 62, 67 and 71, that is
    /// root, fifth, root and third in the next octave. The snare plays softly on the second and
    /// fourth beats, at 0.45 * 0.6 / 2 = 0.135.
    /// </summary>
    static readonly Song.Groove Stroll = new(
        Instruments.Guitar,
        Figure: "0.2.3.4.2.3.4.3.",
        Bass: "0.....0.2.....0.",
        Kick: "X.....x.X.......",
        Snare: "....x.......x...",
        Shaker: "x.X.x.X.x.X.x.Xx",
        DrumLevel: 0.6f
    );
    /// <summary>
    /// The figure's notes last 3, 3, 2, 3, 3 and 2 steps, which pulls against the four even beats.
    /// In the bass, "3" is the root an octave up and leads into the next bar.
    /// </summary>
    static readonly Song.Groove Tinker = new(
        Instruments.Guitar,
        Figure: "0..2..3.1..2..4.",
        Bass: "0..0..2.0...2.3.",
        Kick: "X..x....X.x.....",
        Snare: "....x.......x..x",
        Shaker: "X.xxX.x.X.xxX.x.",
        DrumLevel: 0.65f
    );
    /// <summary>
    /// Three beats of the figure are an eighth and two sixteenths, and the last is two eighths. The
    /// kick is loud on all four beats, while the shaker is loud halfway between them.
    /// </summary>
    static readonly Song.Groove March = new(
        Instruments.ShortStrings,
        Figure: "0.002.000.002.1.",
        Bass: "0.0.0.0.0.0.2.3.",
        Kick: "X...X...X...X.x.",
        Snare: "....X..x.x..X.xx",
        Shaker: "x.X.x.X.x.X.x.X.",
        DrumLevel: 1
    );
    /// <summary>
    /// The bass falls on steps 0, 3, 6, 8, 11 and 14, and the kick strikes on the same ones, so
    /// change both together. The figure starts from the upper root and ends the bar on the lower:
    /// over Em, "3" is 64 and "0" is 52.
    /// </summary>
    static readonly Song.Groove Gallop = new(
        Instruments.ShortStrings,
        Figure: "3.232.123.232.10",
        Bass: "0..0..0.0..0..2.",
        Kick: "X..X..x.X..X..x.",
        Snare: "....X.......X..x",
        Shaker: "X.xxX.xxX.xxX.xx",
        DrumLevel: 1
    );

    /// <summary>
    /// In each bar of a tune the lengths add up to eight, rests included, as in "A4:6 -:2". A
    /// shorter bar would pull all later notes ahead of their chords, since bar marks are only
    /// separators. The "|" at the end of a string's first half is needed too: without it the last
    /// note would run into the first of the second half. ColdFront copies March with its own figure
    /// and bass, which leaves IronMarch's groove as it was.
    /// </summary>
    public static Song[] All =>
        [
            new(
                "LateSun",
                98,
                Stroll,
                Instruments.Flute,
                new(
                    "G D Em C G D C D",
                    "B4:3 A4:1 G4:2 D5:2 | A4:4 F#4:2 A4:2 | G4:3 A4:1 B4:2 E5:2 | E5:4 D5:2 C5:2 |"
                        + "B4:3 C5:1 D5:2 G5:2 | F#5:3 E5:1 D5:2 A4:2 | C5:2 E5:2 D5:2 C5:2 | A4:6 -:2"
                ),
                new(
                    "C D Bm Em Am C D D",
                    "E5:3 D5:1 C5:2 G4:2 | F#4:2 A4:2 D5:4 | D5:3 C5:1 B4:2 F#4:2 | G4:2 B4:2 E5:4 |"
                        + "C5:3 B4:1 A4:2 E5:2 | G5:3 E5:1 C5:4 | D5:2 E5:2 F#5:2 A5:2 | F#5:4 D5:2 -:2"
                )
            ),
            new(
                "Workshop",
                106,
                Tinker,
                Instruments.Bell,
                new(
                    "Dm F C G Dm F Am Am",
                    "D5:2 F5:1 E5:1 D5:2 A4:2 | C5:3 A4:1 F4:4 | G4:2 C5:1 D5:1 E5:2 G5:2 | D5:3 B4:1 G4:4 |"
                        + "A4:2 D5:1 E5:1 F5:2 A5:2 | A5:2 G5:1 F5:1 C5:4 | E5:3 D5:1 C5:2 E5:2 | A4:6 -:2"
                ),
                new(
                    "Bb F Gm Dm Bb F C C",
                    "F5:4 D5:2 Bb4:2 | C5:4 A4:2 C5:2 | D5:3 C5:1 Bb4:2 G4:2 | A4:6 -:2 |"
                        + "Bb4:2 D5:2 F5:3 G5:1 | A5:4 F5:2 C5:2 | G5:3 F5:1 E5:2 C5:2 | E5:6 -:2"
                )
            ),
            new(
                "IronMarch",
                126,
                March,
                Instruments.Horn,
                new(
                    "Dm Dm Bb C Dm Dm Gm A",
                    "D4:3 D4:1 A4:4 | G4:1 F4:1 E4:1 F4:1 D4:4 | F4:3 F4:1 Bb4:4 | A4:1 G4:1 F4:1 G4:1 E4:4 |"
                        + "D4:3 F4:1 A4:2 D5:2 | C5:1 A4:1 F4:1 G4:1 A4:4 | Bb4:3 A4:1 G4:2 D4:2 | E4:2 A4:2 C#5:4"
                ),
                new(
                    "Bb F Gm Dm Bb C A A",
                    "D5:6 Bb4:2 | C5:4 A4:4 | Bb4:3 C5:1 D5:2 G4:2 | A4:6 -:2 |"
                        + "F4:2 Bb4:2 D5:2 F5:2 | E5:4 C5:2 G4:2 | A4:3 B4:1 C#5:2 E5:2 | A4:6 -:2"
                )
            ),
            new(
                "DustRoad",
                134,
                Gallop,
                Instruments.Horn,
                new(
                    "Em C G D Em C Am B",
                    "E4:1 G4:1 B4:3 A4:1 G4:2 | E4:3 G4:1 C5:4 | B4:1 C5:1 D5:3 B4:1 G4:2 | A4:3 F#4:1 D4:4 |"
                        + "E4:1 G4:1 B4:3 D5:1 E5:2 | E5:3 D5:1 C5:2 G4:2 | A4:2 C5:2 B4:1 A4:1 G4:2 | F#4:4 B4:4"
                ),
                new(
                    "Am Em C G Am Em B B",
                    "C5:4 E5:4 | B4:6 G4:2 | G4:2 C5:2 E5:3 D5:1 | D5:6 -:2 |"
                        + "E5:3 D5:1 C5:2 A4:2 | B4:3 A4:1 G4:2 E4:2 | F#4:2 B4:2 D#5:2 F#5:2 | B4:6 -:2"
                )
            ),
            new(
                "ColdFront",
                116,
                March with
                {
                    Figure = "0.123.120.123.42",
                    Bass = "0.....0.0...0.2.",
                },
                Instruments.Horn,
                new(
                    "Cm Ab Eb Bb Cm Ab Fm G",
                    "G4:4 C5:3 D5:1 | Eb5:4 C5:4 | Bb4:3 G4:1 Eb4:2 G4:2 | F4:6 -:2 |"
                        + "G4:2 C5:2 Eb5:3 D5:1 | C5:3 Bb4:1 Ab4:4 | Ab4:2 C5:2 F5:2 C5:2 | D5:4 B4:4"
                ),
                new(
                    "Ab Bb Gm Cm Fm Cm G G",
                    "C5:2 Eb5:2 Ab4:4 | D5:2 F5:2 Bb4:4 | D5:3 C5:1 Bb4:2 G4:2 | C5:6 -:2 |"
                        + "F4:2 Ab4:2 C5:3 Bb4:1 | G4:3 F4:1 Eb4:2 G4:2 | D4:2 G4:2 B4:2 D5:2 | G4:6 -:2"
                )
            ),
        ];
}
