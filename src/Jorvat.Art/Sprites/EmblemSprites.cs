using static Jorvat.Art.Sprites.Painting.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Tiles of the other editions, emblems of clans and modes, and the instructor's portrait.</summary>
static class EmblemSprites
{
    static readonly string[] Editions =
    [
        "Brandor",
        "Castovel",
        "Drimmel",
        "Eskarin",
        "Fenlo",
        "Gorvane",
        "Halvic",
        "Istrel",
        "Jorvat",
        "Kelvaro",
        "Lumbrix",
        "Morvane",
        "Nestrel",
        "Ostravel",
        "Pellinor",
        "Quistro",
    ];

    static readonly string[] Grounds = [Inks.Blue, Inks.Red, Inks.Green, Inks.Violet, Inks.Wood];
    static readonly int[] Marks = [0xf135, 0xf0fb, 0xf13d, 0xf132, 0xf05b, 0xf0e7, 0xf06d];

    public static void Paint(SpriteSheet sheet)
    {
        foreach (var (index, edition) in Editions.Index())
            sheet.Add(edition + "Promo", 160, 160, c => Promo(c, index), density: 1);
        sheet.Add("unknown", 64, 64, c => c.Solid(Icon(0xf128, 32, 32, 46), Inks.Steel));
        sheet.Add("GameModeIcon_Team", 64, 64, c => c.Solid(Icon(0xf0c0, 32, 32, 52), Inks.Silver, 1.2f));
        sheet.Add("tutorCharacter", 304, 302, Instructor, density: 1.25f);
    }

    static void Promo(Canvas c, int index)
    {
        var tile = CutBox(1, 1, 158, 158, 18);
        c.Fill(tile, Grounds[index % Grounds.Length])
            .Fill(tile & Polygon((80, 80), (60, -40), (100, -40)).Around(80, 80, 10), "FFFFFF24")
            .Fill(tile.Edge(3), "FFFFFF90")
            .Solid(Icon(Marks[index % Marks.Length], 80, 80, 92), Inks.Silver, 3);
    }

    static void Instructor(Canvas c)
    {
        const string Skin = "F2C49B D99A6C",
            Leather = "5A4A3E 382D26",
            Hair = "8A8F96 5E636B";
        c.Solid(Box(30, 222, 244, 140, 62), Inks.Olive, 4)
            .Solid(Polygon((122, 200), (182, 200), (182, 236), (152, 268), (122, 236)), Skin, 3)
            .Solid(
                Polygon((112, 216), (152, 268), (116, 280), (92, 228))
                    + Polygon((192, 216), (152, 268), (188, 280), (212, 228)),
                Inks.Olive,
                3
            )
            .Solid(Star(232, 272, 15), Inks.Gold)
            .Solid(Box(72, 16, 160, 176, 74), Leather, 4)
            .Solid(Box(94, 78, 116, 144, 50), Skin, 3)
            .Solid(Box(62, 108, 34, 76, 16) + Box(208, 108, 34, 76, 16), Leather, 3)
            .Solid(Box(143, 10, 18, 46, 8) + Box(112, 18, 18, 40, 8) + Box(174, 18, 18, 40, 8), Leather)
            .Solid(Box(76, 66, 152, 16, 6), Inks.Wood)
            .Solid(Box(100, 52, 104, 42, 20), Inks.Steel, 3)
            .Outlined(Box(107, 59, 40, 28, 13) + Box(157, 59, 40, 28, 13), Inks.Blue)
            .Fill(Line(8, (113, 117), (138, 119)) + Line(8, (166, 119), (191, 114)), Hair)
            .Fill(Oval(128, 136, 6, 8) + Oval(176, 136, 6, 8), Inks.Night)
            .Fill(Circle(130, 133, 2) + Circle(178, 133, 2), Inks.White)
            .Fill(Arc(152, 172, 24, 4, 140, 220), "8E4A38")
            .Solid(Oval(132, 175, 23, 10).Turn(-14) + Oval(172, 175, 23, 10).Turn(14), Hair)
            .Fill(Oval(152, 158, 13, 11), "E3A274 C47F55");
    }
}
