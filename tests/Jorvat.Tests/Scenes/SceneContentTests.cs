/*
 * Checks scenes, templates, pages and language files with the fault finders of DraftChecks and
 * ScreenChecks, and fails with the list of what they found. Most tests join a client to a Testbed,
 * play a short script up to the screen in question, gather fault strings and hand them, joined
 * into one text, to AssertNone, where an empty string means success. The test of English texts and
 * the last test run inside Isolated.Run instead. The last one feeds the finders a page with known
 * faults, so that a finder which has stopped finding anything is noticed too.
 */
using System.Text.RegularExpressions;
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Tests.Scenes;

/// <summary>Checks everything that is registered, so a new scene, template or page is covered without a line here.</summary>
public class SceneContentTests
{
    [Fact]
    public void Every_scene_and_template_builds_with_pictures_and_texts_that_exist()
    {
        using var bed = new Testbed();
        AssertNone(
            bed.Join().Play("until page MainMenu").Get(() => string.Join('\n', DraftChecks.FaultsOfAll().Distinct()))
        );
    }

    [Fact]
    public void English_holds_every_text_that_the_code_asks_for() =>
        Isolated.Run(() =>
        {
            var english = LanguageFile.Read(Language.English)!;
            // The pattern matches calls whose first argument is a plain quoted word, with or
            // without further arguments. A key put together at run time, such as
            // $"advice_{number}", does not match and needs a test of its own.
            var asked = Directory
                .EnumerateFiles(SourceFolder(), "*.cs", SearchOption.AllDirectories)
                .SelectMany(file => Regex.Matches(File.ReadAllText(file), """Localizer\.GetText\(\s*"(\w+)"\s*[,)]"""))
                .Select(call => call.Groups[1].Value)
                .ToList();
            // With a wrong folder or pattern the search would find nothing, and the calls would
            // pass unchecked.
            Assert.NotEmpty(asked);
            // Union adds the keys that the file holds but no matched call names, without
            // duplicates. A missing key becomes an empty string, so it is reported just like a key
            // with an empty text.
            var faulty = asked.Union(english.Keys).Where(key => english.GetValueOrDefault(key, "") == "");
            AssertNone(string.Join(", ", faulty));
        });

    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void Every_hangar_page_fits_every_screen_and_its_buttons_do_something(string locale)
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Locale = locale }).Play("until page MainMenu click btnPullPanel wait 1");
        var faults = ScreenChecks.OnEveryPage(client, ScreenChecks.AtEverySize);
        // The walk opens the pager's pages, so the box is shown by hand afterwards and measured in
        // a round of its own. Faults that the page beneath it repeats are dropped by Distinct.
        client.Do(AcceptBox.Show);
        AssertNone(string.Join('\n', faults.Concat(ScreenChecks.AtEverySize(client)).Distinct()));
    }

    /// <summary>These texts are looked up by keys that the code puts together; a missing one is a logged error.</summary>
    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void Every_item_module_level_advice_and_notification_has_a_text_that_fits(string locale)
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Locale = locale }).Play("until page MainMenu");
        // ToArray makes the lookups happen inside Get; a lazy query would run them in the
        // assertion, after Get has returned.
        Assert.All(
            client.Get(() =>
                AdviceManager.Instance!.advices.Select(number => Localizer.GetText($"advice_{number}")).ToArray()
            ),
            Assert.NotEmpty
        );
        var faults = ScreenChecks.InEveryShopView(client);

        // With the answered notifications cleared, the restarted client comes to the notifications
        // page, which can then be measured. The shop faults are plain strings by now and outlive
        // the restart.
        bed.Backend.Edit(1, player => player.AnsweredNotifications.Clear());
        client.Restart().Play($"until page {NotificationsManager.PageName} wait 3");
        AssertNone(string.Join('\n', faults.Concat(ScreenChecks.AtEverySize(client)).Distinct()));
    }

    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void The_first_screen_fits_every_screen(string locale)
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Locale = locale, ChoosesServer = true }).Play("until shown Servers");
        AssertNone(string.Join('\n', ScreenChecks.AtEverySize(client)));
    }

    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void The_battle_and_its_table_fit_every_screen(string locale)
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Locale = locale }).Play("until page MainMenu battle 701 Team wait 2");
        var faults = ScreenChecks.AtEverySize(client);
        // The table is opened after the bare battle has been measured, so both states go through
        // all sizes.
        client.Do(() =>
            StatTable.Show(BattleController.GameStat, BattleController.MyPlayerId, StatTable.TableState.Quit)
        );
        AssertNone(string.Join('\n', faults.Concat(ScreenChecks.AtEverySize(client)).Distinct()));
    }

    [Fact]
    public void The_checks_find_what_they_look_for() =>
        Isolated.Run(() =>
        {
            // Each child breaks a rule and bears a name that its fault text repeats. For example,
            // btnDead has no handler at all, while btnUnheard reports its click by a name to which
            // nobody listens.
            var page = Kit.Page(
                "Page",
                Kit.Sprite("no_such_picture"),
                Kit.Label("lblNoSuchKey").Hidden(),
                Kit.Text("TooLong", "A text that is far too long for this").Sized(60, 30),
                Kit.Text("Foreign", "ไทย").At(0, 300),
                Kit.Text("Outside", "Text").At(950, 0),
                Kit.Sprite("panel", 60, 60).Holding(Kit.Text("Overflowing", "A wide text")).At(0, 200),
                Kit.IconButton("btnDead", "icon_plus").At(0, -200),
                Kit.IconButton("btnUnheard", "icon_plus").Reported().At(0, -300)
            );
            // The draft is checked before it is spawned and the screen afterwards, because
            // ScreenChecks looks at widgets in view. A name may come from either result.
            var faults = string.Join('\n', DraftChecks.FaultsOf(page.SceneObject));
            Kit.Root("Camera", page).SceneObject.Spawn();
            faults += string.Join('\n', ScreenChecks.Faults());
            Assert.All(
                [
                    "no_such_picture",
                    "lblNoSuchKey",
                    "TooLong",
                    "Foreign",
                    "Outside",
                    "Overflowing",
                    "btnDead",
                    "btnUnheard",
                ],
                name => Assert.Contains(name, faults)
            );
        });

    /// <summary>
    /// The faults double as the message, so a failed test prints them.
    /// </summary>
    static void AssertNone(string faults) => Assert.True(faults == "", faults);

    /// <summary>
    /// Climbs from the folder of the test binaries to the nearest one that holds "src"; one of the
    /// folders above must do so.
    /// </summary>
    static string SourceFolder()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "src")))
            folder = folder.Parent!;
        return Path.Combine(folder.FullName, "src");
    }
}
