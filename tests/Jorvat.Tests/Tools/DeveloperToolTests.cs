/*
 * Checks developer aids (screenshot tools, a freeze detector, a callback queue, a ping label and a
 * debug panel) by feeding input and time to a game set up by Isolated.Run. Press, Tick and Pass
 * move the game forward, and the results are then read from files, static state, labels or the
 * list of logged errors.
 */
using Jorvat.Game.Tools;
using Jorvat.Spares.Tools;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Tools;

public class DeveloperToolTests
{
    [Theory]
    [InlineData(false, Key.F12, "Shot_1.png Shot_2.png"), InlineData(true, Key.Space, "Shot_0.png Shot_1.png")]
    public void A_screenshot_tool_shoots_by_key_and_while_its_timer_runs(bool isPlain, Key key, string files) =>
        Run(() =>
        {
            App.Host.Window.Resize(8, 8);
            SceneObject
                .Create("Tool")
                .With(
                    isPlain
                        ? new ScreenShoot2 { Name = "Shot", TransparencyCapture = true }
                        : new ScreenShoot { name = "Shot", hideGUI = true }
                );
            // One picture comes from the key itself. The first F11 starts the timer, which adds
            // one more within 1.5 seconds, and the second F11 stops it, so the last two seconds
            // add none. That leaves two files, numbered from 0 or from 1 depending on the tool.
            Press(key);
            Press(Key.F11);
            Pass(1.5);
            Press(Key.F11);
            Pass(2);
            var taken = Directory.GetFiles(App.DataFolder, "*.png").Select(Path.GetFileName).Order();
            Assert.Equal((files, isPlain ? 2 : 0), (string.Join(' ', taken), TakeErrors().Length));
        });

    [Fact]
    public void Only_the_first_screenshot_tool_switches_slow_motion() =>
        Run(() =>
        {
            SceneObject.Create("First").Add<ScreenShoot>();
            SceneObject.Create("Second").Add<ScreenShoot>();
            // Both tools see the same press. If each of them flipped the scale, the second would
            // undo the first and it would not stay at 0.25.
            Press(Key.P);
            Assert.Equal(0.25f, Time.Scale);
            Press(Key.P);
            Assert.Equal(1, Time.Scale);
        });

    [Fact]
    public void Freezes_are_counted_from_half_a_second_on() =>
        Run(() =>
        {
            using var detector = new AnrDetector();
            detector.Initialize();
            // Only the two gaps of 0.6 are reported. Time is measured from one Tick to the next: a
            // running total of 0.4, 1.0, 1.4 and 2.0 would give three reports.
            foreach (var gap in (double[])[0.4, 0.6, 0.4, 0.6])
            {
                Pass(gap);
                detector.Tick();
            }
            Assert.Collection(
                TakeErrors(),
                first => Assert.Contains("freeze 0", first),
                second => Assert.Contains("freeze 1", second)
            );
        });

    [Fact]
    public void Queued_callbacks_keep_their_order_past_a_failing_one() =>
        Run(() =>
        {
            SceneObject.Create("Callbacks").Add<CallbackProcessor>();
            var ran = "";
            CallbackProcessor.QueueCallback(() => ran += "a");
            CallbackProcessor.QueueCallback(() => throw new InvalidOperationException());
            CallbackProcessor.QueueCallback(() => ran += "b");
            // The exception ends this tick's work after "a", and "b" waits for the next tick. The
            // failing callback must have left the queue by then, or it would throw again and keep
            // "b" from running.
            Tick();
            Assert.Equal(("a", 1), (ran, TakeErrors().Length));
            Tick();
            Assert.Equal("ab", ran);
        });

    [Fact]
    public void The_ping_is_shown_only_once_a_developer_switches_it_on() =>
        Run(() =>
        {
            var label = new SceneObject("Ping").Add(new Label());
            label.SceneObject.With(new DebugPing { textMesh = label }).Spawn();
            Pass(2);
            Assert.Equal("", label.Text);
            label.SceneObject.IsActive = true;
            Pass(2);
            Assert.Equal(("PING:    0", Color.Blue), (label.Text, label.Color));
        });

    [Fact]
    public void The_panel_takes_over_the_log_and_folds_at_a_click() =>
        Run(() =>
        {
            DT.useDebugPanelForLogging = true;
            DT.Log("lost");
            Assert.Contains("Cant Log to DebugPanel", TakeErrors().Single());

            var panel = SceneObject.Create("Panel").Add(new DebugPanel { wrapper = SceneObject.Create("Frame") });
            DT.LogError("kept from the engine's log");
            InputQueue.MoveMouse(new(20, Screen.Height - 10));
            InputQueue.SetButton(MouseButton.Left, true);
            // The button is never released here, so the panel has to fold on the press.
            Tick(2);
            Assert.False(panel.wrapper.IsActive);
        });

    /// <summary>
    /// The key is held for two ticks and then released for two, so a second call with the same key
    /// counts as a new press.
    /// </summary>
    static void Press(Key key)
    {
        InputQueue.SetKey(key, true);
        Tick(2);
        InputQueue.SetKey(key, false);
        Tick(2);
    }
}
