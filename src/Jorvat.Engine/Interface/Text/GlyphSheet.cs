namespace Jorvat.Engine.Interface;

/// <summary>The characters on screen, each rasterised at the very size it is shown in, so text is crisp in any window.</summary>
public sealed class GlyphSheet
{
    /// <summary>A character is kept at this many offsets within a pixel, which keeps letter spacing even.</summary>
    public const int Phases = 3;
    const int FirstSide = 1024,
        LargestSide = 4096;

    readonly Dictionary<(Font, char, int Size, int Phase), Cell> cells = [];
    int x,
        y,
        shelfHeight;

    public int Side { get; private set; } = FirstSide;

    /// <summary>Coverage, one byte a pixel, top row first.</summary>
    public byte[] Pixels { get; private set; } = new byte[FirstSide * FirstSide];

    /// <summary>Rises whenever the pixels change.</summary>
    public int Version { get; private set; }

    /// <summary>A character found no room; the sheet must be cleared or grow, and the frame built again.</summary>
    public bool IsFull { get; private set; }

    public Cell Find(Font font, char character, int size, int phase)
    {
        var key = (font.SupplierOf(character), character, size, phase);
        if (cells.TryGetValue(key, out var cell) || IsFull)
            return cell;
        cell = Add(font.Outline(character), size, phase);
        if (!IsFull)
            cells[key] = cell;
        return cell;
    }

    public void Clear()
    {
        cells.Clear();
        Array.Clear(Pixels);
        x = y = shelfHeight = 0;
        IsFull = false;
    }

    /// <summary>Doubles the side if more than half is taken. The characters keep their places.</summary>
    public bool GrowIfCrowded()
    {
        if (y + shelfHeight <= Side / 2 || Side == LargestSide)
            return false;
        var larger = new byte[4 * Pixels.Length];
        for (var row = 0; row < Side; row++)
            Array.Copy(Pixels, row * Side, larger, row * 2 * Side, Side);
        Pixels = larger;
        Side *= 2;
        IsFull = false;
        Version++;
        return true;
    }

    Cell Add(List<Vector2[]> contours, int size, int phase)
    {
        if (contours.Count == 0)
            return default;

        // Capitals end on a pixel's edge, so their top strokes stay sharp.
        var scale = new Vector2(size, -MathF.Round(size * Font.CapHeight) / Font.CapHeight);
        var shift = new Vector2((float)phase / Phases, 0);
        var points = contours.SelectMany(contour => contour).Select(point => point * scale + shift).ToList();
        var corner = Vector2.Round(points.Aggregate(Vector2.Min), MidpointRounding.ToNegativeInfinity) - Vector2.One;
        var extent = points.Aggregate(Vector2.Max) - corner;
        int width = (int)extent.X + 2,
            height = (int)extent.Y + 2;
        if (!MakeRoom(width, height))
            return default;

        var placed = contours.ConvertAll(contour => Array.ConvertAll(contour, point => point * scale + shift - corner));
        var coverage = Rasteriser.Cover(placed, width, height);
        for (var i = 0; i < width * height; i++)
            Pixels[(y + i / width) * Side + x + i % width] = (byte)(coverage[i] * 255 + 0.5f);

        var cell = new Cell(new(x, y), new(width, height), new(corner.X, -corner.Y - height));
        x += width;
        Version++;
        return cell;
    }

    bool MakeRoom(int width, int height)
    {
        if (x + width > Side)
            (x, y, shelfHeight) = (0, y + shelfHeight, 0);
        shelfHeight = Math.Max(shelfHeight, height);
        IsFull |= y + height > Side;
        return !IsFull;
    }

    /// <summary>Where a character is on the sheet, and its lower left corner seen from the pen, in pixels.</summary>
    public readonly record struct Cell(Vector2 Place, Vector2 Size, Vector2 Offset);
}
