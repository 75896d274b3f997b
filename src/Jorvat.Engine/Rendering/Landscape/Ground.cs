using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Rendering;

/// <summary>The ground of a map as it is drawn: its heights, their paint, its water and the land around it.</summary>
public sealed class Ground : IAsset<Ground>
{
    readonly uint[] cover;
    readonly byte[] paving;

    /// <param name="paintAt">Asked once for each corner of the grid, with its place and its normal.</param>
    public Ground(HeightField heights, Func<Vector3, Vector3, GroundPaint> paintAt)
        : this(heights, new uint[CornersOf(heights)], new byte[CornersOf(heights)])
    {
        for (var z = 0; z <= heights.CellsZ; z++)
        for (var x = 0; x <= heights.CellsX; x++)
        {
            var place = heights.Vertex(x, z);
            var paint = paintAt(place, heights.NormalAt(place.X, place.Z));
            cover[Index(x, z)] = Packing.Unsigned(new Vector4(paint.Dirt, paint.Rock, paint.Dryness, paint.Openness));
            paving[Index(x, z)] = (byte)Packing.Unsigned(new Vector4(paint.Paving));
        }
    }

    Ground(HeightField heights, uint[] cover, byte[] paving)
    {
        if (cover.Length != CornersOf(heights) || paving.Length != cover.Length)
            throw new InvalidDataException("The paint of the ground does not fit its heights.");
        (Heights, this.cover, this.paving) = (heights, cover, paving);
    }

    public HeightField Heights { get; }

    /// <summary>Water covers all ground below this height, and runs on to the horizon from a flooded edge.</summary>
    public float WaterLevel { get; init; } = float.NegativeInfinity;

    /// <summary>The far mountains, in world space, made of <see cref="GroundPaint.ToVertex"/> vertices.</summary>
    public Mesh? Backdrop { get; init; }

    public GroundPaint PaintAt(int x, int z)
    {
        var weights = Packing.FromUnsigned(cover[Index(x, z)]);
        return new GroundPaint(weights.X, weights.Y, weights.Z, weights.W, paving[Index(x, z)] / 255f);
    }

    /// <summary>The paint of the corner that is nearest to a place; beyond the edge, that of the edge.</summary>
    public GroundPaint PaintNear(Vector3 place)
    {
        var corner = Vector2.Round((place.XZ() - Heights.Origin) / Heights.CellSize);
        return PaintAt(Math.Clamp((int)corner.X, 0, Heights.CellsX), Math.Clamp((int)corner.Y, 0, Heights.CellsZ));
    }

    public Vertex VertexAt(int x, int z)
    {
        var place = Heights.Vertex(x, z);
        return PaintAt(x, z).ToVertex(place, Heights.NormalAt(place.X, place.Z));
    }

    public void Write(BinaryWriter writer)
    {
        Heights.Write(writer);
        writer.WriteArray<uint>(cover);
        writer.WriteArray<byte>(paving);
        writer.Write(WaterLevel);
        writer.WriteOptional(Backdrop);
    }

    public static Ground Read(BinaryReader reader) =>
        new(HeightField.Read(reader), reader.ReadArray<uint>(), reader.ReadArray<byte>())
        {
            WaterLevel = reader.ReadSingle(),
            Backdrop = reader.ReadOptional<Mesh>(),
        };

    static int CornersOf(HeightField heights) => (heights.CellsX + 1) * (heights.CellsZ + 1);

    int Index(int x, int z) => z * (Heights.CellsX + 1) + x;
}
