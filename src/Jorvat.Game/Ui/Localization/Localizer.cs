/*
 * Loads the text file of the chosen language, answers lookups by key and refreshes registered
 * labels after a change. The texts, the agents and the font are static, while the single component
 * instance does the loading and runs the routine. Setting Language calls Load, which swaps the
 * dictionary at once and schedules Announce for the next frame. Lookups give an empty text until
 * the first Load has finished.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Holds the texts of the player's language and keeps the labels that show them up to date.</summary>
public sealed partial class Localizer : Component
{
    /// <summary>Ends the key of a text that stands in for another in solo play, where talk of a server explains nothing.</summary>
    const string SoloEnding = "_Solo";

    /// <summary>A value's name is the name of its file and of its font.</summary>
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

    static readonly List<LabelLocalizationAgent> agents = new(100);
    static Dictionary<string, string> locDictionary = [];
    static Localizer? instance => Sole<Localizer>.Instance;
    static string? fontPath;

    Routine? announcing;

    public static bool Loaded { get; private set; }
    public static Font? CurrentFontData { get; private set; }

    /// <summary>The new texts can be read at once; labels and listeners follow in the next frame.</summary>
    public static LocalizationLanguage Language
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            instance?.Load();
        }
    }

    public static bool ContainsKey(string? key) =>
        Loaded && !string.IsNullOrEmpty(key) && locDictionary.ContainsKey(key);

    /// <summary>The parameters take the places of "%%0", "%%1" and so on.</summary>
    public static string GetText(string? key, params object?[] parameters)
    {
        if (!Loaded)
        {
            Log.Error($"Localization is not loaded. Trying to get value for key '{key}'");
            return "";
        }
        if (key is null)
            return "";
        // An entry with an empty text counts as missing too.
        if (locDictionary.GetValueOrDefault(key) is not { Length: > 0 } text)
        {
            Log.Error($"Localization: key '{key}' not found.");
            return "";
        }
        // Plural forms are chosen before the parameters are filled in, and only the first
        // parameter serves as the count.
        if (text.Contains('|'))
            text = WithPlurals(text, parameters?.FirstOrDefault());
        // A null first parameter leaves the placeholders standing, as for a label agent whose
        // Parameter was not set.
        return parameters is [not null, ..] ? FillIn(text, parameters) : text;
    }

    /// <summary>Puts the parameters in the places of "%%0", "%%1" and so on.</summary>
    public static string FillIn(string text, params object?[] parameters)
    {
        for (var i = 0; i < parameters.Length; i++)
            text = text.Replace($"%%{i}", parameters[i]?.ToString());
        return text;
    }

    public static bool IsAsianFont(LocalizationLanguage language) =>
        language
            is LocalizationLanguage.Chinese
                or LocalizationLanguage.Korean
                or LocalizationLanguage.Vietnamese
                or LocalizationLanguage.Japanese;

    /// <summary>
    /// An agent that comes before the texts are loaded is filled later by Announce.
    /// </summary>
    public static void AddLabelAgent(LabelLocalizationAgent agent)
    {
        agents.Add(agent);
        if (Loaded)
            agent.LocalizeLabel();
    }

    public static void RemoveLabelAgent(LabelLocalizationAgent agent) => agents.Remove(agent);

    /// <summary>
    /// Goes through a copy, so agents may be added or removed while labels are being filled.
    /// </summary>
    public static void InformAgents() => Array.ForEach([.. agents], agent => agent.LocalizeLabel());

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Destroy();
            return;
        }
        // The instance is not registered yet, so this only stores the value, and the call below
        // loads the texts once, even if the language is unchanged.
        Language = LanguageOfCulture(GameData.GameCentre?.Locale) ?? GetDefaultLanguage();
        Sole<Localizer>.Instance = this;
        Load();
    }

    void Load()
    {
        // With neither file present the dictionary is empty, and the check for the last key
        // throws.
        locDictionary = LanguageFile.Read(Language) ?? LanguageFile.Read(LocalizationLanguage.English) ?? [];
        if (!locDictionary.ContainsKey(LanguageFile.LastKey))
            throw new ContentException($"The texts in {Language} are cut short.", new EndOfStreamException());
        if (ClientSettings.Current.IsSolo)
            UseSoloTexts();
        Loaded = true;
        Font.Prefer(Resources.Load<Font>(FontPathOf(Language)));
        // A second change before the announcement replaces it, so listeners hear once, with the
        // latest language.
        announcing?.Stop();
        announcing = StartRoutine(Announce());
    }

    static void UseSoloTexts()
    {
        // The list is a copy, since the loop writes to the dictionary. "Title_Solo" overwrites
        // "Title", or adds it if absent.
        foreach (
            var (key, text) in locDictionary
                .Where(entry => entry.Key.EndsWith(SoloEnding, StringComparison.Ordinal))
                .ToList()
        )
            locDictionary[key[..^SoloEnding.Length]] = text;
    }

    static IEnumerator Announce()
    {
        yield return Wait.NextFrame;
        // The font comes first, so that agents and listeners already find the new CurrentFontData.
        LoadFont();
        InformAgents();
        Dispatcher.Send(EventId.OnLanguageChange, new EventInfo_SimpleEvent());
    }

    static string FontPathOf(LocalizationLanguage language) =>
        IsAsianFont(language) ? $"Common/Fonts/fnt{language}" : $"{GameManager.CurrentResourcesFolder}/Fonts/fntShare";

    static void LoadFont()
    {
        var path = FontPathOf(Language);
        // German and French share a path, so switching between them loads nothing; Korean has
        // "fntKorean" to itself.
        if (path == fontPath)
            return;
        fontPath = path;
        CurrentFontData = Resources.Load<Font>(path);
        Resources.ReleaseUnused().Forget();
    }
}
