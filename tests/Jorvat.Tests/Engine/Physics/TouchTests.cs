/*
 * Checks what bodies and colliders report when they meet, part, are moved by hand or are given
 * impossible values. Crate builds the moving body, and a Witness on either side writes the contact
 * callbacks down as words in the order they arrive. Comparing the whole log makes a missing,
 * repeated or misplaced event fail the test. Time moves only through Tick and Pass, so a change
 * made between two calls shows its effects after the next one.
 */
using Jorvat.Playtest.Proving;

namespace Jorvat.Tests.Engine;

public class TouchTests
{
    /// <summary>
    /// A layer that the tests cut off with CollisionMatrix.Limit, so that moving an object to it
    /// ends its contacts and moving it away lets them begin.
    /// </summary>
    const int Ghosts = 9;

    [Fact]
    public void Every_way_a_pair_can_end_gives_both_sides_one_exit() =>
        Isolated.Run(() =>
        {
            CollisionMatrix.Limit(Ghosts, 0);
            Dictionary<string, Action<Body, Collider>> endings = new()
            {
                ["own layer"] = (body, _) => body.SceneObject.Children[0].Layer = Ghosts,
                ["other's layer"] = (_, other) => other.SceneObject.Layer = Ghosts,
                ["teleport"] = (body, _) => body.SceneObject.Position += new Vector3(0, 50, 0),
                ["own deactivation"] = (body, _) => body.SceneObject.IsActive = false,
                ["other's deactivation"] = (_, other) => other.SceneObject.IsActive = false,
                ["removal"] = (_, other) => other.Destroy(),
                ["body's removal"] = (body, _) => body.Destroy(),
                ["kinematic"] = (body, _) => body.IsKinematic = true,
            };
            foreach (var (name, end) in endings)
            foreach (var isTrigger in (bool[])[false, true])
            {
                var floor = ProvingGround.Build(new(new(0, -1, 0), new(9, 2, 9)));
                floor.IsTrigger = isTrigger;
                // A layer other than the crate's 0 shows whom each witness names: the crate's log
                // says hit3 and the floor's says hit0.
                floor.SceneObject.Layer = 3;
                // The floor's top is at 0 and the crate's half height is 0.5, so the two overlap
                // by 0.05 from the start.
                var crate = Crate(new(0, 0.45f, 0));
                // A trigger does not hold the crate up. With gravity it would fall out by itself,
                // and the exit would not be owed to the ending under test.
                crate.UsesGravity = !isTrigger;
                var (own, others) = (crate.SceneObject.Add<Witness>(), floor.SceneObject.Add<Witness>());
                Isolated.Pass(0.5);
                end(crate, floor);
                Isolated.Pass(0.2);

                // A kinematic body still overlaps a trigger, so that pair goes on and has no exit.
                // Against a solid floor the same switch does end the contact.
                var news = isTrigger ? (name == "kinematic" ? "in" : "in out") : "hit3 left3";
                // The name is put on both sides only so that a failure tells which ending caused
                // it.
                Assert.Equal($"{name}: {news}", $"{name}: {own}");
                Assert.Equal($"{name}: {news.Replace('3', '0')}", $"{name}: {others}");
                // Half a second is some 30 frames of overlap. Stays counts trigger callbacks
                // alone, so it remains 0 for a solid floor.
                Assert.Equal(isTrigger, own.Stays > 20);
                // Both go at once, because the next case builds its pair in the same place.
                crate.SceneObject.DestroyNow();
                floor.SceneObject.DestroyNow();
            }
        });

    [Fact]
    public void A_blow_tells_its_speed_and_place_and_a_body_falls_when_its_floor_goes() =>
        Isolated.Run(() =>
        {
            var floor = ProvingGround.Build(new(Vector3.Zero, new(9, 0.05f, 9)));
            var crate = Crate(new(0, 10, 0));
            var witness = crate.SceneObject.Add<Witness>();
            // At 150 units a second the crate covers 2.5 per frame, fifty times the thickness of
            // the floor, so it could pass from one side to the other between two steps.
            crate.IsContinuous = true;
            crate.Velocity = new(0, -150, 0);
            Isolated.Pass(1);
            // The crate falls at -150 yet the value is positive: the relative velocity is that of
            // the other side as seen from the crate. The tolerance covers the speed that gravity
            // adds on the way.
            Assert.Equal(150, witness.Blow.Y, tolerance: 2);
            Assert.Equal(1, witness.Contact.Normal.Y, tolerance: 0.01);
            Assert.Equal(0, witness.Contact.Point.Y, tolerance: 0.05);
            Assert.Same(crate, witness.Contact.OwnCollider.Body);
            Assert.Equal(0.52, crate.SceneObject.Position.Y, tolerance: 0.03);

            // The crate is at rest by now, so this also shows that losing its support sets it
            // moving again; one second of free fall gives 9.81.
            floor.Enabled = false;
            Isolated.Pass(1);
            Assert.Equal(-9.81, crate.Velocity.Y, tolerance: 0.3);
        });

    [Fact]
    public void A_pickup_that_appears_under_two_kinematic_copies_is_taken_once_and_scenery_takes_none() =>
        Isolated.Run(() =>
        {
            CollisionMatrix.Limit(Ghosts, 0);
            var pickup = new SceneObject("Pickup") { Layer = Ghosts }.Spawn();
            pickup.Add(new SphereCollider { IsTrigger = true, Radius = 2 });
            // The first crate to enter sends the pickup back to the cut-off layer from within the
            // callback. The second crate overlaps it just as much but must not add another "in".
            var witness = pickup.Add(new Witness { Entered = () => pickup.Layer = Ghosts });
            ProvingGround.Build(new(Vector3.Zero, Vector3.One));
            Crate(Vector3.UnitX).IsKinematic = true;
            Crate(-Vector3.UnitX).IsKinematic = true;
            Isolated.Pass(0.1);
            Assert.Equal("", witness.ToString());

            pickup.Layer = 0;
            Isolated.Pass(0.1);
            Assert.Equal("in out", witness.ToString());
        });

    [Fact]
    public void A_kinematic_copy_shoves_a_body_and_a_tilted_part_does_not() =>
        Isolated.Run(() =>
        {
            ProvingGround.Lay(ProvingGround.Plain());
            var (crate, copy) = (Crate(new(0, 0.5f, 0)), Crate(new(-3, 0.5f, 0)));
            copy.IsKinematic = true;
            Isolated.Pass(0.2);
            // Tilted by 30 degrees, the unit box reaches 0.68 below its centre, 0.18 into the
            // ground. The body must stay where it is all the same.
            crate.SceneObject.Children[0].Turn(30, 0, 0);
            Isolated.Pass(1);
            Assert.InRange(Vector3.Distance(new(0, 0.5f, 0), crate.SceneObject.Position), 0, 0.02f);
            for (var frame = 0; frame < 120; frame++)
            {
                // The copy goes 3.6 in all, from -3 to 0.6, and would end inside a crate that had
                // not moved. Two unit boxes side by side have their centres 1 apart, which the
                // last check looks for.
                copy.SceneObject.Position += new Vector3(0.03f, 0, 0);
                Isolated.Tick();
            }
            Assert.InRange(crate.SceneObject.Position.X - copy.SceneObject.Position.X, 0.7f, 1.3f);
        });

    [Fact]
    public void A_drawn_body_advances_evenly_between_steps_and_a_written_pose_wins() =>
        Isolated.Run(() =>
        {
            var crate = Crate(Vector3.Zero);
            crate.UsesGravity = false;
            crate.IsInterpolated = true;
            crate.Velocity = new(6, 0, 0);
            Isolated.Tick(5);
            for (var frame = 0; frame < 12; frame++)
            {
                var before = crate.SceneObject.Position.X;
                Isolated.Tick();
                // A speed of 6 gives 0.1 per frame; a pose that only followed the physics steps
                // could stand still in one frame and leap in another.
                Assert.Equal(0.1, crate.SceneObject.Position.X - before, tolerance: 0.002);
            }
            crate.SceneObject.Position = new(50, 0, 0);
            Isolated.Tick();
            // The crate may have moved on by about one frame's travel, but must not be drawn on
            // the way from its former place to the new one.
            Assert.InRange(crate.SceneObject.Position.X, 50, 50.13f);
        });

    [Theory]
    [InlineData(float.NaN), InlineData(float.PositiveInfinity)]
    public void Impossible_numbers_are_refused_with_a_line_and_change_nothing(float bad) =>
        Isolated.Run(() =>
        {
            var crate = Crate(new(1, 2, 3));
            crate.UsesGravity = false;
            Action[] abuses =
            [
                () => crate.Velocity = new(bad),
                () => crate.AngularVelocity = new(bad),
                () => crate.AddAcceleration(new(bad)),
                () => crate.Mass = bad,
                () => crate.SceneObject.Position = new(bad),
                () => crate.SceneObject.Rotation = new(bad, 0, 0, 1),
                () =>
                {
                    // This one comes last because the body stays kinematic afterwards, and the
                    // abuses before it are meant for a dynamic one.
                    crate.IsKinematic = true;
                    crate.SceneObject.Position = new(bad);
                },
            ];
            foreach (var abuse in abuses)
            {
                abuse();
                // Asked before any tick, so the bad value must not have reached the collider even
                // for a moment.
                Assert.True(Casts.AnyWithin(new(1, 2, 3), 0.1f));
                Isolated.Tick(3);
                // One warning per abuse: taking them must also clear them, or the second round
                // would find two.
                Assert.Single(Isolated.TakeWarnings());
                Assert.Equal(
                    (new(1, 2, 3), Quaternion.Identity),
                    (crate.SceneObject.Position, crate.SceneObject.Rotation)
                );
            }
        });

    /// <summary>
    /// The box goes on a child and the body on the parent, so tests can change the shape's layer or
    /// rotation apart from the body. The shape is in place before the body is added.
    /// </summary>
    static Body Crate(Vector3 position)
    {
        var crate = new SceneObject("Crate") { Position = position };
        crate.AddChild("Shape").Add<BoxCollider>();
        return crate.Spawn().Add<Body>();
    }

    /// <summary>
    /// Keeps the callbacks as an ordered list of words. Blow and Contact hold only the latest
    /// collision, so a second impact replaces the first.
    /// </summary>
    sealed class Witness : Component
    {
        readonly List<string> news = [];

        public Action? Entered { get; init; }
        public int Stays { get; private set; }
        public Vector3 Blow { get; private set; }
        public ContactPoint Contact { get; private set; }

        public override string ToString() => string.Join(' ', news);

        protected override void OnCollisionEntered(Collision collision)
        {
            news.Add($"hit{collision.OtherLayer}");
            Blow = collision.RelativeVelocity;
            Contact = collision.Contacts[0];
        }

        protected override void OnCollisionExited(Collision collision) => news.Add($"left{collision.OtherLayer}");

        protected override void OnTriggerEntered(Collider other)
        {
            news.Add("in");
            // Called after the entry is logged, so an exit that the handler brings about comes
            // later in the list.
            Entered?.Invoke();
        }

        protected override void OnTriggerStayed(Collider other) => Stays++;

        protected override void OnTriggerExited(Collider other) => news.Add("out");
    }
}
