/*
 * Covers how texts are loaded, how the first language is picked, how words agree with numbers and
 * how labels follow a change of language. Most tests create a Dispatcher and a Localizer inside
 * Isolated.Run and read the static Localizer afterwards, while the device test joins a client
 * through a Testbed. Anything the Localizer reads as it starts, such as the game centre's user
 * data or the content folder, has to be set before it is created.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.SocialNetworks;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Tests.Ui;

public class LocalizerTests
{
    /// <summary>
    /// Keys and values are trimmed, a backslash becomes a line break, and a value ends at a second
    /// equals sign, so "b=x=y" gives "x". Lines that start with # are skipped even when indented,
    /// and an empty value is kept. For a repeated key the first value wins.
    /// </summary>
    [Theory]
    [InlineData(" a = one\\two \r\nb=x=y\r\n\r\n", "a:one\ntwo|b:x", 0)]
    [InlineData("#a=1\n #b=2\nc\nd=", "d:", 0)]
    [InlineData("a=1\na=2\nno sign", "a:1", 2)]
    public void A_language_file_is_read_line_by_line(string file, string texts, int errors) =>
        Isolated.Run(() =>
        {
            Assert.Equal(
                texts,
                string.Join(
                    '|',
                    LanguageFile.Parse(file, Language.English).Select(entry => $"{entry.Key}:{entry.Value}")
                )
            );
            Assert.Equal(errors, Isolated.TakeErrors().Length);
        });

    /// <summary>
    /// Language and number format are chosen together: a locale that falls back to English also
    /// gets English grouping, while uk-UA gets Russian with no-break spaces.
    /// </summary>
    [Theory]
    [InlineData("uk-UA", "Russian -1\u00A0234"), InlineData("pt-BR", "Portuguese -1.234")]
    [InlineData("ar-EG", "English -1,234"), InlineData("fa-IR", "English -1,234")]
    public void The_device_chooses_the_first_language_and_how_numbers_look(string locale, string look)
    {
        using var bed = new Testbed();
        Assert.Equal(
            look,
            bed.Join(new() { Locale = locale })
                .Get(() => $"{Localizer.Language} {MiscTools.GetCultureSpecificFormatOfNumber(-1234)}")
        );
    }

    [Theory]
    [InlineData("de-DE", Language.German), InlineData("uk-UA", Language.English), InlineData("?", Language.English)]
    public void The_game_centre_that_launched_the_game_chooses_the_first_language(string locale, Language expected) =>
        Isolated.Run(() =>
        {
            // Set before the Localizer exists, as the first language is chosen when it starts.
            // Here uk-UA leads to English, unlike on a device.
            GameData.GameCentre = new MailRuUserData { locale = locale };
            SceneObject.Create("Services").With(new Dispatcher(), new Localizer());
            Assert.Equal(expected, Localizer.Language);
        });

    [Theory]
    [InlineData("English", "1 day|2 days|11 days|21 days|25 days")]
    [InlineData("Russian", "1 день|2 дня|11 дней|21 день|25 дней")]
    public void A_word_takes_the_form_of_its_number(string language, string texts) =>
        Isolated.Run(() =>
        {
            SceneObject.Create("Services").With(new Dispatcher(), new Localizer());
            Localizer.Language = Enum.Parse<Language>(language);
            // In Russian 21 takes the form of 1, but 11 does not, although both end in 1; English
            // treats the two alike.
            int[] counts = [1, 2, 11, 21, 25];
            Assert.Equal(
                texts,
                string.Join(
                    '|',
                    counts.Select(days =>
                        string.Join(' ', Localizer.GetText("lblAdsFree", days).TrimEnd('.').Split(' ')[^2..])
                    )
                )
            );
        });

    [Fact]
    public void Labels_follow_the_last_choice_and_a_language_without_a_file_is_English() =>
        Isolated.Run(() =>
        {
            SceneObject.Create("Services").With(new Dispatcher(), new Localizer());
            var label = Kit.Label("ApplicationError");
            label.SceneObject.Spawn();
            label.Agent().Parameter = "7";
            var english = label.Text;
            Assert.Contains("error 7", english);

            Localizer.Language = Language.Russian;
            Isolated.Tick(2);
            Assert.Contains("ошибка 7", label.Text);

            // Three changes without a tick between them: the label must settle on the last. It was
            // showing Russian before, so the return to the English text is a real change.
            Localizer.Language = Language.English;
            Localizer.Language = Language.Russian;
            Localizer.Language = Language.Undefined;
            Isolated.Tick(2);
            Assert.Equal(english, label.Text);
        });

    [Fact]
    public void Texts_that_are_cut_short_count_as_damaged_content() =>
        Isolated.Run(() =>
        {
            // The whole text is read before App.Start moves the content folder. From then on
            // PathOf points into the data folder, so the halved copy is written there and the real
            // file stays intact.
            var english = File.ReadAllText(ContentFiles.PathOf("English.txt"));
            App.Start(App.Host with { ContentFolder = App.DataFolder });
            File.WriteAllText(ContentFiles.PathOf("English.txt"), english[..(english.Length / 2)]);
            SceneObject.Create("Services").With(new Dispatcher(), new Localizer());
            Assert.Contains(Isolated.TakeErrors(), error => error.Contains("The texts in English are cut short."));
        });

    /// <summary>
    /// A name may itself contain commas, so only the last one separates it from the flag: "Ann, the
    /// Great, True" keeps "Ann, the Great".
    /// </summary>
    [Theory]
    [
        InlineData("Ann, True", "Ann", true),
        InlineData("Ann, the Great, True", "Ann, the Great", true),
        InlineData("Ann, False", "Ann", false)
    ]
    public void Published_settings_are_cut_at_the_last_comma(string text, string name, bool hidesFlag) =>
        Isolated.Run(() => Assert.Equal((name, hidesFlag), Settings.ParseTransferableSettings(text)));
}
