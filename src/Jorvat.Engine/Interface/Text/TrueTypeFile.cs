/*
 * Parses a TrueType font held in memory. The constructor finds the tables and fills the character
 * map; outlines are decoded from the bytes at each call to Contours. That call locates the glyph
 * and hands it to ReadSimple, or to ReadComposite, which calls Contours again for its parts.
 * Lengths are returned as shares of the em, and curves come out as short straight lines.
 */
using System.Buffers.Binary;
using System.Text;

namespace Jorvat.Engine.Interface;

/// <summary>Reads character map, widths and outlines from one of the font files that ship with the game.</summary>
sealed class TrueTypeFile
{
    const int StepsPerCurve = 6;

    readonly byte[] data;
    readonly Dictionary<string, int> tables = [];
    readonly Dictionary<char, int> glyphs = [];
    readonly float unit;
    readonly int widthCount;
    readonly int widths;

    public TrueTypeFile(byte[] data)
    {
        this.data = data;
        // The table count is at byte 4 and the 16-byte records start at byte 12, each with a
        // four-letter tag and, 8 bytes in, the table's offset.
        for (int i = 0, at = 12; i < Word(4); i++, at += 16)
            tables[Encoding.ASCII.GetString(data, at, 4)] = Long(at + 8);
        // The head table gives the font units in an em, so multiplying by unit makes an em 1.
        unit = 1f / Word(tables["head"] + 18);
        widthCount = Word(tables["hhea"] + 34);
        widths = tables["hmtx"];
        ReadCharacterMap();
    }

    /// <summary>0 for a character the font lacks.</summary>
    public int GlyphOf(char character) => glyphs.GetValueOrDefault(character);

    /// <summary>
    /// Entries are 4 bytes, the advance first. Glyphs past the last entry share its advance, as
    /// fonts of fixed pitch use to save space.
    /// </summary>
    public float Advance(int glyph) => Word(widths + 4 * Math.Min(glyph, widthCount - 1)) * unit;

    public List<Vector2[]> Contours(int glyph)
    {
        var at = Locate(glyph);
        // A glyph's data ends where the next one's begins, so equal places mean it has no outline,
        // as with a space.
        if (at == Locate(glyph + 1))
            return [];
        // A negative count marks a glyph built from others. The 10 bytes skipped are this count
        // and the bounding box.
        var count = Short(at);
        return count < 0 ? ReadComposite(at + 10) : ReadSimple(at + 10, count);
    }

    /// <summary>
    /// The short form of the loca table stores half the offset: 100 means byte 200.
    /// </summary>
    int Locate(int glyph) =>
        tables["glyf"]
        + (Word(tables["head"] + 50) == 0 ? 2 * Word(tables["loca"] + 2 * glyph) : Long(tables["loca"] + 4 * glyph));

    void ReadCharacterMap()
    {
        const int SegmentFormat = 4;
        var maps = tables["cmap"];
        var map = Enumerable
            .Range(0, Word(maps + 2))
            .Select(i => maps + Long(maps + 8 + 8 * i))
            .First(at => Word(at) == SegmentFormat);
        // This is twice the segment count, hence the length in bytes of each of the four parallel
        // arrays: ends, starts, deltas and range offsets. Two bytes of padding follow the ends.
        var stride = Word(map + 6);
        for (var end = map + 14; end < map + 14 + stride; end += 2)
        {
            int start = end + stride + 2,
                delta = start + stride,
                range = delta + stride;
            for (var code = Word(start); code <= Word(end); code++)
            {
                // Without a range offset the code itself is the base; otherwise the offset counts
                // from its own position in the file to a list of glyphs.
                var glyph = Word(range) == 0 ? code : Word(range + Word(range) + 2 * (code - Word(start)));
                // The sum wraps at 65536, which is how a delta can be negative: code 65 with delta
                // 65500 gives glyph 29.
                if (glyph != 0)
                    glyphs[(char)code] = (ushort)(glyph + Word(delta));
            }
        }
    }

    List<Vector2[]> ReadComposite(int at)
    {
        const int WideOffsets = 1,
            OneScale = 8,
            More = 32,
            TwoScales = 64,
            Matrix = 128;
        List<Vector2[]> contours = [];
        // Starting with More set lets the first part be read; after that each part says whether
        // another follows.
        for (var flags = More; (flags & More) != 0; )
        {
            flags = Word(at);
            var part = Word(at + 2);
            var wide = (flags & WideOffsets) != 0;
            Vector2 offset = wide ? new(Short(at + 4), Short(at + 6)) : new((sbyte)data[at + 4], (sbyte)data[at + 5]);
            at += wide ? 8 : 6;
            // Each call reads one factor, where 16384 means 1, and moves on by 2 bytes. The
            // arguments below are evaluated from left to right, so their order must match the
            // file, and at ends on the next part.
            float Factor() => Short((at += 2) - 2) / 16384f;
            var placement =
                (flags & OneScale) != 0 ? Matrix3x2.CreateScale(Factor())
                : (flags & TwoScales) != 0 ? Matrix3x2.CreateScale(Factor(), Factor())
                : (flags & Matrix) != 0 ? new Matrix3x2(Factor(), Factor(), Factor(), Factor(), 0, 0)
                : Matrix3x2.Identity;
            // Set after the scale, so the offset itself is not scaled. It needs unit because the
            // part's points are already in ems.
            placement.Translation = offset * unit;
            foreach (var contour in Contours(part))
                contours.Add(Array.ConvertAll(contour, point => Vector2.Transform(point, placement)));
        }
        return contours;
    }

    List<Vector2[]> ReadSimple(int ends, int contourCount)
    {
        const int Repeats = 8;
        var at = ends + 2 * contourCount;
        // Contour ends are indices of last points, so the final one plus 1 is the number of
        // points. The instructions that follow are skipped by their length.
        var flags = new byte[Word(at - 2) + 1];
        at += 2 + Word(at);
        for (var i = 0; i < flags.Length; )
        {
            var flag = data[at++];
            // The byte after a repeating flag counts the extra copies: 3 gives the flag to four
            // points in all.
            for (var times = (flag & Repeats) != 0 ? data[at++] + 1 : 1; times > 0; times--)
                flags[i++] = flag;
        }

        var points = new Vector2[flags.Length];
        // The file lists the x values of all points before the y values, each as a difference from
        // the point before, so at runs on from one axis to the next.
        for (var axis = 0; axis < 2; axis++)
        for (int i = 0, value = 0; i < flags.Length; i++)
        {
            // Bits 2 and 16 serve x, bits 4 and 32 serve y. For a byte the second bit is its sign;
            // otherwise it means the value is unchanged and nothing is stored.
            bool isByte = (flags[i] & (2 << axis)) != 0,
                sameOrPositive = (flags[i] & (16 << axis)) != 0;
            if (isByte)
                value += sameOrPositive ? data[at++] : -data[at++];
            else if (!sameOrPositive)
                value += Short((at += 2) - 2);
            points[i][axis] = value * unit;
        }

        List<Vector2[]> contours = [];
        for (int i = 0, first = 0; i < contourCount; i++)
        {
            var next = Word(ends + 2 * i) + 1;
            contours.Add(Flatten(points[first..next], flags[first..next]));
            first = next;
        }
        return contours;
    }

    /// <summary>Between two control points in a row lies an implied point on the curve.</summary>
    static Vector2[] Flatten(Vector2[] points, byte[] flags)
    {
        bool OnCurve(int i) => (flags[i % flags.Length] & 1) != 0;
        // Indices wrap round, so the curve across the end of the array closes the contour.
        Vector2 Towards(int i, Vector2 control) =>
            OnCurve(i) ? points[i % points.Length] : (points[i % points.Length] + control) / 2;

        List<Vector2> line = [];
        for (var i = 0; i < points.Length; i++)
        {
            var control = points[i];
            if (OnCurve(i))
            {
                line.Add(control);
                continue;
            }
            Vector2 from = Towards(i + points.Length - 1, control),
                to = Towards(i + 1, control);
            // Starts at 1 because from is added by its own point or by the curve before. The end
            // may be added twice, which gives an edge of no length that the rasteriser skips.
            for (var step = 1; step <= StepsPerCurve; step++)
            {
                var t = (float)step / StepsPerCurve;
                line.Add(Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, to, t), t));
            }
        }
        return [.. line];
    }

    /// <summary>
    /// Font files are big-endian whatever the machine. Positions count from the start of the file,
    /// and one past its end throws.
    /// </summary>
    int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));

    int Short(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));

    int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(at));
}
