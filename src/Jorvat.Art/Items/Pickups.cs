/*
 * Builds the bonus models from a table of kind, glow colour and drawing method. Pickup runs the
 * method on an empty draft for the "Emblem" node, raised 1.6 above the ground, and adds a "Halo"
 * in the glow colour. Drawing methods work around their own origin, so the emblem can turn in
 * place. Some of them set their own colours, while Star uses whatever its caller has set last.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Items;

/// <summary>The bonuses that lie on a map: an "Emblem" to turn and bob over a "Halo" of light.</summary>
public static class Pickups
{
    const uint Gold = 0xD8962A;

    public static IEnumerable<Model> All =>
        [
            Pickup("Health", 0x6FE070, Repair),
            Pickup("Fuel", 0xFF9A40, Jerrycan),
            Pickup("Attack", 0xFF5A40, mesh => Round(mesh, 1.25f)),
            Pickup("Reload", 0xFFE060, Clip),
            Pickup("Speedup", 0x50C0FF, Arrows),
            Pickup("Landmine", 0xFF7050, mesh => mesh.Add(Ordnance.MineBody(), Poses.At(default, pitch: 70))),
            Pickup("Missile", 0xFF7050, mesh => mesh.Add(Ordnance.MissileBody(), Poses.At(default, pitch: -55))),
            Pickup("Gold", 0xFFD050, mesh => Coin(mesh, Gold)),
            Pickup("Silver", 0xC8E0FF, mesh => Coin(mesh, 0x93A2B4)),
            Pickup("Experience", 0xC090FF, mesh => Star(mesh.Metal(0x8A58D8), 0.95f, 0.32f)),
            Pickup("GoldRush", 0xFFD050, Ingots),
        ];

    /// <summary>
    /// The root's name, "Bonus_" and the kind, is also the key under which ItemBundle files the
    /// model.
    /// </summary>
    static Model Pickup(string kind, uint glow, Action<MeshDraft> shape)
    {
        var emblem = new MeshDraft();
        shape(emblem);
        // Openness is chosen by the height of the sleeve's four rings: 0.12 gives 0, 0.2 gives
        // 0.5, 0.5 gives 0.16 and 3.2 gives 0. The light thus swells just above the ground and
        // fades upwards. Moving a ring across a limit changes its brightness, and a ring at
        // exactly 0.3 would get 0.
        var halo = new MeshDraft()
            .Ink(glow)
            .Sleeve(default, Vector3.UnitY, 20, (2.1f, 0.12f), (1.6f, 0.2f), (1.3f, 0.5f), (1.1f, 3.2f))
            .Change(v =>
                v with
                {
                    Openness =
                        v.Position.Y is > 0.15f and < 0.3f ? 0.5f
                        : v.Position.Y is > 0.3f and < 1 ? 0.16f
                        : 0,
                }
            );

        var root = new ModelNode($"Bonus_{kind}");
        root.Add(new("Emblem") { Position = new(0, 1.6f, 0), Mesh = emblem.ToMesh() });
        root.Add(
            new("Halo")
            {
                Mesh = halo.ToMesh(),
                Material = new Material(Shading.Additive),
                Shadows = ShadowCasting.None,
            }
        );
        return new Model(root);
    }

    static void Repair(MeshDraft mesh)
    {
        mesh.Ink(Pigments.Cream).Box(default, new(1.5f, 1.2f, 0.6f), 0.1f);
        // The bars of the cross are 0.66 deep against the case's 0.6, so they stand out 0.03 on
        // both faces.
        mesh.Glow(0x3FB050).Box(default, new(0.85f, 0.28f, 0.66f)).Box(default, new(0.28f, 0.85f, 0.66f));
        mesh.Metal()
            .Pipe(0.07f, 6, new(-0.35f, 0.55f, 0), new(-0.3f, 0.82f, 0), new(0.3f, 0.82f, 0), new(0.35f, 0.55f, 0));
    }

    static void Jerrycan(MeshDraft mesh)
    {
        // The outline lies in the z-y plane and is pushed out along x. Its cut corner, from (0.55,
        // 0.35) to (0.2, 0.6), is where the spout comes through.
        mesh.Metal(0xD8552F)
            .Prism(
                [new(-0.55f, -0.75f), new(0.55f, -0.75f), new(0.55f, 0.35f), new(0.2f, 0.6f), new(-0.55f, 0.6f)],
                -0.26f,
                0.26f,
                0.07f
            );
        // Sets no colour, so the handle takes the can's metal; it has to come before the brass.
        mesh.Pipe(0.06f, 6, new(0, 0.55f, -0.48f), new(0, 0.82f, -0.42f), new(0, 0.82f, 0.05f), new(0, 0.55f, 0.12f));
        mesh.Metal(Pigments.Brass).Rod(new(0, 0.4f, 0.34f), new(0, 0.7f, 0.54f), 0.13f, 8);
        // Two crossed rods at x = 0.25 are half sunk in the side at 0.26, and are mirrored to the
        // other side.
        mesh.Ink(0xF08A5A)
            .BothSides(() =>
                mesh.Rod(new(0.25f, -0.52f, -0.32f), new(0.25f, 0.3f, 0.32f), 0.07f)
                    .Rod(new(0.25f, -0.52f, 0.32f), new(0.25f, 0.3f, -0.32f), 0.07f)
            );
    }

    /// <summary>
    /// Draws one cartridge at the given scale, moved sideways by x so that Clip can line up
    /// several.
    /// </summary>
    static void Round(MeshDraft mesh, float size, float x = 0) =>
        mesh.Within(
            Poses.Sized(new(x, 0, 0), new(size)),
            () =>
            {
                mesh.Metal(Gold)
                    .Lathe(default, Vector3.UnitY, 10, (0.3f, -0.75f), (0.3f, -0.67f), (0.25f, -0.65f), (0.25f, 0.1f));
                mesh.Metal(0xE0483A)
                    .Lathe(default, Vector3.UnitY, 10, (0.23f, 0.1f), (0.21f, 0.4f), (0.12f, 0.68f), (0, 0.85f));
            }
        );

    static void Clip(MeshDraft mesh)
    {
        // At a scale of 0.85 a case is 0.51 wide at its rim, so a spacing of 0.52 leaves them just
        // apart.
        for (var i = -1; i <= 1; i++)
            Round(mesh, 0.85f, i * 0.52f);
        mesh.Metal().Box(new(0, -0.25f, 0), new(1.6f, 0.24f, 0.5f), 0.04f);
    }

    static void Arrows(MeshDraft mesh)
    {
        // The prism is the right half of an upward chevron, and the half turn adds the left. The
        // second chevron sits 0.7 above the first.
        foreach (var y in (float[])[-0.75f, -0.05f])
            mesh.Glow(0x3F9FE0)
                .Around(
                    Vector3.UnitY,
                    2,
                    () =>
                        mesh.Prism(
                            [new(0, y + 0.55f), new(0.75f, y), new(0.75f, y + 0.42f), new(0, y + 0.97f)],
                            -0.16f,
                            0.16f,
                            0.05f
                        )
                );
    }

    static void Coin(MeshDraft mesh, uint metal)
    {
        // The profile runs from face to face over the rim: the faces lie at 0.08 and the rim rises
        // to 0.15 around them.
        mesh.Metal(metal)
            .Lathe(
                default,
                Vector3.UnitZ,
                16,
                (0.68f, -0.08f),
                (0.72f, -0.15f),
                (0.88f, -0.13f),
                (0.88f, 0.13f),
                (0.72f, 0.15f),
                (0.68f, 0.08f)
            );
        // The star slopes from 0.3 in the middle to 0 at its outline, so the coin's face at 0.08
        // hides roughly the outer quarter of its rays.
        Star(mesh.Glow(metal), 0.64f, 0.3f);
    }

    static void Star(MeshDraft mesh, float radius, float thickness)
    {
        // Five tips and five notches make ten points. A triangle joins each neighbouring pair to a
        // raised middle, and the modulo closes the last to the first. The half turn makes the
        // back; unlike a mirror image, it keeps the winding of the triangles.
        Vector3[] points = [.. Outlines.Star(5, 0.48f).Select(point => new Vector3(point * radius, 0))];
        for (var i = 0; i < points.Length; i++)
            mesh.Around(
                Vector3.UnitY,
                2,
                () => mesh.Triangle(Vector3.UnitZ * thickness, points[i], points[(i + 1) % points.Length])
            );
    }

    static void Ingots(MeshDraft mesh)
    {
        // Three, two and one bars. Each layer is 0.4 higher and shifted by 0.32, half the spacing,
        // so a bar rests over the joint below.
        foreach (
            var place in (Vector3[])
                [
                    new(-0.64f, -0.6f, 0),
                    new(0, -0.6f, 0),
                    new(0.64f, -0.6f, 0),
                    new(-0.32f, -0.2f, 0),
                    new(0.32f, -0.2f, 0),
                    new(0, 0.2f, 0),
                ]
        )
            mesh.Within(
                Poses.At(place),
                () =>
                    mesh.Metal(Gold)
                        .Stack(Outlines.Square, 0.04f, new(0, 0.3f, 0.7f, -0.7f), new(0.35f, 0.22f, 0.6f, -0.6f))
            );
    }
}
