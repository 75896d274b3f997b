using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>White, paintable shapes around the origin, for signs, shadows and markers.</summary>
public static class BasicMeshes
{
    static readonly Vector2[] Corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    /// <summary>Upright, read by a camera that looks along +z.</summary>
    public static Mesh Quad(float width, float height) =>
        Faces((Vector3.Zero, Vector3.UnitX * width, Vector3.UnitY * height));

    /// <summary>Flat on the ground, with the top of its texture towards +z.</summary>
    public static Mesh Floor(float width, float length) =>
        Faces((Vector3.Zero, Vector3.UnitX * width, Vector3.UnitZ * length));

    public static Mesh Box(Vector3 size)
    {
        Vector3 x = Vector3.UnitX * size.X,
            y = Vector3.UnitY * size.Y,
            z = Vector3.UnitZ * size.Z;
        return Faces((-z / 2, x, y), (z / 2, -x, y), (x / 2, z, y), (-x / 2, -z, y), (y / 2, x, z), (-y / 2, x, -z));
    }

    static Mesh Faces(params (Vector3 Centre, Vector3 Right, Vector3 Up)[] faces)
    {
        List<Vertex> vertices = [];
        List<int> indices = [];
        foreach (var (centre, right, up) in faces)
        {
            var first = vertices.Count;
            var normal = Vector3.Normalize(Vector3.Cross(up, right));
            foreach (var uv in Corners)
            {
                var position = centre + right * (uv.X - 0.5f) + up * (uv.Y - 0.5f);
                vertices.Add(new Vertex(position, normal, Color.White, Finish.Painted, uv));
            }
            indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
        }
        return new Mesh([.. vertices], [.. indices]);
    }
}
