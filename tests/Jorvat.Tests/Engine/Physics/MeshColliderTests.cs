/*
 * Probes a trough-shaped mesh collider with casts, then drives a hull along it, once as a hollow
 * surface and once as a convex solid. The same mesh serves both cases, and only the height of the
 * floor that is met differs.
 */
using Jorvat.Playtest.Proving;

namespace Jorvat.Tests.Engine;

public class MeshColliderTests
{
    [Theory]
    [InlineData(false, 0), InlineData(true, 4)]
    public void A_trough_is_hollow_unless_convex_and_carries_a_hull_over_its_seams(bool isConvex, float floor) =>
        Isolated.Run(() =>
        {
            // The scale of 2 makes the trough 60 long with its rim at y = 4. The convex form
            // closes it at the rim, hence the floor of 4 in that case.
            var trough = new SceneObject("Trough") { Layer = ProvingGround.GroundLayer, LocalScale = new(2) }.Spawn();
            var shape = Trough();
            trough.Add(
                new MeshCollider
                {
                    Positions = shape.Positions,
                    Indices = shape.Indices,
                    IsConvex = isConvex,
                }
            );
            Assert.True(Casts.Ray(new(1, 10, 9), -Vector3.UnitY, out var ray));
            Assert.True(Casts.Sphere(new(1, 10, 9), 0.5f, -Vector3.UnitY, out var sweep));
            Assert.Equal(floor, ray.Point.Y, tolerance: 0.01);
            Assert.Equal(floor, sweep.Point.Y, tolerance: 0.01);
            // The point is 2 above the hollow floor, out of reach of a radius of 1, but inside the
            // convex solid.
            Assert.Equal(isConvex, Casts.AnyWithin(new(0, 2, 9), 1));

            var hull = ProvingHull.Spawn(new(0, floor + 1, 5), Quaternion.Identity);
            Isolated.Pass(1);
            hull.Speed = 8;
            for (var frame = 0; frame < 300; frame++)
            {
                Isolated.Tick();
                Assert.Equal(floor, hull.SceneObject.Position.Y, tolerance: 0.04);
            }
            // Five seconds at speed 8 from z = 5 would end at 45; the 2 below that allow for
            // getting under way.
            Assert.InRange(hull.SceneObject.Position.Z, 43, 45);
        });

    static Mesh Trough()
    {
        Vector2[] profile = [new(-4, 2), new(-3, 0), new(3, 0), new(4, 2)];
        var points = Enumerable.Range(0, 16).SelectMany(row => profile.Select(point => new Vector3(point, row * 2)));
        // Point i is joined to i + 1 beside it and i + 4 in the next row, so the last point of a
        // row of four starts no quad.
        var quads = Enumerable.Range(0, 60).Where(i => i % 4 != 3);
        return new Mesh(
            [.. points.Select(point => new Vertex { Position = point })],
            [.. quads.SelectMany(i => (int[])[i, i + 4, i + 5, i, i + 5, i + 1])]
        );
    }
}
