namespace Jorvat.Game.Ui;

/// <summary>Reads a language's lines of the form "key=text". "#" starts a comment, and "\" in a text breaks the line.</summary>
public static class LanguageFile
{
    /// <summary>Ends each file. Where it is missing, other texts are too.</summary>
    public const string LastKey = "EndOfTexts";

    /// <summary>None when the language has no file.</summary>
    public static Dictionary<string, string>? Read(Localizer.LocalizationLanguage language) =>
        ContentFiles.ReadText(NameOf(language)) is { } text ? Parse(text, language) : null;

    public static Dictionary<string, string> Parse(string text, Localizer.LocalizationLanguage language)
    {
        var lines = text.Split('\n');
        Dictionary<string, string> texts = new(lines.Length);
        foreach (var line in lines)
        {
            if (line is [] or [_] or ['#', ..] or [_, '#', ..])
                continue;
            if (line.Split('=') is not [var key, var value, ..])
                Log.Error($"Localization loading error ({language}): line = {line}");
            else if (!texts.TryAdd(key.Trim(), value.Replace('\\', '\n').Trim()))
                Log.Error(
                    $"Localization key {key.Trim()} already exists in file {ContentFiles.PathOf(NameOf(language))}"
                );
        }
        return texts;
    }

    static string NameOf(Localizer.LocalizationLanguage language) => $"{language}.txt";
}
