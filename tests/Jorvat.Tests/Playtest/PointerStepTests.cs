/*
 * Plays pointer steps against a page with a button, a scrolling list and a hidden dialog, and
 * checks which clicks arrive. Each button's handler adds a word to a shared list, which is
 * compared with the expected outcome unless the run failed.
 */
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Playtest;

public class PointerStepTests
{
    [Theory]
    [InlineData("click btnOpen until shown Dialog click Dialog/btnOpen", "page dialog")]
    [InlineData("click btnOpen/lblOk", "page")]
    [InlineData("scroll row19 click row19 scroll row0 click row0", "19 0")]
    [InlineData("click row19", "scrolled out of view")]
    [InlineData("click Dialog/btnOpen", "hidden")]
    [InlineData("click btnOpen click row0", "covered by 'Page/Dialog/Dimmer'")]
    public void A_click_reaches_only_what_a_player_could_press(string steps, string outcome)
    {
        using var testbed = new Testbed();
        var client = testbed.Join();
        List<string> clicks = [];
        client.Do(() =>
        {
            Stage.Register("Empty", () => []);
            Stage.LoadNow("Empty");
            var dialog = Kit.Dialog(
                    "Dialog",
                    "lblSettingsTitle",
                    Kit.Button("btnOpen", () => clicks.Add("dialog"), "lblYes")
                )
                .Hidden();
            // Both buttons are called btnOpen, so the steps tell them apart by path:
            // Dialog/btnOpen means the inner one.
            var open = Kit.Button("btnOpen", () => clicks.Add("page"), "lblOk").At(0, 300);
            open.Clicked += () => dialog.SceneObject.IsActive = true;
            var rows = Enumerable.Range(0, 20).Select(i => Kit.Button($"row{i}", () => clicks.Add($"{i}"), "lblNo"));
            Kit.Page("Page", open, Kit.ScrollList("List", 280, 300, [.. rows]).At(-700, 0), dialog)
                .OnLayer(DrawLayer.Page)
                .SceneObject.Spawn();
        });
        var failure = Record.Exception(() => client.Play("wait 0.1 " + steps));
        // A failed run yields the first line of its message and a finished one the recorded
        // clicks, so one outcome column serves both kinds of case.
        Assert.Contains(outcome, failure?.Message.Split('\n')[0] ?? string.Join(' ', clicks));
    }
}
