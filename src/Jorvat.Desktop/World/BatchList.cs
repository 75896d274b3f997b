using System.Runtime.InteropServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draw calls in order. Neighbours with the same mesh and look become one call with several instances.</summary>
sealed unsafe class BatchList : IDisposable
{
    readonly List<Batch> batches = new(256);
    readonly List<Instance> instances = new(2048);
    readonly uint buffer = Gl.Create(Gl.GenBuffers);

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);
    public bool IsEmpty => instances.Count == 0;

    public void Clear()
    {
        batches.Clear();
        instances.Clear();
    }

    /// <summary>Says what the instances that are added next are instances of.</summary>
    public void Begin(Mesh mesh, in SurfaceLook look)
    {
        DropEmptyLast();
        if (batches.Count == 0 || Batches[^1].Mesh != mesh || Batches[^1].Look != look)
            batches.Add(
                new Batch
                {
                    Mesh = mesh,
                    Look = look,
                    First = instances.Count,
                }
            );
    }

    public void Add(in Instance instance)
    {
        instances.Add(instance);
        CollectionsMarshal.AsSpan(batches)[^1].Count++;
    }

    /// <summary>Adds what is partly there. Of what is gone there is nothing to draw.</summary>
    public void AddFading(Mesh mesh, in Instance instance, float opacity)
    {
        if (opacity <= 0)
            return;
        Begin(mesh, default);
        Add(instance.Faded(opacity));
    }

    public void Upload()
    {
        DropEmptyLast();
        Gl.Fill<Instance>(Gl.VertexBuffer, buffer, CollectionsMarshal.AsSpan(instances), Gl.StreamDraw);
    }

    public void Draw(in Batch batch) => GpuMeshes.Of(batch.Mesh).Draw(buffer, batch.First, batch.Count);

    /// <summary>Draws all with the shader that is in use, whatever their looks.</summary>
    public void DrawShapes()
    {
        foreach (ref readonly var batch in Batches)
            Draw(batch);
    }

    /// <summary>The box around all instances, in another space.</summary>
    public Bounds BoundsIn(in Matrix4x4 space)
    {
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (ref readonly var batch in Batches)
        foreach (ref readonly var instance in CollectionsMarshal.AsSpan(instances).Slice(batch.First, batch.Count))
        {
            var box = batch.Mesh.Bounds.Transformed(instance.Pose * space);
            (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
        }
        return IsEmpty ? default : new Bounds(min, max);
    }

    public void Dispose() => Gl.Delete(Gl.DeleteBuffers, buffer);

    void DropEmptyLast()
    {
        if (batches.Count > 0 && Batches[^1].Count == 0)
            batches.RemoveAt(batches.Count - 1);
    }

    public struct Batch
    {
        public Mesh Mesh;
        public SurfaceLook Look;
        public int First;
        public int Count;
    }
}
