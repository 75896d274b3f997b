/*
 * Finds or makes a mesh's copy in one shared cache and refreshes it before handing it out, ready
 * to draw.
 */
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Gpu;

/// <summary>Keeps the engine's meshes on the graphics card.</summary>
static class GpuMeshes
{
    static readonly GpuCache<Mesh, GpuMesh> Copies = new(_ => new GpuMesh(), idleFrames: 900);

    public static GpuMesh Of(Mesh mesh) => Copies[mesh].Refresh(mesh);

    public static void EndFrame(bool clearOut) => Copies.EndFrame(clearOut);

    public static void FreeAll() => Copies.Dispose();
}
