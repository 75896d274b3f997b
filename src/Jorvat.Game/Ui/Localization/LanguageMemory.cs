using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Game.Ui;

/// <summary>Keeps the player's language on his computer, for what has to be said while no game runs that knows it.</summary>
public static class LanguageMemory
{
    const string Key = "Language";

    public static void Keep(Language language) => SettingsStore.SetInt(Key, (int)language);

    /// <param name="locale">Tells the language of a player who has not played yet.</param>
    public static Language In(string? playerFolder, string locale)
    {
        var kept = playerFolder is null ? Language.Undefined : (Language)SettingsStore.PeekInt(playerFolder, Key);
        return kept != Language.Undefined && Enum.IsDefined(kept) ? kept : Localizer.LanguageOfLocale(locale);
    }
}
