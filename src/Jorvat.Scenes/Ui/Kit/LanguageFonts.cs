/*
 * Registers a font under each resource path by which a language's font is looked up.
 */
namespace Jorvat.Scenes.Ui;

/// <summary>The font of each language. Labels keep the theme's, and borrow from these what those lack.</summary>
public static class LanguageFonts
{
    const Script Signs = Script.Symbols | Script.FullWidth;

    public static void Register()
    {
        Add("Jorvat/Fonts/fntShare", Font.Regular);
        Add("Common/Fonts/fntVietnamese", Font.Regular);
        AddFallback("Chinese", "NotoSansSC", Signs | Script.Ideographs | Script.Kana);
        AddFallback("Japanese", "NotoSansJP", Signs | Script.Ideographs | Script.Kana);
        AddFallback("Korean", "NotoSansKR", Signs | Script.Hangul);
    }

    /// <summary>
    /// The fallback joins the font system at once, since it is evaluated as an argument; the lambda
    /// in Add only returns it. "Japanese" with "NotoSansJP" registers Common/Fonts/fntJapanese from
    /// Fonts/NotoSansJP-Medium.ttf.
    /// </summary>
    static void AddFallback(string language, string family, Script scripts) =>
        Add($"Common/Fonts/fnt{language}", Font.AddFallback($"Fonts/{family}-Medium.ttf", scripts));

    static void Add(string path, Font font) => Resources.Register(path, () => font);
}
