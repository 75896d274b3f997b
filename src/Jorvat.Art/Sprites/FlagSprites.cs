/*
 * Paints flags of 48 by 32 from a table that maps a code to a painter. A painter starts with Rows,
 * Columns or Nordic, which cover the ground and return the canvas, and may then fill shapes over
 * it, so later calls lie on top. Paint registers a sprite under each code and finishes every flag
 * with the same shading and dark edge.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Simplified flags, named by lower-case country code; "xx" stands for any other country.</summary>
static class FlagSprites
{
    const float Width = 48,
        Height = 32;
    /// <summary>
    /// Colours that flags share, so a change here shows in each flag that uses the letter. Tones of
    /// a single flag are written out in the table.
    /// </summary>
    const string W = "F7F7F7",
        R = "D7263D",
        B = "1F4FA8",
        N = "16306B",
        S = "4FA3E0",
        G = "1E9150",
        Y = "FFD23C",
        K = "1B1B1F",
        O = "F58A2E",
        M = "962437";

    /// <summary>
    /// The key becomes the sprite's name as it stands. Since entries are set by index, a code
    /// written twice would not fail but keep the later painter. A colour repeated in a row makes
    /// one wider stripe: es lists R, Y, Y, R, which yields bands of 8, 16 and 8, and pt lists two G
    /// and three R for a split at 19.2 of 48.
    /// </summary>
    static readonly Dictionary<string, Action<Canvas>> Flags = new()
    {
        ["xx"] = c => Rows(c, "3A5068").Fill(Icon(0xf0ac, 24, 16, 22), "B0C0CC"),
        ["am"] = c => Rows(c, R, B, O),
        ["ar"] = c => Rows(c, S, W, S).Fill(Circle(24, 16, 3.5f), Y),
        ["at"] = c => Rows(c, R, W, R),
        ["au"] = c =>
            Rows(c, N)
                .Fill(
                    Box(0, 6, 24, 4)
                        + Box(10, 0, 4, 16)
                        + Star(12, 24, 5, 7)
                        + Star(36, 7, 3)
                        + Star(36, 25, 3)
                        + Star(30, 15, 3)
                        + Star(42, 13, 3),
                    W
                )
                .Fill(Box(0, 7, 24, 2) + Box(11, 0, 2, 16), R),
        ["az"] = c => Rows(c, S, R, G).Fill(Crescent(22, 16, 4.5f), W),
        ["be"] = c => Columns(c, K, Y, R),
        ["bg"] = c => Rows(c, W, G, R),
        ["br"] = c => Rows(c, G).Fill(Polygon((4, 16), (24, 3), (44, 16), (24, 29)), Y).Fill(Circle(24, 16, 7.5f), N),
        ["by"] = c => Rows(c, R, R, G).Fill(Box(0, 0, 6, Height), W).Fill(Box(2, 0, 2, Height), R),
        ["ca"] = c => Columns(c, R, W, W, R).Fill(Star(24, 15, 9, 7, 0.55f) + Box(23.3f, 16, 1.4f, 10), R),
        ["ch"] = c => Rows(c, R).Fill(Box(21, 6, 6, 20) + Box(14, 13, 20, 6), W),
        ["cl"] = c => Rows(c, W, R).Fill(Box(0, 0, 16, 16), B).Fill(Star(8, 8.5f, 5), W),
        ["cn"] = c =>
            Rows(c, R).Fill(Star(9, 9, 6) + Star(18, 3, 2) + Star(21, 7, 2) + Star(21, 12, 2) + Star(18, 16, 2), Y),
        ["co"] = c => Rows(c, Y, Y, B, R),
        ["cz"] = c => Rows(c, W, R).Fill(Polygon((0, 0), (24, 16), (0, 32)), B),
        ["de"] = c => Rows(c, K, R, Y),
        ["dk"] = c => Nordic(c, R, W),
        ["ee"] = c => Rows(c, S, K, W),
        ["eg"] = c => Rows(c, R, W, K).Fill(Circle(24, 16, 3.5f), Y),
        ["es"] = c => Rows(c, R, Y, Y, R).Fill(Box(11, 12, 6, 8, 2), M),
        ["fi"] = c => Nordic(c, W, B),
        ["fr"] = c => Columns(c, B, W, R),
        ["gb"] = c => Rows(c, N).Fill(Saltire(6), W).Fill(Saltire(2), R).Fill(Cross(24, 10), W).Fill(Cross(24, 6), R),
        ["ge"] = c =>
            Rows(c, W)
                .Fill(
                    Cross(24, 6)
                        + Star(10, 6.5f, 4, 4)
                        + Star(38, 6.5f, 4, 4)
                        + Star(10, 25.5f, 4, 4)
                        + Star(38, 25.5f, 4, 4),
                    R
                ),
        ["gr"] = c =>
            Rows(c, B, W, B, W, B, W, B, W, B)
                .Fill(Box(0, 0, 18, 17.8f), B)
                .Fill(Box(7.2f, 0, 3.6f, 17.8f) + Box(0, 7.1f, 18, 3.6f), W),
        ["hr"] = c => Rows(c, R, W, B).Fill(Box(20, 10, 8, 11, 2), R),
        ["hu"] = c => Rows(c, R, W, G),
        ["id"] = c => Rows(c, R, W),
        ["ie"] = c => Columns(c, G, W, O),
        ["il"] = c => Rows(c, W, B, W, W, W, W, B, W).Fill(Star(24, 16, 7, 6, 0.58f).Edge(1.3f), B),
        ["in"] = c => Rows(c, O, W, G).Fill(Circle(24, 16, 4.3f).Edge(1.3f), N),
        ["it"] = c => Columns(c, G, W, R),
        ["jp"] = c => Rows(c, W).Fill(Circle(24, 16, 9.5f), R),
        ["kg"] = c => Rows(c, R).Fill(Star(24, 16, 10, 16, 0.65f), Y),
        ["kr"] = c =>
            Rows(c, W)
                .Fill(Circle(24, 16, 8), B)
                .Fill(Circle(24, 16, 8) & Box(0, 0, Width, 16), R)
                .Fill(
                    Line(3, (7, 10), (11, 5))
                        + Line(3, (41, 10), (37, 5))
                        + Line(3, (7, 22), (11, 27))
                        + Line(3, (41, 22), (37, 27)),
                    K
                ),
        ["kz"] = c => Rows(c, S).Fill(Circle(25, 14, 5.5f) + Arc(25, 13, 10.5f, 2.5f, 115, 245) + Box(3, 2, 3, 28), Y),
        ["lt"] = c => Rows(c, Y, G, R),
        ["lv"] = c => Rows(c, M, M, W, M, M),
        ["md"] = c => Columns(c, B, Y, R).Fill(Box(21, 11, 6, 10, 2), M),
        ["mx"] = c => Columns(c, G, W, R).Fill(Circle(24, 16, 4), "8A6238"),
        ["nl"] = c => Rows(c, R, W, B),
        ["no"] = c => Nordic(c, R, W).Fill(Cross(17, 3.4f), N),
        ["pl"] = c => Rows(c, W, R),
        ["pt"] = c => Columns(c, G, G, R, R, R).Fill(Circle(19, 16, 6), Y).Fill(Box(16.5f, 12.5f, 5, 7, 2), W),
        ["ro"] = c => Columns(c, B, Y, R),
        ["rs"] = c => Rows(c, R, B, W).Fill(Box(12, 9, 8, 13, 3), M),
        ["ru"] = c => Rows(c, W, B, R),
        ["se"] = c => Nordic(c, B, Y),
        ["sk"] = c =>
            Rows(c, W, B, R)
                .Outlined(Box(10, 9, 10, 14, 4), R, 0.6f)
                .Fill(Box(14.2f, 11, 1.6f, 9) + Box(12, 13.5f, 6, 1.6f), W),
        ["th"] = c => Rows(c, R, W, N, N, W, R),
        ["tr"] = c => Rows(c, R).Fill(Crescent(18, 16, 8) + Star(28, 16, 4), W),
        ["ua"] = c => Rows(c, "2A6FD0", Y),
        ["us"] = c =>
            Rows(c, R, W, R, W, R, W, R, W, R)
                .Fill(Box(0, 0, 22, 17.8f), N)
                .Fill(
                    Enumerable
                        .Range(0, 12)
                        .Select(i => Circle(3.5f + i % 4 * 5, 4 + i / 4 * 5, 1.1f))
                        .Aggregate((a, b) => a + b),
                    W
                ),
        ["uz"] = c => Rows(c, S, W, G).Fill(Crescent(8, 5.3f, 4), W),
        ["vn"] = c => Rows(c, R).Fill(Star(24, 17, 10), Y),
    };

    public static void Paint(SpriteSheet sheet)
    {
        foreach (var (code, paint) in Flags)
            sheet.Add(
                code,
                Width,
                Height,
                c =>
                {
                    // The shading is translucent and must follow the painter, or the stripes would
                    // cover it.
                    paint(c);
                    c.Fill(c.Whole, "FFFFFF18 00000020").Fill(c.Whole.Edge(1), "00000050");
                }
            );
    }

    static Canvas Rows(Canvas c, params string[] colours)
    {
        // Each stripe starts at its share of the height but is a full height tall, so the next one
        // covers its rest and no gap opens between them. Three colours start at 0, 10.67 and
        // 21.33; of nine, five end at 17.78, which the 17.8 high corner fields of us and gr match.
        for (var i = 0; i < colours.Length; i++)
            c.Fill(Box(0, Height * i / colours.Length, Width, Height), colours[i]);
        return c;
    }

    static Canvas Columns(Canvas c, params string[] colours)
    {
        // As in Rows, but to the right: ca's four entries start at 0, 12, 24 and 36, so its two
        // white ones form a band of 24.
        for (var i = 0; i < colours.Length; i++)
            c.Fill(Box(Width * i / colours.Length, 0, Width, Height), colours[i]);
        return c;
    }

    /// <summary>
    /// The upright stands left of the middle, from 13.75 to 20.25. For no, a cross of 3.4 at the
    /// same x goes on top and leaves 1.55 of this one on either side.
    /// </summary>
    static Canvas Nordic(Canvas c, string ground, string cross) => Rows(c, ground).Fill(Cross(17, 6.5f), cross);

    /// <summary>
    /// Only the upright can be moved; the other bar stays at mid-height. Cross(24, 6) covers x 21
    /// to 27 and y 13 to 19, so gb's cross of 10 beneath it shows 2 on each side.
    /// </summary>
    static Shape Cross(float x, float width) =>
        Box(x - width / 2, 0, width, Height) + Box(0, (Height - width) / 2, Width, width);

    static Shape Saltire(float width) => Line(width, (0, 0), (Width, Height)) + Line(width, (0, Height), (Width, 0));

    /// <summary>
    /// The cut-out circle reaches 1.1 radii to the right, past the rim, so the moon opens there and
    /// is thickest on the left. With radius 8, a circle of 6.4 set 2.4 over leaves 4 at the
    /// thickest.
    /// </summary>
    static Shape Crescent(float x, float y, float radius) =>
        Circle(x, y, radius) - Circle(x + radius * 0.3f, y, radius * 0.8f);
}
