/*
 * Draws the pictures for lessons and hints at the controls. Paint registers a callback for each
 * sprite; Keys lays out a block of keys from rows of text and draws each with Cap, while Mouse
 * draws one body with an optional pressed button. The callbacks run later, when the sheet is
 * packed.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Keys, the mouse and the pointing hand that lessons and hints show.</summary>
static class LessonSprites
{
    /// <summary>
    /// Side of the square cell that one key takes, its margin included.
    /// </summary>
    const float Pitch = 64;

    public static void Paint(SpriteSheet sheet)
    {
        sheet.Add(TutorPortrait.Name, TutorPortrait.Width, TutorPortrait.Height, TutorPortrait.Paint, density: 1);
        // The cap starts 3 units in and its corners have radius 10, so they end at 13, within the
        // rim of 18 that is not stretched.
        sheet.Add("key", Pitch, Pitch, c => Cap(c, 0, 0), border: 18);
        // The leading space leaves the first cell empty, which puts W above S.
        sheet.Add("wasdBtns", 3 * Pitch, 2 * Pitch, c => Keys(c, " W", "ASD"));
        sheet.Add("arrowBtns", 3 * Pitch, 2 * Pitch, c => Keys(c, " ^", "<v>"));
        sheet.Add("qeBtns", 2 * Pitch, Pitch, c => Keys(c, "QE"));
        sheet.Add("zxBtns", 2 * Pitch, Pitch, c => Keys(c, "ZX"));
        sheet.Add(
            "spaceBtn",
            4 * Pitch,
            Pitch,
            c => Cap(c, 0, 0, 4).Fill(Line(4, (98, 24), (98, 34), (158, 34), (158, 24)), "263444")
        );
        sheet.Add("mouse", 64, 96, c => Mouse(c, null));
        sheet.Add("mouse_left", 64, 96, c => Mouse(c, 0));
        sheet.Add("mouse_right", 64, 96, c => Mouse(c, 32));
        // Fingers and palm are joined before Solid, so that the dark rim and the bevel follow the
        // whole hand and do not part the fingers.
        sheet.Add(
            "hand",
            96,
            96,
            c =>
                c.Solid(
                    Line(15, (38, 12), (38, 60))
                        + Line(14, (52, 40), (52, 60))
                        + Line(14, (65, 44), (65, 60))
                        + Line(13, (77, 50), (77, 64))
                        + Line(15, (17, 54), (38, 78))
                        + Box(31, 54, 52.5f, 36, 15),
                    "FFFFFF D5DEE6"
                )
        );
        sheet.Add(
            "arrow",
            96,
            96,
            c =>
                c.Solid(
                    Polygon((48, 7), (87, 50), (63, 50), (63, 88), (33, 88), (33, 50), (9, 50)).Grow(1),
                    Inks.Gold,
                    3
                )
        );
    }

    static void Keys(Canvas c, params string[] rows)
    {
        for (var row = 0; row < rows.Length; row++)
        for (var column = 0; column < rows[row].Length; column++)
        {
            var key = rows[row][column];
            float x = column * Pitch,
                y = row * Pitch;
            // The place in "^>v<" is the number of clockwise quarter turns from up: '<' is at 3
            // and turns by 270 degrees. A small v is therefore an arrow, while other characters
            // give -1 and are drawn as text. The mark sits at y 28, near the middle of the key's
            // face (5 to 52), not of the cell.
            if (key != ' ')
                Cap(c, x, y)
                    .Fill(
                        "^>v<".IndexOf(key) is >= 0 and var turns
                            ? Icon(0xf062, x + 32, y + 28, 24).Turn(90 * turns)
                            : Text($"{key}", x + 32, y + 28, 32),
                        "263444"
                    );
        }
    }

    /// <summary>
    /// The face leaves 2 units of the cap free above but 9 below, which shows as the front of a
    /// raised key. A wide key stretches both boxes by whole cells.
    /// </summary>
    static Canvas Cap(Canvas c, float x, float y, int keys = 1) =>
        c.Outlined(Box(x + 3, y + 3, keys * Pitch - 6, Pitch - 6, 10), "B4C0CC 7E8C9C")
            .Fill(Box(x + 6, y + 5, keys * Pitch - 12, Pitch - 17, 8), "FFFFFF DCE4EC");

    static void Mouse(Canvas c, float? pressedSide)
    {
        var body = Box(6, 5, 52, 86, 25);
        c.Solid(body, Inks.Silver);
        // Null means that no button is pressed; 0 is a real value, the left half. Overlapping with
        // the body keeps the gold inside its round corner.
        if (pressedSide is { } x)
            c.Fill(body & Box(x, 0, 32, 42), Inks.Gold);
        c.Fill(body & (Box(31, 0, 2, 42) + Box(0, 41, 64, 2)), Inks.Night).Outlined(Box(28, 15, 8, 17, 4), Inks.Steel);
    }
}
