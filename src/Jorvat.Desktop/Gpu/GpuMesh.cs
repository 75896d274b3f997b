/*
 * Holds one mesh as a vertex array with a vertex and an index buffer, and draws it once or for a
 * run of instances. The constructor describes the vertex layout; Refresh uploads the data when the
 * mesh's version has changed, and a caller can also fill it directly through Upload. One of them
 * must come before Draw, which takes its index count from the last upload.
 */
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>A mesh on the graphics card.</summary>
sealed unsafe class GpuMesh : IDisposable
{
    const uint FirstInstanceAttribute = 5;

    static int created;

    readonly uint layout = Gl.Create(Gl.GenVertexArrays);
    readonly uint vertices = Gl.Create(Gl.GenBuffers);
    readonly uint indices = Gl.Create(Gl.GenBuffers);
    int? version;
    int indexCount;
    bool hasInstanceAttributes;

    public GpuMesh()
    {
        // The vertex array records each attribute together with the buffer bound at that moment,
        // so both are bound before Describe.
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.VertexBuffer, vertices);
        // The offsets follow the fields of Vertex: 12 bytes of floats, three groups of four bytes
        // up to 24, then two floats.
        Describe(0, 3, Gl.Float, offset: 0);
        Describe(1, 4, Gl.SignedByte, offset: 12);
        Describe(2, 4, Gl.UnsignedByte, offset: 16);
        Describe(3, 4, Gl.SignedByte, offset: 20);
        Describe(4, 2, Gl.Float, offset: 24);
    }

    /// <summary>A small number of its own, by which draws are sorted.</summary>
    public ushort Number { get; } = (ushort)created++;

    public GpuMesh Refresh(Mesh mesh)
    {
        if (version != mesh.Version)
            Upload(mesh.Vertices, mesh.Indices, version is null ? Gl.StaticDraw : Gl.StreamDraw);
        version = mesh.Version;
        return this;
    }

    public void Upload(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> newIndices, uint usage)
    {
        Gl.BindVertexArray(layout);
        Gl.Fill(Gl.VertexBuffer, vertices, newVertices, usage);
        Gl.Fill(Gl.IndexBuffer, indices, newIndices, usage);
        indexCount = newIndices.Length;
    }

    /// <summary>Draws it once, for shaders that take its vertices as they are.</summary>
    public void Draw()
    {
        Gl.BindVertexArray(layout);
        Gl.DrawElementsInstanced(Gl.Triangles, indexCount, Gl.UnsignedInt, 0, 1);
    }

    /// <summary>Draws it for a run of the <see cref="Instance"/>s in a buffer.</summary>
    public void Draw(uint instanceBuffer, int first, int count)
    {
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.VertexBuffer, instanceBuffer);
        for (uint i = 0; i < Instance.Attributes; i++)
        {
            // Starts the run at its first instance: with 80 bytes each, instance 3 and attribute 2
            // give 3 * 80 + 2 * 16 = 272.
            nint offset = first * sizeof(Instance) + (int)i * sizeof(Vector4);
            Gl.VertexAttribPointer(FirstInstanceAttribute + i, 4, Gl.Float, 0, sizeof(Instance), offset);
            // The vertex array remembers these two settings, while the pointers change with the
            // buffer and the run.
            if (hasInstanceAttributes)
                continue;
            Gl.EnableVertexAttribArray(FirstInstanceAttribute + i);
            Gl.VertexAttribDivisor(FirstInstanceAttribute + i, 1);
        }
        hasInstanceAttributes = true;
        Gl.DrawElementsInstanced(Gl.Triangles, indexCount, Gl.UnsignedInt, 0, count);
    }

    public void Dispose()
    {
        Gl.Delete(Gl.DeleteVertexArrays, layout);
        Gl.Delete(Gl.DeleteBuffers, vertices);
        Gl.Delete(Gl.DeleteBuffers, indices);
    }

    static void Describe(uint attribute, int components, uint type, int offset)
    {
        // Byte types are normalised, so an unsigned 255 reaches the shader as 1.0.
        Gl.VertexAttribPointer(attribute, components, type, (byte)(type == Gl.Float ? 0 : 1), sizeof(Vertex), offset);
        Gl.EnableVertexAttribArray(attribute);
    }
}
