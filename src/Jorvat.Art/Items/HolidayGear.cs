/*
 * Builds four small turret ornaments as single-node models. All passes a name and a drawing method
 * to Gear, which runs the method on an empty draft, shades the result and wraps it; ItemBundle
 * then files the model under that name. Reading All builds the meshes anew.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Items;

/// <summary>What vehicles wear on their turrets at New Year.</summary>
public static class HolidayGear
{
    const uint Felt = 0xD0382E;
    const uint Fur = 0xF8F5EE;

    public static IEnumerable<Model> All =>
        [Gear("NY_bag", Bag), Gear("NY_box", Present), Gear("NY_hat", Hat), Gear("NY_sock", Stocking)];

    static Model Gear(string name, Action<MeshDraft> shape)
    {
        var mesh = new MeshDraft();
        shape(mesh);
        return new Model(new ModelNode(name) { Mesh = mesh.Shade(0.5f).ToMesh() });
    }

    /// <summary>
    /// Pairs are radius and height. The brass band, 0.2 wide from 0.8 to 0.9, ties the neck where
    /// the sack narrows to 0.14.
    /// </summary>
    static void Bag(MeshDraft mesh) =>
        mesh.Ink(Felt)
            .Lathe(
                default,
                Vector3.UnitY,
                9,
                (0.35f, 0),
                (0.55f, 0.25f),
                (0.45f, 0.62f),
                (0.14f, 0.85f),
                (0.28f, 1.05f)
            )
            .Metal(Pigments.Brass)
            .Rod(new(0, 0.8f, 0), new(0, 0.9f, 0), 0.2f, 9);

    static void Present(MeshDraft mesh)
    {
        mesh.Ink(0x3F9A5C).Box(new(0, 0.33f, 0), new(0.8f, 0.66f, 0.8f), 0.03f);
        // One ribbon arm runs from the middle to z = 0.42, and four quarter turns make the cross.
        // It stands 0.02 proud of the box, and the ball becomes a bow of four.
        mesh.Metal(Pigments.Brass)
            .Around(
                Vector3.UnitY,
                4,
                () => mesh.Box(new(0, 0.34f, 0.21f), new(0.14f, 0.68f, 0.42f)).Ball(new(0.12f, 0.76f, 0.12f), 0.13f, 6)
            );
    }

    /// <summary>So low that its tip droops beside the brim: the player looks over it, and aerials stand behind it.</summary>
    static void Hat(MeshDraft mesh)
    {
        // The rings lean over to the right on their way to the tip.
        static Vector3[] Ring(float radius, float y, float right, float lean)
        {
            // The lean is negated because a positive roll would tip the ring to the left.
            var pose = Poses.At(new Vector3(right, y, 0), roll: -lean);
            return [.. Outlines.Round(10).Select(p => Vector3.Transform(new(p.X * radius, 0, p.Y * radius), pose))];
        }
        // Rings have ten points each, so the loft can join them one to one. Past 90 degrees of
        // lean the centres sink again, from 0.78 to 0.56, which makes the droop.
        mesh.Ink(Felt)
            .Loft([
                Ring(0.58f, 0.2f, 0, 0),
                Ring(0.5f, 0.52f, 0.06f, 14),
                Ring(0.36f, 0.76f, 0.24f, 45),
                Ring(0.24f, 0.78f, 0.5f, 92),
                Ring(0.1f, 0.56f, 0.72f, 140),
            ]);
        mesh.Ink(Fur)
            .Lathe(default, Vector3.UnitY, 10, (0.6f, -0.05f), (0.72f, 0.12f), (0.6f, 0.32f))
            .Ball(new(0.86f, 0.42f, 0), 0.22f);
    }

    /// <summary>
    /// The balls, 0.01 wider than the pipe, cover its bend and its open toe.
    /// </summary>
    static void Stocking(MeshDraft mesh) =>
        mesh.Ink(Felt)
            .Pipe(0.2f, 8, new(0, 0.85f, 0), new(0, 0.2f, 0), new(0, 0.2f, 0.45f))
            .Ink(Fur)
            .Ball(new(0, 0.2f, 0), 0.21f)
            .Ball(new(0, 0.2f, 0.45f), 0.21f)
            .Rod(new(0, 0.75f, 0), new(0, 1, 0), 0.26f, 8);
}
