/*
 * Holds colour strings that turn into a Paint where a Canvas method takes one: each space parts
 * two stops, and eight digits instead of six add an alpha.
 */
namespace Jorvat.Art.Sprites;

/// <summary>The paints that sprites share, each from its light top to its dark bottom.</summary>
static class Inks
{
    public const string White = "FFFFFF";
    public const string Gold = "FFE9A0 FFC94F E8962B";
    public const string Silver = "F6F9FC C5D0DB 8E9EB0";
    public const string Steel = "AEBBC8 66737F";
    public const string DarkSteel = "5B6672 343B45";
    public const string Red = "FF9470 D8452F";
    public const string Green = "B4EA92 58A846";
    public const string Blue = "9ADAF5 3F8FC4";
    public const string Violet = "D0AEF7 8558CC";
    public const string Olive = "96A562 5C6B38";
    public const string Wood = "C29A62 85602F";
    public const string Glass = "213142EB 0F1724F0";
    /// <summary>
    /// Has to stay one colour of six digits, because Canvas.Outlined appends "C8" to it as the
    /// alpha of the rim.
    /// </summary>
    public const string Night = "10161E";
}
