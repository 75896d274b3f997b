/*
 * Builds a curtain wall, a turret, a gatehouse and a chapel as props, once each, when the class is
 * initialized. A private method draws each one into a MeshDraft, and Prop.Solid or Prop.InParts
 * shades the draft and pairs it with collision boxes. Those boxes and the cut positions are typed
 * in by hand, so they have to change together with the drawn sizes.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Old walls of grey stone. They run along z.</summary>
public static class Stronghold
{
    const uint Granite = 0xA6A29A;
    const uint Coping = 0xBCB6AA;
    const uint Tiles = 0xA04C3C;

    public static Prop Curtain { get; } = Prop.Solid("Curtain", Wall(), Prop.Block(2.6f, 6.5f, 8));
    public static Prop Turret { get; } = Prop.Solid("Turret", RoundTower(), Prop.Drum(3.6f, 13));
    /// <summary>
    /// The piers are 3 deep around z 7 and -7, so the cuts at 5.5 and -5.5 follow their inner
    /// faces, where the arch begins. Vehicles pass under the vault's five beams, whose undersides
    /// rise from 6.9 at the sides to 9.1 in the middle.
    /// </summary>
    public static Prop Gatehouse { get; } =
        Prop.InParts(
            "Gatehouse",
            Gateway(),
            gate => gate.Cut(Vector3.UnitZ, -5.5f, 5.5f),
            [Prop.Block(5, 12, 3, z: 7), Prop.Block(5, 12, 3, z: -7), .. Prop.Vault(11, 3.6f, 12.5f, 5.2f)]
        );
    /// <summary>
    /// The belfry is 5 deep around z 9, so the cut at 6.5 runs along its near face.
    /// </summary>
    public static Prop Chapel { get; } =
        Prop.InParts(
            "Chapel",
            Church(),
            church => church.Cut(Vector3.UnitZ, 6.5f),
            Prop.Block(8, 8, 14),
            Prop.Block(5, 14, 5, z: 9)
        );

    /// <summary>
    /// The core starts 4 below the ground, so that a slope does not bare its foot.
    /// </summary>
    static MeshDraft Ashlar(MeshDraft mesh, Vector3 size) =>
        mesh.Ink(Granite)
            .Slab(0, -4, 0, size.X, size.Y + 4, size.Z)
            .OnEachWall(
                size,
                (width, z) =>
                {
                    // Larger walls get more stones: 8.1 by 5.6 gives 7.56, so i runs from 0 to 7.
                    // Their heights climb by 0.6 and wrap at size.Y - 0.7, which keeps stones 0.5
                    // high below the top.
                    for (var i = 0; i < width * size.Y / 6; i++)
                        mesh.Ink(i % 2 == 0 ? Coping : 0x949088)
                            .Panel(
                                (Fractal.Cell(i, 0, 3) - 0.5f) * (width - 1.3f),
                                i * 0.6f % (size.Y - 0.7f),
                                z,
                                1.2f,
                                0.5f
                            );
                }
            );

    static MeshDraft Wall()
    {
        var mesh = Ashlar(new(), new(2.6f, 5.6f, 8.1f)).Ink(Coping).Slab(0, 5.6f, 0, 3.1f, 0.5f, 8.1f);
        // The merlons stand at -3, -1, 1 and 3 with gaps of 0.9. The last ends at 3.55, so walls
        // placed 8 apart, the length of the block, keep that gap across the joint.
        return mesh.Spaced(4, -3, 3, z => mesh.Slab(0, 6.1f, z, 3.1f, 1, 1.1f));
    }

    static MeshDraft RoundTower()
    {
        // Profile heights count from the base given first: 14 above -4 is 10, where the wider
        // crown starts with the same radius of 3.3.
        var mesh = new MeshDraft()
            .Ink(Granite)
            .Turned(0, -4, 0, 10, (4.1f, 0), (3.4f, 7), (3.3f, 14))
            .Ink(Coping)
            .Turned(0, 10, 0, 10, (3.3f, 0), (4.1f, 1), (4.1f, 3));
        mesh.Ink(Pigments.Dark)
            .Around(
                Vector3.UnitY,
                5,
                () => mesh.Slab(0, 6, 3.2f, 0.4f, 1.8f, 0.4f).Slab(0, 11.5f, 3.9f, 0.8f, 0.9f, 0.4f)
            );
        return mesh.Ink(Tiles)
            .Turned(0, 13, 0, 10, (4.7f, 0), (2.2f, 2.8f), (0, 7))
            .Metal()
            .Post(0, 19.6f, 0, 0.07f, 3, 4)
            .Ink(0xE8B030)
            .Slab(0, 21.4f, 0.9f, 0.06f, 1, 1.8f);
    }

    static MeshDraft Gateway()
    {
        var size = new Vector3(5, 11, 17);
        var mesh = new MeshDraft().Ink(Coping).Arch(11, 3.6f, 11, 5.2f).GabledRoof(size, 3, Granite, Tiles);
        // Pier, arch and roof meet only because 7 + 3 / 2 is half of size.Z, and 11 is both the
        // wall height and the top of the arch.
        return mesh.Spaced(
            2,
            -7,
            7,
            z =>
                mesh.At(
                    0,
                    0,
                    z,
                    0,
                    pier => Ashlar(pier, size with { Z = 3 }).Ink(0x2F5A8C).Slab(0, 4.5f, 0, 5.3f, 5, 1.5f)
                )
        );
    }

    static MeshDraft Church()
    {
        var (nave, belfry) = (new Vector3(8, 6.5f, 14), new Vector3(5, 15, 5));
        var mesh = Ashlar(new(), nave).GabledRoof(nave, 4, Granite, 0x56666C);
        // The glass lies 0.03 in front of the wall, clear of the stones that Ashlar has put there.
        mesh.OnEachWall(
            nave,
            (width, z) =>
                mesh.Glow(0xC89040)
                    .Spaced(3, 2 - width / 2, width / 2 - 2, x => mesh.Panel(x, 2.6f, z + 0.03f, 0.8f, 2.6f))
        );
        return mesh.At(
            0,
            0,
            9,
            0,
            tower =>
                Ashlar(tower, belfry)
                    .OnEachWall(belfry, (_, z) => tower.Ink(Pigments.Dark).Panel(0, 11, z + 0.03f, 1.6f, 2.8f))
                    .Ink(0x4F8A7C)
                    .Turned(0, 15, 0, 4, (4.2f, 0), (1.8f, 2), (0, 9))
        );
    }
}
