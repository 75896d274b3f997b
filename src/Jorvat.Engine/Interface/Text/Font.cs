using Jorvat.Engine.Assets;

namespace Jorvat.Engine.Interface;

/// <summary>
/// A typeface: the widths and outlines of its characters. All measures are shares of the type size. What it lacks, it
/// borrows from the first of the fall-backs that has it.
/// </summary>
public sealed class Font
{
    /// <summary>Height of a capital letter. Text is centred by it, which looks right for figures and words alike.</summary>
    public const float CapHeight = 0.711f;
    public const float LineHeight = 1.2f;
    const float BoxAdvance = 0.6f;

    static readonly List<Font> Fallbacks = [];

    readonly Lazy<TrueTypeFile> file;
    readonly Script lends;

    public Font(Stream trueType)
    {
        var bytes = new byte[trueType.Length];
        trueType.ReadExactly(bytes);
        file = new(new TrueTypeFile(bytes));
    }

    Font(string contentFile, Script scripts)
    {
        file = new(() => new TrueTypeFile(File.ReadAllBytes(ContentFiles.PathOf(contentFile))));
        lends = scripts;
    }

    public static Font Regular { get; } = Embedded("RobotoCondensed-Medium.ttf");
    public static Font Bold { get; } = Embedded("RobotoCondensed-Bold.ttf");

    public bool IsLoaded => file.IsValueCreated;

    /// <summary>Its file is not read until a character of one of those scripts is wanted.</summary>
    public static Font AddFallback(string contentFile, Script scripts)
    {
        Fallbacks.Add(new(contentFile, scripts));
        return Fallbacks[^1];
    }

    /// <summary>Has a fall-back asked before the others: Chinese and Japanese draw the same ideograph differently.</summary>
    public static void Prefer(Font? fallback)
    {
        if (fallback is not null && Fallbacks.Remove(fallback))
            Fallbacks.Insert(0, fallback);
    }

    public bool Has(char character) => Find(character).Glyph != 0;

    /// <summary>The font whose glyph stands for the character; this one if none has it.</summary>
    public Font SupplierOf(char character) => Find(character).Supplier;

    public float Advance(char character) =>
        Find(character) is (var supplier, > 0 and var glyph) ? supplier.file.Value.Advance(glyph) : BoxAdvance;

    /// <summary>The closed contours of a character, y up from the baseline. A character that no font has is a box.</summary>
    public List<Vector2[]> Outline(char character) =>
        Find(character) is (var supplier, > 0 and var glyph)
            ? supplier.file.Value.Contours(glyph)
            :
            [
                [new(0.07f, 0), new(0.07f, CapHeight), new(0.53f, CapHeight), new(0.53f, 0)],
                [new(0.14f, 0.07f), new(0.46f, 0.07f), new(0.46f, CapHeight - 0.07f), new(0.14f, CapHeight - 0.07f)],
            ];

    (Font Supplier, int Glyph) Find(char character)
    {
        if (file.Value.GlyphOf(character) is > 0 and var own)
            return (this, own);
        var script = Scripts.Of(character);
        foreach (var fallback in Fallbacks)
            if ((fallback.lends & script) != 0 && fallback.file.Value.GlyphOf(character) is > 0 and var borrowed)
                return (fallback, borrowed);
        return (this, 0);
    }

    static Font Embedded(string name)
    {
        using var stream = typeof(Font).Assembly.GetManifestResourceStream(name)!;
        return new Font(stream);
    }
}
