/*
 * Builds projectiles, the mine and the shield, each as a root with an optional solid "Mesh" and an
 * additive "Glow" that casts no shadow. Item assembles the nodes from drafts; Streak and Dome make
 * light that fades from vertex to vertex. MineBody and MissileBody return a fresh draft at each
 * call, which Pickups also uses for its emblems.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Items;

/// <summary>What vehicles fire, drop and hide behind. Things that fly point along z.</summary>
public static class Ordnance
{
    const float ShieldRadius = 4.8f;

    public static IEnumerable<Model> All =>
        [
            Item(
                "Shell_1",
                new MeshDraft().Glow(0xFFE2A0).Lathe(default, Vector3.UnitZ, 6, (0.11f, -0.5f), (0.11f, 0), (0, 0.35f)),
                Streak(0xFFB050, 0.2f, 9)
            ),
            Item("Missile", MissileBody(), new MeshDraft().Add(Streak(0xFF8A30, 0.3f, 3), Poses.At(new(0, 0, -1.1f)))),
            Item("Mine", MineBody(), new MeshDraft().Ink(0xB02010).Ball(new(0, 0.4f, 0), 0.2f)),
            Item("Shield", null, Dome()),
        ];

    public static MeshDraft MineBody()
    {
        var mesh = new MeshDraft()
            .Metal(0x5C6B44)
            .Lathe(default, Vector3.UnitY, 12, (0.8f, -0.05f), (0.8f, 0.16f), (0.62f, 0.28f));
        mesh.Metal(Pigments.Dark).Lathe(default, Vector3.UnitY, 10, (0.36f, 0.28f), (0.32f, 0.36f));
        // The studs reach from 0.63 to 0.85, so they stick out 0.05 beyond the rim at 0.8.
        mesh.Ink(0xE8B83E)
            .Around(Vector3.UnitY, 6, () => mesh.Box(new(0, 0.12f, 0.74f), new(0.26f, 0.24f, 0.22f), 0.03f));
        return mesh.Glow(0xFF3820).Ball(new(0, 0.38f, 0), 0.12f, 6);
    }

    public static MeshDraft MissileBody()
    {
        var mesh = new MeshDraft()
            .Ink(Pigments.Cream)
            .Lathe(default, Vector3.UnitZ, 10, (0.14f, -1), (0.22f, -0.8f), (0.22f, 0.45f));
        mesh.Metal(Pigments.Red).Sleeve(default, Vector3.UnitZ, 10, (0.22f, 0.45f), (0.15f, 0.8f), (0, 1.05f));
        // Fin roots start at 0.15 from the axis, inside the hull, so no gap opens where the tail
        // narrows.
        return mesh.Around(
            Vector3.UnitZ,
            4,
            () =>
                mesh.Prism(
                    [new(-0.9f, 0.15f), new(-0.3f, 0.15f), new(-0.8f, 0.55f), new(-1.05f, 0.55f)],
                    -0.025f,
                    0.025f
                )
        );
    }

    /// <summary>
    /// A null solid leaves out the "Mesh" node, as for the shield, which is light alone.
    /// </summary>
    static Model Item(string name, MeshDraft? solid, MeshDraft light)
    {
        var root = new ModelNode(name);
        if (solid is not null)
            root.Add(new("Mesh") { Mesh = solid.ToMesh() });
        root.Add(
            new("Glow")
            {
                Mesh = light.ToMesh(),
                Material = new Material(Shading.Additive),
                Shadows = ShadowCasting.None,
            }
        );
        return new Model(root);
    }

    /// <summary>
    /// The vertices lie in three rings along z, so Openness is set there and blended between: 0 at
    /// the tail, close to 0.8 near the head.
    /// </summary>
    static MeshDraft Streak(uint ink, float radius, float length) =>
        new MeshDraft()
            .Ink(ink)
            .Sleeve(default, Vector3.UnitZ, 6, (radius * 0.2f, -length), (radius, -0.3f), (0, 0.4f))
            .Change(v => v with { Openness = 0.8f * Fractal.Ramp(-length, 0, v.Position.Z) });

    // Panes with gaps between them, brightest near the ground.
    static MeshDraft Dome()
    {
        var ball = Blobs.Make(0, 2, 0, 0x3F9FE8, 0x70D0FF);
        var dome = new MeshDraft().Ink(0x48A8F0);
        // Takes the vertices in threes as triangles, which holds only while the ball's triangles
        // share no vertices.
        foreach (var pane in ball.Vertices.ToArray().Select(vertex => vertex.Position * ShieldRadius).Chunk(3))
        {
            var middle = (pane[0] + pane[1] + pane[2]) / 3;
            // Drops the panes whose middle lies more than 1 below the ground. The others shrink 7%
            // towards their middle, which opens the gaps.
            if (middle.Y > -1)
                dome.Face([.. pane.Select(corner => Vector3.Lerp(corner, middle, 0.07f))]);
        }
        // Openness falls from 0.26 at the ground to 0.05 at a height of 3.36, which is 0.7 of the
        // radius.
        return dome.Change(v =>
            v with
            {
                Openness = float.Lerp(0.26f, 0.05f, Fractal.Ramp(0, ShieldRadius * 0.7f, v.Position.Y)),
            }
        );
    }
}
