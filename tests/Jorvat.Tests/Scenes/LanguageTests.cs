/*
 * Checks each language in three ways: the client's text file against the English one, the server's
 * own texts against their translations, and the screens of the running game. The first two hand
 * every key with its English and its translated text to FaultsOf, which returns a line for each
 * broken rule. LanguageTour does the third. AssertNone turns whatever was found into one failure.
 * Fonts have to be registered before any text is judged, since one of the rules asks whether its
 * letters can be drawn.
 */
using System.Text.RegularExpressions;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Server;
using Jorvat.Server.Tuning;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;
using ServerLanguage = Jorvat.Server.Tuning.Language;

namespace Jorvat.Tests.Scenes;

/// <summary>Every language that the settings offer is a case of each theory.</summary>
public class LanguageTests
{
    /// <summary>
    /// Taken from the enum, so a new language is tested as soon as it is added there.
    /// </summary>
    public static TheoryData<string> Languages => [.. Enum.GetNames<Language>().Except([nameof(Language.Undefined)])];

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_texts_have_the_keys_markers_and_colours_of_English_and_can_be_drawn(string language) =>
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            var english = LanguageFile.Read(Language.English)!;
            var texts = LanguageFile.Read(Enum.Parse<Language>(language))!;
            // A file that was cut short would not end with this key.
            Assert.Equal(LanguageFile.LastKey, texts.Keys.Last());
            // The keys of both files are joined, so one that is missing on either side is found.
            // The lines are also read raw, because a text such as "a=b" after its key would lose
            // everything from the second "=".
            AssertNone(
                english
                    .Keys.Union(texts.Keys)
                    .SelectMany(key =>
                        FaultsOf(language, key, english.GetValueOrDefault(key), texts.GetValueOrDefault(key))
                    )
                    .Concat(
                        File.ReadLines(PathOf(language))
                            .Where(line => !line.StartsWith('#') && line.Count('=') > 1)
                            .Select(line => $"{line} is cut off at its second \"=\"")
                    )
            );
        });

    [Theory]
    [MemberData(nameof(Languages))]
    public void The_server_has_its_own_texts_in_it(string language)
    {
        var tuning = TuningFiles.Load(new ServerSettings());
        string[] english =
        [
            .. tuning.Notifications.SelectMany(note => new[] { note.Header, note.Text }),
            .. tuning.Store.BaseKits.SelectMany(kit => new[] { kit.Title, kit.Body }),
        ];
        var spoken = Enum.Parse<ServerLanguage>(language);
        // English needs no translation, so each text stands for itself. A language without
        // translations gets an empty list, and each text is then reported as missing.
        var texts =
            spoken == ServerLanguage.English
                ? english.ToDictionary(text => text)
                : tuning.Wording.Translations[spoken] ?? [];
        string[] keys = [.. english.Union(texts.Keys)];
        string[] translated = [.. keys.Select(key => texts.GetValueOrDefault(key, ""))];
        // The two enums are separate types, and their numbers have to agree as well as their
        // names.
        Assert.Equal((int)Enum.Parse<Language>(language), (int)spoken);
        Isolated.Run(() =>
        {
            LanguageFonts.Register();
            // A translation whose key is no longer among the English texts gets null here and is
            // reported as not in English.
            AssertNone(
                keys.SelectMany((key, i) => FaultsOf(language, key, english.Contains(key) ? key : null, translated[i]))
            );
        });
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_screen_fits(string language)
    {
        using var tour = new LanguageTour(language);
        AssertNone(tour.Walk());
    }

    static IEnumerable<string> FaultsOf(string language, string key, string? english, string? text)
    {
        // The rules below need both texts, so a missing one is reported alone.
        if (english is null || string.IsNullOrEmpty(text))
            return [english is null ? $"{key} is not in English" : $"{key} is missing"];
        (bool Holds, string Otherwise)[] rules =
        [
            (Markers(text).SetEquals(Markers(english)), "has other markers"),
            (Codes(text).SequenceEqual(Codes(english)), "has other colour codes"),
            (!Regex.Replace(text, @"\{[^{|}]*(\|[^{|}]*){1,2}\}", "").Any("{|}".Contains), "has broken plural forms"),
            (!text.Contains('|') || english.Contains('|') || english.Contains("%%0"), "has plural forms but no number"),
            (text.IsNormalized(), "has letters that are not precomposed"),
            .. text.Where(character => character != '\n')
                .Distinct()
                .Select(character => (IsOwn(language, character), $"has '{character}', which its fonts lack")),
        ];
        // The plural rule removes each group of two or three forms, such as {tank|tanks}, and any
        // brace or bar left over is a fault: {a|b|c|d} has too many forms and stays. Plural forms
        // also need a number to go by, so the English text must have forms itself or contain %%0.
        return rules.Where(rule => !rule.Holds).Select(rule => $"{key} {rule.Otherwise}");
    }

    /// <summary>A language's own texts need no other language's font, whose shapes would be foreign.</summary>
    static bool IsOwn(string language, char character)
    {
        var own = Resources.Load<Font>($"Common/Fonts/fnt{language}");
        // Has to come before the questions below, as it settles which font supplies a letter that
        // the regular and bold ones lack.
        Font.Prefer(own);
        // Both weights must be able to draw the letter, either themselves or through the
        // language's own font. A letter that comes from another language's font fails.
        return Array.TrueForAll(
            [Font.Regular, Font.Bold],
            font => font.Has(character) && (font.SupplierOf(character) == font || font.SupplierOf(character) == own)
        );
    }

    /// <summary>
    /// A set, because a translation may reorder or repeat its markers: "%%0 of %%1" and "%%1: %%0"
    /// agree.
    /// </summary>
    static HashSet<string> Markers(string text) => [.. Regex.Matches(text, @"%%\d").Select(marker => marker.Value)];

    /// <summary>
    /// A sequence, because the order of colours matters. A bare ^ counts too: "^CFF0000FFred^"
    /// gives "^CFF0000FF" and "^".
    /// </summary>
    static IEnumerable<string> Codes(string text) =>
        Regex.Matches(text, @"\^(C[0-9A-Fa-f]{8}|c[0-9A-Fa-f]{4})?").Select(code => code.Value);

    static string PathOf(string language) => Path.Combine(AppContext.BaseDirectory, "Content", $"{language}.txt");

    static void AssertNone(IEnumerable<string> faults)
    {
        // The joined faults are both the condition and the message, so a failure lists them all.
        var all = string.Join('\n', faults.Distinct());
        Assert.True(all == "", all);
    }
}
