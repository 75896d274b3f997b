/*
 * Paints a promotional tile for each edition, plus the sprites for an unknown item and the team
 * mode. Promo derives a tile's look from the edition's index alone, so the order of the names
 * decides it.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>Tiles of the other editions, and emblems of clans and modes.</summary>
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
    }

    static void Promo(Canvas c, int index)
    {
        // Five grounds and seven marks have no common factor, so a pair returns only after 35
        // tiles and the sixteen here all differ. Jorvat, at index 8, gets ground 3 and mark 1.
        var tile = CutBox(1, 1, 158, 158, 18);
        c.Fill(tile, Grounds[index % Grounds.Length])
            .Fill(tile & Polygon((80, 80), (60, -40), (100, -40)).Around(80, 80, 10), "FFFFFF24")
            .Fill(tile.Edge(3), "FFFFFF90")
            .Solid(Icon(Marks[index % Marks.Length], 80, 80, 92), Inks.Silver, 3);
    }
}
