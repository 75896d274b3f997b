namespace Jorvat.Engine.Interface;

/// <summary>The kinds of characters that a fall-back font can lend.</summary>
[Flags]
public enum Script
{
    None = 0,

    /// <summary>Arrows, stars, notes and the like.</summary>
    Symbols = 1,

    /// <summary>The punctuation, letters and figures that are as wide as an ideograph.</summary>
    FullWidth = 2,
    Kana = 4,
    Ideographs = 8,
    Hangul = 16,
}
