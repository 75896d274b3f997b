/*
 * Turns the live renderers into ordered batches. Each drawable piece gets a 64-bit key with its
 * rank in the high bits and its index in the low ones; sorting the keys gives the drawing order.
 * AddVisible works for the camera and AddCasters for a shadow map, and both gather through Add and
 * end in Flush, which empties the two shared lists for the next pass.
 */
using System.Runtime.InteropServices;
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Picks the mesh renderers that a pass can see, and sorts them into batches.</summary>
sealed class RendererQueue
{
    /// <summary>
    /// The highest bit below the sign, so keys stay positive and see-through pieces sort after all
    /// solid ones.
    /// </summary>
    const long SeeThroughBit = 1L << 62;
    /// <summary>
    /// Room for 1,048,576 pieces in a pass; a larger index would run into the rank.
    /// </summary>
    const int IndexBits = 20;

    readonly List<(Mesh Mesh, SurfaceLook Look, Instance Instance)> pieces = new(512);

    /// <summary>One for each piece: its rank above, its index below.</summary>
    readonly List<long> order = new(512);

    /// <summary>Solid things are grouped by mesh; see-through ones go by draw order, then from far to near.</summary>
    public void AddVisible(in Viewpoint view, BatchList solid, BatchList seeThrough, BatchList fading)
    {
        var frustum = view.Frustum;
        foreach (var renderer in Renderer.All)
        {
            if (Seen(renderer, view, frustum, out var pose, out var distance) is not { } mesh)
                continue;
            // Without a ClearView the opacity is null, which fails the test, so the renderer is
            // drawn as usual. A fading one is added once with its shared material, not once for
            // each slot, and skips the sorting.
            if (
                (renderer.Carrier ?? renderer) is { GivesWay: true } scenery
                && renderer.SharedMaterial is { IsDestroyed: false } coat
                && view.ClearView?.OpacityOf(scenery) is < 1 and var opacity
            )
            {
                fading.AddFading(mesh, SurfaceLook.InstanceOf(renderer, coat, pose, view.Lighting), opacity);
                continue;
            }
            for (var slot = 0; slot < renderer.SharedMaterials.Count; slot++)
            {
                if (renderer.SharedMaterials[slot] is not { IsDestroyed: false } material)
                    continue;
                var rank = material.Shading == Shading.Lit ? RankOf(mesh) : RankOf(material, distance);
                Add(
                    rank,
                    mesh,
                    SurfaceLook.Of(renderer, material),
                    SurfaceLook.InstanceOf(renderer, material, pose, view.Lighting)
                );
            }
        }
        Flush(solid, seeThrough);
    }

    public void AddCasters(in Viewpoint view, in Frustum sunlit, BatchList casters)
    {
        foreach (var renderer in Renderer.All)
        {
            if (
                renderer
                is not { Shadows: ShadowCasting.Moving, SharedMaterial: { Shading: Shading.Lit, IsDestroyed: false } }
            )
                continue;
            // The frustum is the sun's, but distance is still measured from the camera's eye, so a
            // caster gets the level of detail that suits the camera.
            if (Seen(renderer, view, sunlit, out var pose, out _) is not { } mesh)
                continue;
            // A soft shadow is sharp enough to show where a simpler mesh sticks out of the drawn one.
            mesh = (view.Options & ShaderOptions.SoftShadows) != 0 ? mesh : mesh.Simplest;
            // One look and one colour for all, so that casters differ only by mesh and pose.
            Add(RankOf(mesh), mesh, default, new Instance(pose, Vector4.One));
        }
        Flush(casters, casters);
    }

    static Mesh? Seen(Renderer renderer, in Viewpoint view, in Frustum frustum, out Matrix4x4 pose, out float distance)
    {
        pose = default;
        distance = 0;
        if (renderer is not MeshRenderer { Mesh: { } mesh })
            return null;
        pose = renderer.SceneObject.WorldMatrix;
        var box = mesh.Bounds.Transformed(pose);
        // Taken to the nearest point of the box, not its centre, so a long thing counts as near
        // when one end is.
        distance = Vector3.Distance(box.NearestPoint(view.Eye), view.Eye);
        return frustum.Sees(box) && view.Camera.Shows(renderer.SceneObject.Layer, distance)
            ? mesh.AtDistance(distance * view.DetailScale)
            : null;
    }

    static long RankOf(Mesh mesh) => (long)GpuMeshes.Of(mesh).Number << IndexBits;

    static long RankOf(Material material, float distance)
    {
        // Steps of 1/32, inverted so that far sorts first: distance 10 gives 65535 - 320 = 65215,
        // distance 2 gives 65471. Beyond about 2048 all are equal.
        var nearness = ushort.MaxValue - (long)MathF.Min(distance * 32, ushort.MaxValue);
        // Draw order fills bits 36 to 51 and nearness bits 20 to 35, so distance only decides
        // between equal draw orders.
        return SeeThroughBit | ((long)Math.Clamp(material.DrawOrder, 0, ushort.MaxValue) << 16 | nearness) << IndexBits;
    }

    void Add(long rank, Mesh mesh, in SurfaceLook look, in Instance instance)
    {
        // Must come before the piece is added, while Count is still its index. The index also
        // makes each key unique, so pieces of equal rank keep their order of arrival.
        order.Add(rank | (uint)pieces.Count);
        pieces.Add((mesh, look, instance));
    }

    void Flush(BatchList solid, BatchList seeThrough)
    {
        order.Sort();
        foreach (var key in order)
        {
            // The mask takes the index back out of the key. The reference avoids copying the
            // piece, and holds only while the list does not grow.
            ref var piece = ref CollectionsMarshal.AsSpan(pieces)[(int)(key & ((1 << IndexBits) - 1))];
            var list = (key & SeeThroughBit) == 0 ? solid : seeThrough;
            list.Begin(piece.Mesh, piece.Look);
            list.Add(piece.Instance);
        }
        order.Clear();
        pieces.Clear();
    }
}
