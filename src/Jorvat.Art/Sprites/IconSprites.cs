/*
 * Registers the white icons of 48 by 48 units in the atlas. Most come from a table of icon font
 * characters, and a few are composed here from simple figures with +, - and &. Paint passes both
 * kinds to a local Add, which prefixes the name and hands the sheet a callback. The shape is built
 * at that moment, but its pixels are filled only when the sheet is packed. The figures are
 * properties that build a new Shape at each read, and MoneySprites also draws with Crown.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Plain white icons, named "icon_" + a word, for widgets to tint.</summary>
static class IconSprites
{
    /// <summary>
    /// Each row is the part of the sprite's name after "icon_" and a character code in the embedded
    /// icon font. Icon casts the code to char, so it has to fit in 16 bits.
    /// </summary>
    static readonly (string Name, int Code)[] Glyphs =
    [
        ("settings", 0xf013),
        ("close", 0xf00d),
        ("check", 0xf00c),
        ("plus", 0xf067),
        ("minus", 0xf068),
        ("left", 0xf053),
        ("right", 0xf054),
        ("up", 0xf077),
        ("down", 0xf078),
        ("back", 0xf060),
        ("forward", 0xf061),
        ("upgrade", 0xf102),
        ("fast", 0xf101),
        ("menu", 0xf0c9),
        ("list", 0xf03a),
        ("home", 0xf015),
        ("search", 0xf002),
        ("user", 0xf007),
        ("users", 0xf0c0),
        ("user_add", 0xf234),
        ("user_remove", 0xf235),
        ("chat", 0xf086),
        ("message", 0xf075),
        ("mail", 0xf0e0),
        ("send", 0xf1d8),
        ("bell", 0xf0f3),
        ("share", 0xf1e0),
        ("link", 0xf08e),
        ("globe", 0xf0ac),
        ("lock", 0xf023),
        ("unlock", 0xf09c),
        ("key", 0xf084),
        ("star", 0xf005),
        ("heart", 0xf004),
        ("trophy", 0xf091),
        ("gift", 0xf06b),
        ("cart", 0xf07a),
        ("tag", 0xf02b),
        ("percent", 0xf295),
        ("bank", 0xf19c),
        ("gem", 0xf219),
        ("clock", 0xf017),
        ("hourglass", 0xf252),
        ("calendar", 0xf073),
        ("quests", 0xf0ae),
        ("chart", 0xf080),
        ("info", 0xf05a),
        ("help", 0xf059),
        ("warning", 0xf071),
        ("ban", 0xf05e),
        ("power", 0xf011),
        ("exit", 0xf08b),
        ("refresh", 0xf021),
        ("undo", 0xf0e2),
        ("random", 0xf074),
        ("play", 0xf04b),
        ("pause", 0xf04c),
        ("video", 0xf03d),
        ("camera", 0xf030),
        ("sound", 0xf028),
        ("mute", 0xf026),
        ("music", 0xf001),
        ("screen", 0xf108),
        ("expand", 0xf0b2),
        ("move", 0xf047),
        ("keyboard", 0xf11c),
        ("mouse", 0xf245),
        ("gamepad", 0xf11b),
        ("signal", 0xf012),
        ("server", 0xf233),
        ("edit", 0xf040),
        ("trash", 0xf1f8),
        ("eye", 0xf06e),
        ("zoom_in", 0xf00e),
        ("zoom_out", 0xf010),
        ("map", 0xf279),
        ("marker", 0xf041),
        ("flag", 0xf024),
        ("aim", 0xf05b),
        ("target", 0xf140),
        ("shield", 0xf132),
        ("bolt", 0xf0e7),
        ("wrench", 0xf0ad),
        ("bomb", 0xf1e2),
        ("rocket", 0xf135),
        ("fire", 0xf06d),
        ("speed", 0xf0e4),
        ("medkit", 0xf0fa),
        ("drop", 0xf043),
        ("brush", 0xf1fc),
        ("sticker", 0xf0a3),
        ("boxes", 0xf1b3),
        ("road", 0xf018),
        ("like", 0xf164),
        ("dislike", 0xf165),
        ("horn", 0xf0a1),
        ("download", 0xf019),
        ("book", 0xf02d),
        ("truck", 0xf0d1),
        ("sliders", 0xf1de),
    ];

    /// <summary>A tank from the side, in a square of 48.</summary>
    public static Shape Tank =>
        Box(2, 28, 42, 12, 6)
        - Circle(9, 34, 2.6f)
        - Circle(18.3f, 34, 2.6f)
        - Circle(27.6f, 34, 2.6f)
        - Circle(37, 34, 2.6f)
        + Polygon((3, 26.5f), (7, 21), (37, 21), (44, 26.5f))
        + Polygon((11, 19.5f), (13, 11), (26, 11), (31, 19.5f))
        + Box(26, 13, 19, 3.4f)
        + Box(42, 12, 5, 5.4f, 1)
        + Box(16, 8, 7, 4, 1);

    /// <summary>
    /// Operators run from left to right, so head and jaw are joined first and each later cut goes
    /// through both. The two slits end at y 46, past the jaw's edge at 45, and so are open at the
    /// bottom.
    /// </summary>
    public static Shape Skull =>
        Circle(24, 20, 18)
        + Box(13, 30, 22, 15, 3)
        - Circle(16.5f, 22, 5.2f)
        - Circle(31.5f, 22, 5.2f)
        - Polygon((24, 27), (27, 33), (21, 33))
        - Box(19, 38, 2.4f, 8)
        - Box(26.6f, 38, 2.4f, 8);

    /// <summary>
    /// Grow binds before +, so only the spiked part is thickened and gets rounded corners. It then
    /// ends at 35.8, which leaves a gap of 2.2 above the band at 38.
    /// </summary>
    public static Shape Crown =>
        Polygon((3, 13), (15, 23), (24, 7), (33, 23), (45, 13), (40, 35), (8, 35)).Grow(0.8f)
        + Box(7.5f, 38, 33, 5, 1.5f);

    /// <summary>
    /// The brackets are needed because &amp; binds more loosely than +: without them the oval would
    /// be overlapped with all the boxes together. The box cuts the oval off at y 20, which leaves a
    /// gap of 2 before the next part. The bounds run from (14, 2) to (34, 46), so the centre is
    /// (24, 24) and Paint can turn the figure without shifting it on its canvas.
    /// </summary>
    public static Shape Shell =>
        (Oval(24, 22, 8, 20) & Box(0, 0, 48, 20)) + Box(16, 22, 16, 18) + Box(14, 42, 20, 4, 1);

    public static void Paint(SpriteSheet sheet)
    {
        // At 5/3 pixels a unit, the 48 units become exactly 80 pixels.
        void Add(string name, Shape shape) =>
            sheet.Add("icon_" + name, 48, 48, c => c.Fill(shape, Inks.White), density: 5 / 3f);

        // Fitted to 43 units, a glyph keeps at least 2.5 units free on each side.
        foreach (var (name, code) in Glyphs)
            Add(name, Icon(code, 24, 24, 43));
        Add("tank", Tank);
        Add("skull", Skull);
        Add("crown", Crown);
        Add("shell", Shell.Turn(40));
        // The line is a whole diameter, so of its eight copies, 45 degrees apart, each falls on
        // the one opposite and four crossing lines show as eight spokes. Their round ends reach
        // radius 21.3 and vanish in the rim, which covers 18 to 22.
        Add("wheel", Circle(24, 24, 22).Edge(4) + Line(2.6f, (24, 4), (24, 44)).Around(24, 24, 8) + Circle(24, 24, 6));
    }
}
