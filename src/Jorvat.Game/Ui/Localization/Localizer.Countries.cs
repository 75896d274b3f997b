using System.Globalization;
using System.Text.RegularExpressions;

namespace Jorvat.Game.Ui;

// The names of countries come from the system, which knows them in every language.
public sealed partial class Localizer
{
    [GeneratedRegex("[(（](.+)[)）]")]
    private static partial Regex InBrackets { get; }

    static string LanguageTag =>
        Language switch
        {
            LocalizationLanguage.Russian => "ru",
            LocalizationLanguage.German => "de",
            LocalizationLanguage.French => "fr",
            LocalizationLanguage.Chinese => "zh",
            LocalizationLanguage.Italian => "it",
            LocalizationLanguage.Spanish => "es",
            LocalizationLanguage.Korean => "ko",
            LocalizationLanguage.Vietnamese => "vi",
            LocalizationLanguage.Japanese => "ja",
            LocalizationLanguage.Portuguese => "pt",
            _ => "en",
        };

    /// <summary>"Brazil" for "BR". Any other text, and a code that the system does not know, stays as it is.</summary>
    public static string GetCountryName(string code)
    {
        if (code.Length != 2 || !code.All(char.IsAsciiLetter))
            return code;
        var former = CultureInfo.CurrentUICulture;
        try
        {
            // A region gives its name in its own language only, but a culture's is translated: "Englisch (Brasilien)".
            CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(LanguageTag);
            return InBrackets.Match(new CultureInfo($"en-{code}").DisplayName) is { Success: true } name
                ? name.Groups[1].Value
                : code;
        }
        catch (CultureNotFoundException)
        {
            return code;
        }
        finally
        {
            CultureInfo.CurrentUICulture = former;
        }
    }
}
