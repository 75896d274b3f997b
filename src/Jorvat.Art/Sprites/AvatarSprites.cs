/*
 * Draws eight numbered tanker portraits and two frames as sprites of one size. Paint registers
 * them, and Tanker builds a portrait from back to front: sky and rays, shadow, shoulders, helmet,
 * face, goggles, scarf. The frames leave the middle unpainted, so they can lie over a picture.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>The placeholders of players without a picture, a tanker behind goggles and scarf, and the frames of all avatars.</summary>
static class AvatarSprites
{
    const float Side = 96;
    const string Skin = "F6CBA2 DC9E70";

    /// <summary>
    /// The position gives the name, the first row being avatar_1, so a row put in between renames
    /// those after it.
    /// </summary>
    static readonly (string Sky, string Helmet, string Scarf)[] Looks =
    [
        ("F2C36B B8742E", "5B4A3C 30261F", Inks.Red),
        ("7CC4E8 2F6A9A", "5B4A3C 30261F", Inks.Gold),
        ("9AD07F 3E7D45", Inks.DarkSteel, "FFB469 D96F22"),
        ("F29A7C A8432F", Inks.DarkSteel, "5F86D8 2C4A92"),
        ("BC9FE6 5E4499", "4A5230 272C1A", Inks.Gold),
        ("74D6C4 25796F", "7A5638 44301F", Inks.Red),
        ("EE9CB8 9C3F66", "3F4A66 20273A", Inks.Violet),
        ("B4C4D2 53677B", "7A5638 44301F", Inks.Green),
    ];

    public static void Paint(SpriteSheet sheet)
    {
        foreach (var (index, look) in Looks.Index())
            sheet.Add($"avatar_{index + 1}", Side, Side, c => Tanker(c, look.Sky, look.Helmet, look.Scarf));
        sheet.Add("avatar_frame", Side, Side, c => c.Fill(c.Whole.Edge(2.5f), "8FA3B5 46586A"));
        sheet.Add(
            "avatar_frame_vip",
            Side,
            Side,
            c =>
                c.Fill(c.Whole.Edge(4.5f) + Polygon((0, 0), (42, 0), (0, 42)), Inks.Gold)
                    .Fill(Star(14, 14.5f, 10), "7A4A10")
        );
    }

    static void Tanker(Canvas c, string sky, string helmet, string scarf)
    {
        // One ray is 82 long from the centre, more than the 71 to the farthest corner, so it
        // crosses the square in any direction before being cut to it.
        var rays = Polygon((48, 52), (39, -30), (57, -30)).Around(48, 52, 12);
        c.Fill(c.Whole, sky).Fill(rays & c.Whole, "FFFFFF1C");

        var shoulders = Box(9, 76, 78, 50, 22);
        var cap = Box(22, 13, 52, 58, 25) + Box(18, 42, 12, 28, 6).WithMirrorImage(Side);
        c.Fill((shoulders + cap).Move(0, 2).Grow(1) & c.Whole, "00000050", blur: 3);
        c.Solid(shoulders, Inks.Olive, 1.5f).Solid(cap, helmet, 1.5f);
        c.Solid(Box(44.5f, 9, 7, 23, 3.5f) + Box(33, 13, 7, 20, 3.5f).Turn(-10).WithMirrorImage(Side), helmet, 1.5f);
        c.Solid(Circle(23.5f, 55, 4.2f).WithMirrorImage(Side), Inks.Steel, 1);

        c.Solid(Box(30, 35, 36, 38, 14), Skin, 1);
        var lens = Box(31.5f, 39.5f, 14.5f, 11.5f, 5.2f);
        c.Fill(Box(24, 42.5f, 48, 5.5f), "1B1F26").Solid(lens.Grow(2.2f).WithMirrorImage(Side), Inks.Silver, 1);
        c.Fill(lens.WithMirrorImage(Side), "1E3A52 5FB4DC");
        // Moved instead of mirrored, so both glasses catch the light on the same side: the left
        // lens starts at 31.5, its mirror image at 96 - 46 = 50, which is 18.5 further.
        var glint = Line(2.2f, (35, 47), (39.5f, 42.5f));
        c.Fill(glint + glint.Move(18.5f, 0), "FFFFFFB0");
        c.Solid(Polygon((29, 62), (48, 59), (67, 62), (64, 76), (48, 88), (32, 76)).Grow(2), scarf, 1.5f);
        c.Fill(Line(1.4f, (34, 68), (48, 73), (62, 68)) + Line(1.4f, (39, 76), (48, 80), (57, 76)), "00000030");
    }
}
