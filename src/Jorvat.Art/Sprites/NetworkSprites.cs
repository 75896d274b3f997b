/*
 * Registers a square tile with two cut corners and one white mark for each network name, and one
 * more with an icon for "social".
 */
namespace Jorvat.Art.Sprites;

/// <summary>Plain letter tiles for the social networks. They are not the networks' logos, nor in their colours.</summary>
static class NetworkSprites
{
    static readonly (string Letter, string Ink, string[] Names)[] Tiles =
    [
        ("V", Inks.Violet, ["vk", "linkPanelvk"]),
        ("O", Inks.Olive, ["odnoklassniki", "linkPanelok"]),
        ("F", Inks.Wood, ["Facebook", "linkPanelfb"]),
        ("M", Inks.Steel, ["moimir"]),
    ];

    public static void Paint(SpriteSheet sheet)
    {
        void Add(string name, string ink, Shape mark) =>
            sheet.Add(
                name,
                48,
                48,
                c => c.Solid(Shape.CutBox(2, 2, 44, 44, 8), ink).Outlined(mark, Inks.White, 1),
                density: 2
            );

        // A letter with several names is added once for each, so each name gets its own picture in
        // the atlas.
        foreach (var (letter, ink, names) in Tiles)
        foreach (var name in names)
            Add(name, ink, Shape.Text(letter, 24, 24, 32));
        Add("social", Inks.Blue, Shape.Icon(0xf0c0, 24, 24, 26));
    }
}
