/*
 * Draws a label and tells where its letters stand, in the label's own space with y upwards and the
 * anchor at the origin. GapAt, GapNearest and Draw start by reading Block, which refits stale
 * text; LineStart, DrawLine and DrawSelection then use block and fittedSize directly and rely on
 * that. The block measures at type size 1, so its widths are multiplied by fittedSize here.
 */
namespace Jorvat.Engine.Interface;

public sealed partial class Label
{
    static readonly Vector4 ShadowColour = new(0.02f, 0.03f, 0.05f, 0.7f);
    static readonly Vector4 SelectionColour = new(0.38f, 0.69f, 0.85f, 0.45f);

    /// <summary>The letters that a text field has marked.</summary>
    internal (int From, int To) Selection { get; set; }

    /// <summary>
    /// Reads fittedSize without refitting, so it is current only once Block has been read.
    /// </summary>
    internal float LinePitch => fittedSize * Font.LineHeight;

    /// <summary>The middle of the gap before a letter, in the label's own space.</summary>
    internal Vector2 GapAt(int index)
    {
        var lines = Block.Lines;
        if (lines.IsEmpty)
            return new(0, (0.5f - Anchor.Share().Y) * LinePitch);
        var row = lines.Length - 1;
        // Walks up from the last line to one that starts at or before the index, so a gap where
        // two lines meet counts as the start of the lower one.
        while (row > 0 && lines[row].Start > index)
            row--;
        return LineStart(row)
            + new Vector2(block.WidthOf(lines[row].Start, Math.Min(index, block.Letters.Length)) * fittedSize, 0);
    }

    internal int GapNearest(Vector2 point)
    {
        if (Block.Lines.IsEmpty)
            return 0;
        // Row middles lie one pitch apart going down: a point 1.4 pitches below the first gives
        // row 1. Points above or below the text take the first or last row.
        var row = (int)Math.Clamp(MathF.Round((LineStart(0).Y - point.Y) / LinePitch), 0, block.Lines.Length - 1);
        var (index, end, _) = block.Lines[row];
        // A letter is passed while x lies beyond its middle. With two advances of 0.6 and x = 0.8,
        // the first is passed, 0.2 is left, and the gap before the second is returned.
        for (
            var x = (point.X - LineStart(row).X) / fittedSize;
            index < end && x > block.Letters[index].Advance / 2;
            index++
        )
            x -= block.Letters[index].Advance;
        return index;
    }

    internal override void Draw(DrawList list)
    {
        for (var row = 0; row < Block.Lines.Length; row++)
        {
            DrawSelection(list, row);
            if (Shadow)
                DrawLine(list, row, new(0, -MathF.Max(1.6f, fittedSize * 0.05f)), ShadowColour);
            DrawLine(list, row, default, null);
        }
    }

    /// <summary>The left end of a line, at half its height.</summary>
    Vector2 LineStart(int row) =>
        new(
            -block.Lines[row].Width * fittedSize * Anchor.Share().X,
            (block.Lines.Length * (1 - Anchor.Share().Y) - row - 0.5f) * LinePitch
        );

    void DrawLine(DrawList list, int row, Vector2 offset, Vector4? colour)
    {
        // LineStart is at half the line's height, so going down half a capital puts the pen on the
        // baseline and centres capitals in the line.
        var pen = LineStart(row) + offset - new Vector2(0, Font.CapHeight * fittedSize / 2);
        // Revealed is a share of the whole block, not of this row: at 0.5 of 10 letters, letters 0
        // to 4 are drawn, whichever rows they are in.
        for (var i = block.Lines[row].Start; i < MathF.Min(block.Lines[row].End, Revealed * block.Letters.Length); i++)
        {
            var letter = block.Letters[i];
            list.Letter(
                Font,
                letter.Character,
                pen,
                fittedSize,
                colour ?? letter.Colour ?? new(Color.R, Color.G, Color.B, 1)
            );
            pen.X += letter.Advance * fittedSize;
        }
    }

    void DrawSelection(DrawList list, int row)
    {
        var (start, end, _) = block.Lines[row];
        // Clipping to the row gives a selection over several lines one box on each; a row outside
        // it has from >= to and gets none.
        int from = Math.Max(Selection.From, start),
            to = Math.Min(Selection.To, end);
        if (from < to)
            list.Fill(
                LineStart(row) + new Vector2(block.WidthOf(start, from) * fittedSize, -LinePitch / 2),
                LineStart(row) + new Vector2(block.WidthOf(start, to) * fittedSize, LinePitch / 2),
                SelectionColour
            );
    }
}
