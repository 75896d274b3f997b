/*
 * Checks that settings, JSON and bundles keep their content and that damaged files are noticed.
 * The file tests write into a scratch folder that is disposed at the end, and reopen what they
 * wrote. Passing the same data folder to a second Run stands for a restart. Damaged settings are
 * recovered or kept aside, whereas a damaged bundle raises an error with its name.
 */
using Jorvat.Playtest;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class StorageTests
{
    /// <summary>
    /// Null leaves the file as it was saved. The last case is valid JSON, but a number where text
    /// belongs counts as damage too.
    /// </summary>
    [Theory]
    [InlineData(null), InlineData(""), InlineData("{\"id\":\"sab"), InlineData("{\"id\":5}")]
    public void Settings_survive_a_restart_even_when_their_file_is_damaged(string? damage)
    {
        using var folder = new ScratchFolder();
        var file = Path.Combine(folder.Path, "settings.json");
        Run(
            () =>
            {
                SettingsStore.SetText("id", "abc");
                SettingsStore.SetFloat("volume", 0.35f);
                Tick();
            },
            dataFolder: folder.Path
        );
        if (damage is not null)
            File.WriteAllText(file, damage);

        // The id is stored as text, so reading it as a number gives the fallback 7.
        Run(
            () =>
                Assert.Equal(
                    ("abc", 0.35f, 7),
                    (SettingsStore.GetText("id"), SettingsStore.GetFloat("volume"), SettingsStore.GetInt("id", 7))
                ),
            dataFolder: folder.Path
        );
        Assert.Equal(damage is not null, File.Exists(file + ".damaged"));
    }

    [Fact]
    public void Settings_without_a_good_copy_are_kept_and_stop_one_start()
    {
        using var folder = new ScratchFolder();
        var file = Path.Combine(folder.Path, "settings.json");
        File.WriteAllText(file, "{\"id\":\"sab");
        File.WriteAllText(file + ".spare", "{\"id\"");

        // With the spare broken as well, opening throws once. The Run below then starts in the
        // same folder, and the unreadable text is still there under the other name.
        var damage = Assert.Throws<SettingsDamagedException>(() => SettingsStore.Open(folder.Path));
        Assert.Equal(folder.Path, damage.Folder);
        Run(() => SettingsStore.SetText("id", "new"), dataFolder: folder.Path);
        Assert.Equal("{\"id\":\"sab", File.ReadAllText(file + ".damaged"));
    }

    [Fact]
    public void Json_keeps_order_and_kinds_of_numbers()
    {
        // 9007199254740993 is 2^53 + 1, which a double cannot hold, so it only survives if whole
        // numbers stay integers. The key z before a shows that keys are not sorted.
        const string Text = """{"z":[1,0.1,true,null,"Ёж \"1\""],"a":{"big":9007199254740993}}""";
        var tree = Json.ParseObject(Text)!;
        Assert.Equal([1L, 0.1, true, null, "Ёж \"1\""], Assert.IsType<List<object?>>(tree["z"]));
        Assert.Equal(Text, Json.Write(tree));
        Assert.Equal("""{"7":"Monday"}""", Json.Write(new Dictionary<int, DayOfWeek> { [7] = DayOfWeek.Monday }));
        // Half a surrogate pair and 5000 open brackets must give null like any other bad text, not
        // an exception.
        Assert.All(["", "{", "nonsense", "\"\\ud800\"", new string('[', 5000)], text => Assert.Null(Json.Parse(text)));
    }

    [Fact]
    public void Any_damage_to_a_bundle_gives_an_error_that_names_it()
    {
        using var folder = new ScratchFolder();
        var path = Path.Combine(folder.Path, "maps");
        var writer = new BundleWriter();
        // The entries form a circle, a to b and back to a. The answer for a must still end, follow
        // b to c, and leave out a itself.
        writer.Add("list", new BundleManifest(new Dictionary<string, string[]> { ["a"] = ["b"], ["b"] = ["c", "a"] }));
        writer.Save(path);
        BundleManifest Load() => Bundle.OpenFile(path).Load<BundleManifest>("list");
        Assert.Equal(["b", "c"], Load().DependenciesOf("a"));

        var sound = File.ReadAllBytes(path);
        // Each position is tried twice: the file cut off before it, and the byte there inverted,
        // which always changes it.
        for (var i = 0; i < sound.Length; i++)
            foreach (var damaged in new byte[][] { sound[..i], [.. sound[..i], (byte)~sound[i], .. sound[(i + 1)..]] })
            {
                File.WriteAllBytes(path, damaged);
                Assert.Contains("'maps'", Assert.Throws<ContentException>(Load).Message);
            }
        File.Delete(path);
        Assert.Contains("'maps'", Assert.Throws<ContentException>(Load).Message);
    }

    /// <summary>
    /// The names climb out directly, start at the root, or climb out after a folder inside. Reading
    /// gives null for them, while asking for the path throws.
    /// </summary>
    [Theory]
    [InlineData("../Jorvat.Engine.dll"), InlineData("/etc/passwd"), InlineData("AppBundles/../../Jorvat.Engine.dll")]
    public void A_name_from_outside_never_leaves_the_content_folder(string name) =>
        Run(() =>
        {
            Assert.Null(ContentFiles.ReadText(name));
            Assert.Null(Resources.Load<object>(name));
            Assert.Throws<ContentException>(() => ContentFiles.PathOf(name));
        });
}
