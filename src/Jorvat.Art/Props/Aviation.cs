/*
 * Builds an airfield's props once, when the class is initialised, from meshes that the private
 * methods draw. Each method changes one MeshDraft in place, and ink or metal stays in force for
 * the shapes that follow. The properties add footprint boxes by hand, and some also a function
 * that cuts the mesh into parts or a part that turns. Several numbers must agree across methods,
 * such as the radar's mast with its antenna, and the hull's radius with the domes at the cut.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Navigation;

namespace Jorvat.Art.Props;

/// <summary>Aircraft and their buildings. Noses and doors look along z.</summary>
public static class Aviation
{
    const uint Drab = 0x74845C;
    const uint Silver = 0xB4BCC4;

    /// <summary>
    /// Two boxes stand in for the bow: a wide one up to 4.5 m and a narrow one up to 8 m.
    /// </summary>
    public static Prop Shelter { get; } =
        Prop.InParts(
            "Shelter",
            Vault(),
            shed => shed.Cut(Vector3.UnitZ, 0),
            Prop.Block(17, 4.5f, 20),
            Prop.Block(10, 8, 20)
        );
    public static Prop ControlTower { get; } =
        Prop.Solid("ControlTower", Tower(), Prop.Block(12, 4.4f, 9), Prop.Block(5, 17, 5));
    public static Prop Radar { get; } =
        Prop.Solid("Radar", RadarHouse(), Prop.Block(7, 5.4f, 7), Prop.Block(1.6f, 8, 1.6f)) with
        {
            Turning = Antenna(),
            Radius = 4.8f,
        };
    /// <summary>
    /// The skin has to be Silver, because TailWingsAndHull paints the domes at the cut in that
    /// colour.
    /// </summary>
    public static Prop Transport { get; } =
        Prop.InParts(
            "Transport",
            Aeroplane(Silver, Pigments.Red),
            TailWingsAndHull,
            Prop.Block(3.8f, 4.6f, 22, z: -1),
            Prop.Block(28, 2.3f, 3.4f, z: 1.2f)
        );
    /// <summary>
    /// The whole aeroplane at 0.3 of its size, so the span of 28 m becomes 8.4 m.
    /// </summary>
    public static Prop Trainer { get; } =
        Prop.Fragile(
            "Trainer",
            new MeshDraft().Add(Aeroplane(0xE8B838, 0x34465C), Poses.Sized(default, new(0.3f))),
            0xE8B838
        );
    public static Prop Tent { get; } =
        Prop.Fragile(
            "Tent",
            new MeshDraft()
                .Ink(Drab)
                .Prism([new(-2, 0), new(2, 0), new(1.8f, 1.5f), new(0, 2.8f), new(-1.8f, 1.5f)], -2.6f, 2.6f, 0.1f),
            Drab
        );
    /// <summary>
    /// The wall tapers to about 1 m at a height of 2.2 m, so an orange band 1.05 m wide stands just
    /// proud of it.
    /// </summary>
    public static Prop BlastWall { get; } =
        Prop.Solid(
            "BlastWall",
            new MeshDraft()
                .Ink(Pigments.Concrete)
                .Stack(Outlines.Square, 0.1f, new(-1, 1.1f, 3, -3), new(3, 0.35f, 2.95f, -2.95f))
                .Ink(0xE0853A)
                .Slab(0, 2.2f, 0, 1.05f, 0.35f, 5.95f),
            Prop.Block(1.4f, 3.1f, 6)
        );
    public static Prop Windsock { get; } = Plants.Tree("Windsock", Sock(), null) with { Radius = 0.6f };

    /// <summary>A bar of white paint, 6 m along z, for level ground.</summary>
    public static Prop Stripe { get; } =
        new("Stripe", new MeshDraft().Ink(0xD8D8D0).Patch(0, 0.04f, 0, 0.9f, 6).ToMesh()) { Radius = 0 };
    public static Prop EdgeLight { get; } =
        new(
            "EdgeLight",
            new MeshDraft()
                .Metal()
                .Post(0, 0, 0, 0.14f, 0.25f, 4)
                .Glow(0x60A8FF)
                .Post(0, 0.25f, 0, 0.18f, 0.22f, 4)
                .ToMesh(hiddenFrom: 120)
        );

    static MeshDraft RadarHouse()
    {
        var size = new Vector3(7, 5, 7);
        var mesh = new MeshDraft().Walls(size, Pigments.Concrete).Ink(0x707478).Slab(0, 5, 0, 7.5f, 0.4f, 7.5f);
        // OnEachWall hands over the width of the wall and the z of its face, so one drawing serves
        // all sides.
        mesh.OnEachWall(
            size,
            (width, z) =>
                mesh.Ink(Pigments.Red)
                    .Panel(0, 4.1f, z, width, 0.5f)
                    .Metal(Pigments.Glass)
                    .Panel(1.6f, 2, z, 1.8f, 1.1f)
        );
        // Drawn outside OnEachWall because only the front has a door. It spans x from -2.15 to
        // -0.65 and so clears the window, which starts at 0.7.
        mesh.Metal(0x586868).Panel(-1.4f, 0, 3.56f, 1.5f, 2.6f);
        // The mast ends at 5.4 + 2.4 = 7.8 m, the height at which Antenna places its pivot. Change
        // both together.
        return mesh.Ink(Pigments.Cream).Turned(0, 5.4f, 0, 8, (1.5f, 0), (0.8f, 0.9f), (0.7f, 2.4f));
    }

    /// <summary>A trough of a mirror, and the horn that it looks at.</summary>
    static TurningPart Antenna()
    {
        const int Side = 4;
        const float Bow = 9;
        var mesh = new MeshDraft().Metal(Pigments.Steel).Post(0, 0, 0, 0.95f, 0.5f);
        for (var i = -Side; i <= Side; i++)
        {
            // Nine panels stand on an arc of radius Bow, from -30 to 30 degrees. A step of 7.5
            // degrees is 1.18 m along that arc, so panels 1.2 m wide close up without gaps.
            var degrees = i * 7.5f;
            var way = Outlines.Direction(float.DegreesToRadians(degrees));
            // The square rounds off the mirror's outline: 4.4 m high in the middle and 4.4 - 0.11
            // * 16 = 2.64 m at the ends.
            var height = 4.4f - 0.11f * i * i;
            // The middle panel stands at z = -1.2 and the outermost, 4.5 m aside, at about z = 0.
            // Turning each by the opposite of its angle keeps its face towards the centre of the
            // arc.
            mesh.Within(
                Poses.At(new(way.Y * Bow, 2.7f, (1 - way.X) * Bow - 1.2f), -degrees),
                () =>
                    mesh.Ink(Math.Abs(i) == Side ? Pigments.Red : Pigments.Cream)
                        .Box(default, new(1.2f, height, 0.12f))
                        .Metal(Pigments.Steel)
                        .Box(new(0, 0, -0.16f), new(0.14f, height, 0.22f))
                        .Box(new(0, 0.8f, -0.16f), new(1.2f, 0.16f, 0.22f))
                        .Box(new(0, -0.8f, -0.16f), new(1.2f, 0.16f, 0.22f))
            );
        }
        mesh.Slab(0, 0.3f, -0.6f, 1, 2, 0.7f)
            .Rod(new(0, 0.5f, -0.4f), new(0, 1.5f, 4), 0.16f)
            .Ink(Pigments.Red)
            .Box(new(0, 1.9f, 4), new(0.8f, 0.9f, 0.6f), 0.1f);
        // The placement lifts the antenna onto the mast; the mesh and the footprint are measured
        // from that pivot.
        return new(
            "Antenna",
            mesh.ToMesh(),
            new(new(0, 7.8f, 0), Quaternion.Identity),
            new Footprint(new(0, 2.6f, -0.8f), new(9, 4, 1.2f))
        );
    }

    static MeshDraft Vault()
    {
        // Eleven points, 18 degrees apart, make a half circle. It is lowered by 0.6 m so that its
        // ends lie below the ground.
        static Vector3[] Bow(float radius, float z) =>
            [
                .. Enumerable
                    .Range(0, 11)
                    .Select(i => Outlines.Direction(i * MathF.PI / 10) * radius)
                    .Select(p => new Vector3(p.X, p.Y - 0.6f, z)),
            ];

        var mesh = new MeshDraft().Ink(Drab).Loft([Bow(9, -10), Bow(9, 10)]);
        // The ribs use a radius 0.25 m larger than the shell's, which makes them stand out from
        // it.
        mesh.Ink(0x98A090).Spaced(5, -9.6f, 9.6f, z => mesh.Loft([Bow(9.25f, z - 0.3f), Bow(9.25f, z + 0.3f)]));
        // Frame, doors and windows lie at 10.04, 10.1 and 10.14 m, each in front of the last,
        // because faces in one plane would flicker. The doors are 2.64 m wide at a spacing of 2.73
        // m, and the yellow frame shows in the gaps.
        return mesh.Around(
            Vector3.UnitY,
            2,
            () =>
                mesh.Ink(0xE8B030)
                    .Panel(0, 0, 10.04f, 11.6f, 5.7f)
                    .Spaced(
                        4,
                        -4.1f,
                        4.1f,
                        x =>
                            mesh.Metal(0x586868)
                                .Panel(x, 0, 10.1f, 2.64f, 5.3f)
                                .Metal(0x88B0C4)
                                .Panel(x, 3.8f, 10.14f, 2, 0.8f)
                    )
        );
    }

    static MeshDraft Tower()
    {
        var size = new Vector3(12, 4.2f, 9);
        var mesh = new MeshDraft().Walls(size, Masonry.Plaster).Ink(0x707478).Slab(0, 4.2f, 0, 12.6f, 0.3f, 9.6f);
        // The outer windows stay 1.6 m from the corners whatever the wall: at a width of 12 m they
        // run from -4.4 to 4.4, at 9 m from -2.9 to 2.9.
        mesh.OnEachWall(
            size,
            (width, z) =>
                mesh.Metal(Pigments.Glass)
                    .Spaced(4, 1.6f - width / 2, width / 2 - 1.6f, x => mesh.Panel(x, 1.8f, z, 1.5f, 1.3f))
        );
        // Four bands of 2.3 m rise from the roof slab at 4.5 m to 13.7 m. The gallery, the glass
        // at 14.9 m and the roof at 17.3 m are stacked on that sum, so a change here moves them
        // all.
        for (var band = 0; band < 4; band++)
            mesh.Ink(band % 2 == 0 ? Pigments.Red : Pigments.Cream).Slab(0, 4.5f + band * 2.3f, 0, 5, 2.3f, 5);
        mesh.Turned(0, 13.7f, 0, 8, (3, 0), (4.4f, 0.8f), (4.4f, 1.2f))
            .Metal(0x58A0B8)
            .Turned(0, 14.9f, 0, 8, (3.5f, 0), (4.1f, 2.4f));
        return mesh.Ink(Pigments.Cream).Turned(0, 17.3f, 0, 8, (4.5f, 0), (4.3f, 0.4f), (0.2f, 0.9f), (0.06f, 6));
    }

    static MeshDraft Aeroplane(uint skin, uint trim)
    {
        // A wing's cross-section in three points: front edge, crest and back edge. The crest lies
        // 30% of the way back and is raised by 12% of the depth; from 3.6 to -1.4 that puts it at
        // z = 2.1, 0.6 m up.
        static Vector3[] Rib(float x, float y, float front, float back) =>
            [new(x, y, front), new(x, y + (front - back) * 0.12f, front * 0.7f + back * 0.3f), new(x, y, back)];

        var axis = new Vector3(0, 2.5f, 0);
        var mesh = new MeshDraft()
            .Metal(skin)
            .Lathe(axis, Vector3.UnitZ, 10, (0.4f, -13), (1.9f, -5), (1.9f, 7), (1.4f, 9.4f));
        // The nose starts with the radius at which the hull ends, 1.4 m at z = 9.4. The ring is 4
        // cm wider than the hull, or it would vanish inside.
        mesh.Metal(trim)
            .Lathe(axis, Vector3.UnitZ, 10, (1.4f, 9.4f), (0.8f, 10.6f), (0, 11))
            .Sleeve(axis, Vector3.UnitZ, 10, (1.94f, -4.8f), (1.94f, -3.6f));
        // The fin's outline is given in z and y, with its thickness along x. The tailplane below
        // is set at 8.1 m, near the top of this fin.
        mesh.Prism([new(-13, 2.7f), new(-8, 3.4f), new(-11.6f, 8.4f), new(-13.6f, 8.4f)], -0.18f, 0.18f)
            .Metal(Pigments.Glass)
            .Slab(0, 3.2f, 7.9f, 2.3f, 1.05f, 1.8f, 0.35f);
        return mesh.BothSides(() =>
        {
            mesh.Metal(skin)
                .Loft([Rib(0, 1.1f, 3.6f, -1.4f), Rib(12, 2, 2.2f, -0.4f)])
                .Loft([Rib(0, 8.1f, -10.6f, -13.6f), Rib(4, 8.2f, -12.2f, -13.8f)]);
            // The coloured tip begins with the very rib that ends the silver wing, so no gap opens
            // between them.
            mesh.Metal(trim)
                .Loft([Rib(12, 2, 2.2f, -0.4f), Rib(14, 2.15f, 1.8f, 0)])
                .Lathe(new(5, 2, 0), Vector3.UnitZ, 8, (0.3f, -1), (0.8f, 2), (0.75f, 4.4f), (0, 5.3f));
            mesh.Ink(Pigments.Dark)
                .Within(
                    Poses.At(new(5, 2, 4.8f), roll: 25),
                    () => mesh.Box(default, new(3.8f, 0.26f, 0.08f)).Box(default, new(0.26f, 3.8f, 0.08f))
                );
            // The wheels, 0.65 m in radius around a height of 0.6 m, reach 5 cm into the ground.
            mesh.Spaced(2, -1, 6, z => mesh.Rod(new(1, 0.6f, z), new(1.6f, 0.6f, z), 0.65f, 8))
                .Spaced(5, -2, 5.5f, z => mesh.Slab(1.8f, 2.7f, z, 0.16f, 0.45f, 0.45f));
        });
    }

    /// <summary>Where they meet, the tail and the hull end in a dome each, inside the other.</summary>
    static MeshDraft[] TailWingsAndHull(MeshDraft aeroplane)
    {
        // The hull has its full radius of 1.9 m here, which the domes have to match.
        const float Seam = -5;
        var tailAndRest = aeroplane.Cut(Vector3.UnitZ, Seam);
        // The part towards the tail comes first and gets the dome that points forward; the rest
        // gets the one that points back. This comes before the second cut, so that the hull's dome
        // stays whole in the middle part.
        foreach (var (part, outward) in tailAndRest.Zip([Vector3.UnitZ, -Vector3.UnitZ]))
            part.Metal(Silver).Lathe(new(0, 2.5f, Seam), outward, 10, (1.9f, 0), (1.6f, 0.6f), (1, 1), (0, 1.2f));
        // Cutting at 2.2 m, just outside the hull, frees the wings together with their engines.
        // Four parts result: the tail, a wing, the hull and the other wing.
        return [tailAndRest[0], .. tailAndRest[1].Cut(Vector3.UnitX, -2.2f, 2.2f)];
    }

    static MeshDraft Sock()
    {
        var mesh = new MeshDraft().Metal(Pigments.Chrome).Post(0, -0.4f, 0, 0.12f, 7, 5);
        // Each band starts with the radius and at the distance where the last one ended: the first
        // narrows from 0.55 to 0.48 m, the second from 0.48 to 0.41 m.
        for (var band = 0; band < 5; band++)
            mesh.Ink(band % 2 == 0 ? 0xF07830 : Pigments.Cream)
                .Lathe(
                    new(0, 6.3f, 0),
                    new(0, -0.2f, 1),
                    6,
                    (0.55f - band * 0.07f, band * 0.7f),
                    (0.48f - band * 0.07f, band * 0.7f + 0.7f)
                );
        return mesh;
    }
}
