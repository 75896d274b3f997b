/*
 * Adds the basic pieces of the interface to a sheet that the caller supplies, one group after
 * another. Plates and buttons share two helpers, which lay the fill down first and the rim last
 * over a 64 by 64 shape with cut corners, and which work with a border wide enough for those
 * corners. The remaining sprites are drawn straight onto the sheet, with gradients computed for
 * each point where a list of colours would not do.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>What widgets are made of: glass panels, buttons, bars, toggles, rings and fades.</summary>
static class SkinSprites
{
    public static void Paint(SpriteSheet sheet)
    {
        Panels(sheet);
        Buttons(sheet);
        Controls(sheet);
        Plain(sheet);
    }

    static void Panels(SpriteSheet sheet)
    {
        Plate(sheet, "panel", "213142DE 0F1724E6", "9EBDD1E6 425C70D9", cut: 16);
        Plate(sheet, "window", "22334AFC 0F1826FC", "9EBDD1 425C70", cut: 20);
        Plate(sheet, "slot", "263749E0 141E2CE8", "6B8599C0 4A6074B0", cut: 9, otherCut: 9);
        Plate(sheet, "slot_selected", "3A4C5EE6 1C2838E6", "FFDC8C FFBE4D", cut: 9, otherCut: 9, line: 3);
        Plate(sheet, "well", "060A10B8 0A111AB0", "2A3A4AB0 4A6074B0", cut: 6, otherCut: 6, line: 1.5f);
        // The fill has an alpha of zero, so nothing but the rim shows.
        Plate(sheet, "frame", "FFFFFF00", Inks.White, cut: 9, otherCut: 9, line: 3);
        Plate(sheet, "plate", Inks.White, Inks.White, cut: 9);
        // The box leaves 28 units free on each side, as much as the blur, to give the soft edge
        // room. Borders of 60 leave a middle of 8.
        sheet.Add(
            "shadow",
            128,
            128,
            c => c.Fill(Box(28, 28, 72, 72, 16), Inks.White, blur: 28),
            border: 60,
            density: 0.5f
        );
    }

    static void Buttons(SpriteSheet sheet)
    {
        Button(sheet, "button", "43607C 263A50", "9EBDD1 4E6A82");
        Button(sheet, "button_main", "F79E4C CE5C2C", "FFDDA0 E8853F");
        Button(sheet, "button_buy", "79C05C 3D8638", "CBF2AE 62AA50");
        Button(sheet, "button_danger", "CC5A48 8E2F28", "F7AE9A B04A3C");
        Button(sheet, "button_off", "39434F 2A323C", "5A6674 414B57");
        // This sprite and the next repeat the colours of button and button_buy under other names.
        // To keep them alike, change both of a pair.
        Button(sheet, "btnFromTopPanel", "43607C 263A50", "9EBDD1 4E6A82");
        Button(sheet, "GameModeButtonBgGreen", "79C05C 3D8638", "CBF2AE 62AA50");
    }

    static void Controls(SpriteSheet sheet)
    {
        sheet.Add("bar_back", 16, 16, c => c.Fill(c.Whole, "080C12C8").Fill(c.Whole.Edge(1), "6B859940"), border: 3);
        sheet.Add("bar_fill", 16, 16, c => c.Fill(c.Whole, "FFFFFF F0F0F0 C4C4C4"), border: 2);
        // Two clear units on each side make a gap of 4 between segments laid edge to edge.
        sheet.Add("bar_segment", 16, 16, c => c.Fill(Box(2, 0, 12, 16), "FFFFFF D8D8D8"));
        sheet.Add("pill", 12, 12, c => c.Fill(Circle(6, 6, 6), Inks.White), border: 5.5f, density: 3);
        sheet.Add(
            "knob",
            28,
            40,
            c => c.Solid(CutBox(2, 2, 24, 36, 5, 5), Inks.Silver, 1.5f).Fill(Box(12.5f, 12, 3, 16), "55657A")
        );
        sheet.Add("tick", 40, 40, c => c.Outlined(Line(5.5f, (9, 21), (17, 29), (32, 11)), Inks.Gold));
        sheet.Add("ring", 128, 128, c => c.Fill(Circle(64, 64, 63).Edge(12), Inks.White));
        sheet.Add("ring_thin", 128, 128, c => c.Fill(Circle(64, 64, 63).Edge(4), Inks.White));
        sheet.Add(
            "button_round",
            128,
            128,
            c => c.Fill(Circle(64, 64, 62), Inks.Glass).Fill(Circle(64, 64, 62).Edge(3), "9EBDD1 425C70")
        );
        // Atan2 runs from minus half a turn to half a turn, so divided by Tau and raised by 0.5 it
        // gives an alpha from 0 to 1. The ring is clear just above its leftmost point and grows
        // denser clockwise: 0.25 at the top, 0.5 on the right, 0.75 at the bottom. The sharp step
        // back to clear is on the left.
        sheet.Add(
            "spinner",
            96,
            96,
            c =>
                c.Fill(
                    Circle(48, 48, 44).Edge(10),
                    new Paint(p => new(1, 1, 1, 0.5f + MathF.Atan2(p.Y - 0.5f, p.X - 0.5f) / MathF.Tau))
                )
        );
    }

    static void Plain(SpriteSheet sheet)
    {
        sheet.Add("white", 8, 8, c => c.Fill(c.Whole, Inks.White));
        sheet.Add("circle", 96, 96, c => c.Fill(Circle(48, 48, 47), Inks.White));
        // Inside this class the bare name Paint in a call means the method above, so the type's
        // own methods need the namespace in front. After new, the bare name is enough.
        sheet.Add(
            "glow",
            128,
            128,
            c => c.Fill(c.Whole, Sprites.Paint.Outwards("FFFFFF FFFFFF90 FFFFFF28 FFFFFF00")),
            density: 1
        );
        sheet.Add("fade_right", 64, 8, c => c.Fill(c.Whole, Sprites.Paint.Across("FFFFFF FFFFFF00")));
        sheet.Add("fade_left", 64, 8, c => c.Fill(c.Whole, Sprites.Paint.Across("FFFFFF00 FFFFFF")));
        sheet.Add("fade_sides", 64, 8, c => c.Fill(c.Whole, Sprites.Paint.Across("FFFFFF00 FFFFFF FFFFFF FFFFFF00")));
        sheet.Add("fade_down", 8, 64, c => c.Fill(c.Whole, "FFFFFF FFFFFF00"));
        sheet.Add("fade_up", 8, 64, c => c.Fill(c.Whole, "FFFFFF00 FFFFFF"));
        // The squared distance from the centre is 0.5 in a corner, and doubling it makes the alpha
        // there exactly 1. The middle of a side has 0.25 * 2 = 0.5, which the power lowers to
        // about 0.35, and the centre stays clear.
        sheet.Add(
            "vignette",
            128,
            128,
            c =>
                c.Fill(
                    c.Whole,
                    new Paint(p => new(1, 1, 1, MathF.Pow(Vector2.DistanceSquared(p, new(0.5f)) * 2, 1.5f)))
                ),
            density: 1
        );
        // One thin triangle with its tip in the centre is repeated twelve times, every 30 degrees.
        // It spans about 16 degrees, which leaves gaps of about 14 between the rays.
        sheet.Add(
            "rays",
            256,
            256,
            c =>
                c.Fill(
                    Polygon((128, 128), (110, 0), (146, 0)).Around(128, 128, 12),
                    Sprites.Paint.Outwards("FFFFFF FFFFFF70 FFFFFF00"),
                    blur: 1
                ),
            density: 1
        );
    }

    static void Plate(
        SpriteSheet sheet,
        string name,
        string fill,
        string rim,
        float cut,
        float otherCut = 0,
        float line = 2
    )
    {
        // The border is the cut plus 3, so it takes in the whole corner: the window has 20 + 3 =
        // 23 on each side, which leaves a middle of 18. A cut of 29 or more would leave none.
        // otherCut is not counted, so it should not be larger than cut.
        var shape = CutBox(0, 0, 64, 64, cut, otherCut);
        sheet.Add(name, 64, 64, c => c.Fill(shape, fill).Fill(shape.Edge(line), rim), border: cut + 3, density: 2);
    }

    static void Button(SpriteSheet sheet, string name, string fill, string rim)
    {
        // The pale sheen is limited to the upper half and to the shape itself, or it would spill
        // over the cut corners. The rim comes after it and stays clear of it. The border is the
        // cut of 11 plus 3, as for a plate, and must change with the cut.
        var shape = CutBox(0, 0, 64, 64, 11);
        sheet.Add(
            name,
            64,
            64,
            c => c.Fill(shape, fill).Fill(shape & Box(0, 0, 64, 32), "FFFFFF1C FFFFFF06").Fill(shape.Edge(2), rim),
            border: 14,
            density: 2
        );
    }
}
