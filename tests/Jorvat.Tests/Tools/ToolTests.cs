/*
 * Pins down the results of small helpers, for rounding, stick curves, weighted draws, extremes,
 * timer texts, colours and enum names, mostly by comparing plain return values. Tests that need a
 * running game, such as those on the localizer or the analytics reporter, go through Isolated.Run;
 * the others call the helpers directly.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Spares.Foundation;
using static Jorvat.Game.Analytics.AnalyticsEnums;

namespace Jorvat.Tests.Tools;

public class ToolTests
{
    /// <summary>
    /// A half goes down, so 15 gives 10 and 16 gives 20, while -16 moves towards zero to -10. With
    /// alwaysDown an exact multiple drops a whole step: 40 gives 20, but 41 gives 40.
    /// </summary>
    [Theory]
    [InlineData(15, 10, false, 10), InlineData(16, 10, false, 20), InlineData(-16, 10, false, -10)]
    [InlineData(40, 20, true, 20), InlineData(41, 20, true, 40)]
    public void Rounding_goes_to_a_step(int value, int step, bool alwaysDown, int rounded) =>
        Assert.Equal(rounded, MiscTools.Round(value, step, alwaysDown));

    /// <summary>
    /// The first three rows fit a blend of the value and its cube, with 0.5 leaving the value as it
    /// is and 0 giving the pure cube. At 0.25 the two weigh the same: (0.5 + 0.125) / 2 = 0.3125.
    /// At sensitivity 1 even a full stick stays just short of 1.
    /// </summary>
    [Theory]
    [
        InlineData(0.3f, 0.5f, 0.3f),
        InlineData(0.5f, 0, 0.125f),
        InlineData(-0.5f, 0.25f, -0.3125f),
        InlineData(-1, 1, -0.9807f)
    ]
    public void Sensitivity_bends_the_stick(float value, float sensitivity, float bent) =>
        Assert.Equal(bent, HelpTools.ApplySensitivity(value, sensitivity), 1e-4f);

    [Fact]
    public void Weights_decide_what_is_drawn() =>
        Isolated.Run(() =>
        {
            var drawn = MiscTools.GetRandomFromSeveral([3, 0, 1], ['a', 'b', 'c'], 4000);
            Assert.DoesNotContain('b', drawn);
            // Weight 1 out of 4 makes about 1000 of 4000 draws; the margin of 100 is over three
            // and a half standard deviations.
            Assert.InRange(drawn.Count(value => value == 'c'), 900, 1100);
            // With nothing but zero weights the draw falls to the last item, whereas
            // GetRandomIndex answers 0.
            Assert.Equal("bb", new(MiscTools.GetRandomFromSeveral([0, 0], ['a', 'b'], 2)));
            Assert.Equal((0, 2), (MiscTools.GetRandomIndex(0, 0), MiscTools.GetRandomIndex(0, 0, 5)));
        });

    [Fact]
    public void Empty_sequences_have_extremes_and_maps_are_compared_by_key()
    {
        // Keys and values are ordered oppositely, so a comparison by value would swap the two
        // answers.
        Dictionary<int, string> names = new() { [2] = "a", [1] = "z" };
        Assert.Equal((0, null), (SafeLinq.Max<int>([]), SafeLinq.Min<string>([])));
        Assert.Equal((-1, -3), (SafeLinq.Max([-3, -1]), SafeLinq.Min([-3, -1])));
        Assert.Equal(("a", "z"), (SafeLinq.Max(names).Value, SafeLinq.Min(names).Value));
        Assert.Equal(default, SafeLinq.Max(new Dictionary<string, int>()));
    }

    [Fact]
    public void A_chain_of_values_replaces_one_only_when_told_to()
    {
        var values = new ParamDict().Add("a", 1, false).Add("a", 2, false).Add("b", 3, true).Add("b", 4, true);
        Assert.Equal<object?>([1, 4, null], [values.GetValue("a"), values.GetValue("b"), values.GetValue("c")]);
    }

    [Fact]
    public void Timer_texts_show_the_largest_units() =>
        Isolated.Run(() =>
        {
            SceneObject.Create("Localizer").Add<Localizer>();
            Isolated.Tick(5);
            // 90061 seconds are 1 d 1 h 1 min 1 s, but beside days only hours are shown. The
            // spaced form drops units that are zero, except when the whole time is zero.
            long[] times = [0, 125, 3600, 3725, 86400, 90061];
            Assert.Equal(
                ["0min 0s", "2min 5s", "1h 0min", "1h 2min 5s", "1d 0h", "1d 1h"],
                times.Select(time => Clock.GetTimerString(time))
            );
            Assert.Equal(
                ["0 min", "2 min 5 s", "1 h", "1 h 2 min 5 s", "1 d", "1 d 1 h"],
                times.Select(time => Clock.GetTimerString(time, true))
            );
        });

    [Fact]
    public void Colours_and_names_convert_to_texts_and_back()
    {
        // Half of 255 is 127.5, which is cut to 127, or 7F.
        Assert.Equal("^CFFFFFF7F", Color.White.WithAlpha(0.5f).ToUIColorFormatString());
        Assert.Equal(
            (Color.FromBytes(255, 0, 0, 128), Color.Green),
            (HexToColor.hexToColor("#FF000080"), HexToColor.hexToColor("0x00FF00"))
        );
        // A capital gets a space before it if it follows a small letter or precedes one, hence "V
        // Ki OS".
        Assert.Equal("Got Via V Ki OS Invitation", AnalyticsEnums.Action.GotViaVKiOSInvitation.ToFriendlyString());
        Assert.True(HelpTools.TryParseToEnum("LANDMINE", out ShellType shell) && shell == ShellType.Landmine);
        // Enum.TryParse would accept a number as text; this helper refuses it and leaves the value
        // at Usual.
        Assert.False(HelpTools.TryParseToEnum("4", out shell) || shell != ShellType.Usual);
    }

    [Fact]
    public void An_analytics_event_is_one_line_of_the_report_file_once_the_reporter_is_ready() =>
        Isolated.Run(() =>
        {
            var bought = new AnalyticsEventParameters()
                .SetCategory(Category.VehicleBuying)
                .SetAction(AnalyticsEnums.Action.Completed, id: 3)
                .SetLabel(Subject.VehicleID, 42)
                .SetValue(12);
            EventAnalyticsWrapper.LogEvent(bought);
            Assert.Contains("not ready", Isolated.TakeErrors().Single());

            SceneObject.Create("Analytics").Add<EventAnalyticsWrapper>();
            Isolated.Tick();
            EventAnalyticsWrapper.LogEvent(bought);

            // Single also proves that the event refused earlier was not kept and written later.
            // The literal is padded with spaces because its text begins and ends next to the
            // delimiters, and Trim removes them.
            Assert.EndsWith(
                """ "LogEvent","values":{"eventCategory":"Vehicle Buying ","eventAction":"Completed  3","eventLabel":"Vehicle ID 42","eventValue":12}} """.Trim(),
                File.ReadAllLines(Path.Combine(App.DataFolder, "reports", "events.jsonl")).Single()
            );
        });
}
