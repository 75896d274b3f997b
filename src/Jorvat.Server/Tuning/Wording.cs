using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>
/// The tuning is written in English. Each other language has a file that gives its words for those texts; a text that
/// the file lacks stays English.
/// </summary>
sealed record Wording(Dictionary<Language, Dictionary<string, string>?> Translations)
{
    public string In(Language language, string english) =>
        Translations.GetValueOrDefault(language)?.GetValueOrDefault(english) is { Length: > 0 } text ? text : english;

    public string For(PlayerState player, string english) => In(LanguageOf(player), english);

    /// <summary>The one that his game has last saved.</summary>
    public static Language LanguageOf(PlayerState player) =>
        player.ClientData["LanguageIndex"] is JsonValue value && value.TryGetValue(out int index)
            ? (Language)index
            : Language.English;
}
