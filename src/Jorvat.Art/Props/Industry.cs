/*
 * Builds factory halls, tanks, pipework, railway pieces and street furniture, once, when the class
 * is initialised. Buildings start from the Masonry walls and get their details through OnEachWall,
 * which hands a callback the width of a wall and its distance, so one piece of code fits both long
 * and short sides. Flat details are layered by small steps in z, and changing one step can bury
 * the next. Wagons share a chassis and take their load as a function. The lamp is built on
 * Plants.Tree and falls as trees do.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Halls, tanks, pipes and rolling stock. Long pieces run along z.</summary>
public static class Industry
{
    const uint Brick = 0xA8705C;
    const uint Sheet = 0x78848C;
    const uint Hazard = 0xE8B030;

    public static Prop Works { get; } =
        Prop.InParts("Works", SawtoothHall(), hall => hall.Cut(Vector3.UnitZ, 0), Prop.Block(16, 10, 28));
    public static Prop Warehouse { get; } =
        Prop.InParts("Warehouse", Store(), hall => hall.Cut(Vector3.UnitZ, -4.5f, 4.5f), Prop.Block(12, 7.5f, 22));
    public static Prop Chimney { get; } = Prop.Solid("Chimney", Smokestack(), Prop.Block(5, 30, 5));
    public static Prop CoolingTower { get; } = Prop.Solid("CoolingTower", Cooler(), Prop.Drum(11, 26));
    public static Prop Furnace { get; } = Prop.Solid("Furnace", BlastFurnace(), Prop.Block(10, 14, 10));
    public static Prop StorageTank { get; } = Prop.Solid("StorageTank", Cistern(), Prop.Drum(5.2f, 7.5f));
    /// <summary>
    /// Two blocks for the supports and a raised beam for the pipes leave the passage between and
    /// beneath them free.
    /// </summary>
    public static Prop PipeBridge { get; } =
        Prop.Solid(
            "PipeBridge",
            Pipes(),
            Prop.Block(2, 7, 0.8f, z: 7.5f),
            Prop.Block(2, 7, 0.8f, z: -7.5f),
            Prop.Beam(2.4f, 7.15f, 8.4f, 18)
        );
    public static Prop[] Wagons { get; } = [Wagon(Boxcar), Wagon(Tanker), Wagon(CoalTruck)];
    public static Prop Rails { get; } = new("Rails", Track().ToMesh(hiddenFrom: 130)) { Leans = true };
    /// <summary>
    /// Tree would leave a wooden stump with a pale cut, so the remains are replaced by a short
    /// metal stub.
    /// </summary>
    public static Prop Lamp { get; } =
        Plants.Tree("Lamp", LampPost(), null) with
        {
            Radius = 0.6f,
            Remains = new MeshDraft().Metal().Post(0, 0, 0, 0.25f, 0.3f, 5).ToMesh(),
        };
    public static Prop Hoarding { get; } = Prop.Fragile("Hoarding", Panels(), 0x5C8C94);

    static MeshDraft SawtoothHall()
    {
        var size = new Vector3(16, 8, 28);
        var mesh = new MeshDraft().Walls(size, Brick);
        // Four teeth, each 7 deep and centred at -10.5, -3.5, 3.5 and 10.5, cover the hall's 28
        // exactly. Each rises towards +z to an upright face that carries the skylight, 0.04 in
        // front of it.
        mesh.Spaced(
            4,
            -10.5f,
            10.5f,
            z =>
                mesh.Ink(0x5C646E)
                    .Prism([new(z - 3.5f, 8), new(z + 3.5f, 8), new(z + 3.5f, 11.2f)], -8.2f, 8.2f)
                    .Metal(0x88B0C4)
                    .Panel(0, 8.6f, z + 3.54f, 15, 2.2f)
        );
        mesh.OnEachWall(
            size,
            (width, z) =>
            {
                // Bays are 4 wide: 4 on the short walls, 7 on the long ones. One more pier than
                // bays puts a pier at both ends.
                var bays = (int)(width / 4);
                mesh.Ink(0x926050)
                    .Spaced(bays + 1, -width / 2, width / 2, x => mesh.Slab(x, 0, z, 0.7f, 8, 0.5f))
                    .Ink(Pigments.Concrete)
                    .Slab(0, 7.4f, z, width + 0.7f, 0.6f, 0.7f);
                // Starting 2 in from the corners puts the windows midway between the piers: on a
                // wall of 16 at -6, -2, 2 and 6.
                mesh.Spaced(
                    bays,
                    2 - width / 2,
                    width / 2 - 2,
                    x =>
                    {
                        // Picks the material for the pane drawn next. The choice hangs on the
                        // window's place alone, so it is the same at each build; the discard is
                        // there because a conditional can't stand as a statement.
                        _ = Fractal.Cell((int)x, 0, 5) > 0.6f ? mesh.Glow(0xC88838) : mesh.Metal(0x486478);
                        mesh.Panel(x, 3, z, 2.2f, 3.6f)
                            .Ink(Pigments.Dark)
                            .Panel(x, 3, z + 0.03f, 0.12f, 3.6f)
                            .Spaced(2, 4.1f, 5.4f, y => mesh.Panel(x, y, z + 0.03f, 2.2f, 0.12f));
                    }
                );
            }
        );
        // The gates go at 14.3 because the piers on the end walls reach out to 14.29.
        return mesh.Around(Vector3.UnitY, 2, () => Gate(mesh, 14.3f));
    }

    /// <summary>
    /// Draws a gate facing +z in three layers: a frame whose front is at z + 0.05, the door at 0.08
    /// and its dark lines at 0.11. The door is 0.8 narrower than the frame and 0.4 lower, which
    /// leaves an even border.
    /// </summary>
    static void Gate(MeshDraft mesh, float z)
    {
        mesh.Ink(Hazard).Slab(0, 0, z - 0.2f, 6, 5.2f, 0.5f).Metal(0x4C6470).Panel(0, 0, z + 0.08f, 5.2f, 4.8f);
        mesh.Ink(0x384850).Spaced(5, 0.7f, 4.1f, y => mesh.Panel(0, y, z + 0.11f, 5.2f, 0.1f));
    }

    static MeshDraft Store()
    {
        var size = new Vector3(12, 6.5f, 22);
        var mesh = new MeshDraft().Walls(size, 0xB8BCB8).GabledRoof(size, 2.4f, 0xB8BCB8, 0x4C7490);
        mesh.OnEachWall(
            size,
            (width, z) =>
            {
                // Panes are 2 wide, and the count rounds down: a wall of 12 gets 4, one of 22 gets
                // 7, set 3 apart.
                mesh.Ink(0x4C7490)
                    .Panel(0, 0.6f, z, width, 1.2f)
                    .Metal(Pigments.Glass)
                    .Spaced((int)(width / 3), 2 - width / 2, width / 2 - 2, x => mesh.Panel(x, 4.8f, z, 2, 0.9f));
                Gate(mesh, z + 0.1f);
            }
        );
        return mesh;
    }

    static MeshDraft Smokestack()
    {
        var mesh = new MeshDraft().Walls(new(5, 4, 5), Brick).Turned(0, 4, 0, 10, (2.2f, 0), (1.6f, 20));
        // Bands follow on from the shaft's top at height 24 and radius 1.6, each starting at the
        // radius where the last one ended.
        for (var band = 0; band < 4; band++)
            mesh.Ink(band % 2 == 0 ? Pigments.Cream : Pigments.Red)
                .Turned(0, 24 + band * 2.5f, 0, 10, (1.6f - band * 0.07f, 0), (1.53f - band * 0.07f, 2.5f));
        return mesh.Ink(Pigments.Dark).Post(0, 34, 0, 1.5f, 0.6f, 10);
    }

    /// <summary>
    /// The profile narrows to 6.8 at 20 above its foot and widens again to 7, where the red rim
    /// takes over. The tower isn't hollow: a thin dark disc level with the top of the rim passes
    /// for the opening.
    /// </summary>
    static MeshDraft Cooler() =>
        new MeshDraft()
            .Ink(0x58544F)
            .Post(0, -2, 0, 11, 4, 18)
            .Ink(0xB4ACA0)
            .Turned(0, 2, 0, 18, (11.3f, 0), (9, 7), (7.4f, 14), (6.8f, 20), (7, 24))
            .Ink(Pigments.Red)
            .Turned(0, 26, 0, 18, (7, 0), (7.4f, 2.4f))
            .Ink(Pigments.Dark)
            .Post(0, 28.4f, 0, 6.8f, 0.05f, 18);

    static MeshDraft BlastFurnace()
    {
        var mesh = new MeshDraft()
            .Walls(new(10, 4.5f, 10), 0x605858)
            .Metal(0x8C5840)
            .Turned(0, 4.5f, 0, 10, (3.6f, 0), (4.2f, 4), (2.6f, 14), (1.2f, 16), (1.2f, 21));
        // The lattice loses 0.16 of width for each unit of height, and the platforms shrink at the
        // same rate, so they overhang it by 0.58 at both 11 and 19.
        mesh.Metal(Pigments.Steel)
            .Lattice(4.8f, 3.2f, 19, 4, 0.26f)
            .Metal(Hazard)
            .Spaced(2, 11, 19, y => mesh.Slab(0, y, 0, 10.6f - y * 0.16f, 0.4f, 10.6f - y * 0.16f));
        // The pipe starts inside the furnace's neck and ends inside the base, so its open ends
        // stay hidden.
        mesh.Metal(Sheet)
            .BothSides(() =>
                mesh.Pipe(0.7f, 6, new(0, 22, 0), new(3, 25, 0), new(5.6f, 21, 0), new(5.6f, 8, 0), new(4, 4, 0))
            );
        return mesh.Around(
            Vector3.UnitY,
            4,
            () =>
                mesh.Glow(0xFF7820)
                    .Panel(0, 0.8f, 5.05f, 4.4f, 2.2f)
                    .Ink(Pigments.Black)
                    .Spaced(5, -1.6f, 1.6f, x => mesh.Panel(x, 0.8f, 5.1f, 0.25f, 2.2f))
        );
    }

    static MeshDraft Cistern()
    {
        var mesh = new MeshDraft()
            .Ink(Pigments.Concrete)
            .Post(0, -2, 0, 5.3f, 2.5f, 14)
            .Metal(0xC8CCC8)
            .Turned(0, 0.5f, 0, 14, (5, 0), (5, 6.5f), (0.8f, 7.6f), (0.8f, 8));
        mesh.Ink(0xD87838).Sleeve(default, Vector3.UnitY, 14, (5.04f, 4.6f), (5.04f, 5.8f));
        return mesh.Metal().Pipe(0.22f, 5, new(5.2f, 0, 0), new(5.2f, 7.5f, 0), new(0, 8.4f, 0));
    }

    static MeshDraft Pipes()
    {
        var mesh = new MeshDraft().Metal();
        mesh.Spaced(
            2,
            -7.5f,
            7.5f,
            z =>
                mesh.BothSides(() => mesh.Slab(0.9f, -1, z, 0.35f, 8, 0.5f))
                    .Slab(0, 6.8f, z, 2.8f, 0.35f, 0.6f)
                    .Rod(new(-0.9f, 0, z), new(0.9f, 6, z), 0.14f)
        );
        // Both pipes rest on the crossbars, whose top is at 7.15: 7.6 - 0.45 and 7.8 - 0.65 give
        // the same height. They run from -9 to 9, so bridges set 18 apart join up.
        return mesh.Metal(Hazard)
            .Rod(new(-0.7f, 7.6f, -9), new(-0.7f, 7.6f, 9), 0.45f, 6)
            .Metal(0x5C9490)
            .Rod(new(0.6f, 7.8f, -9), new(0.6f, 7.8f, 9), 0.65f, 6);
    }

    /// <summary>
    /// Puts any load on the common chassis. The load is drawn from height 0 upwards and then lifted
    /// by 1.3, the top of the deck at 0.9 + 0.4, so a load routine needn't know about the chassis.
    /// </summary>
    static Prop Wagon(Action<MeshDraft> load)
    {
        var mesh = new MeshDraft()
            .Metal(Pigments.Dark)
            .Slab(0, 0.9f, 0, 2.9f, 0.4f, 11)
            .Slab(0, 0.3f, 0, 1.4f, 0.8f, 11.8f);
        mesh.Spaced(4, -4, 4, z => mesh.Rod(new(-1.1f, 0.6f, z), new(1.1f, 0.6f, z), 0.55f, 8));
        return Prop.Solid("Wagon", mesh.At(0, 1.3f, 0, 0, load), Prop.Block(3, 4, 11.4f));
    }

    static void Boxcar(MeshDraft mesh) =>
        mesh.Ink(0x9C4C38)
            .Slab(0, 0, 0, 3, 2.7f, 10.6f)
            .Ink(0x743828)
            .Spaced(6, -5.1f, 5.1f, z => mesh.Slab(0, 0, z, 3.14f, 2.7f, 0.2f))
            .Ink(Sheet)
            .Slab(0, 2.7f, 0, 3.3f, 0.4f, 11, 0.3f);

    static void Tanker(MeshDraft mesh) =>
        mesh.Metal(0xD8B048)
            .Lathe(new(0, 1.4f, -5.3f), Vector3.UnitZ, 10, (0.6f, 0), (1.45f, 0.6f), (1.45f, 10), (0.6f, 10.6f))
            .Metal()
            .Post(0, 2.6f, 0, 0.6f, 0.6f);

    /// <summary>
    /// The coal is a flattened blob centred just below the rim at 2.3, so only its upper part shows
    /// as a heap.
    /// </summary>
    static void CoalTruck(MeshDraft mesh) =>
        mesh.Ink(0x4C7060)
            .Stack(Outlines.Square, 0, new(0, 1.2f, 4.6f, -4.6f), new(2.3f, 1.55f, 5.3f, -5.3f))
            .Add(Blobs.Make(2, 1, 0.2f, 0x202024, 0x3C3C44), Poses.Sized(new(0, 2.2f, 0), new(1.4f, 0.9f, 4.8f)));

    static MeshDraft Track()
    {
        var mesh = new MeshDraft().Ink(0x54463C);
        // Sleepers lie about 1.26 apart, and the outer ones 0.6 from the ends of the rails, so the
        // spacing stays nearly even, at 1.2, where two pieces meet.
        return mesh.Spaced(8, -4.4f, 4.4f, z => mesh.Patch(0, 0.06f, z, 2.9f, 0.45f))
            .Metal(Pigments.Chrome)
            .BothSides(() => mesh.Slab(0.95f, 0, 0, 0.14f, 0.16f, 10));
    }

    static MeshDraft LampPost() =>
        new MeshDraft()
            .Metal()
            .Turned(0, -0.4f, 0, 5, (0.2f, 0), (0.1f, 8.8f))
            .Slab(0, 8.3f, 0.6f, 0.4f, 0.18f, 1.6f)
            .Glow(Pigments.Lamp)
            .Slab(0, 8.15f, 1, 0.32f, 0.15f, 0.7f);

    static MeshDraft Panels()
    {
        var mesh = new MeshDraft().Ink(0x5C8C94).Slab(0, 0, 0, 0.1f, 2.3f, 4).Ink(0x4C747C);
        // Posts stand 1 apart and 0.5 from the ends, which carries the spacing on across a joint.
        // They are thicker than the boards and show on both sides.
        return mesh.Spaced(4, -1.5f, 1.5f, z => mesh.Slab(0, 0, z, 0.2f, 2.4f, 0.25f));
    }
}
