/*
 * Checks the foundation's readers, logger and cache against small fixed inputs. The path and group
 * tests build a fresh JsonPrefs from one shared JSON text, and the extraction test parses the same
 * text into a dictionary. The tests that touch process-wide state, such as logged errors, settings
 * or the clock, run inside Isolated.Run and collect what was logged with Isolated.TakeErrors.
 */
using Jorvat.Game.Data;
using Jorvat.Spares.Foundation;

namespace Jorvat.Tests.Foundation;

public class ReadingTests
{
    /// <summary>
    /// Each member is a borderline case for conversion: 3000000000 is beyond Int32, " 12" has a
    /// leading space, and "0,25" has a decimal comma.
    /// </summary>
    const string Document = """
        {"a": {"b": [10, {"c": 2.5}]}, "null": null, "big": 3000000000, "digits": " 12", "fraction": "1.5",
         "comma": "0,25", "true": "TRUE", "yes": true, "price": {"currency": "gold", "value": "40"}}
        """;

    /// <summary>
    /// The defaults passed in are -1, false and "none", so a row holding them means the read
    /// failed. A null that is present differs from a missing path: it reads as 0 and "", not as the
    /// default. "0,25" is understood only as a double, and "big" overflows the int read alone.
    /// </summary>
    [Theory]
    [InlineData("a/b/0", 10, 10f, 10d, true, "10")]
    [InlineData("/a//b/1/c/", 2, 2.5f, 2.5, true, "2.5")]
    [InlineData("a/b/2", -1, -1f, -1d, false, "none")]
    [InlineData("a/b/-1", -1, -1f, -1d, false, "none")]
    [InlineData("null", 0, 0f, 0d, false, "")]
    [InlineData("big", -1, 3e9f, 3e9, true, "3000000000")]
    [InlineData("digits", 12, 12f, 12d, false, " 12")]
    [InlineData("fraction", -1, 1.5f, 1.5, false, "1.5")]
    [InlineData("comma", -1, -1f, 0.25, false, "0,25")]
    [InlineData("true", -1, -1f, -1d, true, "TRUE")]
    [InlineData("yes", 1, 1f, 1d, true, "True")]
    public void A_path_reads_as_each_type_or_as_its_default(
        string path,
        int whole,
        float single,
        double precise,
        bool flag,
        string text
    )
    {
        var prefs = new JsonPrefs(Document);
        Assert.Equal(
            (whole, single, precise, flag, text),
            (
                prefs.ValueInt(path, -1),
                prefs.ValueFloat(path, -1),
                prefs.ValueDouble(path, -1),
                prefs.ValueBool(path),
                prefs.ValueString(path, "none")
            )
        );
    }

    [Fact]
    public void Groups_open_by_path_and_close_by_segment()
    {
        var prefs = new JsonPrefs(Document);
        prefs.BeginGroup("a/b");
        // In the array at a/b the plain number at index 0 counts as a key and the object at index
        // 1 as a group.
        Assert.Equal(("0", "1"), (prefs.ChildKeys().Single(), prefs.ChildGroups().Single()));
        // BeginGroup("a/b") opened two levels and EndGroup closes one, so the reader now stands in
        // "a" and "b/0" finds the 10.
        prefs.EndGroup();
        Assert.Equal(10, prefs.ValueInt("b/0"));
        prefs.BeginGroup("missing");
        // A group that does not exist can still be opened; lookups inside it fail and do not fall
        // back to the parent, which does have "b".
        Assert.False(prefs.Contains("b"));
        prefs.EndGroup();
        prefs.EndGroup();
        // The amount is the string "40" in the document and still arrives as a number.
        Assert.Equal(
            (40, ProfileInfo.PriceCurrency.Gold),
            (prefs.ValuePrice("price")!.value, prefs.ValuePrice("price")!.currency)
        );
        Assert.Null(prefs.ValuePrice("a"));
    }

    [Fact]
    public void A_failed_extract_keeps_the_value_and_says_why() =>
        Isolated.Run(() =>
        {
            var members = Json.ParseObject(Document)!;
            var number = 5;
            // The || chain reaches all three calls only because each returns false; a single
            // success would cut it short and fail the assertion.
            Assert.False(
                members.Extract("big", ref number)
                    || members.Extract("null", ref number)
                    || members.Extract("gone", ref number)
            );
            Assert.Equal(5, number);
            Assert.Collection(
                Isolated.TakeErrors(),
                error => Assert.Contains("'big' is Int64, Int32 expected", error),
                error => Assert.Contains("'null' is null", error),
                error => Assert.Contains("No value with key 'gone'", error)
            );

            // Asking for a string converts the Int64, whereas asking for an int above was refused.
            Assert.Equal("3000000000", members.ExtractOrDefault("big", ""));
            Assert.Null(members.ExtractOrDefault<List<object?>>("a"));
            Assert.Equal(
                ProfileInfo.PriceCurrency.Gold,
                Json.ParseObject("""{"e": "gold"}""")!.ExtractOrDefault<ProfileInfo.PriceCurrency>("e")
            );
        });

    [Fact]
    public void The_logger_filters_channels_and_survives_braces() =>
        Isolated.Run(() =>
        {
            // A message without arguments must not go through formatting, where its braces would
            // be taken for placeholders.
            DT.LogError("result: {\"status\": 0}");
            DT3.LogError("{0} has {1}", 3, 4);
            DT1.LogError("filtered");
            DT2.LogError("filtered");
            Assert.Equal(["Error: result: {\"status\": 0}", "Error: 3 has 4"], Isolated.TakeErrors());
        });

    [Fact]
    public void The_cache_drops_its_own_expired_blocks_and_nothing_else() =>
        Isolated.Run(() =>
        {
            // This text sits under a name the cache is about to be given, without having been
            // written by the cache.
            SettingsStore.SetText("foreign", "kept");
            CacheManager.Add("hour", [1], storageDuration: 1);
            CacheManager.Add("day", [2, 3]);
            CacheManager.Add("foreign", [4]);
            // The one error comes from the refused "foreign" block; the two others were stored
            // silently.
            Assert.Single(Isolated.TakeErrors());

            // A duration of 1 is one hour: the block is valid after 3599 seconds and expired at
            // 3600.
            Isolated.Clock.Advance(TimeSpan.FromSeconds(3599));
            Assert.True(CacheManager.Check("hour"));
            Assert.False(CacheManager.Check("foreign"));
            Isolated.Clock.Advance(TimeSpan.FromSeconds(1));
            CacheManager.ClearOutdatedCache();

            Assert.Empty(CacheManager.Get("hour"));
            Assert.Equal([2, 3], CacheManager.Get("day"));
            Assert.Equal("kept", SettingsStore.GetText("foreign"));
        });
}
