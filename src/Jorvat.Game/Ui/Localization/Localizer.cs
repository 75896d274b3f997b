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

    static Dictionary<string, string> locDictionary = [];

    public static bool Loaded => true;
    public static LocalizationLanguage Language => GetDefaultLanguage();

    public static LocalizationLanguage GetDefaultLanguage() =>
        App.Device.Locale.StartsWith("ru") ? LocalizationLanguage.Russian : LocalizationLanguage.English;

    public static bool ContainsKey(string key) => locDictionary.ContainsKey(key);

    public static string GetText(string key, params object?[] parameters) =>
        parameters
            .Index()
            .Aggregate(
                locDictionary.GetValueOrDefault(key, key),
                (text, at) => text.Replace($"%%{at.Index}", $"{at.Item}")
            );

    protected override void OnCreated() =>
        locDictionary = (ContentFiles.ReadText($"{Language}.txt") ?? "")
            .Split('\n')
            .Select(line => line.Split('='))
            .Where(pieces => pieces.Length > 1)
            .ToDictionary(pieces => pieces[0].Trim(), pieces => pieces[1].Replace('\\', '\n').Trim());
}
