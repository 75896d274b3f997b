/*
 * Checks rays, swept spheres, lines and overlaps against colliders in a row along z, and then
 * against hilly ground. The first test works out its distances by hand from the sizes placed; the
 * second compares each ray with a slow march along it. Colliders are changed between queries
 * without a tick, so a query has to see the new state at once.
 */
using Jorvat.Playtest.Proving;

namespace Jorvat.Tests.Engine;

public class CastTests
{
    [Fact]
    public void Casts_heed_masks_and_triggers_skip_what_they_start_in_and_see_moves_at_once() =>
        Isolated.Run(() =>
        {
            // This box encloses the start of the casts, which must pass out of it without a hit.
            ProvingGround.Build(new(Vector3.Zero, new(2)));
            var trigger = ProvingGround.Build(new(new(0, 0, 5), new(2)));
            var ball = new SceneObject("Ball")
            {
                Position = new(0, 0, 10),
                Layer = 4,
                LocalScale = new(2),
            }
                .Spawn()
                .Add<SphereCollider>();
            // Turned by 90 degrees, the wall has its long side along x and is 2 deep along z, so
            // its face is at 49.
            var wall = ProvingGround.Build(new(new(0, 0, 50), new(2, 2, 8), Yaw: 90));
            trigger.IsTrigger = true;

            (int Mask, bool Triggers, Collider Hit, float Distance)[] cases =
            [
                (Layers.Everything, true, trigger, 4),
                (Layers.Everything, false, ball, 9),
                (1, false, wall, 49),
            ];
            foreach (var (mask, triggers, collider, distance) in cases)
            {
                // The direction is 7 long on purpose: distances must come out in units, not in
                // multiples of it.
                Assert.True(Casts.Ray(Vector3.Zero, new(0, 0, 7), out var ray, mask: mask, triggers: triggers));
                Assert.True(
                    Casts.Sphere(Vector3.Zero, 0.3f, new(0, 0, 7), out var sweep, mask: mask, triggers: triggers)
                );
                Assert.Equal(distance, ray.Distance, tolerance: 0.01);
                // A sweep measures the way of the sphere's centre, which stops one radius before
                // the surface.
                Assert.Equal(distance - 0.3, sweep.Distance, tolerance: 0.01);
                foreach (var hit in (CastHit[])[ray, sweep])
                {
                    Assert.Same(collider, hit.Collider);
                    Assert.InRange(
                        Vector3.Distance(new(0, 0, distance), hit.Point) + Vector3.Distance(-Vector3.UnitZ, hit.Normal),
                        0,
                        0.03f
                    );
                }
                // The line ends 0.1 before the surface, so it must not report what lies beyond its
                // end.
                Assert.False(Casts.Line(Vector3.Zero, new(0, 0, distance - 0.1f), out _, mask, triggers));
            }
            Assert.False(Casts.Ray(Vector3.Zero, Vector3.Zero, out _));

            List<Collider> found = [];
            // The sphere reaches from 5.9 to 9.1 and so just touches the trigger, which ends at 6,
            // and the ball, which begins at 9.
            Casts.Overlap(new(0, 0, 7.5f), 1.6f, found);
            Assert.Equal([trigger, ball], found);
            // Doubled by the object's scale this makes 0.8, so the ball now begins at 9.2, out of
            // reach.
            ball.Radius = 0.4f;
            trigger.SceneObject.Position = new(30, 0, 0);
            Assert.False(Casts.AnyWithin(new(0, 0, 7.5f), 1.6f));
            Assert.True(Casts.AnyWithin(new(30, 0, 0), 0.1f));
            Assert.Equal(29, trigger.Bounds.Min.X);
        });

    [Fact]
    public void Rays_and_spheres_meet_the_ground_where_marching_along_them_does() =>
        Isolated.Run(() =>
        {
            var ground = ProvingGround.Lay(ProvingGround.Hills());
            var random = new Random(3);
            for (var i = 0; i < 300; i++)
            {
                // Every tenth target is exactly a vertex, where triangles meet, and every fifth
                // ray falls straight down on its target.
                var target = i % 10 == 0 ? ground.Vertex(i / 10 + 20, 30) : ProvingGround.AnyPoint(ground, random);
                var from = (i % 5 == 0 ? target : ProvingGround.AnyPoint(ground, random)) + Vector3.UnitY * 3;
                // Aims one unit below the target, so that the ray goes through the surface and
                // does not end on it.
                var ray = new Ray(from, target - Vector3.UnitY - from);
                float marched = 0;
                // Steps of 0.02 until the point is no longer above the ground; the tolerance of
                // 0.05 below allows for the last step.
                while (ray.At(marched) is var point && point.Y > ground.HeightAt(point.X, point.Z))
                    marched += 0.02f;

                Assert.True(Casts.Ray(ray, out var hit));
                Assert.Equal(marched, hit.Distance, tolerance: 0.05);
                Assert.InRange(Vector3.Dot(ground.NormalAt(hit.Point.X, hit.Point.Z), hit.Normal), 0.98f, 1.001f);
                Assert.True(Casts.Sphere(from, 0.3f, ray.Direction, out var sweep));
                // Where the ray hits, the sphere's centre would be on the ground itself, so the
                // sphere must have stopped at least its radius of 0.3 earlier, less a little
                // slack.
                Assert.InRange(sweep.Distance, 0, hit.Distance - 0.29f);
                Assert.Equal(ground.HeightAt(sweep.Point.X, sweep.Point.Z), sweep.Point.Y, tolerance: 0.02);
            }
            // The ground is met from above only: a ray that starts beneath it and goes up finds
            // nothing.
            Assert.False(Casts.Ray(ground.PointAt(5, 5) - Vector3.UnitY, Vector3.UnitY, out _));
        });
}
