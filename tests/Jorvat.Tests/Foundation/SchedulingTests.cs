/*
 * Drives coroutines, the task scheduler, the object pool and the awaitable by hand, with Isolated
 * advancing time so that the counts are exact. Each test runs inside Isolated.Run, creates its own
 * host object where it needs one, and reads the outcome from a counter, a log or object identity.
 * Job and Shot at the end are the smallest task and pooled object that make the order of events
 * visible.
 */
using Jorvat.Spares.Foundation;

namespace Jorvat.Tests.Foundation;

public class SchedulingTests
{
    [Fact]
    public void A_controlled_routine_skips_and_repeats_no_step() =>
        Isolated.Run(() =>
        {
            var steps = 0;
            SceneObject.Create("Host").Add<RoutineHelper>().StartRoutineEx(Count(), out var controller);
            // Carries out the command, lets two frames pass and returns the running total, so each
            // entry below includes all earlier steps.
            int After(Action command)
            {
                command();
                Isolated.Tick(2);
                return steps;
            }

            // The elements are evaluated from left to right, so their order is the scenario. The
            // first step runs at the start (1), a pause adds none, resuming adds two (3), stopping
            // none, and a restart adds one at once and two in the frames (6).
            int[] counts =
            [
                steps,
                After(controller.Pause),
                After(controller.Resume),
                After(controller.Stop),
                After(controller.Restart),
            ];
            Assert.Equal([1, 1, 3, 3, 6], counts);
            // The exception stays inside TryExecute and ends the routine, so the count remains 6.
            Assert.Equal(6, After(() => controller.TryExecute(() => throw new InvalidOperationException())));
            Assert.Equal(RoutineState.Finished, controller.state);

            IEnumerator Count()
            {
                while (true)
                {
                    steps++;
                    yield return null;
                }
            }
        });

    /// <summary>
    /// With one slot the jobs run strictly in turn. With two, "fails" ends while "a" still waits,
    /// and "c" starts in the freed slot before "-a".
    /// </summary>
    [Theory]
    [InlineData(1, "+a -a +fails +c -c"), InlineData(2, "+a +fails +c -a -c")]
    public void Tasks_share_their_slots_and_a_failed_one_gives_its_back(int slots, string story) =>
        Isolated.Run(() =>
        {
            List<string> log = [];
            var scheduler = Sheduler.TasksSheduler.Create(SceneObject.Create("Host"));
            scheduler.maxParallelTasks = slots;
            foreach (var name in (string[])["a", "fails", "c"])
                scheduler.Shedule(new Job(name, log));
            Isolated.Pass(4);
            Assert.Equal(story, string.Join(' ', log));
            Assert.Single(Isolated.TakeErrors());
        });

    [Fact]
    public void A_pool_hands_each_object_to_one_user_at_a_time() =>
        Isolated.Run(() =>
        {
            Resources.RegisterTemplate("Jorvat/Shot", () => new SceneObject("Shot").Add(new Shot()));
            SceneObject.Create("Pools").Add<PoolManager>();
            PoolManager.PreWarm<Shot>("Shot", 2);
            Shot Take() => PoolManager.GetObject<Shot>("Shot")!;

            // Both takes are served from the prewarmed stock, so the stage still holds two shots.
            Shot[] warmed = [Take(), Take()];
            Assert.Equal(2, Stage.FindAll<Shot>().Length);
            PoolManager.ReturnObject(warmed[0], "Shot");
            // The second return of the same object must have no effect. Otherwise the pool would
            // hold it twice and the next two takes would share it.
            PoolManager.ReturnObject(warmed[0], "Shot");

            Assert.Same(warmed[0], Take());
            // warmed[0] was just taken again and warmed[1] never came back, so this take has to
            // create a new object.
            Assert.DoesNotContain(Take(), warmed);
        });

    [Fact]
    public void An_async_method_can_give_a_bare_awaitable() =>
        Isolated.Run(() =>
        {
            var input = new AwaitableExtension<int>();
            var doubled = Double();
            Assert.Throws<InvalidOperationException>(() => doubled.GetResult());
            // Completing the input runs the waiting method to its end at once, since the result is
            // read with no frame in between.
            input.SetResult(4);
            Assert.Equal(8, doubled.GetResult());

            async AwaitableExtension<int> Double() => await input * 2;
        });

    sealed class Job(string name, List<string> log) : Sheduler.Task
    {
        public override IEnumerator Run()
        {
            log.Add($"+{name}");
            // The failing job waits one frame instead of a second, so that it fails while "a" is
            // still running.
            yield return name == "fails" ? null : Wait.Seconds(1);
            // The throw happens while the argument is evaluated, so nothing is logged for the end
            // of the failing job.
            log.Add(name == "fails" ? throw new InvalidOperationException() : $"-{name}");
        }
    }

    sealed class Shot : PoolObject
    {
        public override void OnTakenFromPool() => SceneObject.IsActive = true;

        public override void OnReturnedToPool() => SceneObject.IsActive = false;

        /// <summary>
        /// Sends the new object straight back, so prewarming leaves it inactive and ready to be
        /// taken.
        /// </summary>
        public override void OnPreWarm() => ReturnObject();
    }
}
