/*
 * Batches the placements of scenery, whose instances are built once for each kind and then reused,
 * so that a frame only has to pick indices and mesh levels. For each kind, Choose fills the shared
 * list of seen placements, TakeAbsent moves the partly hidden ones to the fading list, and
 * AddVisible batches the rest level by level. That order matters, as each step works on what the
 * last one left in the list. AddCasters ignores the view and takes all placements of the kinds
 * that are not details.
 */
using System.Runtime.CompilerServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Chooses the placements of scenery that are in view, each at its level of detail.</summary>
sealed class SceneryPass
{
    /// <summary>Grass lies half buried, so less snow shows on it.</summary>
    const float SnowOnDetails = 0.4f;

    /// <summary>
    /// The keys are held weakly, so the instances of a kind can go once nothing else refers to it.
    /// </summary>
    readonly ConditionalWeakTable<SceneryKind, Prepared> prepared = [];
    readonly List<(int Index, Mesh Mesh)> seen = new(1024);

    public void AddVisible(in Viewpoint view, BatchList batches, BatchList fading)
    {
        foreach (var renderer in SceneryRenderer.All)
        {
            var look = SurfaceLook.CoatOf(renderer.Material);
            for (var i = 0; i < renderer.Scenery.Kinds.Count; i++)
                AddVisible(renderer.Scenery.Kinds[i], look, view, batches, fading);
        }
    }

    public void AddCasters(BatchList batches)
    {
        foreach (var renderer in SceneryRenderer.All)
        foreach (var kind in renderer.Scenery.Kinds.Where(kind => !kind.IsDetail))
        {
            batches.Begin(kind.Mesh, default);
            foreach (var placement in kind.Placements)
                batches.Add(new Instance(placement.ToMatrix(), Vector4.One));
        }
    }

    static Prepared Prepare(SceneryKind kind, Lighting lighting)
    {
        // With snow at 0.5, a detail gets 0.2 and other scenery 0.5.
        var snow = lighting.Snow * (kind.IsDetail ? SnowOnDetails : 1);
        return new Prepared(
            lighting,
            Array.ConvertAll(kind.Placements, at => new Instance(at.ToMatrix(), new Vector4(at.Tint, 1), snow: snow))
        );
    }

    void AddVisible(SceneryKind kind, in SurfaceLook look, in Viewpoint view, BatchList batches, BatchList fading)
    {
        // Lighting is compared by reference: another object causes a rebuild, but a value changed
        // within the same one does not.
        if (!prepared.TryGetValue(kind, out var ready) || !ReferenceEquals(ready.Lighting, view.Lighting))
            prepared.AddOrUpdate(kind, ready = Prepare(kind, view.Lighting));

        Choose(kind, view);
        if (view.ClearView is { Absent.IsEmpty: false })
            TakeAbsent(kind, ready, view, fading);
        // Walks from the finest mesh to the simplest and picks out the placements that chose each
        // level, so that each batch holds a single mesh.
        for (var level = kind.Mesh; level is not null && seen.Count > 0; level = level.Simpler)
        {
            batches.Begin(level, kind.IsDetail ? default : look);
            foreach (var (index, mesh) in seen)
            {
                if (mesh == level)
                    batches.Add(ready.Instances[index]);
            }
        }
    }

    void TakeAbsent(SceneryKind kind, Prepared ready, in Viewpoint view, BatchList fading)
    {
        // Runs backwards, because RemoveAt shifts only the entries that were already visited.
        for (var i = seen.Count - 1; i >= 0; i--)
        {
            var (index, mesh) = seen[i];
            var opacity = view.ClearView!.OpacityOf(kind, index);
            if (opacity == 1)
                continue;
            fading.AddFading(mesh, ready.Instances[index], opacity);
            seen.RemoveAt(i);
        }
    }

    void Choose(SceneryKind kind, in Viewpoint view)
    {
        var spheres = kind.Spheres;
        seen.Clear();
        var frustum = view.Frustum;
        var share = kind.IsDetail ? GraphicsQuality.Current.DetailShare : 1;
        for (var i = 0; i < spheres.Length && share > 0; i++)
        {
            var centre = spheres[i].AsVector3();
            // Thins out details evenly: a share of 0.25 keeps indices 3, 7, 11 and so on, where
            // the product reaches a new whole number. A share of 1 keeps all. The choice depends
            // on the index alone, so it stays the same as the camera moves.
            var kept = (int)((i + 1) * share) > (int)(i * share);
            if (
                kept
                && kind.Mesh.AtDistance(Vector3.Distance(centre, view.Eye) * view.DetailScale) is { } mesh
                && frustum.Sees(centre, spheres[i].W)
            )
                seen.Add((i, mesh));
        }
    }

    sealed record Prepared(Lighting Lighting, Instance[] Instances);
}
