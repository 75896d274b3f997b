using System.Runtime.InteropServices;
using Jorvat.Engine.Assets;

namespace Jorvat.Engine.Physics;

/// <summary>
/// The ground of a map: heights on a square grid. A cell is two triangles, split along its leveller diagonal, which
/// runs along ridges and rims; the other would notch them. Outside the grid the height of the nearest edge goes on.
/// </summary>
public sealed class HeightField : IAsset<HeightField>
{
    readonly float[] heights;

    /// <param name="heights">(cellsX + 1) * (cellsZ + 1) samples, row after row along z.</param>
    public HeightField(Vector2 origin, float cellSize, int cellsX, int cellsZ, float[] heights)
    {
        if (!(cellSize > 0) || cellsX < 1 || cellsZ < 1 || heights.Length != (cellsX + 1L) * (cellsZ + 1L))
            throw new ArgumentException("A height field needs one height for each corner of at least one cell.");
        if (!heights.All(float.IsFinite))
            throw new ArgumentException("Heights must be finite.", nameof(heights));
        (Origin, CellSize, CellsX, CellsZ) = (origin, cellSize, cellsX, cellsZ);
        this.heights = heights;
        (Lowest, Highest) = (heights.Min(), heights.Max());
    }

    /// <summary>The x and z of sample (0, 0).</summary>
    public Vector2 Origin { get; }
    public float CellSize { get; }
    public int CellsX { get; }
    public int CellsZ { get; }
    public float Lowest { get; }
    public float Highest { get; }
    public Vector2 Size => new Vector2(CellsX, CellsZ) * CellSize;

    public float this[int x, int z] => heights[z * (CellsX + 1) + x];

    /// <summary>Whether a cell with these heights round it is split from its corner (x, z) to (x + 1, z + 1).</summary>
    /// <remarks>Where both diagonals are level, the higher one is the ridge.</remarks>
    public static bool IsSplitAhead(float near, float right, float far, float left)
    {
        var (ahead, across) = (MathF.Abs(near - far), MathF.Abs(right - left));
        return ahead < across || (ahead == across && near + far >= right + left);
    }

    /// <summary>Samples a function of x and z over a square centred on the world's origin.</summary>
    public static HeightField Generate(float size, float cellSize, Func<float, float, float> heightAt)
    {
        var cells = (int)MathF.Ceiling(size / cellSize);
        var corner = -cells * cellSize / 2;
        var heights = new float[(cells + 1) * (cells + 1)];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = heightAt(corner + i % (cells + 1) * cellSize, corner + i / (cells + 1) * cellSize);
        return new HeightField(new Vector2(corner), cellSize, cells, cells, heights);
    }

    public Vector3 Vertex(int x, int z) => new(Origin.X + x * CellSize, this[x, z], Origin.Y + z * CellSize);

    public bool Covers(float x, float z) =>
        x >= Origin.X && z >= Origin.Y && x <= Origin.X + CellsX * CellSize && z <= Origin.Y + CellsZ * CellSize;

    public float HeightAt(float x, float z) => HeightAt(x, z, out _);

    /// <param name="slope">The rise per unit of x and of z on the triangle under the point.</param>
    public float HeightAt(float x, float z, out Vector2 slope)
    {
        var u = Math.Clamp((x - Origin.X) / CellSize, 0, CellsX);
        var v = Math.Clamp((z - Origin.Y) / CellSize, 0, CellsZ);
        var cellX = Math.Min((int)u, CellsX - 1);
        var cellZ = Math.Min((int)v, CellsZ - 1);
        u -= cellX;
        v -= cellZ;
        var (near, far) = (this[cellX, cellZ], this[cellX + 1, cellZ + 1]);
        var (right, left) = (this[cellX + 1, cellZ], this[cellX, cellZ + 1]);
        var start = near;
        Vector2 rise;
        if (IsSplitAhead(near, right, far, left))
            rise = u >= v ? new(right - near, far - right) : new(far - left, left - near);
        else if (u + v < 1)
            rise = new(right - near, left - near);
        else
        {
            start = left + right - far;
            rise = new(far - left, far - right);
        }
        slope = rise / CellSize;
        return start + rise.X * u + rise.Y * v;
    }

    public Vector3 PointAt(float x, float z) => new(x, HeightAt(x, z), z);

    /// <summary>The upward normal, smoothed over the neighbouring cells.</summary>
    public Vector3 NormalAt(float x, float z) =>
        Vector3.Normalize(
            new Vector3(
                HeightAt(x - CellSize, z) - HeightAt(x + CellSize, z),
                2 * CellSize,
                HeightAt(x, z - CellSize) - HeightAt(x, z + CellSize)
            )
        );

    public void Write(BinaryWriter writer)
    {
        writer.Write(Origin.X);
        writer.Write(Origin.Y);
        writer.Write(CellSize);
        writer.Write(CellsX);
        writer.Write(CellsZ);
        writer.Write(MemoryMarshal.AsBytes(heights.AsSpan()));
    }

    public static HeightField Read(BinaryReader reader)
    {
        var origin = new Vector2(reader.ReadSingle(), reader.ReadSingle());
        var cellSize = reader.ReadSingle();
        var cellsX = reader.ReadInt32();
        var cellsZ = reader.ReadInt32();
        var heights = new float[checked((cellsX + 1) * (cellsZ + 1))];
        reader.ReadExactly(MemoryMarshal.AsBytes(heights.AsSpan()));
        return new HeightField(origin, cellSize, cellsX, cellsZ, heights);
    }
}
