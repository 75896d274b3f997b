using System.Runtime.InteropServices;
using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Rendering;

/// <summary>Turns a <see cref="Ground"/> into the meshes that draw it.</summary>
public static class GroundMeshes
{
    const int ChunkCells = 24;
    const int WaterStep = 2;
    const int BackdropSectors = 24;

    /// <summary>The distances, in cells, from which a chunk is drawn with every 2nd, 4th and 8th corner.</summary>
    static readonly float[] SimplerFrom = [15, 42, 90];

    /// <summary>
    /// How many times as far away as it errs in height a simpler form begins, at the least. Nearer, the rims of cliffs
    /// would look torn, and the skirts between them hang in the sky.
    /// </summary>
    const float LeastErrors = 25;

    /// <summary>How many times farther from the middle than the map's edge each ring of open sea lies.</summary>
    static readonly float[] SeaRings = [1, 1.3f, 2, 4, 10];

    /// <summary>Square pieces of the ground, each with its simpler forms.</summary>
    public static Mesh[] Chunks(Ground ground)
    {
        List<Mesh> chunks = [];
        for (var z = 0; z < ground.Heights.CellsZ; z += ChunkCells)
        for (var x = 0; x < ground.Heights.CellsX; x += ChunkCells)
            chunks.Add(Chunk(ground, x, z, detail: 0, out _));
        return [.. chunks];
    }

    /// <summary>The land around the map, cut like a cake, so that only the slices in view need be drawn.</summary>
    public static Mesh[] Backdrop(Ground ground)
    {
        if (ground.Backdrop is not { } whole)
            return [];
        var middle = whole.Bounds.Center;
        return [.. whole.Indices.Chunk(3).GroupBy(SectorOf).Select(Slice)];

        int SectorOf(int[] triangle)
        {
            var way = whole.Vertices[triangle[0]].Position - middle;
            return (int)MathF.Floor(MathF.Atan2(way.Z, way.X) / MathF.Tau * BackdropSectors);
        }

        Mesh Slice(IEnumerable<int[]> triangles)
        {
            int[] corners = [.. triangles.SelectMany(triangle => triangle)];
            int[] used = [.. corners.Distinct().Order()];
            return new(
                Array.ConvertAll(used, corner => whole.Vertices[corner]),
                Array.ConvertAll(corners, corner => Array.BinarySearch(used, corner))
            );
        }
    }

    /// <summary>The surface of the water, with its depth in each vertex's u.</summary>
    public static Mesh Water(Ground ground)
    {
        var heights = ground.Heights;
        var quads = new Quads();
        for (var z = 0; z < heights.CellsZ; z += WaterStep)
        for (var x = 0; x < heights.CellsX; x += WaterStep)
        {
            int x1 = Math.Min(x + WaterStep, heights.CellsX),
                z1 = Math.Min(z + WaterStep, heights.CellsZ);
            Vertex a = Surface(ground, x, z),
                b = Surface(ground, x, z1),
                c = Surface(ground, x1, z1),
                d = Surface(ground, x1, z);
            if (IsWet(a) || IsWet(b) || IsWet(c) || IsWet(d))
                quads.Add(a, b, c, d);
            if (x == 0)
                AddSea(quads, heights, a, b);
            if (z1 == heights.CellsZ)
                AddSea(quads, heights, b, c);
            if (x1 == heights.CellsX)
                AddSea(quads, heights, c, d);
            if (z == 0)
                AddSea(quads, heights, d, a);
        }
        return quads.ToMesh();
    }

    /// <param name="error">The most metres between the true ground and this form of it.</param>
    static Mesh Chunk(Ground ground, int firstX, int firstZ, int detail, out float error)
    {
        var step = 1 << detail;
        int cells = ChunkCells / step,
            row = cells + 1;
        var heights = ground.Heights;
        var quads = new Quads();
        for (var z = 0; z <= cells; z++)
        for (var x = 0; x <= cells; x++)
            quads.Vertices.Add(
                ground.VertexAt(
                    Math.Min(firstX + x * step, heights.CellsX),
                    Math.Min(firstZ + z * step, heights.CellsZ)
                )
            );
        for (var z = 0; z < cells; z++)
        for (var x = 0; x < cells; x++)
            quads.Join(z * row + x, (z + 1) * row + x, (z + 1) * row + x + 1, z * row + x + 1);

        error = step > 1 ? MarkSag(quads.Vertices, heights, cells, step) : 0;

        // A skirt hides the cracks between neighbours of different detail.
        var drop = heights.CellSize * (1 + step / 2f);
        foreach (var (corner, stride) in new[] { (0, 1), (cells, row), (row * row - 1, -1), (cells * row, -row) })
            for (var i = 0; i < cells; i++)
                quads.Hang(corner + i * stride, corner + (i + 1) * stride, drop);

        var mesh = quads.ToMesh();
        if (detail < SimplerFrom.Length)
        {
            mesh.Simpler = Chunk(ground, firstX, firstZ, detail + 1, out var simplerError);
            mesh.SimplerFrom = MathF.Max(SimplerFrom[detail] * heights.CellSize, simplerError * LeastErrors);
        }
        return mesh;
    }

    /// <summary>
    /// Puts into each vertex's v how far the true ground rises above the cells round it. The true ground casts the
    /// shadows, so without this lift a simpler form would lie in its own shade wherever it cuts through a hump.
    /// </summary>
    /// <returns>The most metres by which the ground rises above the cells, or lies below them.</returns>
    static float MarkSag(List<Vertex> vertices, HeightField heights, int cells, int step)
    {
        var corners = CollectionsMarshal.AsSpan(vertices);
        var row = cells + 1;
        float error = 0;
        for (var z = 0; z < cells; z++)
        for (var x = 0; x < cells; x++)
        {
            int a = z * row + x,
                b = a + row,
                c = b + 1,
                d = a + 1;
            var (near, left, far, right) = (
                corners[a].Position,
                corners[b].Position,
                corners[c].Position,
                corners[d].Position
            );
            var (one, other) = IsSplitAhead(near, left, far, right)
                ? (SagOf(heights, step, near, left, far), SagOf(heights, step, near, right, far))
                : (SagOf(heights, step, left, near, right), SagOf(heights, step, left, far, right));
            var sag = MathF.Max(one.Highest, other.Highest);
            error = MathF.Max(error, MathF.Max(sag, -MathF.Min(one.Lowest, other.Lowest)));
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c, d])
                corners[corner].Uv.Y = MathF.Max(corners[corner].Uv.Y, sag);
        }
        return error;
    }

    static bool IsSplitAhead(Vector3 near, Vector3 left, Vector3 far, Vector3 right) =>
        HeightField.IsSplitAhead(near.Y, right.Y, far.Y, left.Y);

    /// <summary>Between which heights over a triangle the true ground lies.</summary>
    static (float Lowest, float Highest) SagOf(
        HeightField heights,
        int step,
        Vector3 start,
        Vector3 rightAngle,
        Vector3 end
    )
    {
        var (lowest, highest) = (0f, 0f);
        for (var along = 0; along <= step; along++)
        for (var across = 0; across <= along; across++)
        {
            var point = start + ((rightAngle - start) * along + (end - rightAngle) * across) / step;
            var over = heights.HeightAt(point.X, point.Z) - point.Y;
            (lowest, highest) = (MathF.Min(lowest, over), MathF.Max(highest, over));
        }
        return (lowest, highest);
    }

    static Vertex Surface(Ground ground, int x, int z)
    {
        var bed = ground.Heights.Vertex(x, z);
        return new Vertex
        {
            Position = bed with { Y = ground.WaterLevel },
            Uv = new Vector2(ground.WaterLevel - bed.Y, 0),
        };
    }

    static bool IsWet(in Vertex surface) => surface.Uv.X > 0;

    static void AddSea(Quads quads, HeightField heights, Vertex from, Vertex to)
    {
        if (!IsWet(from) && !IsWet(to))
            return;
        var middle = heights.Origin + heights.Size / 2;
        var centre = new Vector3(middle.X, from.Position.Y, middle.Y);
        for (var ring = 1; ring < SeaRings.Length; ring++)
            quads.Add(Beyond(from, ring - 1), Beyond(from, ring), Beyond(to, ring), Beyond(to, ring - 1));

        Vertex Beyond(Vertex edge, int ring) =>
            edge with
            {
                Position = Vector3.Lerp(centre, edge.Position, SeaRings[ring]),
                Uv = edge.Uv + new Vector2(ring * 3, 0),
            };
    }

    sealed class Quads
    {
        readonly List<int> indices = [];

        public List<Vertex> Vertices { get; } = [];

        /// <summary>Split as a height field's cell is.</summary>
        public void Join(int a, int b, int c, int d)
        {
            if (IsSplitAhead(Vertices[a].Position, Vertices[b].Position, Vertices[c].Position, Vertices[d].Position))
                indices.AddRange(a, b, c, a, c, d);
            else
                indices.AddRange(b, c, d, b, d, a);
        }

        public void Add(Vertex a, Vertex b, Vertex c, Vertex d)
        {
            Vertices.AddRange(a, b, c, d);
            Join(Vertices.Count - 4, Vertices.Count - 3, Vertices.Count - 2, Vertices.Count - 1);
        }

        public void Hang(int from, int to, float drop)
        {
            Vertices.AddRange(Lowered(Vertices[to], drop), Lowered(Vertices[from], drop));
            Join(from, to, Vertices.Count - 2, Vertices.Count - 1);
        }

        public Mesh ToMesh() => new([.. Vertices], [.. indices]);

        static Vertex Lowered(Vertex vertex, float drop) =>
            vertex with
            {
                Position = vertex.Position - Vector3.UnitY * drop,
            };
    }
}
