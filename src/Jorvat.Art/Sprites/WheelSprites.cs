using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>The parts of the wheel of fortune, which are too large for the shared atlas.</summary>
static class WheelSprites
{
    public static Recipe Recipe => SpriteSheet.Recipe("wheel", ["Sprites"], Paint);

    static void Paint(SpriteSheet sheet)
    {
        // A sixth of the disc with its tip at the bottom, in greys for the page to tint.
        var slice = Circle(170, 340, 338) & Polygon((170, 340), (-38, -20), (378, -20));
        sheet.Add("sector", 340, 340, c => c.Fill(slice, "FFFFFF 8C8C8C"), density: 1.5f);

        var spokes = Line(5, (370, 40), (370, 370)).Around(370, 370, 6);
        var bulbs = Circle(370, 20, 7).Around(370, 370, 24);
        sheet.Add(
            "rim",
            740,
            740,
            c =>
                c.Solid(Circle(370, 370, 366).Edge(34) + spokes, Inks.Gold, 3)
                    .Fill(Circle(370, 370, 360).Edge(21), "1B2A3C")
                    .Fill(bulbs, "FFCD68", blur: 4)
                    .Fill(bulbs.Grow(-1.5f), "FFF6DC"),
            density: 1.5f
        );
        sheet.Add(
            "hub",
            150,
            150,
            c => c.Solid(Circle(75, 75, 70), Inks.Gold, 3).Fill(Circle(75, 75, 60), "24384F 101B29")
        );
        sheet.Add(
            "needle",
            72,
            96,
            c =>
                c.Solid(Circle(36, 32, 27) + Polygon((12, 44), (60, 44), (36, 91)), Inks.Red, 3)
                    .Solid(Circle(36, 32, 10), Inks.Gold)
        );
    }
}
