using System.Globalization;
using System.Text;

namespace Jorvat.Engine.Interface;

/// <summary>Colours inside a text: "^C" + RRGGBBAA or "^c" + RGBA colour what follows, and "^^" is a plain "^".</summary>
public static class ColourCodes
{
    /// <summary>Makes a foreign text show as it was written inside a label that reads codes.</summary>
    public static string Escape(string text) => text.Replace("^", "^^");

    /// <summary>The text as a reader sees it.</summary>
    public static string Strip(string text)
    {
        var plain = new StringBuilder();
        for (var i = 0; i < text.Length; )
        {
            if (Read(text.AsSpan(i), out _) is > 0 and var length)
            {
                i += length;
                continue;
            }
            plain.Append(text[i]);
            i += IsEscape(text.AsSpan(i)) ? 2 : 1;
        }
        return plain.ToString();
    }

    internal static bool IsEscape(ReadOnlySpan<char> text) => text is ['^', '^', ..];

    /// <summary>The length of the code that the text starts with, or 0.</summary>
    internal static int Read(ReadOnlySpan<char> text, out Vector4 colour)
    {
        colour = default;
        var digits = text switch
        {
            ['^', 'C', ..] => 8,
            ['^', 'c', ..] => 4,
            _ => 0,
        };
        if (digits == 0 || text.Length < digits + 2)
            return 0;
        if (!uint.TryParse(text.Slice(2, digits), NumberStyles.AllowHexSpecifier, null, out var value))
            return 0;
        var top = (1u << digits) - 1;
        for (var channel = 3; channel >= 0; channel--, value >>= digits)
            colour[channel] = (float)(value & top) / top;
        return digits + 2;
    }
}
