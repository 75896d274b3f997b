/*
 * Gathers sprites by Add, then turns them into one texture with a frame for each name. Recipe
 * wraps this for the bake: it makes a sheet, lets the given callback add to it, and stores the
 * result of Pack. Pack paints every canvas, sets them out in rows, copies them into one byte array
 * and describes their places.
 */
using Jorvat.Engine.Interface;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Sprites;

/// <summary>Collects sprites, then paints and packs them into an atlas.</summary>
sealed class SpriteSheet
{
    /// <summary>
    /// Fixed width of the atlas in pixels; the height follows from the rows.
    /// </summary>
    const int Side = 2048;

    /// <summary>Pixels round each sprite that repeat its edge, so that smaller copies do not bleed into each other.</summary>
    const int Gutter = 4;

    readonly List<Entry> entries = [];

    /// <summary>Bakes the atlas that the game finds with <see cref="SpriteAtlas.Named"/>.</summary>
    public static Recipe Recipe(string atlas, string[] sources, Action<SpriteSheet> paint) =>
        new(
            SpriteAtlas.BundleOf(atlas),
            ["Sprites/Painting", "Sprites/Inks.cs", .. sources],
            bundle =>
            {
                var sheet = new SpriteSheet();
                paint(sheet);
                bundle.Add(SpriteAtlas.AssetName, sheet.Pack());
            }
        );

    /// <param name="border">Width of the rim that keeps its size when the sprite is stretched.</param>
    /// <param name="density">Pixels for each interface unit.</param>
    public void Add(
        string name,
        float width,
        float height,
        Action<Canvas> paint,
        float border = 0,
        float density = 1.5f
    ) => entries.Add(new(name, new(width, height), border, new Canvas(width, height, density), paint));

    public SpriteAtlas Pack()
    {
        // Callbacks run side by side, each on its own canvas, so they may share only data that
        // none of them changes.
        Parallel.ForEach(entries, entry => entry.Paint(entry.Canvas));

        List<(Entry Entry, int X, int Y)> places = [];
        int x = 0,
            y = 0,
            bottom = 0;
        // Tallest first, so that sprites in a row differ little in height and waste little space.
        foreach (var entry in entries.OrderByDescending(entry => entry.Canvas.PixelHeight))
        {
            // A full row ends here, and the next starts below the lowest padded sprite so far.
            if (x + Padded(entry.Canvas.PixelWidth) > Side)
                (x, y) = (0, bottom);
            places.Add((entry, x + Gutter, y + Gutter));
            x += Padded(entry.Canvas.PixelWidth);
            bottom = Math.Max(bottom, y + Padded(entry.Canvas.PixelHeight));
        }

        var pixels = new byte[Side * bottom * 4];
        Vector2 whole = new(Side, bottom);
        // The padded places do not overlap, so the copies can write to one array without a lock.
        Parallel.ForEach(places, place => Copy(place.Entry.Canvas, pixels, place.X, place.Y));
        // A frame's first corner is the lower left and its second the upper right, both as shares
        // of the atlas with y down.
        return new SpriteAtlas(
            new Texture(Side, bottom, pixels) { Filter = TextureFilter.Mipmapped },
            places.Select(place => new SpriteFrame(
                place.Entry.Name,
                new Vector2(place.X, place.Y + place.Entry.Canvas.PixelHeight) / whole,
                new Vector2(place.X + place.Entry.Canvas.PixelWidth, place.Y) / whole,
                place.Entry.Size,
                place.Entry.Border
            ))
        );
    }

    /// <summary>
    /// Adds the gutters and rounds up to a multiple of four: 80 becomes 88, and 81 becomes 92.
    /// Sprites thus start on multiples of four and stay on whole pixels through two halvings.
    /// </summary>
    static int Padded(int pixels) => (pixels + 2 * Gutter + 3) & ~3;

    static void Copy(Canvas canvas, byte[] pixels, int left, int top)
    {
        for (var y = -Gutter; y < canvas.PixelHeight + Gutter; y++)
        for (var x = -Gutter; x < canvas.PixelWidth + Gutter; x++)
        {
            // Clamping makes the gutter repeat the nearest edge pixel.
            var colour = canvas.Pixels[
                Math.Clamp(y, 0, canvas.PixelHeight - 1) * canvas.PixelWidth + Math.Clamp(x, 0, canvas.PixelWidth - 1)
            ];
            // Canvas colours are multiplied by alpha but the texture's are not: (0.5, 0, 0, 0.5)
            // becomes (1, 0, 0, 0.5). Empty pixels are skipped to avoid dividing by zero.
            if (colour.W > 0)
                colour = (colour / colour.W) with { W = colour.W };
            for (var channel = 0; channel < 4; channel++)
                pixels[((top + y) * Side + left + x) * 4 + channel] = (byte)(colour[channel] * 255 + 0.5f);
        }
    }

    /// <summary>
    /// Size is in interface units, while the canvas counts pixels.
    /// </summary>
    sealed record Entry(string Name, Vector2 Size, float Border, Canvas Canvas, Action<Canvas> Paint);
}
