/*
 * Checks where tweens and sequences stand after a given time and when they report completion. Each
 * test starts a tween, lets simulated seconds pass through Isolated.Pass and compares the value
 * within 0.05.
 */
namespace Jorvat.Tests.Engine;

public class TweenTests
{
    /// <summary>
    /// The value goes from 10 to 20 in one second. InQuad at half time gives 0.5² = 0.25, so 12.5.
    /// After 3.2 s the fourth lap is 0.2 in: 18 when it runs backwards, 12 when it starts over.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0, 1, false, 0.5, 15)]
    [InlineData(Ease.InQuad, 0, 1, false, 0.5, 12.5)]
    [InlineData(Ease.Linear, 1, 1, false, 0.5, 10)]
    [InlineData(Ease.OutBack, 1, 1, false, 3, 20)]
    [InlineData(Ease.Linear, 0, 2, true, 3, 10)]
    [InlineData(Ease.Linear, 0, Tween.Endless, true, 3.2, 18)]
    [InlineData(Ease.Linear, 0, Tween.Endless, false, 3.2, 12)]
    public void A_tween_is_where_its_settings_put_it(
        Ease ease,
        float delay,
        int loops,
        bool back,
        double seconds,
        float expected
    ) =>
        Isolated.Run(() =>
        {
            float value = 10;
            Tween.To(() => value, now => value = now, 20f, 1).Eased(ease).After(delay).Loop(loops, back);
            Isolated.Pass(seconds);
            Assert.Equal(expected, value, 0.05f);
        });

    /// <summary>
    /// Completing early jumps to 10 and counts once, even though another second passes. Killing or
    /// destroying leaves y at 5, halfway.
    /// </summary>
    [Theory]
    [InlineData("wait", 1, 10), InlineData("complete", 1, 10), InlineData("kill", 0, 5), InlineData("destroy", 0, 5)]
    public void Only_a_tween_that_gets_to_its_end_completes(string ending, int expected, float y) =>
        Isolated.Run(() =>
        {
            var completions = 0;
            var target = SceneObject.Create("target");
            target.TweenMoveY(10, 1).Eased(Ease.Linear).OnCompleted(() => completions++);
            Isolated.Pass(0.5);
            if (ending == "destroy")
                target.DestroyNow();
            else if (ending != "wait")
                Tween.KillAll(target, complete: ending == "complete");
            Isolated.Pass(1);
            Assert.Equal(expected, completions);
            Assert.Equal(y, target.LocalPosition.Y, 0.05f);
        });

    /// <summary>
    /// A lap lasts three seconds: up to 10, a pause, down to 4. At 2.5 s the last step is halfway
    /// from 10 to 4, so 7; starting from 0 it would show 2. At 3.5 s the second lap has begun at 0
    /// again.
    /// </summary>
    [Theory]
    [InlineData(1.5, 10), InlineData(2.5, 7), InlineData(3.5, 5), InlineData(9, 4)]
    public void A_looped_sequence_starts_each_step_where_the_last_ended(double seconds, float y) =>
        Isolated.Run(() =>
        {
            var target = SceneObject.Create("target");
            Tween
                .Sequence(
                    target.TweenMoveY(10, 1).Eased(Ease.Linear),
                    Tween.Interval(1),
                    target.TweenMoveY(4, 1).Eased(Ease.Linear)
                )
                .Loop(2);
            Isolated.Pass(seconds);
            Assert.Equal(y, target.LocalPosition.Y, 0.05f);
        });
}
