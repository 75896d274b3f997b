/*
 * Builds the port's cargo, crane, ship and sea marks, once, when the class is initialised. A
 * single container routine serves the stacks, the crane's load and the ship's deck, with a number
 * that picks the colour. Large structures go through Prop.InParts with a function that cuts the
 * draft into pieces, so the cutting planes depend on where the builders put things. Collision
 * blocks are written out separately from the drawn shapes and have to be kept in step with them.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>A cargo port. Containers and hulls run along z.</summary>
public static class Docks
{
    const uint CraneYellow = 0xE8A830;

    /// <summary>
    /// Must stay above the properties: static initialisers run in the order they are written, and
    /// the containers, crane and ship below read these colours while they are being built.
    /// </summary>
    static readonly uint[] Liveries = [0xB8503C, 0x3F78A8, 0xDDA838, 0x4C9078, 0xC8CCD0];

    /// <summary>Pairs side by side, one or two high, in mixed colours.</summary>
    public static Prop[] Containers { get; } = [.. Enumerable.Range(0, 5).Select(ContainerStack)];
    /// <summary>
    /// The legs block from the ground up, while the beams block only between two heights, which
    /// leaves the way under the jib open. The last beam is the hanging container, from 11.1 to
    /// 14.1.
    /// </summary>
    public static Prop Crane { get; } =
        Prop.InParts(
            "Crane",
            Gantry(),
            JibLoadAndLegs,
            [
                .. Outlines.Square.Select(leg => Prop.Block(1.4f, 18, 2.6f, leg.X * 6, leg.Y * 5)),
                Prop.Beam(4, 18, 19.4f, 38, z: 8),
                Prop.Beam(5, 19.4f, 22.4f, 6, z: -6),
                Prop.Beam(2.9f, 11.1f, 14.1f, 10, z: 17),
            ]
        );
    /// <summary>
    /// Three planes along z cut the hull into four pieces. The second block is half as wide as the
    /// first, to follow the narrowing bow.
    /// </summary>
    public static Prop Ship { get; } =
        Prop.InParts(
            "Ship",
            Freighter(),
            ship => ship.Cut(Vector3.UnitZ, -13, -0.5f, 14),
            Prop.Block(12, 6, 46, z: -4),
            Prop.Block(6, 6, 8, z: 22)
        );
    public static Prop Lighthouse { get; } =
        Prop.Solid("Lighthouse", Beacon(), Prop.Drum(3.2f, 20)) with
        {
            Turning = Lantern(),
        };
    public static Prop Bollard { get; } =
        new(
            "Bollard",
            new MeshDraft()
                .Metal(Pigments.Dark)
                .Turned(0, -0.3f, 0, 6, (0.3f, 0), (0.24f, 0.8f), (0.4f, 0.9f), (0.3f, 1.05f))
                .ToMesh(hiddenFrom: 80)
        );
    public static Prop Buoy { get; } =
        new(
            "Buoy",
            new MeshDraft()
                .Metal(Pigments.Red)
                .Turned(0, -0.3f, 0, 6, (0.9f, 0), (0.9f, 0.7f), (0.3f, 0.9f), (0.1f, 2.6f))
                .ToMesh()
        );

    static void Container(MeshDraft mesh, int livery)
    {
        // The number wraps round the list, so callers may pass any that isn't negative.
        var ink = Pigments.Rgb(Liveries[livery % Liveries.Length]);
        var size = new Vector3(2.9f, 2.9f, 10);
        // The ribs follow from the width of the wall: a side of 10 gets 11 of them from -4.4 to
        // 4.4, an end of 2.9 gets 3. They stand 0.02 off the wall so that they aren't lost in it.
        mesh.Ink(ink)
            .Slab(0, -0.1f, 0, size.X, 3, size.Z)
            .OnEachWall(
                size,
                (width, z) =>
                    mesh.Ink(ink * 0.78f)
                        .Spaced(
                            (int)(width * 1.1f),
                            0.6f - width / 2,
                            width / 2 - 0.6f,
                            x => mesh.Panel(x, 0.25f, z - 0.02f, 0.3f, 2.4f)
                        )
            );
    }

    static Prop ContainerStack(int seed)
    {
        var mesh = new MeshDraft()
            .At(-1.55f, 0, 0, 0, box => Container(box, seed))
            .At(1.55f, 0, 0.3f, 0, box => Container(box, seed + 2));
        // Even seeds get a third container on top, 3 up, and a second block 5.9 high on that side
        // alone. The offsets 0, 1 and 2 give the three boxes different colours, as there are five
        // to choose from.
        if (seed % 2 == 0)
            return Prop.Solid(
                "Containers",
                mesh.At(1.5f, 3, -0.2f, 2, box => Container(box, seed + 1)),
                Prop.Block(6, 2.9f, 10.3f),
                Prop.Block(2.9f, 5.9f, 10, x: 1.5f)
            );
        return Prop.Solid("Containers", mesh, Prop.Block(6, 2.9f, 10.3f));
    }

    static MeshDraft Gantry()
    {
        var mesh = new MeshDraft();
        foreach (var leg in Outlines.Square)
            mesh.Metal(Pigments.Dark)
                .Slab(leg.X * 6, -1, leg.Y * 5, 1.4f, 2.2f, 2.6f)
                .Metal(CraneYellow)
                .Slab(leg.X * 6, 0, leg.Y * 5, 1, 18, 1);
        mesh.BothSides(() =>
            mesh.Slab(6, 9, 0, 0.8f, 0.9f, 10)
                .Rod(new(6, 9.5f, -5), new(6, 17.5f, 5), 0.3f)
                .Slab(1.6f, 18, 8, 0.8f, 1.4f, 38)
                .Rod(new(6, 18, 5), new(0, 28, 3), 0.4f)
                .Pipe(0.12f, 3, new(1.6f, 19, -10), new(0, 28, 3), new(1.6f, 19, 24))
        );
        mesh.Spaced(2, -5, 5, z => mesh.Slab(0, 17, z, 13, 1.2f, 1.1f))
            .Ink(Pigments.Cream)
            .Slab(0, 19.4f, -6, 5, 3, 6, 0.2f);
        return mesh.Ink(Pigments.Dark)
            .Spaced(2, 14, 20, z => mesh.Slab(0, 14, z, 0.12f, 4, 0.12f))
            .At(0, 11.2f, 17, 0, box => Container(box, 1));
    }

    static MeshDraft[] JibLoadAndLegs(MeshDraft crane)
    {
        // The order of cuts matters. The plane at 16.5 runs below the cross beams and frees the
        // jib; in what is left, z 8 lies between the legs, which end at 6.3, and the load, which
        // starts at 12. Only then can x 0 part the remaining legs into a left and a right pair.
        var lowerAndJib = crane.Cut(Vector3.UnitY, 16.5f);
        var legsAndLoad = lowerAndJib[0].Cut(Vector3.UnitZ, 8);
        return [lowerAndJib[1], legsAndLoad[1], .. legsAndLoad[0].Cut(Vector3.UnitX, 0)];
    }

    static MeshDraft Freighter()
    {
        // Half a deck plan from stern to bow, ending on the centre line so that the mirrored
        // halves meet in a point.
        var plan = Outlines.Symmetric(new(0.7f, -1), new(1, -0.85f), new(1, 0.5f), new(0.62f, 0.8f), new(0, 1));
        var mesh = new MeshDraft().Ink(0xA8443A).Stack(plan, 0, new(-2, 5.2f, 25, -26), new(1.4f, 5.8f, 26.5f, -27));
        // Each band of the hull starts with the very numbers that the one below ended with, or a
        // step would show at the colour change.
        mesh.Ink(0x34465C).Stack(plan, 0, new(1.4f, 5.8f, 26.5f, -27), new(4.6f, 6.3f, 29, -27.6f));
        mesh.Ink(Pigments.Cream).Stack(plan, 0, new(4.6f, 6.3f, 29, -27.6f), new(5.1f, 6.4f, 29.4f, -27.7f));
        mesh.Slab(0, 5, -19, 10, 7, 8, 0.2f)
            .Slab(0, 12, -18, 12, 2.4f, 5, 0.2f)
            .Post(0, 5, 22, 0.22f, 9, 5)
            .Post(0, 14, -18, 0.15f, 5, 4);
        // The glass is 0.1 larger than the house, so it shows as a strip of windows. Two crossed
        // slabs on each floor, one for the sides and one for front and back, leave the corners
        // cream.
        mesh.Metal(Pigments.Glass)
            .Slab(0, 12.9f, -18, 12.1f, 0.9f, 5.1f)
            .Spaced(2, 7, 9.6f, y => mesh.Slab(0, y, -19, 10.1f, 0.6f, 6).Slab(0, y, -19, 8, 0.6f, 8.1f));
        mesh.Ink(CraneYellow).Post(0, 12, -22, 1.5f, 4.5f).Ink(Pigments.Dark).Post(0, 16.5f, -22, 1.55f, 0.9f);
        // Integer division lays out rows of three at z -6 and 5, with a second layer from i = 6.
        // Box 9 thus lands at x -3.1, height 8.2, z 5. Adding i / 5 to the colour shifts the
        // second five, which would otherwise repeat the first.
        for (var i = 0; i < 10; i++)
            mesh.At(i % 3 * 3.1f - 3.1f, 5.2f + i / 6 * 3, i / 3 % 2 * 11 - 6, 0, box => Container(box, i * 2 + i / 5));
        return mesh;
    }

    static MeshDraft Beacon()
    {
        var mesh = new MeshDraft().Ink(Masonry.Stone).Post(0, -4, 0, 3.6f, 5, 10);
        // Each band's top radius is the next one's foot: 2.76 for the first two. Five bands of 3.6
        // from height 1 end at 19, where the gallery begins.
        for (var band = 0; band < 5; band++)
            mesh.Ink(band % 2 == 0 ? Pigments.Cream : Pigments.Red)
                .Turned(0, 1 + band * 3.6f, 0, 10, (3 - band * 0.24f, 0), (2.76f - band * 0.24f, 3.6f));
        return mesh.Ink(Pigments.Dark)
            .Post(0, 19, 0, 2.7f, 0.5f, 10)
            .Spaced(2, -1.5f, 1.5f, x => mesh.Spaced(2, -1.5f, 1.5f, z => mesh.Post(x, 19.5f, z, 0.1f, 2, 4)))
            .Ink(Pigments.Red)
            .Turned(0, 21.5f, 0, 10, (2, 0), (0, 1.8f));
    }

    /// <summary>Bright ahead and behind, so that it flashes to all sides.</summary>
    static TurningPart Lantern()
    {
        // Modelled about its own upright axis, so that it turns on the spot; the pose below lifts
        // it to 19.5, the top of the gallery.
        var mesh = new MeshDraft().Metal(Pigments.Dark).Slab(0, 0, 0, 1.9f, 2, 1.2f);
        mesh.Around(Vector3.UnitY, 2, () => mesh.Glow(Pigments.Lamp).Rod(new(0, 1, 0.6f), new(0, 1, 0.95f), 0.9f, 10));
        return new("Lantern", mesh.ToMesh(), new(new(0, 19.5f, 0), Quaternion.Identity));
    }
}
