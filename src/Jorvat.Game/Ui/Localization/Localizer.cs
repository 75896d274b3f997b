// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Localization;

/// <summary>The texts of the player's language.</summary>
public sealed class Localizer : Component
{
    public enum LocalizationLanguage
    {
        Undefined,
        Russian,
        English,
        German,
        French,
        Chinese,
        Italian,
        Spanish,
        Korean,
        Vietnamese,
        Japanese,
        Portuguese,
    }

    public static bool Loaded => true;
    public static LocalizationLanguage Language => GetDefaultLanguage();

    public static LocalizationLanguage GetDefaultLanguage() => LocalizationLanguage.English;

    public static bool ContainsKey(string key) => false;

    public static string GetText(string key, params object?[] parameters) => key;
}
