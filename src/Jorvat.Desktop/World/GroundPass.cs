using System.Runtime.CompilerServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draws the ground, the land around it and its water.</summary>
sealed class GroundPass(ShaderLibrary shaders)
{
    /// <summary>Beyond this distance the finest grain of the ground cannot be made out.</summary>
    const float NearDistance = 50;

    /// <summary>
    /// Up to here the player sees the texels of a moving shadow, so its edges are smoothed; and the ground is drawn in
    /// full detail, so that its corners can carry the coarse noise.
    /// </summary>
    const float CloseDistance = 12;

    const ShaderOptions Shadowed = ShaderOptions.MovingShadows | ShaderOptions.SoftShadows;

    readonly ConditionalWeakTable<Ground, Prepared> prepared = [];

    public void AddCasters(BatchList batches)
    {
        foreach (var renderer in GroundRenderer.All)
        foreach (var chunk in Prepare(renderer.Ground).Chunks)
        {
            batches.Begin(chunk.Mesh, default);
            batches.Add(Instance.Unmoved);
        }
    }

    /// <summary>Has the driver compile now what would otherwise stall the frame in which paving first comes into view.</summary>
    public void WarmUp(in Viewpoint view)
    {
        foreach (var distance in (float[])[0, CloseDistance, float.MaxValue])
        foreach (var paved in (bool[])[false, true])
        {
            shaders.Use("ground", OptionsFor(view, distance, paved));
            GpuMeshes.Of(ShaderWarmUp.Speck()).Draw();
        }
    }

    public void DrawGround(in Viewpoint view)
    {
        foreach (var renderer in GroundRenderer.All)
        {
            var ground = Prepare(renderer.Ground);
            DrawChunks(ground, view);
            shaders.Use("ground", OptionsFor(view, float.MaxValue, paved: false));
            foreach (var slice in ground.Backdrop)
            {
                if (view.Frustum.Sees(slice.Bounds))
                    GpuMeshes.Of(slice).Draw();
            }
        }
    }

    /// <summary>In full detail, whatever is in view, with the shader in use.</summary>
    public void DrawWhole()
    {
        foreach (var renderer in GroundRenderer.All)
        foreach (var chunk in Prepare(renderer.Ground).Chunks)
            GpuMeshes.Of(chunk.Mesh).Draw();
    }

    public void DrawWater(in Viewpoint view, bool warmUp)
    {
        foreach (var renderer in GroundRenderer.All)
        {
            var water = Prepare(renderer.Ground).Water;
            if (water.TriangleCount == 0 || !(warmUp || view.Frustum.Sees(water.Bounds)))
                continue;
            shaders.Use("water", view.Options);
            GpuMeshes.Of(water).Draw();
        }
    }

    static ShaderOptions OptionsFor(in Viewpoint view, float distance, bool paved)
    {
        var near = distance < MathF.Max(view.ShadowDistance * 1.3f, NearDistance / view.DetailScale);
        return (near ? view.Options | ShaderOptions.Near : view.Options & ~Shadowed)
            | Viewpoint.When(distance < CloseDistance, ShaderOptions.Close)
            | Viewpoint.When(paved, ShaderOptions.Paved);
    }

    /// <summary>Near chunks first: the depth test then saves the shading of what they hide.</summary>
    void DrawChunks(Prepared ground, in Viewpoint view)
    {
        var chunks = ground.Chunks;
        var distances = ground.Distances;
        for (var i = 0; i < chunks.Length; i++)
            distances[i] = Vector3.Distance(chunks[i].Mesh.Bounds.NearestPoint(view.Eye), view.Eye);
        Array.Sort(distances, chunks);

        var frustum = view.Frustum;
        ShaderOptions? inUse = null;
        for (var i = 0; i < chunks.Length; i++)
        {
            var (mesh, isPaved) = chunks[i];
            if (!frustum.Sees(mesh.Bounds))
                continue;
            var options = OptionsFor(view, distances[i], isPaved);
            if (inUse != options)
                shaders.Use("ground", options);
            inUse = options;
            GpuMeshes.Of(mesh.AtDistance(distances[i] * view.DetailScale)!).Draw();
        }
    }

    Prepared Prepare(Ground ground) => prepared.GetValue(ground, static ground => new Prepared(ground));

    readonly record struct Chunk(Mesh Mesh, bool IsPaved);

    sealed class Prepared
    {
        public Prepared(Ground ground)
        {
            Chunks = Array.ConvertAll(
                GroundMeshes.Chunks(ground),
                mesh => new Chunk(mesh, mesh.Vertices.Any(vertex => vertex.Uv.X > 0))
            );
            Backdrop = GroundMeshes.Backdrop(ground);
            Water = GroundMeshes.Water(ground);
            Distances = new float[Chunks.Length];
        }

        public Chunk[] Chunks { get; }
        public Mesh[] Backdrop { get; }
        public Mesh Water { get; }
        public float[] Distances { get; }
    }
}
