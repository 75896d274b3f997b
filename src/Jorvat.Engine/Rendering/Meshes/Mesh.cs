using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Rendering;

/// <summary>Triangles over vertices. A triangle (a, b, c) faces the way of Cross(b - a, c - a).</summary>
public sealed class Mesh(Vertex[] vertices, int[] indices) : IAsset<Mesh>
{
    Bounds? measuredBounds;
    Bounds? forcedBounds;
    Vector3[]? positions;
    MeshSurface? surface;

    public string Name { get; set; } = "";

    /// <summary>Call <see cref="MarkChanged"/> after writing here or into <see cref="Indices"/>.</summary>
    public Vertex[] Vertices { get; } = vertices;

    public int[] Indices { get; } = indices;

    /// <summary>The vertices as a collider takes them: the same array until the mesh changes.</summary>
    public Vector3[] Positions => positions ??= [.. Vertices.Select(vertex => vertex.Position)];

    /// <summary>Its triangles as rays meet them.</summary>
    internal MeshSurface Surface => surface ??= new(Positions, Indices);

    public int TriangleCount => Indices.Length / 3;

    /// <summary>Drawn in place of this mesh beyond <see cref="SimplerFrom"/>, and for its shadow.</summary>
    public Mesh? Simpler { get; set; }

    public float SimplerFrom { get; set; } = 45;

    /// <summary>Beyond this distance nothing is drawn: for grass, bolts and other small things.</summary>
    public float HiddenFrom { get; set; } = float.PositiveInfinity;

    /// <summary>Grows with each change; the window uploads a changed mesh once, when it next draws it.</summary>
    public int Version { get; private set; }

    /// <summary>Measured from the vertices, unless it has been set.</summary>
    public Bounds Bounds
    {
        get => forcedBounds ?? (measuredBounds ??= Measure());
        set => forcedBounds = value;
    }

    public Mesh Simplest => Simpler?.Simplest ?? this;

    public void MarkChanged()
    {
        measuredBounds = null;
        positions = null;
        surface = null;
        Version++;
    }

    /// <summary>The level of detail to draw at that distance, if any.</summary>
    public Mesh? AtDistance(float distance) =>
        distance >= HiddenFrom ? null
        : Simpler is not null && distance >= SimplerFrom ? Simpler.AtDistance(distance)
        : this;

    public Mesh Copy() =>
        new([.. Vertices], [.. Indices])
        {
            Name = Name,
            Simpler = Simpler,
            SimplerFrom = SimplerFrom,
            HiddenFrom = HiddenFrom,
            forcedBounds = forcedBounds,
        };

    public void Write(BinaryWriter writer)
    {
        writer.WriteArray<Vertex>(Vertices);
        writer.WriteArray<int>(Indices);
        writer.Write(Name);
        writer.Write(SimplerFrom);
        writer.Write(HiddenFrom);
        writer.WriteOptional(Simpler);
    }

    public static Mesh Read(BinaryReader reader)
    {
        var mesh = new Mesh(reader.ReadArray<Vertex>(), reader.ReadArray<int>())
        {
            Name = reader.ReadString(),
            SimplerFrom = reader.ReadSingle(),
            HiddenFrom = reader.ReadSingle(),
            Simpler = reader.ReadOptional<Mesh>(),
        };
        if (mesh.Indices.Length > 0 && mesh.Indices.AsSpan().ContainsAnyExceptInRange(0, mesh.Vertices.Length - 1))
            throw new InvalidDataException($"The mesh \"{mesh.Name}\" names a vertex that it does not have.");
        return mesh;
    }

    Bounds Measure()
    {
        if (Vertices.Length == 0)
            return default;
        Vector3 min = Vertices[0].Position,
            max = min;
        foreach (ref readonly var vertex in Vertices.AsSpan())
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        return new Bounds(min, max);
    }
}
