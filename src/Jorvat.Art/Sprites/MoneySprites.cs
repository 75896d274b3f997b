/*
 * Draws gold and silver coins, heaps of them in six sizes, and the collectables: experience, vip,
 * fuel cans, crate and medals. Paint registers them all, and one Metal record carries the colours
 * through Coin and Heap, so both metals share the same code. Heap builds its picture from the
 * Stacks table and sets one upright Coin before it. Within each picture the later fills cover the
 * earlier ones, so the order of the calls is the order of depth.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Coins, the heaps of them that the bank sells, and the other things a player collects.</summary>
static class MoneySprites
{
    /// <summary>Stacks of a heap from back to front: place, number of coins, and the smallest heap that has it.</summary>
    static readonly (float X, float Y, int Coins, int From)[] Stacks =
    [
        (52, 92, 8, 4),
        (108, 92, 7, 4),
        (80, 96, 9, 3),
        (26, 108, 4, 3),
        (134, 108, 5, 5),
        (102, 110, 5, 1),
        (60, 112, 3, 0),
        (126, 124, 2, 2),
        (38, 126, 2, 2),
    ];

    /// <summary>
    /// Face may be a ramp, but Shade and Light have to be single colours of six digits, since Coin
    /// and Heap append alpha digits to them.
    /// </summary>
    static readonly Metal Gold = new("gold", Inks.Gold, "C9821F", "FFE08A");
    static readonly Metal Silver = new("silver", Inks.Silver, "7C8CA0", "EEF3F8");

    public static void Paint(SpriteSheet sheet)
    {
        foreach (var metal in (Metal[])[Gold, Silver])
        {
            sheet.Add(metal.Name, 48, 48, c => Coin(c, metal, 24, 24, 21.5f), density: 2);
            foreach (var size in Enumerable.Range(0, 6))
                sheet.Add($"{metal.Name}_{size}", 160, 150, c => Heap(c, metal, size));
        }
        // A star of radius 20 reaches 20 above its middle but only about 16.2 below, so y 26
        // rather than 24 centres it.
        sheet.Add("Experience", 48, 48, c => c.Solid(Star(24, 26, 20, waist: 0.5f).Grow(2), Inks.Blue), density: 2);
        sheet.Add("vip", 48, 48, c => c.Solid(IconSprites.Crown, Inks.Gold, 1.5f), density: 3);
        sheet.Add("fuel", 48, 48, c => Can(c, Inks.Red), density: 3);
        sheet.Add("fuel_filled", 48, 48, c => Can(c, Inks.Red));
        sheet.Add("fuel_vip", 48, 48, c => Can(c, Inks.Gold));
        sheet.Add("fuel_empty", 48, 48, c => Can(c, Inks.DarkSteel));
        sheet.Add("fuel_disabled", 48, 48, c => Can(c, "39434F 2A323C"));
        sheet.Add("crate", 128, 128, Crate);
        foreach (var (place, ink) in new[] { (1, Inks.Gold), (2, Inks.Silver), (3, "F0B384 A8622F") })
            sheet.Add($"medal_{place}", 96, 96, c => Medal(c, place, ink));
    }

    static void Coin(Canvas c, Metal metal, float x, float y, float radius)
    {
        // With waist 1 the inner corners lie as far out as the points, so three points make a
        // regular hexagon; the circle cut from it leaves a nut.
        var mark =
            metal == Gold
                ? Star(x, y + radius * 0.03f, radius * 0.55f, waist: 0.48f)
                : Star(x, y, radius * 0.5f, 3, 1) - Circle(x, y, radius * 0.2f);
        // The light copy, 1.2 lower, goes under the dark mark, so only its lower edge shows and
        // the mark looks pressed in.
        c.Solid(Circle(x, y, radius), metal.Face)
            .Fill(Circle(x, y, radius * 0.76f).Edge(radius * 0.07f), metal.Shade + "B0")
            .Fill(mark.Move(0, 1.2f), metal.Light)
            .Fill(mark, metal.Shade);
    }

    static void Heap(Canvas c, Metal metal, int size)
    {
        // The glow's alpha grows from 1E at size 0 to 8C at size 5. It must stay two hex digits,
        // so the sum may not pass 255. Paint is qualified because the plain name means this
        // class's method.
        c.Fill(c.Whole, Sprites.Paint.Outwards($"{metal.Light}{30 + size * 22:X2} {metal.Light}00"));
        // Stacks gain a coin for every two sizes, except those in front (y over 120). At size 5
        // the stack of 9 has 11 coins, while the front ones still have 2; size 0 shows just one
        // stack of 3.
        foreach (var (x, y, coins, _) in Stacks.Where(stack => stack.From <= size))
            for (var i = 0; i < coins + size / 2 - (y > 120 ? size / 2 : 0); i++)
            {
                // The sine shifts each coin by up to 1.6 units, differently for each stack but the
                // same at every bake.
                float left = x + MathF.Sin(i * 2.4f + x) * 1.6f,
                    top = y - i * 7;
                var face = Oval(left, top, 21, 8);
                c.Outlined(
                        face + face.Move(0, 6) + Box(left - 21, top, 42, 6),
                        Sprites.Paint.Across($"{metal.Shade} {metal.Light} {metal.Shade} {metal.Shade}"),
                        1
                    )
                    .Fill(face, metal.Light)
                    .Fill(Oval(left, top, 14, 5), metal.Face);
            }
        Coin(c, metal, 86, 119, 24);
        // Take gives nothing for zero or less, so sparkles begin with one at size 2 and reach all
        // four at size 5.
        foreach (var (x, y) in new[] { (124, 46), (30, 62), (112, 16), (44, 20) }.Take(size - 1))
            c.Fill(Star(x, y, 9, 4, 0.22f), Inks.White);
    }

    /// <summary>
    /// The spout comes first so that the body covers its foot. The cross is translucent black,
    /// which darkens whatever ink the can has.
    /// </summary>
    static void Can(Canvas c, string ink) =>
        c.Solid(Line(6, (13, 13), (9.5f, 8)), Inks.Steel, 1.2f)
            .Solid(Polygon((10, 18), (21, 6), (39, 6), (39, 43), (10, 43)).Grow(2) - Box(23, 9, 13, 4.5f, 2), ink, 1.5f)
            .Fill(Line(2.6f, (16, 22), (33, 38)) + Line(2.6f, (33, 22), (16, 38)), "00000058");

    static void Crate(Canvas c) =>
        c.Solid(Box(14, 50, 100, 62, 5), Inks.Olive, 3)
            .Solid(Box(9, 28, 110, 26, 5), Inks.Olive, 3)
            .Solid(Box(24, 25, 12, 89, 2) + Box(92, 25, 12, 89, 2), Inks.Gold)
            .Solid(Star(64, 83, 19), Inks.Gold);

    /// <summary>
    /// The red ribbon crosses over the blue one, and the disc, whose top is at y 30, hides their
    /// ends at 40.
    /// </summary>
    static void Medal(Canvas c, int place, string ink) =>
        c.Solid(Polygon((18, 4), (38, 4), (58, 40), (38, 40)), Inks.Blue)
            .Solid(Polygon((78, 4), (58, 4), (38, 40), (58, 40)), Inks.Red)
            .Solid(Circle(48, 61, 31), ink, 2.5f)
            .Fill(Circle(48, 61, 24).Edge(2) + Text($"{place}", 48, 61, 38), "00000080");

    sealed record Metal(string Name, string Face, string Shade, string Light);
}
