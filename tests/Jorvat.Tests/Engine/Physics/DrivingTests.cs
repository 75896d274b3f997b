/*
 * Puts hulls on generated ground inside an isolated run, steps the simulation by hand and checks
 * limits on their motion. In the driving tests the ground comes first, then Settled drops a hull
 * and lets it come to rest, and only then are Speed or Turn set, so the landing is not measured.
 * Tick advances one frame of a sixtieth of a second and Pass a number of seconds. Limits inside a
 * loop hold on each frame; the others judge values gathered over the run.
 */
using Jorvat.Playtest.Proving;

namespace Jorvat.Tests.Engine;

public class DrivingTests
{
    [Theory]
    [InlineData(6), InlineData(12)]
    public void A_hull_crosses_hills_smoothly_and_keeps_its_grip(float speed) =>
        Isolated.Run(() =>
        {
            var ground = ProvingGround.Lay(ProvingGround.Hills());
            var hull = Settled(ground.PointAt(-80, -10), yaw: 80);
            var airborne = 0;
            var jolt = 0f;
            var sunk = 0f;
            var slowest = speed;
            // Both speeds cover the same 150 units: 25 seconds or 1500 frames at 6, and 750 frames
            // at 12.
            for (var frame = 0; frame < 150 / speed * 60; frame++)
            {
                // The speed is fed in gradually, a fortieth of the target per frame (0.15 at speed
                // 6), because a sudden start would itself count as a jolt.
                hull.Speed = MathF.Min(speed, hull.Speed + speed * 1.5f / 60);
                // Read before the tick, so that the difference afterwards is the change of
                // vertical speed within one frame.
                var before = hull.body.Velocity;
                Isolated.Tick();
                airborne += hull.GroundContacts == 0 ? 1 : 0;
                jolt = MathF.Max(jolt, MathF.Abs(hull.body.Velocity.Y - before.Y));
                sunk = MathF.Max(sunk, Depth(hull, ground));
                // The first frames are left out because the ramp takes 40 of them from a
                // standstill; counting them would fail the 90 percent limit below.
                slowest = frame > 60 ? MathF.Min(slowest, hull.body.Velocity.Length()) : slowest;
            }
            Assert.Equal(0, airborne);
            Assert.InRange(jolt, 0, speed / 12);
            Assert.InRange(sunk, 0, 0.05f);
            Assert.InRange(slowest, speed * 0.9f, speed);
        });

    [Fact]
    public void A_parked_hull_stays_on_its_slope_and_turns_on_the_spot() =>
        Isolated.Run(() =>
        {
            // The ground rises along x at about 19 degrees while the hull faces along z, so it
            // stands side-on to the slope and would slip sideways.
            ProvingGround.Lay(HeightField.Generate(40, 2, (x, _) => x * 0.35f));
            var hull = Settled(Vector3.Zero, yaw: 0);
            var place = hull.SceneObject.Position;
            var heading = hull.SceneObject.Rotation;
            Isolated.Pass(10);
            Assert.InRange(Vector3.Distance(place, hull.SceneObject.Position), 0, 0.02f);
            hull.Turn = 1;
            Isolated.Pass(1);
            Assert.InRange(Rotations.Angle(heading, hull.SceneObject.Rotation), 50, 58);
            // The angle above has no sign and would pass for a left turn too. Facing +z, right is
            // +x, so Forward.X settles the direction.
            Assert.True(hull.SceneObject.Forward.X > 0.5f, "A positive spin turns to the right.");
        });

    [Theory]
    [InlineData(15, 40, 80), InlineData(45, 30, 80), InlineData(90, -1, 1)]
    public void A_hull_slides_along_a_wall_of_many_boxes_and_stays_down(float yaw, float least, float most) =>
        Isolated.Run(() =>
        {
            ProvingGround.Lay(ProvingGround.Plain());
            // The boxes are 4 deep and 4 apart, so they abut in one face at x = 5 with a seam
            // every 4 units. The wall ends at z = 90, beyond the 80 units a hull can cover in 600
            // frames at speed 8.
            for (var z = -8; z < 90; z += 4)
                ProvingGround.Build(new(new(6, 2, z), new(2, 4, 4)));
            var hull = Settled(Vector3.Zero, yaw);
            hull.Speed = 8;
            for (var frame = 0; frame < 600; frame++)
            {
                Isolated.Tick();
                // 0.995 is the cosine of nearly 6 degrees, the most the hull may tilt when it rubs
                // along the seams; the excess over 1 only absorbs rounding.
                Assert.InRange(hull.SceneObject.Up.Y, 0.995f, 1.001f);
                Assert.InRange(hull.SceneObject.GetBelow<BoxCollider>()!.Bounds.Max.X, 0, 5.25f);
            }
            Assert.InRange(hull.SceneObject.Position.Z, least, most);
        });

    [Theory]
    [InlineData(90), InlineData(60)]
    public void A_cliff_stops_a_hull_that_would_climb_it(float yaw) =>
        Isolated.Run(() =>
        {
            // Flat up to x = 8, then a slope of 0.5 that can be driven, then one of 2 (about 63
            // degrees), which takes over near x = 14.7 at a height of 3.3. A hull that climbed on
            // at speed 8 would soon pass the height limit of 5.
            ProvingGround.Lay(
                HeightField.Generate(200, 2, (x, _) => MathF.Max(0, MathF.Max((x - 8) * 0.5f, (x - 13) * 2)))
            );
            var hull = Settled(Vector3.Zero, yaw);
            hull.Speed = 8;
            for (var frame = 0; frame < 480; frame++)
            {
                Isolated.Tick();
                Assert.InRange(hull.SceneObject.Position.Y, -0.1f, 5);
                Assert.InRange(hull.SceneObject.Up.Y, 0.7f, 1.001f);
            }
        });

    [Fact]
    public void A_hull_a_hundred_times_heavier_cannot_press_another_into_a_wall() =>
        Isolated.Run(() =>
        {
            ProvingGround.Lay(ProvingGround.Plain());
            // The near face of the wall is at x = 4. A hull is 3.2 wide, so the light one touches
            // it at about x = 2.4, and the limit of 2.8 below leaves 0.4 of give.
            ProvingGround.Build(new(new(5, 2, 0), new(2, 4, 40)));
            // Settled lets time pass for the whole scene, so the light hull rests for two further
            // seconds while the heavy one lands.
            var (light, heavy) = (Settled(Vector3.Zero, yaw: 0), Settled(new(-10, 0, 0), yaw: 90));
            heavy.body.Mass = light.body.Mass * 100;
            heavy.Speed = 8;
            for (var frame = 0; frame < 360; frame++)
            {
                Isolated.Tick();
                Assert.InRange(light.SceneObject.Position.X, -0.1f, 2.8f);
                // Nose against flank, the centres are 2.8 + 1.6 = 4.4 apart, so a distance under 4
                // would mean that the hulls overlap by more than 0.4.
                Assert.InRange(Vector3.Distance(light.SceneObject.Position, heavy.SceneObject.Position), 4, 20);
                Assert.InRange(MathF.Min(light.SceneObject.Up.Y, heavy.SceneObject.Up.Y), 0.98f, 1.001f);
            }
        });

    [Fact]
    public void No_hull_dropped_on_the_hills_falls_through() =>
        Isolated.Run(() =>
        {
            var ground = ProvingGround.Lay(ProvingGround.Hills());
            var random = new Random(4);
            var hulls = new ProvingHull[200];
            for (var i = 0; i < hulls.Length; i++)
            {
                // Fifteen to a row and 11 apart, which is more than the diagonal of a hull, so
                // none starts inside another whatever its rotation about the vertical. Index 17,
                // for example, stands at (-55, -66).
                var place = ground.PointAt(i % 15 * 11 - 77, i / 15 * 11 - 77) + Vector3.UnitY * random.Next(4, 30);
                hulls[i] = ProvingHull.Spawn(
                    place,
                    Rotations.Euler(random.Next(360), random.Next(360), random.Next(360))
                );
                hulls[i].Enabled = false;
                // At up to 59 units a second a hull moves almost a whole unit per tick, which is
                // what could carry it through the surface.
                hulls[i].body.Velocity = -Vector3.UnitY * random.Next(60);
            }
            Isolated.Pass(14);
            // Depth is positive below ground. The lower limit is as loose as -3 because a hull
            // that lies on its side or roof has its underside in the air.
            Assert.All(hulls, hull => Assert.InRange(Depth(hull, ground), -3, 0.1f));
            Assert.All(hulls, hull => Assert.InRange(hull.body.Velocity.Length(), 0, 0.2f));
        });

    [Fact]
    public void Two_runs_of_a_crowd_give_the_same_poses_and_overturn_nobody()
    {
        List<(Vector3 Position, Quaternion Rotation)>[] runs =
        [
            [],
            [],
        ];
        // Both passes start afresh with the same seed, and Stir draws from the same generator as
        // Crowd, so an extra or missing draw would shift all that follow.
        foreach (var poses in runs)
        {
            Isolated.Run(() =>
            {
                var random = new Random(2);
                var hulls = ProvingGround.Crowd(20, random).Hulls;
                for (var order = 0; order < 30; order++)
                {
                    ProvingGround.Stir(hulls, random);
                    Isolated.Pass(2);
                    poses.AddRange(hulls.Select(hull => (hull.SceneObject.Position, hull.SceneObject.Rotation)));
                }
            });
        }
        // Twenty hulls noted after 30 orders make 600 poses. Nearly all must differ, or two runs
        // in which nothing moved would count as equal.
        Assert.InRange(runs[0].Distinct().Count(), 550, 600);
        Assert.Equal(runs[0], runs[1]);
        // An upward part below 0.5 means a tilt of more than 60 degrees.
        Assert.DoesNotContain(runs[0], pose => pose.Rotation.Turn(Vector3.UnitY).Y < 0.5f);
    }

    /// <summary>
    /// Spawns the hull 1.5 above the given place, so that it does not start inside the ground, and
    /// gives it two seconds to drop and come to rest. The ground under it must have been laid
    /// before.
    /// </summary>
    static ProvingHull Settled(Vector3 place, float yaw)
    {
        var hull = ProvingHull.Spawn(place + Vector3.UnitY * 1.5f, Rotations.Euler(0, yaw, 0));
        Isolated.Pass(2);
        return hull;
    }

    /// <summary>How far the lowest corner of the underside is in the ground.</summary>
    static float Depth(ProvingHull hull, HeightField ground) =>
        Enumerable
            .Range(0, 4)
            .Select(i => hull.SceneObject.ToWorldPoint(new(i % 2 * 3.2f - 1.6f, 0, i / 2 * 5.6f - 2.8f)))
            .Max(corner => ground.HeightAt(corner.X, corner.Z) - corner.Y);
}
