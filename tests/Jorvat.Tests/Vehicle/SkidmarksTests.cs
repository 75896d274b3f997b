/*
 * Lays a short trail with room for four sections and checks the resulting mesh for reuse, extent
 * and facing.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Tests.Vehicle;

public class SkidmarksTests
{
    [Fact]
    public void A_trail_is_a_band_that_faces_up_and_reuses_its_oldest_sections() =>
        Isolated.Run(() =>
        {
            var marks = SceneObject.Create("Marks").Add(new Skidmarks { maxMarks = 4, markWidth = 1 });
            var mesh = marks.SceneObject.Require<MeshRenderer>().Mesh!;

            var end = Skidmarks.NoSection;
            // The points at 0.1 and 1.1 are too close to the last and add nothing. The other six
            // take sections 0, 1, 2, 3, 0, 1, so the end is 1, and the four left span Z from 1 to
            // 5.
            foreach (var z in (float[])[0, 0.1f, 1, 1.1f, 2, 3, 4, 5])
                end = marks.AddSkidMark(new(0, 0, z), Vectors.Up, 1, end);

            Assert.Equal(1, end);
            Assert.Equal([1, 2, 3, 4, 5], mesh.Vertices.Select(vertex => vertex.Position.Z).Distinct().Order());
            // Width and step are both 1, so each triangle's cross product has length 1, and a
            // positive Y means it faces up.
            foreach (var corners in mesh.Indices.Select(index => mesh.Vertices[index].Position).Chunk(3))
                Assert.Equal(1, Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Y, 3);
            Assert.Equal(Skidmarks.NoSection, marks.AddSkidMark(new(0, 0, 9), Vectors.Up, -0.1f, end));
        });
}
