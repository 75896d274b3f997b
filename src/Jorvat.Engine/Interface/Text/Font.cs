namespace Jorvat.Engine.Interface;

/// <summary>A typeface: the widths and outlines of its characters. All measures are shares of the type size.</summary>
public sealed class Font
{
    /// <summary>Height of a capital letter. Text is centred by it, which looks right for figures and words alike.</summary>
    public const float CapHeight = 0.711f;
    public const float LineHeight = 1.2f;
    const float BoxAdvance = 0.6f;

    readonly TrueTypeFile file;

    public Font(Stream trueType)
    {
        var bytes = new byte[trueType.Length];
        trueType.ReadExactly(bytes);
        file = new TrueTypeFile(bytes);
    }

    public static Font Regular { get; } = Embedded("RobotoCondensed-Medium.ttf");
    public static Font Bold { get; } = Embedded("RobotoCondensed-Bold.ttf");

    public bool Has(char character) => file.GlyphOf(character) != 0;

    public float Advance(char character) =>
        file.GlyphOf(character) is > 0 and var glyph ? file.Advance(glyph) : BoxAdvance;

    /// <summary>The closed contours of a character, y up from the baseline. A character the font lacks is a box.</summary>
    public List<Vector2[]> Outline(char character) =>
        file.GlyphOf(character) is > 0 and var glyph
            ? file.Contours(glyph)
            :
            [
                [new(0.07f, 0), new(0.07f, CapHeight), new(0.53f, CapHeight), new(0.53f, 0)],
                [new(0.14f, 0.07f), new(0.46f, 0.07f), new(0.46f, CapHeight - 0.07f), new(0.14f, CapHeight - 0.07f)],
            ];

    static Font Embedded(string name)
    {
        using var stream = typeof(Font).Assembly.GetManifestResourceStream(name)!;
        return new Font(stream);
    }
}
