/*
 * Tests the page history, the window queue and the message box queue directly on their classes,
 * without a client or a backend. Each test runs inside Isolated.Run, where Tick passes frames and
 * TakeErrors hands over the logged errors. ReadyPager builds a pager that already stands on
 * MainMenu with its queue released, and Perform translates the short step codes into calls.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Ui;

public class PagerTests
{
    /// <summary>A name opens that page, "~" before it without history, "+" queues it; "&lt;" goes back, "!" queues an action and "." lets a frame pass.</summary>
    [Theory]
    [InlineData("A A", "A")]
    [InlineData("A B < <", "A B A MainMenu")]
    [InlineData("A ~B <", "A B A")]
    [InlineData("A B A < <", "A B A B A")]
    [InlineData("A +B +C ! . . < . . < . .", "A MainMenu B MainMenu C")]
    [InlineData("+B ! . < . .", "B MainMenu action")]
    public void Pages_follow_history_and_queue(string steps, string seen) =>
        Isolated.Run(() =>
        {
            var pager = ReadyPager();
            List<string> log = [];
            // Subscribed after ReadyPager has opened MainMenu, so that page is logged only when a
            // step returns to it. Queued windows wait for the main menu: in the fourth case B and
            // C each appear only after a step back, and the action is not reached because C is
            // still open.
            GUIPager.OnPageChange += (_, page) => log.Add(page);
            foreach (var step in steps.Split(' '))
                Perform(step, () => log.Add("action"));
            Assert.Equal(seen, string.Join(' ', log));
            // Single also fails when two pages are visible at once.
            Assert.Equal(GUIPager.ActivePageName, pager.pages.Single(page => page.objects[0].IsActive).name);
        });

    [Fact]
    public void An_unknown_page_hides_all_and_the_last_one_can_be_opened_again() =>
        Isolated.Run(() =>
        {
            var pager = ReadyPager();
            GUIPager.SetActivePage("Nowhere");
            GUIPager.EnqueuePage("Nowhere");
            // One error for opening the unknown page and one for queueing it.
            Assert.Equal(2, Isolated.TakeErrors().Length);
            Assert.DoesNotContain(pager.pages, page => page.Active);
            // Opening the current page again normally does nothing, but here it is hidden and has
            // to return.
            GUIPager.ToMainMenu();
            Assert.True(pager.pages[0].objects[0].IsActive);
        });

    [Fact]
    public void Boxes_are_answered_in_order_also_when_an_answer_asks_for_another() =>
        Isolated.Run(() =>
        {
            ReadyPager();
            SceneObject.Create("Localizer").Add<Localizer>();
            var box = MessageBoxWindow.Build().Spawn();
            List<string> log = [];
            MessageBox.Show(
                MessageBox.Type.Question,
                "first",
                answer =>
                {
                    log.Add($"first {answer}");
                    MessageBox.Show(MessageBox.Type.Question, "last", late => log.Add($"last {late}"));
                }
            );
            MessageBox.Show(MessageBox.Type.Info, "second", answer => log.Add($"second {answer}"));
            MessageBox.Show(MessageBox.Type.Hard, "hard", () => log.Add("hard"));
            // Comes too early, as the hard message is still waiting, and must not remove it.
            // Otherwise the question after it would be up at the check for buttons below.
            MessageBox.HideHardMessage();
            Press("btnYes");
            // On an info box, btnOk reports No.
            Press("btnOk");
            // The hard message is now in front and offers no button: only code can close it.
            Assert.DoesNotContain(box.GetAllBelow<UiItem>(), item => !item.IsBackdrop);
            MessageBox.HideHardMessage();
            Press("btnNo");
            Assert.Equal(["first Yes", "second No", "hard", "last No"], log);
            Assert.False(MessageBox.IsShown);

            static void Press(string button) => Stage.Find(button)!.Require<UiItem>().SimulateClick();
        });

    static void Perform(string step, Action action)
    {
        // The one-character codes are tested before the prefixes, and a step must not be empty.
        // For example, ~B opens B without adding it to the history.
        if (step == "<")
            GUIPager.Back();
        else if (step == ".")
            Isolated.Tick();
        else if (step == "!")
            GUIPager.EnqueueAction(action);
        else if (step[0] == '+')
            GUIPager.EnqueuePage(step[1..]);
        else
            GUIPager.SetActivePage(step.TrimStart('~'), addToHistory: step[0] != '~');
    }

    /// <summary>
    /// MainMenu has to be the first page, as a test finds it by index. The ticks let the components
    /// start before a page is opened, and the event that releases the queue comes last.
    /// </summary>
    static GUIPager ReadyPager()
    {
        SceneObject.Create("Services").With(new Dispatcher(), new EventAnalyticsWrapper());
        GUIPager.Page[] pages =
        [
            .. "MainMenu A B C"
                .Split(' ')
                .Select(name => new GUIPager.Page
                {
                    name = name,
                    objects = [SceneObject.Create(name)],
                    queueablePage = new(name),
                }),
        ];
        var pager = SceneObject.Create("Pager").Add(new GUIPager { pages = pages, blackAlphaLayer = new("Dimming") });
        Isolated.Tick(10);
        GUIPager.ToMainMenu();
        Dispatcher.Send(EventId.OnReadyToStartWindowsQueue);
        return pager;
    }
}
