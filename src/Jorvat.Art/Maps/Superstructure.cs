using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>The part of a prop's own surface that is above all vehicles: eaves, spires, sails and the like.</summary>
static class Superstructure
{
    /// <summary>The triangles cut off at a height, or null if the mesh does not reach it.</summary>
    public static Mesh? Above(Mesh mesh, float floor)
    {
        List<Vertex> vertices = [];
        foreach (var triangle in mesh.Indices.Chunk(3))
        {
            var outline = CutOff([.. triangle.Select(index => mesh.Vertices[index].Position)], floor);
            for (var i = 2; i < outline.Count; i++)
                vertices.AddRange(At(outline[0]), At(outline[i - 1]), At(outline[i]));
        }
        return vertices.Count == 0 ? null : new([.. vertices], [.. Enumerable.Range(0, vertices.Count)]);

        static Vertex At(Vector3 position) => new() { Position = position };
    }

    static List<Vector3> CutOff(Vector3[] corners, float floor)
    {
        List<Vector3> kept = [];
        foreach (var (from, to) in corners.Zip([.. corners[1..], corners[0]]))
        {
            if (from.Y > floor)
                kept.Add(from);
            if (from.Y > floor != to.Y > floor)
                kept.Add(Vector3.Lerp(from, to, (floor - from.Y) / (to.Y - from.Y)));
        }
        return kept;
    }
}
