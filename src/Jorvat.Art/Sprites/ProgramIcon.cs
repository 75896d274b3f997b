/*
 * Draws one small tank at several sizes and stores it in a folder as icon.png and icon.ico. Bake
 * leads the way: Paint makes a PNG for one size by asking ColourAt for the colour of each pixel,
 * Pack joins six of them into an icon file, and WriteIfNew leaves a file alone whose bytes have
 * not changed. The drawing is laid out on a grid of 64 units, whatever the size of the picture.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Sprites;

/// <summary>A golden tank on a dark plate with cut corners: for the window, and for the program's file on Windows.</summary>
static class ProgramIcon
{
    const int WindowSide = 64;
    const int Oversampling = 2;

    static readonly int[] FileSides = [16, 24, 32, 48, 64, 256];

    static readonly Color Plate = Color.Hex(0x1B2533);
    static readonly Color Gold = Color.Hex(0xFFCD68);

    public static void Bake(string bakedFolder)
    {
        WriteIfNew(Path.Combine(bakedFolder, "icon.png"), Paint(WindowSide));
        WriteIfNew(Path.Combine(bakedFolder, "icon.ico"), Pack([.. FileSides.Select(side => (side, Paint(side)))]));
    }

    /// <summary>A file that is written again would have the program built again.</summary>
    static void WriteIfNew(string path, byte[] file)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(file))
            File.WriteAllBytes(path, file);
    }

    /// <summary>An icon file is a table of pictures, followed by the pictures.</summary>
    static byte[] Pack((int Side, byte[] Picture)[] icons)
    {
        const int HeaderBytes = 6,
            EntryBytes = 16;
        const short IsIcon = 1,
            Planes = 1,
            BitsPerPixel = 32;
        using var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write(IsIcon);
        writer.Write((short)icons.Length);
        // With six pictures the table ends at 6 + 16 * 6 = 102, which is where the first picture
        // starts. Each later one starts where the one before it ends, so the pictures must be
        // written in the order of the table.
        var start = HeaderBytes + EntryBytes * icons.Length;
        foreach (var (side, picture) in icons)
        {
            // 256 is written as 0.
            writer.Write((byte)side);
            writer.Write((byte)side);
            writer.Write((short)0);
            writer.Write(Planes);
            writer.Write(BitsPerPixel);
            writer.Write(picture.Length);
            writer.Write(start);
            start += picture.Length;
        }
        foreach (var (_, picture) in icons)
            writer.Write(picture);
        return file.ToArray();
    }

    static byte[] Paint(int side)
    {
        var fineSide = side * Oversampling;
        // Painted at twice the size and then shrunk, so that edges come out smooth. The factor
        // turns pixels into units of the grid: for side 16, pixel 31 of 32 becomes 62.
        var icon = Texture.Paint(fineSide, fineSide, (x, y) => ColourAt(new Vector2(x, y) * WindowSide / fineSide));
        icon.Resize(side, side);
        return icon.ToPng();
    }

    static Color ColourAt(Vector2 point)
    {
        // A point whose distances from the centre add up to more than 54 lies in a cut corner: at
        // (0, 0) the sum is 64, at the middle of a side it is 32.
        var outward = Vector2.Abs(point - new Vector2(WindowSide / 2));
        if (outward.X + outward.Y > WindowSide - 10)
            return Plate.WithAlpha(0);
        bool turret = IsInside(point, new(27, 22), new(11, 6), 4),
            gun = IsInside(point, new(46, 21), new(13, 2), 1);
        bool hull = IsInside(point, new(31, 33), new(23, 3.5f), 3),
            track = IsInside(point, new(31, 45), new(25, 7), 7);
        // The remainder repeats one wheel every 10 units, with centres at 16, 26, 36 and 46. The
        // limit on outward.X stops the row before a centre at 56.
        var wheel = outward.X < 21 && IsInside(point with { X = (point.X - 11) % 10 }, new(5, 45), new(3.5f), 3.5f);
        return turret || gun || hull || (track && !wheel) ? Gold : Plate;
    }

    /// <summary>
    /// Measures how far the point is from a box shrunk by the rounding, so the rounding must not
    /// exceed either half size. Where it equals both, as for the wheel, the shape is a circle.
    /// </summary>
    static bool IsInside(Vector2 point, Vector2 centre, Vector2 halfSize, float rounding) =>
        Vector2.Max(Vector2.Abs(point - centre) - halfSize + new Vector2(rounding), Vector2.Zero).Length() <= rounding;
}
