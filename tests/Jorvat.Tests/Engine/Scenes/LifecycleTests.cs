/*
 * Checks the order of component hooks, the moment at which destruction takes effect, the fixed
 * physics step and the poses of nested objects. Witness components write "object.hook" into one
 * static list, which the script test plays against short step strings. The other tests build small
 * object trees, advance frames and look at the objects directly. Destruction has two stages here:
 * the object leaves its parent at once, but its hooks run and it equals null only after the frame.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class LifecycleTests
{
    /// <summary>
    /// The script test compares the full content, so leftovers from an earlier test body would make
    /// it fail.
    /// </summary>
    static readonly List<string> Heard = [];

    /// <summary>
    /// The bar clears what was heard, so the expected text covers only the steps after the last
    /// bar. Enabling and disabling finish one object before the next, while started, frame and late
    /// each go through all objects first. An object hidden since before its spawn gets no hooks
    /// until shown, and none at all if destroyed before that. Destroying twice still gives one set
    /// of hooks, and they wait for the tick.
    /// </summary>
    [Theory]
    [InlineData("spawn", "a.created a.enabled b.created b.enabled")]
    [InlineData("tick", "")]
    [InlineData("spawn | tick", "a.started b.started a.frame b.frame a.late b.late")]
    [InlineData("hide spawn tick", "")]
    [InlineData("hide spawn | show", "a.created a.enabled b.created b.enabled")]
    [InlineData("spawn hide tick | show tick", "a.enabled b.enabled a.started b.started a.frame b.frame a.late b.late")]
    [InlineData("spawn tick | hide tick show", "a.disabled b.disabled a.enabled b.enabled")]
    [InlineData("disable spawn tick", "a.created b.created b.enabled b.started b.frame b.late")]
    [InlineData("spawn tick | destroy", "")]
    [InlineData(
        "spawn tick | destroy destroy tick tick",
        "a.frame b.frame a.late b.late a.disabled a.destroyed b.disabled b.destroyed"
    )]
    [InlineData("spawn hide | destroy tick", "a.destroyed b.destroyed")]
    [InlineData("hide spawn destroy tick", "")]
    [InlineData(
        "spawn | load tick",
        "a.started b.started a.frame b.frame a.late b.late a.disabled a.destroyed b.disabled b.destroyed c.created c.enabled"
    )]
    [InlineData("spawn keep disable tick | load tick", "b.frame b.late c.created c.enabled")]
    public void Hooks_come_in_order(string script, string expected) =>
        Run(() =>
        {
            var a = new SceneObject("a").Add(new Witness());
            // Object b is a child of a, so hiding, destroying or keeping a applies to b, whereas
            // "disable" switches off only a's component.
            a.SceneObject.AddChild("b").Add(new Witness());
            // Loading is also completed by a tick: c is created only after the old objects have
            // been destroyed, unless they were kept.
            Stage.Register("Next", () => [new SceneObject("c").With(new Witness())]);
            Dictionary<string, Action> steps = new()
            {
                ["spawn"] = () => a.SceneObject.Spawn(),
                ["tick"] = () => Tick(),
                ["hide"] = () => a.SceneObject.IsActive = false,
                ["show"] = () => a.SceneObject.IsActive = true,
                ["disable"] = () => a.Enabled = false,
                ["destroy"] = a.SceneObject.Destroy,
                ["keep"] = () => a.SceneObject.IsPersistent = true,
                ["load"] = () => Stage.Load("Next"),
                ["|"] = Heard.Clear,
            };
            foreach (var step in script.Split(' '))
                steps[step]();
            Assert.Equal(expected, string.Join(' ', Heard));
        });

    [Fact]
    public void A_destroyed_object_leaves_its_parent_at_once_and_equals_null_after_the_frame() =>
        Run(() =>
        {
            var parent = SceneObject.Create("Parent");
            var witness = parent.AddChild("Child").Add(new Witness());
            var lifetime = witness.Lifetime;
            parent.DestroyChildren();
            Assert.Empty(parent.Children);
            // Until the frame ends the child still counts as existing, although its parent no
            // longer lists it.
            Assert.True(witness != null && witness.SceneObject);
            Tick();
            // The reference itself is still set, so the property can be read although the
            // component now equals null. It shows that the object still existed during its
            // destroyed hook.
            Assert.True(witness!.ExistedInLastHook);
            Assert.True(witness == null && witness!.SceneObject == null && lifetime.IsCancellationRequested);
        });

    [Fact]
    public void A_hook_that_throws_is_logged_and_ends_alone() =>
        Run(() =>
        {
            // The thrower stands before the witness, so an exception that broke off the frame
            // would keep "a.frame" from being heard.
            SceneObject.Create("a").With(new Thrower(), new Witness());
            Tick();
            Assert.Contains("a.frame", Heard);
            Assert.Contains("on purpose", Assert.Single(TakeErrors()));
        });

    [Fact]
    public void A_second_has_fifty_physics_steps_of_fixed_length() =>
        Run(() =>
        {
            var stepper = SceneObject.Create("a").Add<Stepper>();
            Pass(1);
            // Inside a physics step Time.Delta is the step length, not the frame length: 50 × 0.02
            // s make the second.
            Assert.Equal(Enumerable.Repeat(0.02f, 50), stepper.Deltas);
        });

    [Fact]
    public void Poses_follow_their_parents_and_reparenting_can_keep_the_world_pose() =>
        Run(() =>
        {
            var parent = new SceneObject("Parent") { LocalPosition = new(10, 0, 0), LocalScale = new(2) };
            var child = parent.AddChild("Child", new(0, 0, 1));
            // The parent's scale of 2 stretches the child's offset from 1 to 2, and its position
            // adds 10 on x.
            Assert.Equal(new(10, 0, 2), child.Position);
            parent.Turn(0, 90, 0);
            // A quarter turn about y swings the offset from +z to +x, giving 10 + 2 = 12.
            Assert.True(Vectors.NearlyEqual(new(12, 0, 0), child.Position));
            // With no parent left, the local values have to take over the world ones, including
            // the scale of 2 that came from the parent.
            child.SetParent(null, keepWorldPose: true);
            Assert.True(Vectors.NearlyEqual(new(12, 0, 0), child.LocalPosition));
            Assert.True(Vectors.NearlyEqual(Vectors.Right, child.Forward));
            Assert.Equal(new(2), child.LocalScale);
        });

    sealed class Witness : Component
    {
        public bool ExistedInLastHook { get; private set; }

        protected override void OnCreated() => Note("created");

        protected override void OnEnabled() => Note("enabled");

        protected override void OnStarted() => Note("started");

        protected override void OnFrame() => Note("frame");

        protected override void OnLateFrame() => Note("late");

        protected override void OnDisabled() => Note("disabled");

        protected override void OnDestroyed() => Note("destroyed");

        void Note(string hook)
        {
            Heard.Add($"{SceneObject.Name}.{hook}");
            // Overwritten in each hook, so after destruction it holds the answer from the last
            // one.
            ExistedInLastHook = this && SceneObject;
        }
    }

    sealed class Thrower : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }

    sealed class Stepper : Component
    {
        public List<float> Deltas { get; } = [];

        protected override void OnPhysicsStep() => Deltas.Add(Time.Delta);
    }
}
