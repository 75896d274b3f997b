/*
 * Holds a text as measured letters and sets them in lines, which are ranges of indices into those
 * letters. Read comes first, then BreakLines, then optionally EvenOut, and CutTo last. The middle
 * two can be repeated at other widths because they leave the letters alone, but CutTo overwrites
 * letters, so the text must be read again after a cut. Widths are in units of the type size, so
 * callers divide their box by it.
 */
using System.Runtime.InteropServices;

namespace Jorvat.Engine.Interface;

/// <summary>A text set in lines. It is measured at type size 1 and can be set again without allocating.</summary>
sealed class TextBlock
{
    const char Ellipsis = '…';

    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    Font font = Font.Regular;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);
    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);
    public float Width { get; private set; }
    public float Height => lines.Count * Font.LineHeight;

    /// <summary>A word was wider than the line and had to be split.</summary>
    public bool SplitsWord { get; private set; }

    public void Read(ReadOnlySpan<char> text, Font typeface, bool colourCodes, int maxCharacters)
    {
        font = typeface;
        letters.Clear();
        Vector4? colour = null;
        for (var i = 0; i < text.Length && letters.Count < maxCharacters; i++)
        {
            // A colour code adds no letter and does not count towards the limit; it colours the
            // letters after it. The index stops on its last character because the loop adds one.
            if (colourCodes && ColourCodes.Read(text[i..], out var coded) is > 0 and var length)
            {
                colour = coded;
                i += length - 1;
                continue;
            }
            if (colourCodes && ColourCodes.IsEscape(text[i..]))
                i++;
            var character = text[i] == '\t' ? ' ' : text[i];
            // Dropping low surrogates leaves one letter for a surrogate pair. A newline is kept,
            // with no width, for BreakLines to find.
            if (character != '\r' && !char.IsLowSurrogate(character))
                letters.Add(new(character, character == '\n' ? 0 : font.Advance(character), colour));
        }
    }

    /// <param name="atPauses">In Chinese and Japanese, a comma or full stop in the line's second half ends it.</param>
    public void BreakLines(float width, bool atPauses = false)
    {
        lines.Clear();
        Width = 0;
        SplitsWord = false;
        // The open line begins at start, and gap is the latest place where it may break; gap ==
        // start means there is none yet. A pause from an earlier line is told by not being greater
        // than start.
        int start = 0,
            gap = 0,
            pause = 0;
        float pen = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (i > start && Scripts.MayBreakBetween(letters[i - 1].Character, letter.Character))
            {
                gap = i;
                if (atPauses && Scripts.IsPause(letters[i - 1].Character) && pen > width / 2)
                    pause = i;
            }
            // The newline itself belongs to no line: this one ends before it and the next starts
            // after it.
            if (letter.Character == '\n')
                EndLine(i, i + 1);
            else if (letter.Character != ' ' && i > start && pen + letter.Advance > width)
            {
                // With no gap in the line, the word is cut before the letter that overflows.
                // Requiring i > start above keeps at least one letter on a line, so the loop moves
                // on even at a tiny width.
                SplitsWord |= gap == start;
                var end =
                    gap == start ? i
                    : pause > start ? pause
                    : gap;
                EndLine(end, end);
                // EndLine has moved start to the break, so the letters after it are measured again
                // as part of the new line.
                i = start - 1;
            }
            else
                pen += letter.Advance;
        }
        // Text that ends in a newline gets an empty last line here; text without letters has no
        // lines.
        if (letters.Count > 0)
            EndLine(letters.Count, letters.Count);

        void EndLine(int end, int next)
        {
            // Spaces may run past the width, so they are trimmed from a line's end. With unlimited
            // width they stay and count towards its size.
            while (end > start && float.IsFinite(width) && letters[end - 1].Character == ' ')
                end--;
            lines.Add(new(start, end, WidthOf(start, end)));
            Width = MathF.Max(Width, lines[^1].Width);
            start = next;
            gap = next;
            pen = 0;
        }
    }

    /// <summary>Sets the same number of lines so that the last is no lone word: up to pauses, or as narrow as they can be.</summary>
    /// <param name="full">The width at which they were broken.</param>
    public void EvenOut(float full)
    {
        const int Halvings = 6;
        var count = lines.Count;
        if (count < 2 || SplitsWord)
            return;
        BreakLines(full, atPauses: true);
        // Breaks at pauses are kept if they cost no extra line and each line but the last ends at
        // one.
        if (lines.Count == count && EndAtPauses())
            return;
        float wide = full,
            narrow = full / 2;
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (narrow + wide) / 2;
            BreakLines(middle);
            // Too many lines or a split word means too narrow. Thus wide stays a width that works,
            // and six halvings bring it within 1/128 of the full width of the limit.
            if (lines.Count > count || SplitsWord)
                narrow = middle;
            else
                wide = middle;
        }
        // The last width tried may have been too narrow, so the lines are set again at the one
        // known to work.
        BreakLines(wide);
    }

    /// <summary>Drops what lies outside the box and marks each cut with an ellipsis. True if anything was dropped.</summary>
    public bool CutTo(Vector2 box)
    {
        // At least one line is kept however low the box is. The 0.01 absorbs rounding, so room for
        // 2.995 lines counts as 3.
        var kept = (int)Math.Clamp(box.Y / Font.LineHeight + 0.01f, 1, Math.Max(1, lines.Count));
        bool dropped = kept < lines.Count,
            cut = dropped;
        if (dropped)
            lines.RemoveRange(kept, lines.Count - kept);
        Width = 0;
        for (var i = 0; i < lines.Count; i++)
        {
            // The last kept line gets an ellipsis even if it fits, to show that lines below it are
            // gone.
            if (lines[i].Width > box.X + 0.001f || (dropped && i == kept - 1))
            {
                lines[i] = Shorten(lines[i], box.X);
                cut = true;
            }
            Width = MathF.Max(Width, lines[i].Width);
        }
        return cut;
    }

    public float WidthOf(int start, int end)
    {
        float width = 0;
        foreach (var letter in Letters[start..end])
            width += letter.Advance;
        return width;
    }

    bool EndAtPauses()
    {
        for (var i = 0; i < lines.Count - 1; i++)
            if (lines[i].End == lines[i].Start || !Scripts.IsPause(letters[lines[i].End - 1].Character))
                return false;
        return true;
    }

    Line Shorten(Line line, float width)
    {
        // An empty line has no letter to turn into an ellipsis, so it stays empty.
        if (line.End == line.Start)
            return line;
        var dots = font.Advance(Ellipsis);
        var last = line.Start;
        // The ellipsis is paid for first. Five letters of 0.5 with dots of 0.5 in a width of 2
        // keep three letters, and the fourth becomes the ellipsis.
        for (var pen = dots; last < line.End - 1 && pen + letters[last].Advance <= width; last++)
            pen += letters[last].Advance;
        letters[last] = letters[last] with { Character = Ellipsis, Advance = dots };
        return new(line.Start, last + 1, WidthOf(line.Start, last + 1));
    }

    public readonly record struct Letter(char Character, float Advance, Vector4? Colour);

    public readonly record struct Line(int Start, int End, float Width);
}
