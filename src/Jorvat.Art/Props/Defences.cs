/*
 * Builds fixed battlefield obstacles and markers, made into props once when the class is
 * initialised. The builders return drafts; the properties shade some of them, turn them into
 * meshes and, for the bunker, barrier and wall, add box-shaped blocks that are simpler than what
 * is drawn. Change a builder's outer size and its block must be changed by hand, since nothing
 * derives one from the other.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Solid cover. Long pieces run along z.</summary>
public static class Defences
{
    public static Prop Bunker { get; } =
        new("Bunker", Pillbox().Shade(2.4f).ToMesh()) { Blocks = [Prop.Block(8.2f, 3.3f, 7.4f)] };
    public static Prop Barrier { get; } =
        new("Barrier", RoadBlock().Shade().ToMesh()) { Blocks = [Prop.Block(1, 1.3f, 4)], Leans = true };
    public static Prop StoneWall { get; } =
        new("StoneWall", DryStone().Shade(1).ToMesh()) { Blocks = [Prop.Block(1, 1.5f, 4)], Leans = true };
    public static Prop Hedgehog { get; } = new("Hedgehog", Girders().ToMesh(hiddenFrom: 140)) { Leans = true };

    /// <summary>A striped post; rows of them show where the battlefield ends.</summary>
    public static Prop BorderPost { get; } = new("BorderPost", Post().ToMesh(hiddenFrom: 90));

    static MeshDraft Pillbox()
    {
        // One half of the outline, mirrored across x, with the front corners cut off. Stack scales
        // it at each level by a half width and a front and back z, so the layers share one plan.
        var plan = Outlines.Symmetric(new(1, -1), new(1, 0.62f), new(0.6f, 1));
        var mesh = new MeshDraft()
            .Ink(Pigments.Concrete)
            .Stack(plan, 0, new(-2, 4.5f, 4.1f, -4.1f), new(1.7f, 4, 3.6f, -3.6f));
        // This dark layer becomes the firing slit because it is set back: 3.7 wide to a side,
        // between 4 in the wall below and 4.1 in the roof above.
        mesh.Ink(0x2B2A2C).Stack(plan, 0, new(1.7f, 3.7f, 3.3f, -3.3f), new(2.3f, 3.7f, 3.3f, -3.3f));
        // Concrete closes the slit again from z -3.55 to 0.35, which leaves it open towards the
        // front, where two piers divide it. The boxes reach 0.05 into the layers above and below
        // so that no gap shows.
        mesh.Ink(Pigments.Concrete)
            .Box(new(0, 2, -1.6f), new(7.9f, 0.7f, 3.9f))
            .BothSides(() => mesh.Box(new(2.3f, 2, 3.2f), new(0.6f, 0.7f, 0.6f)));
        mesh.Ink(0xA89B88)
            .Stack(plan, 0.2f, new(2.3f, 4.1f, 3.8f, -3.7f), new(2.5f, 4.4f, 4.1f, -4), new(3.1f, 4.3f, 4, -3.9f));
        mesh.Metal()
            .Box(new(0, 0.9f, -3.7f), new(1.4f, 2.2f, 0.4f), 0.04f)
            .Lathe(new(-1.6f, 3.2f, -1), Vector3.UnitY, 8, (0.9f, 0), (0.8f, 0.5f), (0.4f, 0.75f));
        return mesh.Ink(Pigments.Brass).Box(new(0, 2.8f, 4.04f), new(4.2f, 0.2f, 0.1f));
    }

    static MeshDraft RoadBlock()
    {
        var mesh = new MeshDraft().Ink(0xC4BAA8);
        mesh.Stack(
            Outlines.Square,
            0.05f,
            new(-0.5f, 0.6f, 1.95f, -1.95f),
            new(0.3f, 0.52f, 1.95f, -1.95f),
            new(0.6f, 0.27f, 1.95f, -1.95f),
            new(1.25f, 0.22f, 1.95f, -1.95f)
        );
        // The half width of 0.27 keeps the stripes just proud of the sloping face, which is about
        // 0.25 at this height.
        for (var i = -1; i <= 1; i++)
            mesh.Ink(0xE0853A).Box(new(0, 0.92f, i * 1.3f), new(0.54f, 0.26f, 0.7f));
        return mesh;
    }

    static MeshDraft DryStone()
    {
        // A dark core, narrower than the stones, fills the gaps between them so that nobody can
        // see through the wall.
        var mesh = new MeshDraft().Ink(0x6F665D).Box(new(0, 0.2f, 0), new(0.7f, 2, 3.9f));
        for (var course = 0; course < 3; course++)
        {
            // Courses of 3, 4 and 3 stones keep the upright joints from lining up.
            var stones = 3 + course % 2;
            for (var i = 0; i < stones; i++)
            {
                var roll = Fractal.Cell(i, course, 3);
                // Divides the length of 4 evenly about the middle: three stones are centred at
                // -1.33, 0 and 1.33, four at -1.5, -0.5, 0.5 and 1.5.
                var centre = new Vector3(0, 0.2f + course * 0.5f, (i + 0.5f) * 4 / stones - 2);
                mesh.Ink(Vector3.Lerp(Pigments.Rgb(0x948A7E), Pigments.Rgb(0xBDB1A0), roll));
                mesh.Box(
                    centre,
                    new(1.05f - course * 0.1f + roll * 0.1f, 0.46f + roll * 0.08f, 4f / stones - 0.06f),
                    0.06f
                );
            }
        }
        return mesh;
    }

    static MeshDraft Girders()
    {
        var mesh = new MeshDraft().Metal(0x6A5548);
        // One slanting girder is repeated in three directions. Its offset of 0.12 in z makes each
        // pass beside the upright axis instead of meeting the others in a single point.
        return mesh.Around(
            Vector3.UnitY,
            3,
            () => mesh.Rod(new(0.85f, -0.1f, 0.12f), new(-0.85f, 1.35f, 0.12f), 0.13f)
        );
    }

    static MeshDraft Post()
    {
        var mesh = new MeshDraft();
        for (var band = 0; band < 4; band++)
            mesh.Ink(band % 2 == 0 ? Pigments.Cream : Pigments.Red)
                .Box(new(0, band * 0.6f - 0.1f, 0), new(0.26f, 0.6f, 0.26f));
        return mesh;
    }
}
