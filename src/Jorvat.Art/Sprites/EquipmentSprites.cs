/*
 * Paints the icons for vehicle classes, modules, upgrades and consumables. Paint calls a helper
 * for the first two groups and then walks the consumables table, where each painter runs for two
 * sprites: once on an empty canvas and once over the background that Tile has laid down.
 * Consumable painters therefore draw in 96 by 96 units and must not assume that the canvas is
 * empty.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Vehicle classes, the five modules, upgrade arrows and consumables.</summary>
static class EquipmentSprites
{
    /// <summary>
    /// The name goes into both sprite names. The ink colours only the square's tile, so recolouring
    /// an icon means changing its painter as well.
    /// </summary>
    static readonly (string Name, string Ink, Action<Canvas> Paint)[] Consumables =
    [
        ("repair", Inks.Green, c => c.Solid(Icon(0xf0ad, 48, 48, 62), Inks.Green)),
        ("mechanic", Inks.Green, c => c.Solid(Icon(0xf0fa, 48, 48, 62), Inks.Green)),
        (
            "shield",
            Inks.Blue,
            c =>
                c.Solid(Shield, Inks.Blue)
                    .Fill(Shield & Box(48, 0, 48, 96), "00000028")
                    .Fill(Star(48, 45, 16), Inks.White)
        ),
        ("ammo", Inks.Red, c => c.Solid(IconSprites.Shell.Scale(1.6f, 1.6f).Turn(40).Move(24, 24), Inks.Red)),
        ("loader", Inks.Gold, c => c.Solid(Icon(0xf021, 48, 48, 60), Inks.Gold)),
        ("nitro", Inks.Blue, c => c.Solid(Icon(0xf0e7, 48, 48, 68), Inks.Blue)),
        ("mine", Inks.Red, Mine),
        ("missile", Inks.Violet, c => c.Solid(Icon(0xf135, 48, 48, 62), Inks.Violet)),
        ("fire", Inks.Red, c => c.Solid(Icon(0xf06d, 48, 48, 64), Inks.Red)),
        ("bomb", Inks.Steel, c => c.Solid(Icon(0xf1e2, 48, 48, 64), Inks.Steel)),
        ("jammer", Inks.Violet, c => c.Solid(Icon(0xf1eb, 48, 48, 66), Inks.Violet)),
    ];

    static Shape Shield =>
        Polygon((48, 16), (75, 25), (73, 54), (63, 70), (48, 81), (33, 70), (23, 54), (21, 25)).Grow(1.5f);

    public static void Paint(SpriteSheet sheet)
    {
        VehicleClasses(sheet);
        Modules(sheet);
        var arrow = Polygon((16, 3), (29, 17), (21, 17), (21, 29), (11, 29), (11, 17), (3, 17));
        sheet.Add("strelka", 32, 32, c => c.Solid(arrow, Inks.Green, 1.2f));
        // Marks a part that is on its way. A red arrow would read as a loss.
        var clock = Circle(16, 16, 13.5f) - Line(3.2f, (16, 8.5f), (16, 16.5f), (21.5f, 19.5f));
        sheet.Add("strelka red", 32, 32, c => c.Solid(clock, Inks.Red, 1.2f));
        sheet.Add(
            "slot_empty",
            96,
            96,
            c => c.Fill(Line(6, (48, 32), (48, 64)) + Line(6, (32, 48), (64, 48)), "B0C0CC80")
        );
        sheet.Add("bonus_mine", 96, 96, Mine, density: 1);
        foreach (var (name, ink, paint) in Consumables)
        {
            sheet.Add($"consumable_{name}", 96, 96, paint);
            sheet.Add($"consumable_{name}_square", 96, 96, c => paint(Tile(c, ink)), density: 1.25f);
        }
    }

    static Canvas Tile(Canvas c, string ink)
    {
        var tile = CutBox(1, 1, 94, 94, 12, 12);
        // The first six digits of the ink are its first colour, and 50 makes the glow translucent:
        // "6B7846 434F28" would give "6B784650". An ink must therefore start with a bare six-digit
        // colour.
        return c.Fill(tile, Inks.Glass).Fill(Circle(48, 48, 28), ink[..6] + "50", blur: 18).Fill(tile.Edge(2.5f), ink);
    }

    /// <summary>
    /// Built upwards from the ground. The lowest box is as wide as the ovals at its top and bottom,
    /// 13 to 83, so they join into a drum.
    /// </summary>
    static void Mine(Canvas c) =>
        c.Solid(Oval(48, 62, 35, 14) + Box(13, 50, 70, 12), "6B7846 434F28")
            .Solid(Oval(48, 50, 35, 15), Inks.Olive)
            .Solid(Oval(48, 47, 15, 7) + Box(33, 39, 30, 8), Inks.DarkSteel)
            .Solid(Oval(48, 38, 15, 7), Inks.Red);

    static void VehicleClasses(SpriteSheet sheet)
    {
        void Add(string name, Shape shape) =>
            sheet.Add("vehicleTypeIcon_" + name, 48, 48, c => c.Outlined(shape, "FFFFFF D5DEE6"));
        // The point is at y, the arms are 8 thick and the whole is 19 high. Steps of 11.5 leave
        // gaps of 3.5 in the heavy icon, whose last chevron ends at 45, within the 48.
        Shape Chevron(float y) => Polygon((24, y), (43, y + 11), (43, y + 19), (24, y + 8), (5, y + 19), (5, y + 11));

        Add("light", Chevron(14));
        Add("medium", Chevron(8) + Chevron(20));
        Add("heavy", Chevron(3) + Chevron(14.5f) + Chevron(26));
        Add("killer", Polygon((4, 8), (44, 8), (24, 43)) - Circle(24, 20, 5.5f));
    }

    static void Modules(SpriteSheet sheet)
    {
        void Add(string name, Action<Canvas> paint) => sheet.Add("Module_" + name, 96, 96, paint);
        // Parts are drawn level with their middle at y 60 and turned by one angle about one point
        // on that line, so they stay in a row.
        Shape Raised(Shape part) => part.Turn(-28, new(30, 60));

        Add(
            "Cannon",
            c =>
                c.Solid(Raised(Box(30, 54, 58, 12)), Inks.Silver)
                    .Solid(Raised(Box(80, 51, 15, 18, 3)), Inks.Gold)
                    .Solid(Raised(Box(34, 50, 22, 20, 3)), Inks.Steel)
                    .Solid(Polygon((6, 80), (10, 52), (22, 43), (40, 47), (52, 80)).Grow(1), Inks.Steel)
                    .Solid(Circle(28, 63, 6), Inks.Gold, 1.2f)
        );
        Add(
            "Reloader",
            c =>
            {
                // The oval is cut at 42 and the case starts at 40, so the overlap hides the cut.
                foreach (var x in (float[])[22, 48, 74])
                    c.Solid(Oval(x, 40, 9, 28) & Box(0, 0, 96, 42), Inks.Silver)
                        .Solid(Box(x - 10, 40, 20, 38) + Box(x - 11.5f, 77, 23, 6, 1), Inks.Gold);
            }
        );
        Add(
            "Armor",
            c =>
                c.Solid(Shield.Grow(7), Inks.Steel)
                    .Solid(Shield.Grow(-2), Inks.Silver, 1.2f)
                    .Solid(Star(48, 46, 16), Inks.Gold, 1.2f)
        );
        // The bars run right across the wheel, so the hole has to be subtracted last to clear them
        // from the middle.
        Add(
            "Engine",
            c =>
                c.Solid(Circle(48, 48, 31) + Box(40, 7, 16, 82, 3).Around(48, 48, 8) - Circle(48, 48, 22), Inks.Silver)
                    .Solid(Icon(0xf0e7, 48, 49, 34), Inks.Gold, 1.2f)
        );
        Add(
            "Tracks",
            c =>
            {
                c.Solid(Box(5, 27, 86, 42, 21), Inks.Steel).Fill(Box(11, 33, 74, 30, 15), Inks.Night);
                foreach (var x in (float[])[25, 48, 71])
                    c.Solid(Circle(x, 48, 11), Inks.Silver, 1.2f).Solid(Circle(x, 48, 4), Inks.Gold, 1);
                // Runs for x 22, 33, 44, 55 and 66, giving five links of 7 with gaps of 4 along
                // each edge.
                for (float x = 22; x < 76; x += 11)
                    c.Fill(Box(x, 23, 7, 5, 1) + Box(x, 68, 7, 5, 1), Inks.Steel);
            }
        );
    }
}
