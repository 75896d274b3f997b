/*
 * Assembles an old town's houses, walls, towers and market goods as static props, made once when
 * the class is initialised. Small helpers such as Niche, Dome and the two roof styles draw into
 * whatever MeshDraft they are given, at its current origin, and are shared by the buildings. Ink
 * set by one call remains for the next, so a helper may depend on its caller's colour or leave its
 * own behind. Surfaces laid on a wall are set a few centimetres apart in depth to keep them from
 * flickering.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>A town of mud brick and glazed tile. Its walls run along z.</summary>
public static class Bazaar
{
    const uint Clay = 0xD2A878;
    const uint Lime = 0xE8DCC4;
    const uint Glaze = 0x3FA0A8;
    const uint Opening = 0x40302C;

    public static Prop[] Houses { get; } =
    [
        House(new(9, 4.4f, 9), Clay, Pigments.Red, Loft),
        House(new(8, 7, 9), Lime, 0x3F78B0, Pergola),
        House(new(9, 4.8f, 8), Lime, 0xE0A030, roof => Dome(roof, 2.8f, Lime)),
        House(new(9.5f, 6.8f, 8), 0xC48E68, Glaze, Loft),
        House(new(8, 4.2f, 10), 0xDDBB88, 0x5C9058, Pergola),
    ];

    public static Prop Palace { get; } =
        Prop.InParts("Palace", DomedHall(), hall => hall.Cut(Vector3.UnitZ, 0), Prop.Block(14, 8, 14));
    public static Prop Tower { get; } = Prop.Solid("Tower", SlimTower(), Prop.Drum(2, 20));
    public static Prop Rampart { get; } = Prop.Solid("Rampart", Battlement(), Prop.Block(2, 4.9f, 8));
    /// <summary>
    /// The vault repeats the numbers of the arch in Gateway, so that the passage stays open where
    /// the mesh shows it. The cuts at 5 m run where the towers meet the arch.
    /// </summary>
    public static Prop Gate { get; } =
        Prop.InParts(
            "Gate",
            Gateway(),
            gate => gate.Cut(Vector3.UnitZ, -5, 5),
            [Prop.Block(4, 10, 4, z: 7), Prop.Block(4, 10, 4, z: -7), .. Prop.Vault(10, 4, 10, 3)]
        );
    public static Prop MudWall { get; } =
        Prop.Fragile("MudWall", new MeshDraft().Ink(Clay).Slab(0, -0.3f, 0, 0.5f, 1.8f, 4, 0.15f), Clay);
    public static Prop[] Stalls { get; } = [Stall(Pigments.Red), Stall(0x3F78B0), Stall(0xE0A030)];
    public static Prop Jars { get; } = Prop.Fragile("Jars", JarGroup(), 0xB86C48);
    public static Prop[] Palms { get; } = Plants.Variants(3, seed => Plants.Tree("Palm", Palm(seed), null));

    /// <summary>
    /// Size is width, height and depth. The roof is drawn with its origin at the top of the walls
    /// and while the wall's ink is set, which Loft needs for its room. The parapet ends 0.5 m above
    /// the walls, and the footprint includes it.
    /// </summary>
    static Prop House(Vector3 size, uint wall, uint cloth, Action<MeshDraft> onRoof)
    {
        var mesh = new MeshDraft().Ink(wall).Slab(0, -2, 0, size.X, size.Y + 2, size.Z).At(0, size.Y, 0, 0, onRoof);
        mesh.OnEachWall(
            size,
            (width, z) =>
            {
                // Moved inwards but 0.5 m deep, so it juts out by 0.1 m; the extra width of 0.2 m
                // closes the corners.
                mesh.Ink(wall).Slab(0, size.Y - 0.1f, z - 0.15f, width + 0.2f, 0.6f, 0.5f);
                mesh.Ink(Pigments.Rgb(wall) * 0.8f).Panel(0, -1, z, width, 1.8f);
                mesh.Ink(Pigments.DarkWood).Spaced(4, -3, 3, x => mesh.Slab(x, size.Y - 0.7f, z, 0.22f, 0.22f, 0.9f));
                // A row is added while 2 m of wall remain above its foot. A wall of 4.4 m gets one
                // row at 1.8 m; one of 7 m gets a second at 4.6 m.
                for (var y = 1.8f; y < size.Y - 2; y += 2.8f)
                    mesh.BothSides(() =>
                        Niche(mesh.Ink(Opening), 2.4f, y, z, 0.8f, 0.9f).Ink(cloth).Panel(2.4f, y - 0.2f, z, 1.1f, 0.2f)
                    );
            }
        );
        // The door belongs to the front only, so it stands outside OnEachWall. It needs the extra
        // 8 cm to lie in front of the plinth.
        Niche(mesh.Ink(cloth), 0, 0, size.Z / 2 + 0.08f, 1.5f, 2);
        // The awning's inner edge reaches slightly into the wall, so no gap shows when it is
        // tilted.
        mesh.Within(Poses.At(new(0, 3.1f, size.Z / 2 + 0.7f), pitch: 18), () => mesh.Slab(0, 0, 0, 3, 0.08f, 1.6f));
        return Prop.Solid("House", mesh, Prop.Block(size.X, size.Y + 0.5f, size.Z));
    }

    /// <summary>
    /// A rectangle with a pointed top, drawn in the ink already set. The point adds 0.55 of the
    /// width: 3 m wide and 4.4 m high, it ends at 6.05 m.
    /// </summary>
    static MeshDraft Niche(MeshDraft mesh, float x, float y, float z, float width, float height) =>
        mesh.Panel(x, y, z, width, height)
            .Triangle(
                new(x - width / 2, y + height, z),
                new(x + width / 2, y + height, z),
                new(x, y + height + width * 0.55f, z)
            );

    /// <summary>
    /// The room takes the caller's ink. Its front lies at -1.4 + 2 = 0.6, and the doorway 4 cm
    /// before it.
    /// </summary>
    static void Loft(MeshDraft roof) =>
        roof.Slab(-1.6f, 0, -1.4f, 4.2f, 2.8f, 4, 0.12f).Ink(Opening).Panel(-1.6f, 0, 0.64f, 1, 2);

    /// <summary>
    /// Five strips of 0.9 m at a spacing of 0.9 m make a closed awning. The test picks those at
    /// -0.9 and 0.9 by range, not by exact value, as the positions are computed floats.
    /// </summary>
    static void Pergola(MeshDraft roof) =>
        roof.Ink(Pigments.DarkWood)
            .Around(Vector3.UnitY, 4, () => roof.Slab(2, 0, 2, 0.18f, 2.3f, 0.18f))
            .Spaced(
                5,
                -1.8f,
                1.8f,
                x =>
                    roof.Ink(MathF.Abs(x) is > 0.5f and < 1.5f ? Lime : Pigments.Red).Slab(x, 2.3f, 0, 0.9f, 0.1f, 4.6f)
            );

    /// <summary>
    /// The whole profile scales with the radius: it bulges to the full radius at 0.35 of it and
    /// closes at 1.4. The spike starts at 1.3, inside the tip, and ends at 1.8. Brass is still set
    /// afterwards, so the caller has to choose its next ink.
    /// </summary>
    static void Dome(MeshDraft mesh, float radius, uint ink) =>
        mesh.Metal(ink)
            .Turned(
                0,
                0,
                0,
                12,
                (radius * 0.92f, 0),
                (radius, radius * 0.35f),
                (radius * 0.85f, radius * 0.8f),
                (radius * 0.45f, radius * 1.15f),
                (0, radius * 1.4f)
            )
            .Metal(Pigments.Brass)
            .Turned(0, radius * 1.3f, 0, 5, (0.25f, 0), (0, radius * 0.5f));

    static MeshDraft DomedHall()
    {
        // The dome's foot is 0.92 * 5.4 = 4.97 m in radius, which fits the drum of 5 m below it.
        var mesh = new MeshDraft()
            .Ink(Lime)
            .Slab(0, -1, 0, 14, 8.5f, 14, 0.2f)
            .Post(0, 7.5f, 0, 5, 2.4f, 12)
            .At(0, 9.9f, 0, 0, top => Dome(top, 5.4f, Glaze));
        // Everything here is repeated on four sides. The portal's face is at 7.25 m, so its two
        // niches lie at 7.28 and 7.32 m, while the frieze and the side windows lie at 7.04 m, just
        // off the wall at 7 m.
        return mesh.Around(
            Vector3.UnitY,
            4,
            () =>
            {
                mesh.Ink(Clay)
                    .Slab(0, 0, 6.8f, 6, 9, 0.9f, 0.1f)
                    .At(5.6f, 7.5f, 5.6f, 0, corner => Dome(corner, 1.2f, Pigments.Brass));
                Niche(mesh.Ink(Glaze).Panel(0, 6.2f, 7.04f, 14, 0.7f), 0, 0, 7.28f, 4.4f, 5.4f);
                Niche(mesh.Ink(Opening), 0, 0, 7.32f, 3, 4.4f).BothSides(() => Niche(mesh, 5, 2, 7.04f, 1.5f, 2.4f));
            }
        );
    }

    static MeshDraft SlimTower()
    {
        var mesh = new MeshDraft()
            .Ink(Lime)
            .Turned(0, -1, 0, 10, (2.1f, 0), (1.4f, 17), (2.4f, 18), (2.4f, 19))
            .Post(0, 18, 0, 1.1f, 3.5f);
        // The radius follows the tower's taper and stays about 7 cm outside it: at 5 m the ring
        // has 1.92 m and the tower 1.85 m, at 13 m 1.6 and 1.52 m.
        mesh.Ink(Glaze).Spaced(3, 5, 13, y => mesh.Post(0, y, 0, 2.12f - y * 0.04f, 0.7f, 10));
        return mesh.At(0, 21.5f, 0, 0, top => Dome(top, 1.5f, Glaze));
    }

    static MeshDraft Battlement()
    {
        // The body is 8.2 m long against a footprint of 8 m, so pieces set end to end overlap and
        // hide the joint.
        var mesh = new MeshDraft()
            .Ink(0xC49A6C)
            .Stack(Outlines.Square, 0, new(-2, 1.3f, 4.1f, -4.1f), new(4, 0.8f, 4.1f, -4.1f));
        mesh.Ink(0xA87C58)
            .Slab(0, -2, 0, 2.5f, 2.8f, 8.2f, 0.2f)
            .Ink(Pigments.DarkWood)
            .Spaced(4, -3, 3, z => mesh.Slab(0, 3.2f, z, 2.6f, 0.2f, 0.2f));
        mesh.Ink(Clay).Stack(Outlines.Square, 0, new(-2, 1.9f, 0.6f, -0.6f), new(3.8f, 0.9f, 0.5f, -0.5f));
        // The merlons stand 2 m apart and 1 m from the ends of the footprint, so the rhythm
        // continues into the next piece. Their top at 4.9 m is the footprint's height.
        return mesh.Spaced(4, -3, 3, z => mesh.Slab(0, 4, z, 1.6f, 0.9f, 1.1f, 0.2f));
    }

    static MeshDraft Gateway()
    {
        var mesh = new MeshDraft().Ink(Clay).Arch(10, 4, 10, 3).Ink(Glaze).Slab(0, 9.2f, 0, 3.5f, 0.6f, 10);
        // One tower is drawn at z = 7 and the half turn supplies the other. The inner Around turns
        // about the tower's own axis, since At has moved the origin to its top; the battlements
        // start 0.3 m lower to sit firmly in it.
        return mesh.Around(
            Vector3.UnitY,
            2,
            () =>
                mesh.Ink(0xC49A6C)
                    .Slab(0, -2, 7, 4, 13, 4)
                    .Ink(Glaze)
                    .Slab(0, 9.2f, 7, 4.2f, 0.6f, 4.2f)
                    .Ink(Pigments.Red)
                    .Slab(0, 4, 7, 4.15f, 4.4f, 1.3f)
                    .Ink(Clay)
                    .At(
                        0,
                        11,
                        7,
                        0,
                        top => top.Around(Vector3.UnitY, 4, () => top.Slab(1.6f, -0.3f, 1.6f, 1.2f, 1.4f, 1.2f))
                    )
        );
    }

    static Prop Stall(uint cloth)
    {
        var mesh = new MeshDraft().Ink(Pigments.Wood).Slab(0, 0, 0, 3, 0.9f, 1.6f);
        mesh.Around(Vector3.UnitY, 4, () => mesh.Slab(1.4f, 0, 1.4f, 0.12f, 2.6f, 0.12f));
        // Each pass lays one strip of the roof and one fruit. Strips are 0.66 m wide and adjoin:
        // the first runs from -1.65 to -0.99, the last from 0.99 to 1.65.
        for (var i = 0; i < 5; i++)
            mesh.Ink(i % 2 == 0 ? cloth : Lime)
                .Prism([new(-1.7f, 2.5f), new(1.7f, 2.5f), new(0, 3.2f)], i * 0.66f - 1.65f, i * 0.66f - 0.99f)
                .Ink(i % 2 == 0 ? 0xF09030u : 0x88B040u)
                .Ball(new(i * 0.55f - 1.1f, 1, 0.3f), 0.3f, 4);
        return Prop.Fragile("Stall", mesh, cloth);
    }

    static MeshDraft JarGroup()
    {
        var mesh = new MeshDraft().Ink(0xB86C48);
        // At 0.55 m from the middle the three jars are 0.95 m apart, just more than the 0.92 m
        // that their bellies take up.
        return mesh.Around(
            Vector3.UnitY,
            3,
            () => mesh.Turned(0.55f, 0, 0, 7, (0.22f, 0), (0.46f, 0.7f), (0.18f, 1.15f), (0.27f, 1.3f))
        );
    }

    static MeshDraft Palm(int seed)
    {
        // Seed 2 puts the crown 1 m aside and 7.4 m up. The trunk's middle moves only 0.2 m, which
        // gives the stem its bend, and the fronds start from the same point.
        var top = new Vector3(0.5f * seed, 6.4f + 0.5f * seed, 0);
        var mesh = new MeshDraft().Ink(0x96764E).Pipe(0.25f, 5, new(0, -0.5f, 0), new(0.1f * seed, 3.4f, 0), top);
        for (var i = 0; i < 10; i++)
        {
            // Even fronds rise high and end about 0.16 m below the crown; odd ones stay low and
            // hang to 1.28 m below it.
            var lift = i % 2 == 0 ? 1.1f : 0.3f;
            // These outline half a frond. The edge lies 0.35 m lower than the knee, which folds
            // the leaf along its middle, and BothSides adds the other half.
            Vector3 knee = new(0, lift, 1.7f),
                tip = new(0, lift * 1.4f - 1.7f, 3.6f),
                edge = new(0.62f, lift - 0.35f, 1.7f);
            mesh.Ink(i % 2 == 0 ? 0x6F9C48u : 0x50803Eu, Coat.Foliage)
                .At(
                    top.X,
                    top.Y,
                    0,
                    i * 36 + seed * 9,
                    frond =>
                        frond.BothSides(() =>
                            frond.Triangle(default, knee, edge).Triangle(knee, tip, edge).Triangle(default, edge, tip)
                        )
                );
        }
        return mesh;
    }
}
