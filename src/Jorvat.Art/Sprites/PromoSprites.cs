/*
 * Paints the "promo" sheet from a table with one row for each game: a poster named after the game
 * with "Promo" added, and a 64 by 64 icon under the bare name. A row's place in the table also
 * sets where the pale disc in its sky stands and how its hills run, so moving rows changes the
 * posters.
 */
using static Jorvat.Art.Sprites.Shape;

namespace Jorvat.Art.Sprites;

/// <summary>A poster and an icon for each of the maker's other games: its emblem over a landscape.</summary>
static class PromoSprites
{
    const float Width = 300,
        Height = 160;

    static readonly (string Game, int Emblem, string Sky, string Land)[] Games =
    [
        ("Castovel", 0xf132, "3C6FA8 F6C98A", "4A5A34"),
        ("Nestrel", 0xf0fb, "2476C4 BFE6F7", "35607E"),
        ("Ostravel", 0xf21a, "1C4468 7FD0CB", "14475A"),
        ("Pellinor", 0xf135, "1A1440 8A5CC8", "2A2150"),
        ("Quistro", 0xf0d1, "C8642C FBDC92", "8A4E26"),
        ("Drimmel", 0xf1e2, "54202C F08A54", "3A2226"),
        ("Eskarin", 0xf2dc, "5884B4 E4F0FA", "6C8CA8"),
        ("Halvic", 0xf13d, "3A4A78 F2A68C", "243E5C"),
        ("Istrel", 0xf0e7, "1E2A3A 6C8CA0", "1E3034"),
        ("Brandor", 0xf06d, "701C1C F8B040", "40201A"),
        ("Kelvaro", 0xf05b, "2C6C54 D4E890", "27502E"),
        ("Morvane", 0xf186, "0C1430 3C5C94", "16203A"),
    ];

    public static Recipe Recipe => SpriteSheet.Recipe("promo", ["Sprites/PromoSprites.cs"], Paint);

    static void Paint(SpriteSheet sheet)
    {
        foreach (var (index, (game, emblem, sky, land)) in Games.Index())
        {
            // Painted from back to front. Even rows have the disc on the left and odd ones on the
            // right, at a height of 66, 78 or 90. The three ridges of a poster take seeds 20
            // apart, so twelve rows never share a seed. Two digits of alpha are added to land,
            // which must therefore be a single colour of six digits. The dark, blurred emblem lies
            // 3 to the right of the gold one and 6 below it, as its shadow.
            sheet.Add(
                $"{game}Promo",
                Width,
                Height,
                c =>
                    c.Fill(c.Whole, sky)
                        .Fill(Circle(index % 2 == 0 ? 56 : 244, 66 + index % 3 * 12, 26), "FFF6DCB0", blur: 2)
                        .Fill(Ridge(index, 96, 22), land + "70")
                        .Fill(Ridge(index + 20, 122, 14), land + "C0")
                        .Fill(Ridge(index + 40, 144, 8), land)
                        .Fill(Icon(emblem, 153, 82, 96), "0A111A90", blur: 5)
                        .Solid(Icon(emblem, 150, 76, 96), Inks.Gold)
            );
            sheet.Add(game, 64, 64, c => c.Fill(Box(1, 1, 62, 62, 12), sky).Solid(Icon(emblem, 32, 32, 40), Inks.Gold));
        }
    }

    /// <summary>A range of hills about that level, different for each seed.</summary>
    static Shape Ridge(int seed, float level, float swing) =>
        Polygon([
            (-10, Height + 10),
            .. Enumerable
                .Range(0, 9)
                .Select(i => (i * 40 - 10f, level + swing * MathF.Sin(seed * 1.7f + i * i * 2.3f))),
            (Width + 10, Height + 10),
        ]);
}
