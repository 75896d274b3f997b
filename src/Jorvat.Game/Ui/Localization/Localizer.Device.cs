/*
 * Picks one of the game's languages from a locale. The three-letter language code is looked up in
 * a table first, then the culture's English name is matched against the enum's names, and English
 * is the last resort. GetDefaultLanguage puts the Russian networks' own default ahead of the last
 * two steps.
 */
using System.Globalization;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Ui;

public sealed partial class Localizer
{
    /// <summary>The language that suits the device's locale best.</summary>
    public static LocalizationLanguage GetDefaultLanguage()
    {
        var locale = App.Device.Locale;
        // On these networks a code outside the table means Russian at once: "pt-BR" gives "por",
        // which is not listed, so the match by name that would find Portuguese is not tried.
        var isOnRussianNetwork = SocialSettings.PlatformOdnoklassniki || SocialSettings.PlatformVkontakte;
        return isOnRussianNetwork && LanguageOfCode(DeviceLanguageCode(locale)) is null
            ? LocalizationLanguage.Russian
            : LanguageOfLocale(locale);
    }

    /// <summary>
    /// "uk-UA" gives "ukr" and so Russian; "pt-BR" is found by its name; "sv-SE" fails both ways
    /// and ends as English.
    /// </summary>
    public static LocalizationLanguage LanguageOfLocale(string locale) =>
        LanguageOfCode(DeviceLanguageCode(locale)) ?? LanguageOfCulture(locale) ?? LocalizationLanguage.English;

    /// <summary>
    /// Null means that the code is not listed, which lets the callers go on to their next choice.
    /// </summary>
    static LocalizationLanguage? LanguageOfCode(string code) =>
        code switch
        {
            "rus"
            or "kaz"
            or "ukr"
            or "bel"
            or "uzb"
            or "bak"
            or "tat"
            or "aze"
            or "tgk"
            or "kir"
            or "tuk"
            or "arm"
            or "hye"
            or "mon" => LocalizationLanguage.Russian,
            "ger" or "deu" => LocalizationLanguage.German,
            "fra" or "fre" => LocalizationLanguage.French,
            "zho" or "chi" => LocalizationLanguage.Chinese,
            "ita" => LocalizationLanguage.Italian,
            "esl" or "spa" => LocalizationLanguage.Spanish,
            "kor" => LocalizationLanguage.Korean,
            "vie" => LocalizationLanguage.Vietnamese,
            "jpn" => LocalizationLanguage.Japanese,
            _ => null,
        };

    static string DeviceLanguageCode(string locale)
    {
        try
        {
            return CultureInfo.GetCultureInfo(locale).ThreeLetterISOLanguageName;
        }
        catch (CultureNotFoundException failure)
        {
            Log.Warning($"Can`t get default language: {failure.Message}");
            return "";
        }
    }

    /// <summary>"de-DE" is "German (Germany)" in English, which names the language.</summary>
    static LocalizationLanguage? LanguageOfCulture(string? locale)
    {
        try
        {
            var name = CultureInfo.GetCultureInfo(locale ?? "").EnglishName.Split('(')[0].Trim();
            return Enum.TryParse(name, out LocalizationLanguage language) ? language : null;
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }
}
