using System.Runtime.CompilerServices;

namespace Jorvat.Desktop.World;

/// <summary>Draws the ground, the land around it and its water.</summary>
sealed class GroundPass(ShaderLibrary shaders)
{
    /// <summary>Beyond this distance the finest grain of the ground cannot be made out.</summary>
    const float NearDistance = 50;

    const ShaderOptions Shadowed = ShaderOptions.MovingShadows | ShaderOptions.SoftShadows;

    readonly ConditionalWeakTable<Ground, Prepared> prepared = [];

    public void AddCasters(BatchList batches)
    {
        foreach (var renderer in GroundRenderer.All)
        foreach (var chunk in Prepare(renderer.Ground).Chunks)
        {
            batches.Begin(chunk, default);
            batches.Add(Instance.Unmoved);
        }
    }

    public void DrawGround(in Viewpoint view)
    {
        foreach (var renderer in GroundRenderer.All)
        {
            var ground = Prepare(renderer.Ground);
            var options = view.Options | Viewpoint.When(ground.IsPaved, ShaderOptions.Paved);
            DrawChunks(ground, view, options);
            shaders.Use("ground", options & ~Shadowed);
            foreach (var slice in ground.Backdrop)
            {
                if (view.Frustum.Sees(slice.Bounds))
                    GpuMeshes.Of(slice).Draw();
            }
        }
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

    /// <summary>Near chunks first: the depth test then saves the shading of what they hide.</summary>
    void DrawChunks(Prepared ground, in Viewpoint view, ShaderOptions options)
    {
        var (chunks, distances) = (ground.Chunks, ground.Distances);
        for (int i = 0; i < chunks.Length; i++)
            distances[i] = Vector3.Distance(chunks[i].Bounds.NearestPoint(view.Eye), view.Eye);
        Array.Sort(distances, chunks);

        var frustum = view.Frustum;
        float nearUpTo = MathF.Max(view.ShadowDistance * 1.3f, NearDistance / view.DetailScale);
        bool? drawingNear = null;
        for (int i = 0; i < chunks.Length; i++)
        {
            if (!frustum.Sees(chunks[i].Bounds))
                continue;
            bool near = distances[i] < nearUpTo;
            if (drawingNear != near)
                shaders.Use("ground", near ? options | ShaderOptions.Near : options & ~Shadowed);
            drawingNear = near;
            GpuMeshes.Of(chunks[i].AtDistance(distances[i] * view.DetailScale)!).Draw();
        }
    }

    Prepared Prepare(Ground ground) => prepared.GetValue(ground, static ground => new Prepared(ground));

    sealed class Prepared
    {
        public Prepared(Ground ground)
        {
            Chunks = GroundMeshes.Chunks(ground);
            Backdrop = GroundMeshes.Backdrop(ground);
            Water = GroundMeshes.Water(ground);
            Distances = new float[Chunks.Length];
            IsPaved = Chunks.Any(chunk => chunk.Vertices.Any(vertex => vertex.Uv.X > 0));
        }

        public Mesh[] Chunks { get; }
        public Mesh[] Backdrop { get; }
        public Mesh Water { get; }
        public float[] Distances { get; }
        public bool IsPaved { get; }
    }
}
