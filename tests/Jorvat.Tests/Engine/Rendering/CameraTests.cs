/*
 * Checks how a camera maps points between world and screen, and when it reports a renderer as
 * visible. The mapping test goes both ways with one point and also tries the ray and the frustum.
 * The visibility test moves one object about and compares the list of changes.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class CameraTests
{
    // The camera stands at (10, 0, 0) and looks along +x, so the world's -z is to its right.
    [Theory]
    [InlineData(false, 20, 0, 0, 640, 360, 10)]
    [InlineData(false, 20, 10, -10, 1000, 720, 10)]
    [InlineData(false, 5, 0, 0, 640, 360, -5)]
    [InlineData(true, 50, -5, 5, 280, 0, 40)]
    public void Points_go_to_the_screen_and_back(
        bool flat,
        float x,
        float y,
        float z,
        float right,
        float up,
        float depth
    ) =>
        Run(() =>
        {
            // The screen's centre is (640, 360), counted from the bottom. At 90 degrees and depth
            // 10 the half height is 10 units, so 10 up and 10 right give (1000, 720). The flat
            // view shows 5 units each way at 72 pixels a unit, whatever the depth.
            var camera = SceneObject.Create("Camera").Add(new Camera { FieldOfView = 90, Orthographic = flat });
            camera.SceneObject.Place(new(10, 0, 0), Rotations.Euler(0, 90, 0));
            Vector3 point = new(x, y, z),
                pixel = new(right, up, depth);

            Assert.Equal(0, Vector3.Distance(pixel, camera.WorldToScreen(point)), 0.01);
            Assert.Equal(0, Vector3.Distance(point, camera.ScreenToWorld(pixel)), 0.01);
            var ray = camera.ScreenToRay(new(right, up));
            // The cross product is zero anywhere on the ray's line, even behind its origin, so the
            // point at depth -5 passes too.
            Assert.Equal(0, Vector3.Cross(point - ray.Origin, ray.Direction).Length(), 0.01);
            Assert.Equal(depth > 0, camera.Frustum.Sees(point, 0.1f));
        });

    [Fact]
    public void A_renderer_is_visible_in_view_and_within_its_layers_distance() =>
        Run(() =>
        {
            var camera = SceneObject.Create("Camera").Add(new Camera());
            camera.LayerDistances[3] = 50;
            var tree = new SceneObject("Tree") { Layer = 3 }.Spawn();
            List<bool> changes = [];
            tree.Add(new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One) }).WatchVisibility(changes.Add);

            foreach (
                var place in new Vector3[]
                {
                    new(0, 0, 40),
                    new(0, 0, 60),
                    new(0, 0, 10),
                    new(1, 0, 10),
                    new(30, 0, 10),
                }
            )
            {
                tree.Position = place;
                Tick();
            }

            // Five places give four entries, as only changes are reported: 60 is past the layer's
            // 50, and the step to x = 1 changes nothing.
            Assert.Equal([true, false, true, false], changes);
        });
}
