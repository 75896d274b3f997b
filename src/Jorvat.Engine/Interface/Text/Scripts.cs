namespace Jorvat.Engine.Interface;

/// <summary>What setting text needs to know about Chinese, Japanese and Korean.</summary>
public static class Scripts
{
    const Script Unspaced = Script.FullWidth | Script.Kana | Script.Ideographs;
    const string NeverFirst =
        "。、，．！？：；）］｝」』】〕〉》”’・…‥ー〜～々ゝゞヽヾ％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ.,!?:;)]%\u00A0";
    const string NeverLast = "（［｛「『【〔〈《“‘([+#\u00A0";

    const string Pauses = "。、，！？：；";

    public static Script Of(char character) =>
        character switch
        {
            >= '\u2010' and <= '\u27BF' => Script.Symbols,
            (>= '\u3040' and <= '\u312F') or (>= '\uFF66' and <= '\uFF9F') => Script.Kana,
            (>= '\u3130' and <= '\u318F') or (>= '\uAC00' and <= '\uD7A3') => Script.Hangul,
            >= '\u4E00' and <= '\u9FFF' => Script.Ideographs,
            (>= '\u3000' and <= '\u33FF') or (>= '\uFF00' and <= '\uFFEF') => Script.FullWidth,
            _ => Script.None,
        };

    public static bool IsWide(char character) => (Of(character) & (Unspaced | Script.Hangul)) != 0;

    /// <summary>Where a line of Chinese or Japanese ends without cutting a word, which no space would show.</summary>
    public static bool IsPause(char character) => Pauses.Contains(character);

    /// <summary>Chinese and Japanese have no spaces, and break nearly anywhere. Korean breaks at its spaces.</summary>
    public static bool MayBreakBetween(char before, char after) =>
        before == ' '
        || (((Of(before) | Of(after)) & Unspaced) != 0 && !NeverLast.Contains(before) && !NeverFirst.Contains(after));
}
