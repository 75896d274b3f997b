/*
 * Checks when routines, delayed calls, watchers and awaited tasks run, and what ends them. Most
 * tests start a small enumerator that notes the frame number before and after its wait, let
 * simulated time pass, and compare the noted frames. Pass takes seconds and plays 60 frames for
 * each, so 1 real second ends at frame 60. The noted frames go into one static list that the tests
 * share.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class RoutineTests
{
    /// <summary>
    /// Assertions compare the whole list, so it has to be empty when a test body begins.
    /// </summary>
    static readonly List<int> Marks = [];

    /// <summary>
    /// The 120 steps last two seconds at 60 frames a second. At 25 that is 50 frames and at 6 it is
    /// 12, so several steps fall into one frame. At 120 it still takes 120 frames, because a frame
    /// plays no more than one step.
    /// </summary>
    [Theory]
    [InlineData(60, 120), InlineData(25, 50), InlineData(6, 12), InlineData(120, 120)]
    public void A_paced_animation_takes_no_longer_on_a_slow_machine(int frameRate, int frames) =>
        Run(() =>
        {
            Tick();
            var animation = Routine.Start(Pace.Kept(new object?[120].GetEnumerator()));
            var played = 0;
            for (; !animation.IsDone; played++)
            {
                // The clock is moved by hand because the frame length differs from case to case.
                Isolated.Clock.Advance(TimeSpan.FromSeconds(1.0 / frameRate));
                FrameLoop.Tick();
            }
            Assert.InRange(played, frames, frames + 1);
        });

    /// <summary>
    /// At half speed one game second takes 120 frames. A physics step of 0.02 s is due in frame 3,
    /// since each frame adds 1/120 s: 0.0167 after two, 0.025 after three. Two nested nulls cost
    /// two frames, zero seconds still costs one, and a condition that already holds costs none.
    /// </summary>
    [Theory]
    [InlineData("frame", 1), InlineData("0 s", 1), InlineData("1 s", 120), InlineData("1 real s", 60)]
    [InlineData("physics", 3), InlineData("nested", 2), InlineData("routine", 2), InlineData("holds", 0)]
    [InlineData("task", 6)]
    public void A_routine_starts_at_once_and_resumes_when_its_wait_is_over(string wait, int frame) =>
        Run(() =>
        {
            Time.Scale = 0.5f;
            object? yielded = wait switch
            {
                "0 s" => Wait.Seconds(0),
                "1 s" => Wait.Seconds(1),
                "1 real s" => Wait.RealSeconds(1),
                "physics" => Wait.PhysicsStep,
                "nested" => new object?[2].GetEnumerator(),
                "routine" => Routine.Start(new object?[2].GetEnumerator()),
                "holds" => Wait.Until(() => true),
                "task" => Frames.Skip(5),
                _ => null,
            };
            Owner().StartRoutine(Around(yielded));
            Pass(3);
            Assert.Equal([0, frame], Marks);
        });

    [Theory]
    [InlineData("disable", true, true), InlineData("hide", false, true), InlineData("destroy", false, false)]
    [InlineData("stop", false, true), InlineData("cancel", true, false)]
    public void What_ends_routines_and_delayed_calls(string blow, bool routineGoesOn, bool callComes) =>
        Run(() =>
        {
            var owner = Owner();
            var called = false;
            void Call() => called = true;
            owner.StartRoutine(Around(Wait.Seconds(1)));
            // Call captures a local, yet each use of its name here gives an equal delegate, so
            // CancelCall receives the same callback that CallLater got.
            owner.CallLater(1, Call);
            Dictionary<string, Action> blows = new()
            {
                ["disable"] = () => owner.Enabled = false,
                ["hide"] = () => owner.SceneObject.IsActive = false,
                ["destroy"] = owner.SceneObject.Destroy,
                ["stop"] = owner.StopAllRoutines,
                ["cancel"] = () => owner.CancelCall(Call),
            };
            blows[blow]();
            Pass(2);
            // Two marks mean that the routine got past its wait. Both waits last one second, so
            // the two seconds played are enough for either to end.
            Assert.Equal((routineGoesOn, callComes), (Marks.Count == 2, called));
        });

    [Fact]
    public void A_failing_routine_is_logged_and_takes_only_its_waiters_with_it() =>
        Run(() =>
        {
            static IEnumerator Failing()
            {
                yield return null;
                throw new InvalidOperationException("on purpose");
            }
            // The inner routine runs to its first yield before Around marks frame 0. Its failure
            // in the next frame ends the waiter without a second mark, while the unrelated routine
            // still marks frame 30.
            var waiter = Routine.Start(Around(Routine.Start(Failing())));
            Routine.Start(Around(Wait.Seconds(0.5f)));
            Pass(1);
            Assert.Equal([0, 0, 30], Marks);
            Assert.True(waiter.IsDone);
            Assert.Single(TakeErrors());
        });

    [Fact]
    public void Stopped_steps_go_on_where_they_stood_and_an_inactive_object_refuses_them() =>
        Run(() =>
        {
            var owner = Owner();
            var steps = Around(Wait.Seconds(100));
            owner.StartRoutine(steps);
            owner.SceneObject.IsActive = false;
            // The refused start must not advance the enumerator, or the second mark would fall in
            // frame 0 instead of 7.
            Assert.False(owner.StartRoutine(steps).IsRunning);
            Assert.Single(TakeWarnings());
            Tick(7);
            Routine.Start(steps);
            Assert.Equal([0, 7], Marks);
        });

    [Fact]
    public void Repeating_calls_keep_their_beat_and_watchers_report_only_changes() =>
        Run(() =>
        {
            List<int> changes = [];
            Owner().CallRepeating(0, 1, () => Marks.Add(Time.FrameCount));
            Timers.Watch(() => Marks.Count, changes.Add);
            Assert.Empty(Marks);
            Pass(2.5);
            // The beat counts from the moment of the request: had it counted from the first call
            // in frame 1, the others would come at 61 and 121.
            Assert.Equal([1, 60, 120], Marks);
            Assert.Equal([1, 2, 3], changes);
        });

    [Fact]
    public void Awaited_tasks_go_on_in_the_frame_and_end_with_their_owner() =>
        Run(() =>
        {
            var owner = Owner();
            async Task Count()
            {
                while (true)
                {
                    // 500 ms are 30 frames. The third delay would end at frame 90, but the owner
                    // is gone after 1.2 s, about frame 72, and its lifetime token ends the loop.
                    await Frames.Delay(500, owner.Lifetime);
                    Marks.Add(Time.FrameCount);
                }
            }
            Count().Forget();
            owner.SceneObject.DestroyAfter(1.2f);
            Pass(3);
            Assert.Equal([30, 60], Marks);
        });

    static Idler Owner() => SceneObject.Create("Owner").Add<Idler>();

    static IEnumerator Around(object? yielded)
    {
        Marks.Add(Time.FrameCount);
        yield return yielded;
        Marks.Add(Time.FrameCount);
    }

    sealed class Idler : Component;
}
