/*
 * Builds wooden buildings, stacks, a jetty and a boat as props when the class is initialized. What
 * stands for good goes through Prop.Solid or, for the log houses, Prop.InParts, with boxes set
 * here; what can be crashed through goes through Prop.Fragile, which takes its box from the bounds
 * of the draft. LogHouse and Lookout clad their walls with StackLogs, called from OnEachWall in
 * the frame of one wall. OldPines draws nothing and adapts the pines of Plants instead.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>What woodcutters and fishermen build. Long pieces run along z.</summary>
public static class Timber
{
    const uint Bark = 0x7C5A40;
    const uint Heartwood = 0xD8B98A;
    const uint Boards = 0x8C7C68;

    public static Prop Cabin { get; } = LogHouse("Cabin", new(6, 3.2f, 8));
    /// <summary>
    /// The cut at z 0 halves this long house for the camera; the cabin passes no cuts.
    /// </summary>
    public static Prop Sawmill { get; } = LogHouse("Sawmill", new(9, 4.8f, 16), 0);
    public static Prop LogPile { get; } =
        Prop.Solid("LogPile", Logs(), Prop.Block(3.6f, 2.2f, 8)) with
        {
            Leans = true,
        };
    /// <summary>
    /// The box covers only the log crib at the foot and ends at 3, so the lattice and the lookout
    /// above it stop nothing.
    /// </summary>
    public static Prop Watchtower { get; } = Prop.Solid("Watchtower", Lookout(), Prop.Block(4.4f, 3, 4.4f));
    public static Prop StiltHut { get; } = Prop.Solid("StiltHut", HutOnStilts(), Prop.Block(5.6f, 6, 6.6f));
    public static Prop Planks { get; } = Prop.Fragile("Planks", PlankStack(), Heartwood);
    public static Prop Shed { get; } =
        Prop.Fragile(
            "Shed",
            new MeshDraft()
                .Ink(0xA84C3C)
                .Slab(0, 0, 0, 2.4f, 2.3f, 2.8f)
                .Ink(Pigments.Cream)
                .Panel(0, 0, 1.42f, 0.9f, 1.8f)
                .Ink(Boards)
                .At(0, 0, 0, 90, roof => roof.Prism([new(-1.5f, 2.3f), new(1.5f, 2.3f), new(0, 3.3f)], -1.6f, 1.6f)),
            0xA84C3C
        );
    /// <summary>
    /// Fragile makes its props lean with the slope, but a deck has to stay level where the bank
    /// falls away.
    /// </summary>
    public static Prop Jetty { get; } = Prop.Fragile("Jetty", Walkway(), Boards) with { Leans = false };
    public static Prop Boat { get; } = Prop.Fragile("Boat", RowingBoat(), 0x4F7F9E);

    /// <summary>Pines too old to be pushed over.</summary>
    public static Prop[] OldPines { get; } =
    [.. Plants.Pines.Select(pine => pine with { Role = PropRole.Fixed, Blocks = [Prop.Block(0.7f, 5, 0.7f)] })];

    static Prop LogHouse(string name, Vector3 size, params float[] cuts)
    {
        var rise = size.X * 0.45f;
        var mesh = new MeshDraft().Walls(size, Pigments.DarkWood).GabledRoof(size, rise, Pigments.Wood, 0x5C5048);
        mesh.OnEachWall(
            size,
            (width, z) =>
            {
                // The logs stand 0.17 out from the wall (radius 0.32, axis 0.15 behind it). The
                // window frame reaches 0.22 and the pane lies at 0.24, so neither sinks into the
                // logs.
                StackLogs(mesh, 0.48f, size.Y - 0.25f, width, z);
                mesh.BothSides(() =>
                    mesh.Ink(Pigments.Cream)
                        .Slab(width / 4, 1.4f, z, 1.2f, 1.2f, 0.44f)
                        .Glow(0xE8A040)
                        .Panel(width / 4, 1.55f, z + 0.24f, 0.9f, 0.9f)
                );
            }
        );
        // The roof rises by 0.45 of the width and the chimney by 0.55, both from the top of the
        // walls, so the chimney clears the ridge at any size: by 0.6 on the cabin, before its cap.
        var chimney = size.X * 0.55f;
        mesh.Ink(Masonry.Stone)
            .Slab(size.X / 5, size.Y, -1, 0.9f, chimney, 0.9f)
            .Slab(size.X / 5, size.Y + chimney, -1, 1.15f, 0.3f, 1.15f);
        // The extra 0.4 takes in the logs, which stand out 0.17 on either side. The stepped beams
        // of the gable need the same rise as the drawn roof.
        return Prop.InParts(
            name,
            mesh,
            house => house.Cut(Vector3.UnitZ, cuts),
            [Prop.Block(size.X + 0.4f, size.Y + 1, size.Z + 0.4f), .. Prop.Gable(size, rise)]
        );
    }

    /// <summary>A wall of logs that cross those of its neighbours at the corners, and stay below the eaves.</summary>
    static void StackLogs(MeshDraft mesh, float bottom, float top, float width, float z)
    {
        const float Radius = 0.32f;
        // Rounding up keeps the axes less than 0.6 apart, so logs 0.64 thick overlap and leave no
        // chinks. On the cabin, 2.47 / 0.6 gives 5 logs, with axes about 0.46 apart from 0.8 to
        // 2.63. The shade depends on the height alone, so a course has the same colour on each
        // wall.
        var logs = (int)MathF.Ceiling((top - bottom) / 0.6f);
        mesh.Spaced(
            logs,
            bottom + Radius,
            top - Radius,
            y =>
                mesh.Ink(Pigments.Rgb(0x966C48) * (0.85f + 0.2f * Fractal.Cell((int)(y * 5), 0, 1)))
                    .Rod(new(-width / 2 - 0.5f, y, z - 0.15f), new(width / 2 + 0.5f, y, z - 0.15f), Radius, 5)
        );
    }

    static MeshDraft Logs()
    {
        var mesh = new MeshDraft();
        // The layers hold 4, 3 and 2 logs. Each starts half a log spacing further in, so its logs
        // rest in the hollows of the layer below.
        for (var layer = 0; layer < 3; layer++)
        for (var i = 0; i < 4 - layer; i++)
        {
            var end = new Vector3(
                i - 1.5f + layer * 0.5f,
                0.4f + layer * 0.84f,
                Fractal.Cell(i, layer, 2) * 0.6f - 4.3f
            );
            // The pale core runs the full 8 m, while the bark stops 0.03 short at both ends, so
            // the sawn faces stay visible.
            mesh.Ink(Heartwood)
                .Lathe(end, Vector3.UnitZ, 6, (0.46f, 0), (0.46f, 8))
                .Ink(Bark)
                .Sleeve(end, Vector3.UnitZ, 6, (0.54f, 0.03f), (0.54f, 7.97f));
        }
        return mesh;
    }

    static MeshDraft Lookout()
    {
        // The heights build on one another: the lattice carries the floor at 12, the parapet ends
        // at 13.3 where the lit room starts, and the roof sits on that at 14.6. Changing one means
        // moving those above it.
        var crib = new Vector3(3.3f, 2.6f, 3.3f);
        var mesh = new MeshDraft().Ink(Bark).Lattice(2.4f, 1.5f, 12, 4, 0.24f);
        mesh.Ink(Boards).Slab(0, -1, 0, crib.X, crib.Y + 1, crib.Z);
        mesh.OnEachWall(crib, (width, z) => StackLogs(mesh, -0.4f, crib.Y, width, z));
        mesh.Ink(0xA84C3C).Slab(0, 12, 0, 4.4f, 1.3f, 4.4f).Glow(0xE8A040).Slab(0, 13.3f, 0, 3, 1.3f, 3);
        return mesh.Ink(0x5C5048).Turned(0, 14.6f, 0, 4, (3.8f, 0), (0, 2));
    }

    static MeshDraft HutOnStilts()
    {
        var size = new Vector3(4.6f, 2.6f, 5.6f);
        var mesh = new MeshDraft()
            .Ink(Boards)
            .Slab(0, 1.7f, 0, 6.2f, 0.25f, 7.2f)
            .Ink(0x40382E)
            .Slab(0, -1.5f, 0, 4, 3.2f, 5);
        // The posts run from -2 to 2.8, through the deck at 1.95, so their upper ends stand around
        // it like those of a railing.
        mesh.Ink(Pigments.DarkWood)
            .BothSides(() => mesh.Spaced(3, -3.1f, 3.1f, z => mesh.Post(2.7f, -2, z, 0.2f, 4.8f, 5)));
        // Inside the callback, y 0 is the top of the deck, 1.7 + 0.25.
        return mesh.At(
            0,
            1.95f,
            0,
            0,
            hut =>
                hut.Ink(0x7C8C80)
                    .Slab(0, 0, 0, size.X, size.Y, size.Z)
                    .GabledRoof(size, 2.6f, Boards, 0xB09858)
                    .OnEachWall(
                        size,
                        (_, z) =>
                            hut.Glow(0xE8A040)
                                .Panel(1, 1, z, 0.8f, 0.8f)
                                .Ink(Pigments.DarkWood)
                                .Panel(-0.8f, 0, z, 1, 1.9f)
                    )
        );
    }

    static MeshDraft PlankStack()
    {
        var mesh = new MeshDraft();
        // The layers are 0.35 apart but only 0.24 thick. The bark block fills the middle so that
        // one cannot see through the gaps; it is shorter and narrower than the planks, even with
        // their shift of up to 0.2.
        return mesh.Spaced(
                4,
                0.1f,
                1.15f,
                y => mesh.Ink(Heartwood).Slab(0, y, MathF.Sin(y * 9) * 0.2f, 1.6f, 0.24f, 3.6f)
            )
            .Ink(Bark)
            .Slab(0, 0, 0, 1.4f, 1.2f, 2.6f);
    }

    static MeshDraft Walkway()
    {
        var mesh = new MeshDraft().Ink(Boards);
        // Planks 0.7 long at steps of 0.8 leave gaps of 0.1 in the deck.
        return mesh.Spaced(5, -1.6f, 1.6f, z => mesh.Slab(0, 0.95f, z, 1.7f, 0.1f, 0.7f))
            .Ink(Pigments.DarkWood)
            .BothSides(() => mesh.Slab(0.85f, -0.5f, 0, 0.2f, 2, 0.2f));
    }

    static MeshDraft RowingBoat()
    {
        var plan = Outlines.Symmetric(new(0.7f, -1), new(1, -0.2f), new(0.75f, 0.5f), new(0, 1));
        var mesh = new MeshDraft().Ink(0x4F7F9E).Stack(plan, 0, new(0, 0.5f, 1.7f, -1.8f), new(0.7f, 0.9f, 2.3f, -2));
        // This narrower dark stack ends 0.02 above the hull's top at 0.7, so it reads as the
        // hollow inside with the hull as its rim. The seats reach 0.78 and stay visible above it.
        mesh.Ink(Pigments.DarkWood).Stack(plan, 0, new(0.6f, 0.76f, 2, -1.85f), new(0.72f, 0.76f, 2, -1.85f));
        return mesh.Ink(Pigments.Cream)
            .Slab(0, 0.7f, -0.7f, 1.6f, 0.08f, 0.35f)
            .Slab(0, 0.7f, 0.6f, 1.4f, 0.08f, 0.35f);
    }
}
