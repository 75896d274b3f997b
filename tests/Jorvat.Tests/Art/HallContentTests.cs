/*
 * Builds each hall and checks that no mesh corner lies inside the camera's orbit.
 */
using Jorvat.Scenes.Hangar;

namespace Jorvat.Tests.Art;

public class HallContentTests
{
    [Fact]
    public void In_every_hall_nothing_stands_in_the_orbit_of_the_camera() =>
        Isolated.Run(() =>
        {
            const float Orbit = 15;
            const float LowestView = 1.2f;
            foreach (var name in BakedHall.SceneNames)
            {
                var hall = BakedHall.Build(name).Spawn();
                // Vertices are relative to their part, so its position is added.
                Vector3[] corners =
                [
                    .. hall.GetAllBelow<MeshRenderer>()
                        .SelectMany(part =>
                            part.Mesh!.Vertices.Select(vertex => vertex.Position + part.SceneObject.Position)
                        ),
                ];
                Assert.True(corners.Length > 1000, name);
                // A corner at (3, 2, 4) would fail, being above 1.2 and about 5.4 from the origin;
                // floors stay below the limit.
                Assert.DoesNotContain(corners, corner => corner.Y > LowestView && corner.Length() < Orbit);
                hall.DestroyNow();
            }
        });
}
