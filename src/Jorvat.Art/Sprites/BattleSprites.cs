/*
 * Registers the battle screen's sprites on a sheet, each with a size and a lambda that paints it.
 * The shapes for the sights and the player's own mark are built first, since both automatic sights
 * share the brackets.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Sights, map marks and pointers of the battle screen.</summary>
static class BattleSprites
{
    public static void Paint(SpriteSheet sheet)
    {
        // The tip, not the middle of the shape, lies at (48, 48), the centre of the 96 square.
        var chevron = Line(4, (36, 36), (48, 48), (60, 36));
        var brackets = Line(7, (10, 30), (10, 10), (30, 10)).Around(48, 48, 4);
        var dart = Polygon((16, 3), (28, 28), (16, 25), (4, 28));
        sheet.Add("sight", 96, 96, c => c.Outlined(chevron, Inks.White, 2));
        sheet.Add("sight auto", 96, 96, c => c.Outlined(brackets, Inks.White, 2.2f));
        sheet.Add("sight auto red", 96, 96, c => c.Outlined(brackets, "F0603C", 2.2f));
        sheet.Add("hit_mark", 96, 96, c => c.Outlined(Line(4, (24, 24), (36, 36)).Around(48, 48, 4), Inks.White, 1));
        sheet.Add("minimap_me", 32, 32, c => c.Outlined(dart, "FFCD68", 2));
        // These do not turn, so they have no front.
        sheet.Add("minimap_friend", 32, 32, c => c.Outlined(Circle(16, 16, 8), "6EE04C", 2));
        sheet.Add("minimap_enemy", 32, 32, c => c.Outlined(Circle(16, 16, 8), "FF5A40", 2));
        sheet.Add("dot", 16, 16, c => c.Outlined(Circle(8, 8, 6), Inks.White), density: 2);
        sheet.Add("pointer", 48, 48, c => c.Outlined(Polygon((24, 6), (43, 40), (24, 31), (5, 40)), Inks.White, 2));
        sheet.Add("killerIcon", 48, 48, c => c.Solid(IconSprites.Skull, Inks.Red, 1.4f));
        // Two circles leave an arc 20 thick at the top, from y 22 to y 42, with an arrowhead on
        // it. The & binds more loosely than + and so cuts the whole shape to the canvas; the clear
        // outer colours fade both ends.
        sheet.Add(
            "damage_arc",
            200,
            72,
            c =>
                c.Fill(
                    (Circle(100, 190, 168) - Circle(100, 230, 188)) + Polygon((100, 3), (116, 25), (84, 25)) & c.Whole,
                    Sprites.Paint.Across("FFFFFF00 FFFFFF FFFFFF FFFFFF00")
                )
        );
        sheet.Add(
            "view_cone",
            96,
            96,
            c => c.Fill(Polygon((48, 96), (0, 0), (96, 0)), "FFFFFF00 FFFFFFA0"),
            density: 1
        );
    }
}
